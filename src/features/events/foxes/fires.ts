import { idsOf, numberOf, rows } from '../../../ui/widgets/rows';
import { PBact231007 as store } from './PBact231007';

const NIGHTS = rows('fqcollect');

export const nights = () => idsOf(NIGHTS);
export const isLit = (night: number) => store.info?.dayCharge.includes(night) ?? false;
export const areAllLit = () => store.info !== null && store.info.dayCharge.length >= nights().length;
export const canTakeBest = () => areAllLit() && !store.info?.specRew;
export const hasFireNews = () => store.info !== null && (!store.info.loginRew || canTakeBest());

/** Tonight's picture; when that is lit, the first one that was missed. */
export function nightToShow(): number {
  const today = store.info?.actDay ?? 1;
  const missed = nights().find((night) => night <= today && !isLit(night));
  const shown = isLit(today) || today > nights().length ? (missed ?? today) : today;
  return Math.min(shown, nights().length);
}

/** What lights a picture costs more once its night is over. */
export const productOf = (night: number) =>
  numberOf(NIGHTS, night, night === store.info?.actDay ? 'recharge' : 'recharge1');
