// The small games: one list, the run through the wheat, and what the server keeps of them all.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { whenFetched } from '../../../framework/whenFetched';
import { PBsgame } from './PBsgame';
import { SGameTZSys } from './SGameTZSys';

feature({ stores: [PBsgame], newDay: () => PBsgame.clearByZero() });

const openers = {
  SGameTZShow: SGameTZSys.create,
  PaokuShow: () => whenFetched(import('./PaokuMain'), ({ PaokuMain }) => PaokuMain.create()),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends SmallGameOpeners {}
}
type SmallGameOpeners = typeof openers;
addOpeners(openers);
