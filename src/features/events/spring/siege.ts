import { type Chests, readyChests } from '../../../ui/widgets/Chests';
import { rows, setting } from '../../../ui/widgets/rows';
import { PBnewyear as store } from './PBnewyear';

/** The row of the event's settings that tells how often one may try. */
export const TRIES = 2;

export const scores: Chests = {
  ...rows('newyear_point'),
  value: () => store.info?.point ?? 0,
  taken: () => store.info?.pointRew ?? [],
  claim: (id) => store.repGetScore(id),
};

export const triesLeft = (): number => Number(setting('newyear_cont', TRIES)) - (store.info?.use ?? 0);

export const hasSiegeNews = (): boolean => store.info !== null && (triesLeft() > 0 || readyChests(scores).length > 0);
