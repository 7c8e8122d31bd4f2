/*
 * Declares the layouts of the pop-ups around relations: the panel of one skill, and three pieces
 * of news that differ only in what stands between title and closing hint. The news share their
 * frame through `news`, whose parts are spread into each layout before its own. Levels, names and
 * attributes are left empty, and the bare sprites are places where other pieces are hung at run
 * time. Each class repeats the path of its layout and takes the types of its parts from it.
 */
import { box, htmlLabel, image, layout, layoutClass, sprite } from '../../../engine';
import { body, closeButton, hint, innerPanel, mainButton, name, paper, plaque, title } from '../../../ui/widgets/look';

const ELEMENT = 'res/common/element/';

/** What a skill does, and how it can be raised. It stands above the slot that was touched. */
const info = layout('uilayer/jianghuguanxi/JiangHuGuanXiSkillInfo.scene', 640, 470, {
  root: box(
    { width: 640, height: 470 },
    {
      img_bg: paper(
        { width: 640, height: 470 },
        {
          img_skill: image('', { x: 36, y: 36, width: 104, height: 104 }),
          img_icon: image('', { x: 42, y: 42, width: 92, height: 92 }),
          lb_name: name('', { x: 164, y: 44 }),
          lb_lock: body('', { x: 164, y: 96 }),
          btn_close: closeButton({ x: 552, y: 12 }),
          _field: innerPanel({ x: 36, y: 160, width: 568, height: 110 }),
          lb_des: htmlLabel('', {
            x: 56,
            y: 180,
            width: 528,
            height: 74,
            fontSize: 26,
            color: '#2b3538',
            wordWrap: true,
            leading: 8,
          }),
          lb_tip: hint('', { x: 36, y: 330, width: 568, align: 'center' }),
          sp_xh: sprite(
            { x: 60, y: 340 },
            {
              img_xh: image('', { y: -4, width: 72, height: 72 }),
              lb_xh: htmlLabel('', { x: 86, height: 64, valign: 'middle', fontSize: 28, color: '#2b3538' }),
            },
          ),
          btn_up: mainButton('精进', { x: 316, y: 332 }),
        },
      ),
    },
  ),
});
/**
 * The hint, the cost and the button share the strip around y = 330, so the hint is no companion
 * for the other two: its text would run across them. The icon sits 6 inside its frame, as in the
 * slots.
 */
export class JiangHuGuanXiSkillInfoUI extends layoutClass<typeof info>(
  'uilayer/jianghuguanxi/JiangHuGuanXiSkillInfo.scene',
) {}

// ---- news that a touch closes ----

const WIDTH = 720;
/**
 * `as const` keeps 'night' a literal type when this is spread into the options of a text;
 * otherwise it would widen to any string.
 */
const NIGHT = { on: 'night' } as const;

/* @__NO_SIDE_EFFECTS__ */
function news(text: string, height: number) {
  // `height` is the plaque's, not the scene's. The closing hint stands 20 below it, so a plaque of
  // 440 puts the hint at 460 in a scene of 480. `btn_box` reaches 400 past the left and right
  // edges, from -400 to 1120, so that a touch beside the plaque closes the news too.
  return {
    img_bg: plaque({ width: WIDTH, height }),
    _title: title(text, { ...NIGHT, y: 28, width: WIDTH, align: 'center' }),
    lb_close: name('点一下继续', { ...NIGHT, y: height + 20, width: WIDTH, align: 'center', fontSize: 28 }),
    btn_box: box({ x: -400, y: -700, width: 1520, height: 2200, mouseEnabled: true }),
  };
}

/**
 * Each level text is centred over its sprite: 60 + 240 / 2 = 180 and 420 + 240 / 2 = 540. What is
 * hung there should therefore be centred on its own origin, like `JiangHuGuanXiSkillLvUI`.
 */
const skill = layout('uilayer/jianghuguanxi/JiangHuGuanXiSkillLvTip.scene', WIDTH, 480, {
  root: box(
    { width: WIDTH, height: 480 },
    {
      ...news('江湖技精进', 440),
      lb_lv_now: body('', { ...NIGHT, x: 60, y: 92, width: 240, align: 'center' }),
      lb_lv_next: body('', { ...NIGHT, x: 420, y: 92, width: 240, align: 'center', color: '#f0ddac' }),
      sp_now: sprite({ x: 180, y: 150 }),
      sp_next: sprite({ x: 540, y: 150 }),
      _arrow: image(`${ELEMENT}vq_arrow_right.png`, { x: 334, y: 180, width: 52, height: 52 }),
    },
  ),
});
export class JiangHuGuanXiSkillLvTipUI extends layoutClass<typeof skill>(
  'uilayer/jianghuguanxi/JiangHuGuanXiSkillLvTip.scene',
) {}

/**
 * The old level is aligned right and ends at 300, the new one begins at 420, and the arrow stands
 * between them, so levels of any length keep clear of it.
 */
const fame = layout('uilayer/jianghuguanxi/JiangHuGuanXiLvTip.scene', WIDTH, 560, {
  root: box(
    { width: WIDTH, height: 560 },
    {
      ...news('侠客情义提升', 520),
      lb_lv_old: body('', { ...NIGHT, x: 100, y: 92, width: 200, align: 'right' }),
      _arrow: image(`${ELEMENT}vq_arrow_right.png`, { x: 342, y: 92, width: 34, height: 34 }),
      lb_lv_new: body('', { ...NIGHT, x: 420, y: 92, width: 200, color: '#f0ddac' }),
      lb_title: name('', { ...NIGHT, y: 150, width: WIDTH, align: 'center', fontSize: 28 }),
      sp_item: sprite({ x: WIDTH / 2, y: 214 }),
    },
  ),
});
export class JiangHuGuanXiLvTipUI extends layoutClass<typeof fame>('uilayer/jianghuguanxi/JiangHuGuanXiLvTip.scene') {}

/**
 * Has no level texts of its own; what is hung at the middle, x = 360, has to bring them along.
 */
const hero = layout('uilayer/jianghuguanxi/JiangHuGuanXiGiftLvTip.scene', WIDTH, 480, {
  root: box({ width: WIDTH, height: 480 }, { ...news('情义更深', 440), sp_item: sprite({ x: WIDTH / 2, y: 120 }) }),
});
export class JiangHuGuanXiGiftLvTipUI extends layoutClass<typeof hero>(
  'uilayer/jianghuguanxi/JiangHuGuanXiGiftLvTip.scene',
) {}
