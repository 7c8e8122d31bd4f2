/*
 * Builds the static layout of the battlefield display and the row used in its ranking. `walkHud`
 * sets up the common parts and spreads the caller's own children into three places: the top level,
 * the sliding panel and the lower part. The keys without an underscore are what `WalkHud` reaches
 * as fields of its `ui`, so renaming one here means changing `WalkHudUI` too.
 */
import { type Children, htmlLabel, image, label, layout, layoutClass, list, sprite } from '../../engine';
import { backButton, helpButton, name, namedSign, plaque } from '../../ui/widgets/look';
import { low } from '../../ui/widgets/low.ui';

const ELEMENT = 'res/common/element/';
/**
 * Positions inside `low` are reckoned from this height: the bar begins at 1600 - 236 = 1364, and
 * the notice at 1290 with its 60 units of height ends 14 above it.
 */
const SCREEN = 1600;
/**
 * Must agree with `BAR_HEIGHT` in `WalkScene`, which keeps the map's window clear of the bar.
 */
const BAR = 236;
/**
 * The width is the same as `PANELS` in `WalkScene`, by which the camera centres a figure in the
 * space beside the panel.
 */
const PANEL = { width: 356, height: 232 } as const;

/**
 * Three rows of 56 with two gaps of 2 make 172, exactly the height of `lst_rank`; a taller row or
 * a fourth place needs a taller list.
 */
const topRow = layout('uilayer/walk/TopRow.scene', 340, 56, {
  lb_rank: name('', { x: 2, width: 50, height: 56, align: 'center', valign: 'middle', on: 'night', fontSize: 26 }),
  lb_name: name('', { x: 62, width: 150, height: 56, valign: 'middle', on: 'night', fontSize: 26, overflow: 'shrink' }),
  lb_score: label('', {
    x: 214,
    width: 118,
    height: 56,
    align: 'right',
    valign: 'middle',
    fontSize: 26,
    color: '#f0ddac',
    overflow: 'shrink',
  }),
});
/**
 * `TopRow` extends this to fill the cells, so it relies on the three label names above.
 */
export class TopRowUI extends layoutClass<typeof topRow>('uilayer/walk/TopRow.scene') {}

/** A handle at the left edge that pulls a panel in or lets it out. */
export const handle = (text: string, props: { x: number; y: number }) =>
  plaque(
    { ...props, width: 46, height: 104, mouseEnabled: true },
    {
      _text: name(text, {
        width: 46,
        height: 104,
        align: 'center',
        valign: 'middle',
        on: 'night',
        fontSize: 26,
        wordWrap: true,
      }),
    },
  );

export const hudSign = (picture: string, text: string, x: number, y: number) =>
  namedSign(`res/common/funcicon/${picture}.png`, text, 76, { x, y });

/**
 * What lies over a battlefield: time, the best three in a panel that slides away, the line that says why one waits, a
 * pointer to oneself and the bar below. `top` stands in the panel, `bottom` on the bar.
 */
/* @__NO_SIDE_EFFECTS__ */
export function walkHud<Top extends Children, Panel extends Children, Bottom extends Children>(
  title: string,
  { top, panel, bottom }: { readonly top: Top; readonly panel: Panel; readonly bottom: Bottom },
) {
  // Spread order decides between equal keys: one in `top` replaces what stands before it and is
  // replaced by what follows, while `panel` and `bottom` come last in their groups and win there.
  return sprite(
    { mouseThrough: true },
    {
      _top: image(`${ELEMENT}vq_back_hd.png`, { x: -120, width: 1140, height: 112, mouseEnabled: true }),
      btn_back: backButton({ x: 14, y: 18 }),
      lb_title: name(title, { x: 112, y: 14, height: 76, valign: 'middle', on: 'night', fontSize: 36 }),
      _time: plaque({ x: 330, y: 20, width: 250, height: 66 }),
      lb_time: name('', {
        x: 336,
        y: 20,
        width: 238,
        height: 66,
        align: 'center',
        valign: 'middle',
        fontSize: 27,
        color: '#f0ddac',
        overflow: 'shrink',
      }),
      btn_sm: helpButton({ x: 822, y: 24 }),
      ...top,
      btn_rankchshow: handle('战\n榜', { x: 0, y: 176 }),
      spr_rank: sprite(
        { y: 124 },
        {
          _ground: plaque({ ...PANEL, mouseEnabled: true }),
          lst_rank: list({ x: 8, y: 54, width: 340, height: 172, cell: topRow, spaceY: 2 }),
          btn_rankchhide: handle('收\n起', { x: 354, y: 52 }),
          ...panel,
        },
      ),
      _low: low({
        rootguide: sprite(
          { x: 806, y: SCREEN - BAR - 84, mouseThrough: true },
          {
            guiderota: sprite(
              {},
              { _tip: image('res/wendingjh/arrow_02.png', { x: 48, y: -15, width: 40, height: 30 }) },
            ),
            guide_head: image('', { x: -42, y: -42, width: 84, height: 84, mouseEnabled: true }),
          },
        ),
        img_fuhuo: plaque(
          { x: 150, y: SCREEN - BAR - 74, width: 600, height: 60 },
          {
            lb_fuhuo: htmlLabel('', {
              width: 600,
              height: 60,
              align: 'center',
              valign: 'middle',
              fontSize: 26,
              color: '#e9e7dd',
            }),
          },
        ),
        _bar: image(`${ELEMENT}vq_bottombar.png`, {
          x: -120,
          y: SCREEN - BAR,
          width: 1140,
          height: BAR,
          mouseEnabled: true,
        }),
        btn_more: hudSign('paihang', '名次', 790, SCREEN - BAR + 8),
        img_chat: hudSign('liaotian', '喊话', 790, SCREEN - BAR + 112),
        ...bottom,
      }),
    },
  );
}
