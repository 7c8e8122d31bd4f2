// Two survival games: a hero who fights by himself, and a thumb that leads him.

import { addOpeners } from '../../../core/data/registry/openers';
import { storedLevel, vegetableGarden } from './games';
import { LevelList } from './show/LevelList';
import { SurvivalView } from './show/SurvivalView';

const openers = {
  YDGameShow: LevelList.create,
  GameYangDaoShow: () => SurvivalView.create(vegetableGarden, storedLevel()),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends SurvivalOpeners {}
}
type SurvivalOpeners = typeof openers;
addOpeners(openers);
