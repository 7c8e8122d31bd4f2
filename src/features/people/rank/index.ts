// The leaderboards.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { PBrank } from '../../../state/rank/PBrank';
import { Rank } from './Rank';
import { RankEntrance } from './RankEntrance';

feature({ stores: [PBrank] });

const openers = {
  /** All leaderboards; with the system of a page that one alone. */
  RankShow: (page?: number) => (page ? Rank.create(page) : RankEntrance.create()),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends RankOpeners {}
}
type RankOpeners = typeof openers;
addOpeners(openers);
