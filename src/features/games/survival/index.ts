// Two survival games: a hero who fights by himself, and a thumb that leads him.

import { addOpeners } from '../../../core/data/registry/openers';
import { whenFetched } from '../../../framework/whenFetched';

const openers = {
  YDGameShow: () => whenFetched(import('./show/LevelList'), ({ LevelList }) => LevelList.create()),
  GameYangDaoShow: () => whenFetched(import('./openGarden'), ({ openGarden }) => openGarden()),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends SurvivalOpeners {}
}
type SurvivalOpeners = typeof openers;
addOpeners(openers);
