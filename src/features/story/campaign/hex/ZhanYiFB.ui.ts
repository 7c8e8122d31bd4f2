/*
 * Describes a 900 by 1600 campaign screen as data: holders for map and units, a hidden mask, the
 * fixed readouts and buttons under one root, and a pointer towards the player. Texts that change
 * start empty and the mask and pointer start hidden, so the screen's own code has to fill and show
 * them by key. The class at the end takes its member types from this same tree.
 */
import { box, button, image, label, layout, layoutClass, panel, sprite } from '../../../../engine';
import { spare } from '../../../../framework/places/spare.ui';
import { helpButton, namedSign, plaque } from '../../../../ui/widgets/look';

const SIGNS = 'res/common/funcicon/';
const ELEMENT = 'res/common/element/';
/**
 * Shared by track, panel, fill and count of both exploration bars, but the x values are fixed. The
 * first track ends at 216 + 134 = 350, and the next chest picture starts at 392, so about 40 more
 * fit.
 */
const BAR = 130;
const WOOD = 147;
/**
 * Spread first wherever it is used, so that later keys win: lb_name gets size 32 instead of 26.
 */
const COUNT = { color: '#fbf6ea', fontSize: 26, bold: true, stroke: 5, strokeColor: '#1b2326' } as const;

/** The buttons follow the screen's lower edge. */
const BELOW = spare({ sinks: 1 });

/* @__NO_SIDE_EFFECTS__ */
const fill = (width: number, colour: string) =>
  image(`${ELEMENT}vq_progress_${colour}.png`, { width, height: 18, sliceGrid: '6,10,6,10' });
/* @__NO_SIDE_EFFECTS__ */
const track = (x: number, y: number, width: number) =>
  image(`${ELEMENT}vq_progressbg.png`, { x: x - 2, y: y - 2, width: width + 4, height: 22, sliceGrid: '8,12,8,12' });

/**
 * Several positions depend on each other. The mask overhangs the design by 120 at each side (900 +
 * 240 = 1140) and 220 above and below. sp_cj sits at 832, 1206, which is btn_canjuan's corner plus
 * 46, half of its 92. In box_guide the 108 wide picture starts at -54, so the box's own origin is
 * its centre; move btn_canjuan and sp_cj together.
 */
const ui = layout('uilayer/zhanyi/ZhanYiFB.scene', 900, 1600, {
  spt_map: sprite(),
  root_unit: sprite(),
  img_mask: image(`${ELEMENT}vq_mask_03.png`, {
    x: -120,
    y: -220,
    width: 1140,
    height: 2040,
    visible: false,
    ...spare({ grows: 1 }),
  }),
  root: box(
    { width: 900, height: 1600, fitAs: 'window', mouseThrough: true },
    {
      // How far the campaign is explored
      _top: plaque({ x: 20, y: 24, width: 640, height: 174 }),
      guide_head: button('', { x: 34, y: 34, width: 108, height: 108 }),
      lb_name: label('', { ...COUNT, x: 160, y: 36, width: 280, fontSize: 32, font: 'serif' }),
      lb_exp: label('', { ...COUNT, x: 440, y: 44, width: 200, align: 'right' }),
      _small: image('res/zhanyi/wmcjbx_bg_02.png', { x: 158, y: 88, width: 52, height: 52 }),
      _track1: track(218, 106, BAR),
      pn_pro1: panel({ x: 218, y: 106, width: BAR, height: 18 }, { _fill: fill(BAR, 'jade') }),
      lb_pro1: label('', { ...COUNT, x: 218, y: 100, width: BAR, align: 'center' }),
      _large: image('res/zhanyi/wmcjbx_bg_01.png', { x: 392, y: 88, width: 52, height: 52 }),
      _track2: track(452, 106, BAR),
      pn_pro2: panel({ x: 452, y: 106, width: BAR, height: 18 }, { _fill: fill(BAR, 'yellow') }),
      lb_pro2: label('', { ...COUNT, x: 452, y: 100, width: BAR, align: 'center' }),
      lb_goal: label('', { ...COUNT, x: 40, y: 152, width: 600, overflow: 'shrink' }),
      img_hp: plaque(
        { x: 20, y: 210, width: 260, height: 60 },
        {
          _wood: label('木料', { ...COUNT, x: 16, y: 16 }),
          _woodTrack: track(84, 21, WOOD),
          pl_hp: panel({ x: 84, y: 21, width: WOOD, height: 18 }, { _fill: fill(WOOD, 'yellow') }),
          lb_hp: label('', {
            ...COUNT,
            x: 84 + WOOD / 2,
            y: 30,
            width: WOOD,
            anchorX: 0.5,
            anchorY: 0.5,
            align: 'center',
          }),
        },
      ),
      btn_sm: helpButton({ x: 822, y: 36 }),
      btn_chongzhi: namedSign(`${SIGNS}shijian.png`, '重来', 92, { x: 786, y: 1024, ...BELOW }),
      btn_canjuan: namedSign(`${SIGNS}renwu.png`, '残卷', 92, { x: 786, y: 1160, ...BELOW }),
      btn_buzhen: namedSign(`${SIGNS}buzhen.png`, '布阵', 92, { x: 786, y: 1296, ...BELOW }),
      btn_weizhi: namedSign(`${SIGNS}luopan.png`, '定位', 92, { x: 786, y: 1432, ...BELOW }),
      sp_cj: sprite({ x: 832, y: 1206, ...BELOW }),
      sp_close: sprite({ x: 0, y: 1600, ...BELOW }),
    },
  ),
  // Where the player is when that is off the screen
  box_guide: sprite(
    { visible: false },
    {
      guiderota: sprite({}, { _pin: image('res/fuben/head_pin.png', { x: -70, y: -66 }) }),
      img_guide: image('', { x: -54, y: -54, width: 108, height: 108 }),
    },
  ),
});
export default ui;
/**
 * The type argument vanishes at run time, so only this path is passed on; keep it equal to the one
 * given to layout above.
 */
export class ZhanYiFBUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiFB.scene') {}
