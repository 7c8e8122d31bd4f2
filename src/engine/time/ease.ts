/** Course of a tween: 0 to 1 gives 0 to 1; some leave that range on the way. */
export type Ease = (t: number) => number;

const OVERSHOOT = 1.70158;
const ELASTIC_PERIOD = 0.3;

export const ease: Readonly<Record<'linear' | 'backIn' | 'backOut' | 'expoIn' | 'expoOut' | 'elasticOut', Ease>> = {
  linear: (t) => t,
  backIn: (t) => t * t * ((OVERSHOOT + 1) * t - OVERSHOOT),
  backOut: (t) => (t - 1) ** 2 * ((OVERSHOOT + 1) * (t - 1) + OVERSHOOT) + 1,
  expoIn: (t) => (t <= 0 ? 0 : 2 ** (10 * (t - 1))),
  expoOut: (t) => (t >= 1 ? 1 : 1 - 2 ** (-10 * t)),
  elasticOut: (t) =>
    t <= 0 || t >= 1
      ? Math.min(Math.max(t, 0), 1)
      : 2 ** (-10 * t) * Math.sin(((t - ELASTIC_PERIOD / 4) * 2 * Math.PI) / ELASTIC_PERIOD) + 1,
};
