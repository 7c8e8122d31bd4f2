// The puzzle of each region: differences, a cut picture, missing words, and a rescue with pins.

import { addOpeners } from '../../../core/data/registry/openers';
import { TravelGame } from './TravelGame';
import { TravelGameMain } from './TravelGameMain';

const openers = { TravelGameShow: TravelGame.create, TravelGameMainShow: TravelGameMain.create };

declare module '../../../core/data/registry/openers' {
  interface Openers extends PuzzleOpeners {}
}
type PuzzleOpeners = typeof openers;
addOpeners(openers);
