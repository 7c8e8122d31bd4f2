import * as awakening from '../../state/heroes/awakening';
import * as attributes from '../../state/heroes/heroAttributes';
import * as growth from '../../state/heroes/heroGrowth';
import * as kinds from '../../state/heroes/heroKinds';
import * as lists from '../../state/heroes/heroLists';
import * as meridians from '../../state/heroes/meridians';
import * as newHero from '../../state/heroes/newHero';
import * as pictures from './heroPictures';

/** All that the rest of the client asks about heroes, under one name. */
export const XiakeHelp = {
  ...kinds,
  ...lists,
  ...pictures,
  ...attributes,
  ...meridians,
  ...awakening,
  ...growth,
  ...newHero,
};
