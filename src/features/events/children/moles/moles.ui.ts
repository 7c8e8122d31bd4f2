/*
 * Lays out the views of the mole game: a hole with its mole, a line of points, and the result
 * window. They hold positions, pictures and texts that are mostly left empty; the code using a
 * view fills it through the member names, as MoleResult does, so renaming a member here breaks its
 * user.
 */
import { box, fontClip, image, label, layout, layoutClass, sprite } from '../../../../engine';
import { innerPanel, mainButton, name, popupFrame, quietButton } from '../../../../ui/widgets/look';

const FOLDER = 'uilayer/act2306/act230601';

/**
 * box_click comes last and spans the full 300 by 250, so it lies over the pictures and takes taps
 * anywhere on the hole.
 */
const hole = layout(`${FOLDER}/dishu/DiShuUnit.scene`, 300, 250, {
  _burrow: image('res/act2306/act230601/thing_burrow_300x150.png', { y: 100, width: 300, height: 150 }),
  spr_eff: sprite({ x: 150, y: 114 }),
  box_wmz: sprite({ x: 150, y: 160 }),
  box_action: sprite({ x: 170, y: 70 }),
  box_click: box({ width: 300, height: 250, mouseEnabled: true }),
});
export class MoleHoleUI extends layoutClass<typeof hole>(`${FOLDER}/dishu/DiShuUnit.scene`) {}

/**
 * The mouse is off here, so that the points don't catch taps meant for what lies below them.
 */
const points = layout(`${FOLDER}/dishu/DiShuPoints.scene`, 300, 60, {
  lb_points: label('', {
    width: 300,
    align: 'center',
    fontSize: 54,
    bold: true,
    stroke: 6,
    strokeColor: '#1b2326',
    mouseEnabled: false,
  }),
});
export class MolePointsUI extends layoutClass<typeof points>(`${FOLDER}/dishu/DiShuPoints.scene`) {}

/**
 * The candy sits at half the height of the panel: 236 + 186 / 2 = 329. btn_no has the main look
 * and, in MoleResult, means another game.
 */
const result = layout(`${FOLDER}/Act230601CompTip.scene`, 720, 560, {
  root: popupFrame(
    '收槌',
    { height: 560 },
    {
      lb_score: name('', { y: 130, width: 720, align: 'center', fontSize: 30 }),
      font_num: fontClip('res/common/number/vq_textnum_04.png', {
        x: 360,
        y: 168,
        width: 400,
        anchorX: 0.5,
        align: 'center',
        scaleX: 1.6,
        scaleY: 1.6,
        sheet: '0123456789()*/,.+-abcd',
      }),
      _panel: innerPanel({ x: 60, y: 236, width: 600, height: 186 }),
      lb_gift: name('', { x: 90, y: 310, width: 230, align: 'right', fontSize: 30 }),
      spt_good: sprite({ x: 430, y: 329 }),
      btn_yes: quietButton('', { x: 60, y: 446 }),
      btn_no: mainButton('', { x: 380, y: 446 }),
    },
  ),
});
export class MoleResultUI extends layoutClass<typeof result>(`${FOLDER}/Act230601CompTip.scene`) {}
