/*
 * Lays out the manor window and its four pages. The window itself holds just the tabs, a red dot
 * and sp_main, the sprite into which the pages are put at run time. The management and award pages
 * share their city list through cityList(), and both use the same row layout as its cell.
 * Positions inside a page count from the page's own corner.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import {
  body,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  quietButton,
  redDot,
  tabBar,
} from '../../../ui/widgets/look';

/**
 * The head of the window hangs on this: tabs at 480, red dot at 474, pages from 560. A page of 960
 * then ends at 1520 of 1600.
 */
const TOP = 500;
const PAGE = { width: 900, height: 960 } as const;
const CENTRE = { width: PAGE.width, align: 'center' } as const;

/**
 * The labels must stand in the order of ORDER in JiangHuManor. The dot's x of 850 is the right end
 * of the bar, 50 + 800, so it marks the last tab, the awards.
 */
const ui = layout('uilayer/jianghu/manor/JiangHuManor.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      tab_pages: tabBar('领地,管理,官职,收益', { x: 50, y: TOP - 20, width: 800 }),
      img_red: redDot(850, { y: TOP - 26 }),
      sp_main: sprite({ y: TOP + 60 }),
    },
  ),
});
export default ui;
export class JiangHuManorUI extends layoutClass<typeof ui>('uilayer/jianghu/manor/JiangHuManor.scene') {}

/* @__NO_SIDE_EFFECTS__ */
function count(text: string, x: number) {
  // Right-aligned, so that the caption ends just before its number: 60 + 210 = 270 with the number
  // at 286, and 440 + 210 = 650 with the number at 666.
  return body(text, { x, y: 22, width: 210, align: 'right', fontSize: 27 });
}

const info = layout('uilayer/jianghu/manor/JiangHuManorInfo.scene', PAGE.width, PAGE.height, {
  _sects: count('门派领地', 60),
  lb_menpai_num: name('', { x: 286, y: 18 }),
  _halls: count('堂门领地', 440),
  lb_zonpai_num: name('', { x: 666, y: 18 }),
  img_thumb: image('', { x: 34, y: 76, width: 832, height: 829 }),
  _hint: hint('绿顶是本帮会的城　红顶是别家的　黄顶还没有主人', { ...CENTRE, y: 916, wordWrap: true }),
});
export class JiangHuManorInfoUI extends layoutClass<typeof info>('uilayer/jianghu/manor/JiangHuManorInfo.scene') {}

/**
 * The ground is 160 of these 170, which leaves 10 between two cities.
 */
const ROW = { width: 820, height: 170 } as const;

const held = layout('uilayer/jianghu/manor/JiangHuManorMngItem.scene', ROW.width, ROW.height, {
  _ground: listRow({ ...ROW, height: 160 }),
  img_city: image('', { x: 20, y: 12, width: 180, height: 136 }),
  lb_name: name('', { x: 224, y: 26, width: 380, fontSize: 34 }),
  lb_yield: htmlLabel('', { x: 224, y: 88, width: 400, height: 50, valign: 'middle', fontSize: 26, color: '#2b3538' }),
  btn_no: quietButton('放弃', { small: true, x: 630, y: 46 }),
});
export class JiangHuManorMngItemUI extends layoutClass<typeof held>(
  'uilayer/jianghu/manor/JiangHuManorMngItem.scene',
) {}

/* @__NO_SIDE_EFFECTS__ */
function cityList(height: number) {
  // Both pages find their list and hint under these names. The hint starts hidden and is shown by
  // the pages' updateInfo when there are no cities.
  return {
    list_city: list({ x: 40, y: 16, width: ROW.width, height, cell: held, elastic: true }),
    img_list_no: hint('帮会还没有领地', { ...CENTRE, y: 300, fontSize: 28, visible: false }),
  };
}

const manage = layout('uilayer/jianghu/manor/JiangHuManorMng.scene', PAGE.width, PAGE.height, cityList(920));
export class JiangHuManorMngUI extends layoutClass<typeof manage>('uilayer/jianghu/manor/JiangHuManorMng.scene') {}

/**
 * The shorter list makes room for the total and the button: it ends at 16 + 660 = 676, the panel
 * runs from 694 to 780, and the button starts at 806.
 */
const award = layout('uilayer/jianghu/manor/JiangHuManorAward.scene', PAGE.width, PAGE.height, {
  ...cityList(660),
  _all: innerPanel(
    { x: 40, y: 694, width: 820, height: 86 },
    {
      lb_all: htmlLabel('', {
        width: 820,
        height: 86,
        align: 'center',
        valign: 'middle',
        fontSize: 28,
        color: '#1b2326',
      }),
    },
  ),
  btn_ok: mainButton('领取收益', { x: 310, y: 806 }),
  img_red_ok: redDot(590, { y: 800 }),
});
export class JiangHuManorAwardUI extends layoutClass<typeof award>('uilayer/jianghu/manor/JiangHuManorAward.scene') {}

/**
 * The box is 840 wide, two office cells of 420 side by side. It ends at 870, just above the
 * buttons at 878.
 */
const office = layout('uilayer/jianghu/office/JiangHuOffice.scene', PAGE.width, PAGE.height, {
  box_offices: box({ x: 30, y: 10, width: 840, height: 860 }),
  btn_vip: quietButton('特权一览', { small: true, x: 40, y: 878 }),
  btn_sm: quietButton('规则', { small: true, x: 692, y: 878 }),
  btn_yibo: quietButton('衣钵', { small: true, x: 366, y: 878 }),
  img_yibo: hint('尚未激活', { x: 366, y: 930, width: 168, align: 'center' }),
  sp_yibo: sprite({ x: 450, y: 910 }),
});
export class JiangHuOfficeUI extends layoutClass<typeof office>('uilayer/jianghu/office/JiangHuOffice.scene') {}
