/*
 * Lays out the windows about offices: the cell of one office, the pop-up with its details, and two
 * lists, one of candidates and one of privileges. Both lists come from the same helpers,
 * listWindow and rows, and differ only in title and row. Texts and pictures that depend on data
 * start blank, and the code that opens a window has to fill them.
 */
import { box, htmlLabel, image, label, layout, layoutClass, list, sprite } from '../../engine';
import {
  body,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  popupFrame,
  quietButton,
  secondButton,
} from '../../ui/widgets/look';

/**
 * The button in the cell is only 142 high, so 8 points stay free between one cell and the next.
 */
const CELL = { width: 410, height: 150 } as const;
/**
 * The size of img_office. A square of this size at sp_head has its middle at 345, 71, and img_add
 * and img_lock are centred there too: 318 + 54 / 2 and 320 + 50 / 2 both give 345.
 */
const HEAD = { width: 110, height: 110 } as const;

/** An office with who holds it. */
const cell = layout('uilayer/jianghu/office/JiangHuOfficeItem.scene', CELL.width, CELL.height, {
  btn_ok: box(
    { ...CELL, height: 142, mouseEnabled: true },
    {
      _ground: innerPanel({ ...CELL, height: 142 }),
      img_office: image('', { x: 14, y: 16, ...HEAD }),
      lb_office: name('', { x: 132, y: 22, width: 158, fontSize: 30 }),
      lb_name: label('', {
        x: 132,
        y: 74,
        width: 158,
        height: 60,
        fontSize: 26,
        color: '#2b3538',
        wordWrap: true,
        overflow: 'shrink',
      }),
      sp_head: sprite({ x: 290, y: 16 }),
      img_add: image('res/common/element/vq_add_01.png', { x: 318, y: 44, width: 54, height: 54, visible: false }),
      img_lock: image('res/common/element/vq_lock.png', { x: 320, y: 46, width: 50, height: 50, visible: false }),
    },
  ),
});
export class OfficeCellUI extends layoutClass<typeof cell>('uilayer/jianghu/office/JiangHuOfficeItem.scene') {}

/**
 * Shared by all three pop-up scenes and by the centred hint of the lists. The 40 in rows relies on
 * it: 40 + 640 + 40 = 720.
 */
const WIDTH = 720;

/**
 * lb_text lies inside _panel with 26 points free on either side; who moves or resizes one must
 * adapt the other.
 */
const tip = layout('uilayer/jianghu/office/JiangHuOfficeTip.scene', WIDTH, 640, {
  root: popupFrame(
    '官职',
    { height: 640 },
    {
      img_office: image('', { x: 70, y: 140, width: 160, height: 160 }),
      lb_office: name('', { x: 270, y: 140, width: 400, fontSize: 40 }),
      lb_name: name('', { x: 270, y: 210, width: 400 }),
      _panel: innerPanel({ x: 50, y: 330, width: 620, height: 140 }),
      lb_text: htmlLabel('', {
        x: 76,
        y: 346,
        width: 568,
        height: 110,
        valign: 'middle',
        fontSize: 26,
        color: '#2b3538',
      }),
      btn_down: quietButton('免职', { x: 60, y: 510 }),
      btn_up: mainButton('任命', { x: 380, y: 510 }),
    },
  ),
});
export class OfficeTipUI extends layoutClass<typeof tip>('uilayer/jianghu/office/JiangHuOfficeTip.scene') {}

/**
 * Both kinds of row have this size, and rows reckons the height of the list from it, so a change
 * here alters both windows.
 */
const ROW = { width: 640, height: 136 } as const;

const candidate = layout('uilayer/jianghu/office/JiangHuOfficePlayerItem.scene', ROW.width, ROW.height, {
  _ground: listRow({ ...ROW, height: 128 }),
  sp_head: sprite({ x: 18, y: 14 }),
  lb_name: name('', { x: 136, y: 22, width: 300 }),
  lb_zl: body('', { x: 136, y: 72, width: 300 }),
  btn_ok: secondButton('任命', { small: true, x: 454, y: 32 }),
});
export class CandidateUI extends layoutClass<typeof candidate>(
  'uilayer/jianghu/office/JiangHuOfficePlayerItem.scene',
) {}

/**
 * The two texts share the space right of the picture: lb_lock has the 36 points from 7 to 43, so a
 * second line in it would run into lb_text.
 */
const privilege = layout('uilayer/jianghu/office/JiangHuOfficeVipItem.scene', ROW.width, ROW.height, {
  _ground: listRow({ ...ROW, height: 128 }),
  img_office: image('', { x: 18, y: 14, width: 100, height: 100 }),
  lb_lock: htmlLabel('', { x: 136, y: 7, width: 490, fontSize: 26, color: '#1b2326' }),
  lb_text: htmlLabel('', { x: 136, y: 43, width: 490, fontSize: 26, color: '#2b3538' }),
});
export class PrivilegeUI extends layoutClass<typeof privilege>('uilayer/jianghu/office/JiangHuOfficeVipItem.scene') {}

/* @__NO_SIDE_EFFECTS__ */
function rows<Row extends typeof candidate | typeof privilege>(cell: Row, y: number) {
  // Room for seven whole rows, 7 * 136 = 952. From y = 120 in a list window this ends at 1072,
  // inside the pop-up of 1120.
  return list({ x: 40, y, width: ROW.width, height: 7 * ROW.height, cell, elastic: true });
}

/** What offices are good for, one below the other, in a pop-up of the common width. */
/* @__NO_SIDE_EFFECTS__ */
export function privilegeList(y: number) {
  return rows(privilege, y);
}

/* @__NO_SIDE_EFFECTS__ */
function listWindow<Row extends typeof candidate | typeof privilege>(title: string, row: Row) {
  // Returns plain parts instead of a finished layout, so that each caller can name its own scene.
  // The hint starts hidden and must be shown by whoever finds the list empty.
  return {
    root: popupFrame(
      title,
      { height: 1120 },
      {
        list_item: rows(row, 120),
        img_list_no: hint('此处还没有人', { y: 520, width: WIDTH, align: 'center', fontSize: 28, visible: false }),
      },
    ),
  };
}

const people = layout('uilayer/jianghu/office/JiangHuOfficePlayer.scene', WIDTH, 1120, listWindow('任命', candidate));
export class OfficePeopleUI extends layoutClass<typeof people>('uilayer/jianghu/office/JiangHuOfficePlayer.scene') {}

const vip = layout('uilayer/jianghu/office/JiangHuOfficeVip.scene', WIDTH, 1120, listWindow('特权一览', privilege));
export class OfficePrivilegesUI extends layoutClass<typeof vip>('uilayer/jianghu/office/JiangHuOfficeVip.scene') {}
