import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../../engine';
import { body, divider, hint, innerPanel, mainButton, redDot } from '../../../../ui/widgets/look';

/** A star or a fusion level, and what it brings. */
export const traitRow = layout('uilayer/shenbing/ShenBingTeXing.scene', 800, 56, {
  lb_star: body('', { width: 90, height: 50, align: 'right', valign: 'middle', color: '#964a14' }),
  lb_msg: htmlLabel('', { x: 110, width: 680, height: 50, valign: 'middle', fontSize: 26, overflow: 'shrink' }),
});
export class ShenBingTeXingUI extends layoutClass<typeof traitRow>('uilayer/shenbing/ShenBingTeXing.scene') {}

const STAR = 'res/common/element/vq_pinzhistar_00.png';

/** The five stars that a weapon can have. */
/* @__NO_SIDE_EFFECTS__ */
export const starRow = (place: { readonly x: number; readonly y: number }) =>
  sprite(place, {
    star1: image(STAR, { width: 44, height: 44 }),
    star2: image(STAR, { x: 49, width: 44, height: 44 }),
    star3: image(STAR, { x: 98, width: 44, height: 44 }),
    star4: image(STAR, { x: 147, width: 44, height: 44 }),
    star5: image(STAR, { x: 196, width: 44, height: 44 }),
  });

/** The flames of the fusion levels, as wide as the stars. */
/* @__NO_SIDE_EFFECTS__ */
export function flameRow(place: { readonly x: number; readonly y: number }) {
  const flame = (x: number) => sprite({ x, y: 22 });
  return sprite(place, { mark1: flame(22), mark2: flame(71), mark3: flame(120), mark4: flame(169), mark5: flame(218) });
}

/** What the pages have in common: attributes above, levels in the middle, the cost and the button below. */
/* @__NO_SIDE_EFFECTS__ */
export function weaponPage() {
  return {
    lb_attr: htmlLabel('', { x: 34, y: 34, width: 800, align: 'center', fontSize: 26, wordWrap: true, leading: 8 }),
    _line: divider({ x: 154, y: 122 }),
    _ground: innerPanel({ x: 24, y: 152, width: 820, height: 306 }),
    pl_item: list({ x: 34, y: 160, width: 800, height: 290, cell: traitRow, elastic: true }),
    img_max: hint('已到顶，再敲就碎了', { y: 580, width: 868, align: 'center', fontSize: 28 }),
  };
}

/* @__NO_SIDE_EFFECTS__ */
export const costRow = (x: number) => sprite({ x, y: 530 });

/** A red button with its dot, `width` wide. */
/* @__NO_SIDE_EFFECTS__ */
export const actionButton = (text: string, x: number) =>
  box({ x, y: 640, width: 280, height: 84 }, { btn_ok: mainButton(text), img_red: redDot(280) });
