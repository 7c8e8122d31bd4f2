const GAIN = '#27693c';
const LOSS = '#a62e24';

/** Green for a rise or a profit, red for a fall or a loss. */
export function tradeColor(isUp: boolean): string {
  return isUp ? GAIN : LOSS;
}
