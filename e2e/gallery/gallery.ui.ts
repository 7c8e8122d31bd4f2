/*
 * Lays out the gallery's sample views from the common widgets: a full window crowded with
 * controls, a half view with a ranking, a popup, and the row that the window's list repeats. Each
 * layout yields a class that `gallery.ts` constructs or uses as a type. Most texts are fixed
 * samples, while the cells, pills and list rows get theirs in `fillWindow`. Names without an
 * underscore include those that code looks up, so they can't be changed here alone.
 */
import {
  box,
  checkBox,
  column,
  comboBox,
  fontClip,
  hbox,
  htmlLabel,
  image,
  layout,
  layoutClass,
  list,
  pageDots,
  panel,
  row,
  vbox,
  viewStack,
} from '../../src/engine';
import {
  body,
  closeButton,
  divider,
  halfFrame,
  headCell,
  hint,
  innerPanel,
  inputField,
  itemCell,
  listRow,
  mainButton,
  name,
  plaque,
  popupFrame,
  progressBar,
  quietButton,
  redDot,
  resourcePill,
  secondButton,
  signButton,
  tabBar,
  tabButton,
  tickBox,
  title,
  windowFrame,
} from '../../src/ui/widgets/look';

/**
 * One row of `list_rank`. Its labels stay empty until the render handler fills them for an index.
 * Both are 60 high and centred vertically, which keeps name and power on one line. The drawn row
 * is 60 high in a cell of 64, so 4 points below it remain clear.
 */
const cell = layout('gallery/Cell.scene', 780, 64, {
  _row: listRow({ width: 780, height: 60 }),
  lb_name: name('', { x: 24, height: 60, valign: 'middle', fontSize: 26 }),
  lb_power: body('', { x: 500, width: 250, height: 60, valign: 'middle', align: 'right' }),
});
export class CellUI extends layoutClass<typeof cell>('gallery/Cell.scene') {}

/**
 * The sizes depend on each other, so check the neighbours before moving a part. `list_rank` is 200
 * high: cells of 64 with 6 between them start at 0, 70 and 140, and the third one's drawn 60
 * points end exactly at 200. The list thus ends at 1020, just above the divider at 1030. The three
 * wide buttons stand 278 apart from x 50, at 50, 328 and 606; at 244 wide, the last ends at 850
 * and leaves the same margin of 50. The callbacks of `row` count from 0, but the names it gives
 * count from 1.
 */
const windowLayout = layout('gallery/Window.scene', 900, 1600, {
  root: windowFrame(
    '行囊',
    {
      _pills: row('pill', 3, 206, (i) => resourcePill(`res/common/resicon/${[106, 105, 104][i]}.png`), {
        x: 150,
        y: 128,
      }),
      _tabs: row(
        'btn_tab',
        5,
        162,
        (i) => tabButton(['全部', '兵器', '丹药', '秘籍', '杂物'][i]!, { selected: i === 0 }),
        {
          x: 50,
          y: 190,
        },
      ),
      _cells: row('item', 5, 165, () => itemCell(), { x: 54, y: 290 }),
      _heads: row('head', 5, 165, () => headCell(), { x: 45, y: 450 }),
      _field: innerPanel(
        { x: 40, y: 620, width: 820, height: 130 },
        {
          _name: name('踏雪诀', { x: 24, y: 16 }),
          _body: body('习得后身法大增，雪上行走不留足迹。', { x: 24, y: 60 }),
          _hint: hint('已占 20 / 120', { x: 600, y: 20, width: 196, align: 'right' }),
          _html: htmlLabel('身法 <font color="#27693c">+320</font>　闪避 <font color="#27693c">+4.5%</font>', {
            x: 24,
            y: 92,
            fontSize: 21,
          }),
        },
      ),
      _progress: progressBar({ x: 50, y: 772, width: 400 }),
      _tick: tickBox({ x: 480, y: 762 }),
      _tickText: body('今日不再提示', { x: 530, y: 766 }),
      list_rank: list({ x: 60, y: 820, width: 780, height: 200, cell, vertical: true, spaceY: 6 }),
      _divider: divider({ x: 170, y: 1030 }),
      _stack: hbox(
        { x: 60, y: 1060, space: 16, align: 'middle' },
        {
          _seal: image('res/common/artword/vq_yz_ylq.png', { width: 110, height: 76 }),
          _digits: fontClip('res/act2306/act230601/num_jiafen.png', { sheet: '0123456789+', value: '+286' }),
          _column: vbox({ space: 4 }, { _1: hint('上'), _2: hint('下') }),
          dots: pageDots({ count: 4, selectedIndex: 1 }),
          combo: comboBox({ labels: '一区,二区,三区', selectedIndex: 1 }),
          check: checkBox('res/common/element/vq_gouxuan_01.png', { states: 2, selected: true }),
        },
      ),
      _input: inputField('请输入名字', { x: 60, y: 1150, width: 380, height: 64 }),
      _buttons: row(
        'btn_',
        3,
        278,
        (i) =>
          [
            quietButton('整理', { width: 244 }),
            secondButton('分解', { width: 244 }),
            mainButton('研习', { width: 244 }),
          ][i]!,
        {
          x: 50,
          y: 1238,
        },
      ),
      _dot: redDot(850, { y: 1232, visible: true }),
      _small: box(
        { x: 16, y: 1400 },
        { _a: secondButton('点赞', { small: true }), _b: mainButton('领取', { small: true, x: 190 }) },
      ),
      _sign: signButton('res/common/funcicon/beibao.png', { x: 400, y: 1390 }),
      _plaque: plaque(
        { x: 540, y: 1400, width: 240, height: 56 },
        { _text: name('326,850', { on: 'night', width: 240, height: 56, align: 'center', valign: 'middle' }) },
      ),
      _close: closeButton({ x: 800, y: 1390 }),
      tab: tabBar('属性,武学,经脉', {
        x: 16,
        y: 1500,

        selectedIndex: 1,
      }),
      stack: viewStack(
        { x: 600, y: 1500, selectedIndex: 1 },
        { _a: title('甲', { on: 'night' }), _b: title('乙', { on: 'night' }) },
      ),
      _scroll: panel(
        { x: 700, y: 1500, width: 180, height: 60, horizontal: true },
        { _long: body('这一行比它的格子长得多，可以左右拖动', { on: 'night' }) },
      ),
    },
    { help: true },
  ),
});
/**
 * `gallery.ts` reads `list_rank` as a member of this class, but asks `named` for the repeated
 * cells, such as `item1` or `head1`.
 */
