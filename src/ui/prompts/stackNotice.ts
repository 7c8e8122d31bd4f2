import { type Node, tweens } from '../../engine';
import { placeNotice } from './placeNotice';

/** A layout whose content lies in `spr_root`. */
export type NoticeView = Node & { readonly spr_root: Node };

const OLDER_AT_MOST = 2;
const MOVE_UP = 100;
const GROW = { time: 300, scale: 1.1 };
const SETTLE = 80;
const STAY = 1000;
const FADE = 300;

/** Shows a notice in the middle of the screen for a second; those before it move up. */
export function stackNotice(holder: Node, view: NoticeView): void {
  makeRoom(holder, view.height);
  placeNotice(view, holder);
  pop(view.spr_root);
  tweens.to(view, { alpha: 0 }, FADE, null, () => view.destroy(), STAY);
}

/** The newest stay, each a line above the next. */
function makeRoom(holder: Node, height: number): void {
  for (const old of holder.children.slice(0, -OLDER_AT_MOST)) old.destroy();
  const middle = (holder.stage?.height ?? 0) / 2 - height / 2;
  const count = holder.numChildren;
  for (const [index, older] of holder.children.entries()) {
    tweens.to(older, { y: middle - (count - index) * height }, MOVE_UP);
  }
}

function pop(content: Node): void {
  const settle = () => tweens.to(content, { scaleX: 1, scaleY: 1 }, SETTLE);
  content.scale(0.00001, 0.00001);
  tweens.to(content, { scaleX: GROW.scale, scaleY: GROW.scale }, GROW.time, null, settle);
}
