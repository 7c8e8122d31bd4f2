import { type Ease, ease, type Node, tweens } from '../../engine';

interface Step {
  readonly props: Readonly<Record<string, number>>;
  readonly ms: number;
  readonly ease?: Ease;
  readonly delay?: number;
}

const REST = 3000;
const turn = (rotation: number, more: Partial<Step> = {}): Step => ({ props: { rotation }, ms: 300, ...more });
const size = (scale: number, delay = 0): Step => ({ props: { scaleX: scale, scaleY: scale }, ms: 700, delay });

/** A pause, a turn to each side. */
const SHAKE = [turn(-8, { ease: ease.elasticOut, delay: REST }), turn(0), turn(8, { ease: ease.elasticOut }), turn(0)];
const PULSE = [size(0.7, REST), size(1)];

/** Goes through the steps again and again, as long as the node is there. */
function repeat(node: Node, steps: readonly Step[], index = 0): void {
  const { props, ms, ease, delay } = steps[index % steps.length]!;
  tweens.to(node, { ...props }, ms, ease, () => repeat(node, steps, index + 1), delay);
}

/** Catches the eye every few seconds. */
export const shake = (node: Node): void => repeat(node, SHAKE);
export const pulse = (node: Node): void => repeat(node, PULSE);
