// The tournament of each hour: points, the tree of the best 32 with bets on it, and a champion.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { PBtheone } from './PBtheone';
import { TheOneHelp } from './TheOneHelp';
import './TheOneMain';
import { TheOneYuGao } from './TheOneYuGao';

feature({
  stores: [PBtheone],
  snapshot: ({ theOneTime }) => {
    if (theOneTime) PBtheone.NDGC_3901(theOneTime);
  },
});

/** Before the start there is only an announcement. */
function show(): void {
  if (TheOneHelp.isYuGao()) TheOneYuGao.create();
  else PBtheone.reqInfo();
}

const openers = { TheOneShow: show };

declare module '../../../core/data/registry/openers' {
  interface Openers extends TournamentOpeners {}
}
type TournamentOpeners = typeof openers;
addOpeners(openers);
