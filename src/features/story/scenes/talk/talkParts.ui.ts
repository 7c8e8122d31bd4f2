import { box, htmlLabel, image, sprite } from '../../../../engine';
import { hint, name, paper, plaque, quietButton } from '../../../../ui/widgets/look';

/** The paper of the dialogue box; its panels write on it too. */
export const PAPER_Y = 1232;
const PAPER_HEIGHT = 348;
/** Its sides and its foot lie beyond the edges of the screen, so that nothing shows beside it. */
const SHEET = { width: 900, height: PAPER_HEIGHT + 40 } as const;

/* @__NO_SIDE_EFFECTS__ */
export const talkText = () =>
  htmlLabel('', { x: 68, y: PAPER_Y + 56, width: 764, fontSize: 32, color: '#2b3538', leading: 14, wordWrap: true });

/** One of two answers side by side below the text. */
export const answerButton = (index: 0 | 1, text = '') =>
  quietButton(text, { x: 68 + index * 392, y: PAPER_Y + 200, width: 372, height: 72, labelSize: 28 });

const plateName = {
  width: 232,
  height: 64,
  valign: 'middle',
  align: 'center',
  color: '#f0ddac',
  overflow: 'shrink',
} as const;

/** The speakers left and right, the paper before them, and their name plates on its edge. The stage lies in their shade. */
/* @__NO_SIDE_EFFECTS__ */
export const speakers = () => ({
  _shade: image('res/talk/edge.png', {
    x: -120,
    y: PAPER_Y - 760,
    width: 1140,
    height: 800,
    alpha: 0.7,
    mouseEnabled: false,
  }),
  _speakers: sprite(
    {},
    {
      spt_model_l: sprite({ x: 156, y: 1400 }),
      spt_model_r: sprite({ x: 744, y: 1400 }),
    },
  ),
  img_tbg: paper({ ...SHEET, x: 450, y: PAPER_Y, anchorX: 0.5 }),
  spr_name_l: plaque({ x: 44, y: PAPER_Y - 34, width: 232, height: 64 }, { lb_name_l: name('', plateName) }),
  spr_name_r: plaque({ x: 624, y: PAPER_Y - 34, width: 232, height: 64 }, { lb_name_r: name('', plateName) }),
});

/** A whole dialogue; wherever it is touched, it goes on. */
/* @__NO_SIDE_EFFECTS__ */
export const talkBox = () => ({
  btn_close: box({ x: -600, y: -600, width: 2100, height: 2800, mouseEnabled: true }),
  ...speakers(),
  btn_content: box({ x: 16, y: PAPER_Y, width: 868, height: PAPER_HEIGHT, mouseEnabled: true }),
  lb_cnt: talkText(),
  lb_nextt: hint('', { x: 68, y: PAPER_Y + 240 }),
  img_ctn: image('res/common/element/jiantou_down.png', { x: 800, y: PAPER_Y + 226, width: 44, height: 44 }),
  btn_continue: box({ x: 764, y: PAPER_Y + 204, width: 112, height: 92, mouseEnabled: true }),
});
