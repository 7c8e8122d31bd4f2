import { idsOf, numberOf, rows } from '../../../ui/widgets/rows';
import { PBact230102 as store } from './PBact230102';

export const RIDDLES = rows('lanternguess');
const FIRST_DAY = 1;

const ofDay = (day: number) => idsOf(RIDDLES).filter((id) => numberOf(RIDDLES, id, 'day') === day);

/** The riddle that waits, or 0. */
export const riddle = (): number => store.info?.guessId ?? 0;

/** How many riddles of today are left, the one that waits among them. Every day has as many as the first. */
export function riddlesLeft(): number {
  const id = riddle();
  if (id === 0) return 0;
  const place = ofDay(numberOf(RIDDLES, id, 'day')).indexOf(id);
  return Math.max(0, ofDay(FIRST_DAY).length - Math.max(0, place));
}
