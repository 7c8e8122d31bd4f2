/*
 * Lays out the windows in which a player prepares for the peak duel: the line-up, the choice of a
 * group for a slot, the room where manuals are put into groups, the tip about one manual and the
 * renaming of a group. Panels and lists are empty here and get their content from the views;
 * DuijueZhengSys, for one, adds its group items to panel_gfGroup.
 */
import { box, htmlLabel, image, inner, layout, layoutClass, list, panel, sprite, textInput } from '../../../engine';
import type { GenGongfaItem } from '../../../kits/formation/GenGongfaItem';
import { formationSlots, heroList } from '../../../kits/formation/ZhengSys.ui';
import type { GongFaItem } from '../../../proto';
import { goodsItem1 } from '../../../ui/widgets/GoodsItem.ui';
import {
  body,
  hint,
  innerPanel,
  mainButton,
  name,
  paper,
  popupFrame,
  quietButton,
  secondButton,
  tabButton,
  windowFrame,
} from '../../../ui/widgets/look';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * Top edge of the paper, from which the things lying on it are measured. The count stands at 936,
 * the group panel reaches from 984 to 1096, and the hero list begins at 1110, so moving the paper
 * moves them all.
 */
const PAPER_Y = 910;
const GROUP = { width: 130, height: 60, small: true, labelSize: 26 } as const;

/**
 * The width of 136 is also ITEM_WIDTH in DuijueZhengSys, which sets the items side by side; change
 * both together. Six of them take 816 of the panel's 820.
 */
const groupItem = layout('uilayer/duijue/DuijueGfGroupItem.scene', 136, 112, {
  lbl_pos: name('', { width: 130, align: 'center', fontSize: 26 }),
  btn_group: quietButton('功法组', { y: 40, ...GROUP, labelColors: '#2b3538,#2b3538,#b33b2b' }),
});
export class DuijueGfGroupItemUI extends layoutClass<typeof groupItem>('uilayer/duijue/DuijueGfGroupItem.scene') {}

const formation = layout('uilayer/duijue/DuijueZhengSys.scene', 900, 1600, {
  root: windowFrame(
    '对决布阵',
    {
      ...formationSlots(),
      _count: body('上阵', { x: 44, y: PAPER_Y + 26 }),
      laNum: name('', { x: 104, y: PAPER_Y + 20, fontSize: 32 }),
      _hint: hint('点按上阵或下阵，拖动换位；每位可带一组功法', { x: 200, y: PAPER_Y + 28 }),
      panel_gfGroup: panel({ x: 40, y: PAPER_Y + 74, width: 820, height: 112, horizontal: true, elastic: true }),
      listGen: heroList(PAPER_Y + 200, 470),
    },
    { paperY: PAPER_Y, paperHeight: 674 },
  ),
});
export class DuijueZhengSysUI extends layoutClass<typeof formation>('uilayer/duijue/DuijueZhengSys.scene') {}

/**
 * box_close reaches beyond the screen on every side and takes the mouse, so that a click next to
 * the list can be noticed. It comes first and thus lies under box_list, whose buttons stay within
 * reach.
 */
const choice = layout('uilayer/duijue/DuijueSelGroup.scene', 900, 1600, {
  box_close: box({ x: -120, y: -300, width: 1140, height: 2300, mouseEnabled: true }),
  box_list: paper({ width: 284, height: 640 }, { panel_btn: sprite({ x: 16, y: 22 }) }),
});
export class DuijueSelGroupUI extends layoutClass<typeof choice>('uilayer/duijue/DuijueSelGroup.scene') {}

/**
 * The width is that of the paper above, 284, less 16 on either side.
 */
const groupChoice = layout('uilayer/duijue/DuijueGroupChoice.scene', 252, 84, {
  btn_ok: quietButton('', { width: 252, height: 84, labelSize: 30 }),
});
export class DuijueGroupChoiceUI extends layoutClass<typeof groupChoice>('uilayer/duijue/DuijueGroupChoice.scene') {}

const groupTab = layout('uilayer/duijue/DuijueGfGroupItem2.scene', 140, 78, {
  btn_group: tabButton('', { width: 132, labelSize: 26 }),
});
export class DuijueGfGroupItem2UI extends layoutClass<typeof groupTab>('uilayer/duijue/DuijueGfGroupItem2.scene') {}

/**
 * Side of the square box_cil. At 560 the box begins at x 170 and y 280, so its middle falls on
 * 450, 560, the point of spt_eff; both have to keep that centre.
 */
const RING = 560;

/**
 * The hint img_empty starts hidden, so the code that fills list_item has to show it when no manual
 * is left.
 */
const loadout = layout('uilayer/duijue/DuijueGenGongfa.scene', 900, 1600, {
  root: sceneFrame(
    '对决功法',
    'res/room/whole_study.jpg',
    {
      panel_gfGroup: panel({ x: 30, y: 132, width: 840, height: 78, horizontal: true, elastic: true }),
      spt_eff: sprite({ x: 450, y: 560 }),
      box_cil: box({ x: (900 - RING) / 2, y: 560 - RING / 2, width: RING, height: RING, mouseThrough: true }),
      lbl_genName: name('', { on: 'night', x: 300, y: 524, width: 300, align: 'center', fontSize: 36 }),
      btn_changeName: quietButton('改名', { x: 366, y: 578, small: true }),
      _paper: paper(
        { x: 0, y: 930, width: 900, height: 900, fitAs: 'ground' },
        {
          _hint: hint('轻点看书，双击即练；同一类功法只练一本', { x: 40, y: 26 }),
          list_item: list<GenGongfaItem, GongFaItem>({ x: 56, y: 78, width: 800, height: 560, spaceX: 44, spaceY: 34 }),
          img_empty: hint('书架空了，全在你身上', { y: 300, width: 900, align: 'center', visible: false }),
        },
      ),
    },
    { help: false },
  ),
});
export class DuijueGenGongfaUI extends layoutClass<typeof loadout>('uilayer/duijue/DuijueGenGongfa.scene') {}

const tip = layout('uilayer/duijue/DuijueGongfaTip.scene', 720, 620, {
  root: popupFrame(
    '功法',
    { height: 620 },
    {
      img_bg: image('', { x: 44, y: 130, width: 632, height: 190, sliceGrid: '36,36,36,36' }),
      item: inner(goodsItem1, { x: 76, y: 159 }),
      lb_name: name('', { x: 240, y: 176, fontSize: 36 }),
      lb_lv: body('', { x: 240, y: 232, fontSize: 28 }),
      lb_des: htmlLabel('', { x: 60, y: 350, width: 600, fontSize: 27, color: '#2b3538', leading: 8 }),
      btn_dress: mainButton('', { x: 220, y: 490 }),
    },
  ),
});
export class DuijueGongfaTipUI extends layoutClass<typeof tip>('uilayer/duijue/DuijueGongfaTip.scene') {}

/**
 * The prompt promises at most six characters and maxChars enforces it; the two belong together.
 */
const rename = layout('uilayer/duijue/DuijueModifyName.scene', 720, 400, {
  root: popupFrame(
    '给这组功法起名',
    { height: 400 },
    {
      _field: innerPanel(
        { x: 100, y: 150, width: 520, height: 76 },
        { input_name: textInput({ x: 16, width: 488, height: 76, prompt: '六个字以内', fontSize: 28, maxChars: 6 }) },
      ),
      btn_yes: secondButton('确定', { x: 220, y: 270 }),
    },
  ),
});
export class DuijueModifyNameUI extends layoutClass<typeof rename>('uilayer/duijue/DuijueModifyName.scene') {}
