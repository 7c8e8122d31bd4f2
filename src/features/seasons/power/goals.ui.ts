/*
 * Lays out the page of goals for the player's power and the tab that stands for one goal. The page
 * holds a horizontal list whose cells are that tab, and a sheet with one goal's name, text, items
 * and button. Texts start empty, and the tab's lock, done mark and selection frame start hidden,
 * so the code that uses these classes has to set them for each goal.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import { mainButton, name, paper, plaque, redDot, title } from '../../../ui/widgets/look';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * The list on the page takes its height from here as well, so cells and list change together.
 */
export const TAB = { width: 190, height: 108 } as const;

/** A goal of the chain: open, done, or still locked. */
const tab = layout('uilayer/saiji2/mubiao/SaijiMuBiaoTab2.scene', TAB.width, TAB.height, {
  btn_ok: box(
    { ...TAB, mouseEnabled: true },
    {
      _ground: plaque({ x: 4, y: 8, width: TAB.width - 8, height: 92 }),
      img_select: image('res/newbie/GG_2002.png', {
        width: TAB.width,
        height: TAB.height,
        sliceGrid: '60,60,60,60',
        visible: false,
      }),
      lb_name: name('', {
        on: 'night',
        x: 14,
        y: 8,
        width: TAB.width - 28,
        height: 92,
        align: 'center',
        valign: 'middle',
        fontSize: 28,
        overflow: 'shrink',
      }),
      img_lock: image('res/common/element/vq_lock.png', { x: 75, y: 66, width: 40, height: 40, visible: false }),
      img_done: image('res/common/element/vq_dui_01.png', { x: 76, y: 68, width: 38, height: 38, visible: false }),
      img_red: redDot(TAB.width, { y: 4 }),
    },
  ),
});
export class SaijiMuBiaoTab2UI extends layoutClass<typeof tab>('uilayer/saiji2/mubiao/SaijiMuBiaoTab2.scene') {}

/**
 * 30 + 840 leaves 30 free at the right of the 900 wide page, so the title, which borrows `x` and
 * `width`, stays centred.
 */
const PAPER = { x: 30, y: 1010, width: 840, height: 540 } as const;

const page = layout('uilayer/saiji2/yuanjun/SaijiMuBiao2.scene', 900, 1600, {
  root: sceneFrame(
    '势力目标',
    'res/season/place_tent.jpg',
    {
      sp_hero: sprite({ x: 450, y: 1150 }),
      _paper: paper(PAPER),
      lst_goals: list({ x: 20, y: 890, width: 860, height: TAB.height, cell: tab, horizontal: true, elastic: true }),
      lb_name: title('', { x: PAPER.x, y: 1044, width: PAPER.width, align: 'center', fontSize: 42 }),
      lb_text: htmlLabel('', {
        x: 90,
        y: 1108,
        width: 720,
        height: 110,
        align: 'center',
        valign: 'middle',
        fontSize: 27,
        color: '#2b3538',
        wordWrap: true,
      }),
      sp_items: sprite({ x: 450, y: 1240 }),
      btn_ok: mainButton('前往', { x: 310, y: 1430 }),
      img_red: redDot(590, { y: 1426 }),
      img_claimed: image('res/common/artword/vq_yz_ylq.png', { x: 370, y: 1400, width: 160, height: 113 }),
    },
    { help: false },
  ),
});
export class SaijiMuBiao2UI extends layoutClass<typeof page>('uilayer/saiji2/yuanjun/SaijiMuBiao2.scene') {}
