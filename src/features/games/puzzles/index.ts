// The puzzle of each region: differences, a cut picture, missing words, and a rescue with pins.

import { addOpeners } from '../../../core/data/registry/openers';
import { whenFetched } from '../../../framework/whenFetched';

const openers = {
  TravelGameShow: () => whenFetched(import('./TravelGame'), ({ TravelGame }) => TravelGame.create()),
  TravelGameMainShow: (region: number) =>
    whenFetched(import('./TravelGameMain'), ({ TravelGameMain }) => TravelGameMain.create(region)),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends PuzzleOpeners {}
}
type PuzzleOpeners = typeof openers;
addOpeners(openers);