export class WindowUI extends layoutClass<typeof windowLayout>('gallery/Window.scene') {}

/**
 * Makes one row of the ranking for an index from 0, shown as place 1 and so on. There are five
 * sample names for the five rows that the half view asks for; a sixth row would get an undefined
 * name. The head is scaled to 0.88 to fit the row's height of 156.
 */
const rankRow = (index: number) =>
  listRow(
    { width: 820, height: 156 },
    {
      _place: name(String(index + 1), {
        x: 12,
        width: 88,
        height: 150,
        align: 'center',
        valign: 'middle',
        fontSize: 36,
      }),
      _head: headCell({ x: 108, y: 9, scaleX: 0.88, scaleY: 0.88 }),
      _name: name(['沈清舟', '漠北刀客', '柳三娘', '陆闻笛', '秦长老'][index], { x: 264, y: 18, fontSize: 32 }),
      _guild: hint('听雨楼', { x: 264, y: 62, fontSize: 23 }),
      _power: body('战力 326,850', { x: 264, y: 98 }),
      _like: secondButton('点赞', { small: true, x: 620, y: 44 }),
    },
  );

/**
 * The rows stand 168 apart and are 156 high, which leaves 12 between them. From y 568 the fifth
 * starts at 1240 and ends at 1396, clear of the player's own place and the button at about 1445. A
 * sixth would cover both.
 */
const halfLayout = layout('gallery/Half.scene', 900, 1600, {
  root: halfFrame('群英榜', {
    tab: tabBar('战力,登楼,论剑,帮会', { x: 40, y: 486, width: 806 }),
    _rows: column('row', 5, 168, rankRow, { x: 40, y: 568 }),
    _mine: name('第 1 名', { x: 56, y: 1446, color: '#b33b2b' }),
    btn_award: mainButton('领取赏银', { x: 576, y: 1444 }),
  }),
});
export class HalfUI extends layoutClass<typeof halfLayout>('gallery/Half.scene') {}

/**
 * The frame's height repeats the layout's 600, so the two change together. Text and hint have the
 * popup's full width of 720 and are centred in it, so they need no x. Both buttons share y 474 to
 * stand on one line.
 */
const popupLayout = layout('gallery/Popup.scene', 720, 600, {
  root: popupFrame(
    '分解秘籍',
    { height: 600 },
    {
      item: itemCell({ x: 294, y: 96 }),
      _text: body('确定要分解 踏雪诀 吗？', { y: 260, width: 720, align: 'center', fontSize: 30 }),
      _hint: hint('此物仅此一本，分解后不可恢复', { y: 310, width: 720, align: 'center' }),
      _divider: divider({ x: 80, y: 350 }),
      btn_check: tickBox({ x: 216, y: 396 }),
      _check: hint('今日不再提示', { x: 268, y: 400, fontSize: 24 }),
      btn_no: quietButton('取消', { x: 48, y: 474 }),
      btn_yes: mainButton('确定', { x: 392, y: 474 }),
    },
  ),
});
export class PopupUI extends layoutClass<typeof popupLayout>('gallery/Popup.scene') {}
