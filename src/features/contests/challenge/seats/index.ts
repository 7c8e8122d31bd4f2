// Six seats of honour that players of the ring arena take from each other.

import { addOpeners } from '../../../../core/data/registry/openers';
import { feature } from '../../../../framework/feature';
import { ArenaElite } from './ArenaElite';
import { PBarenaelite } from './PBarenaelite';

feature({ stores: [PBarenaelite] });

const openers = { ArenaEliteShow: ArenaElite.create };

declare module '../../../../core/data/registry/openers' {
  interface Openers extends SeatOpeners {}
}
type SeatOpeners = typeof openers;
addOpeners(openers);
