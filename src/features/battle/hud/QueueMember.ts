import { type Node, tweens } from '../../../engine';

const PITCH = 100;
/** Who is farther from his turn is not shown. */
const LAST_SHOWN = -6;

/**
 * Puts a member of the attack queue on its place: 0 is the one who acts, those who have acted stand to the right. Members
 * slide to the right, and close up there when one has fallen; one that begins a new round jumps back out of sight.
 */
export function moveInQueue(node: Node, from: number, to: number, ms: number, jumped: () => void = () => {}): void {
  node.visible = to >= LAST_SHOWN;
  const x = to * PITCH;
  if (ms === 0) {
    node.x = x;
    return;
  }
  if (to > from || to > 0) {
    tweens.to(node, { x }, ms, null, jumped, 0, true);
    return;
  }
  tweens.to(
    node,
    { alpha: 0.1 },
    ms / 2,
    null,
    () => {
      node.x = x;
      jumped();
      tweens.to(node, { alpha: 1 }, ms / 2);
    },
    0,
    true,
  );
}
