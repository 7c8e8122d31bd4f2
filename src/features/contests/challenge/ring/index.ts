// The ring arena: a ladder on which everybody challenges the places above.

import { addOpeners } from '../../../../core/data/registry/openers';
import { feature } from '../../../../framework/feature';
import { ArenaFight } from './ArenaFight';
import { PBarenafight } from './PBarenafight';

feature({ stores: [PBarenafight], newDay: () => PBarenafight.beginDay() });

const openers = {
  /** Asks for the ladder; the answer opens the arena. */
  ArenaFightAsk: () => PBarenafight.reqData(),
  Ringfight_SUI: ArenaFight.create,
};

declare module '../../../../core/data/registry/openers' {
  interface Openers extends RingOpeners {}
}
type RingOpeners = typeof openers;
addOpeners(openers);
