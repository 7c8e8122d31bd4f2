import * as awakening from './awakening';
import * as attributes from './heroAttributes';
import * as growth from './heroGrowth';
import * as kinds from './heroKinds';
import * as lists from './heroLists';
import * as pictures from './heroPictures';
import * as meridians from './meridians';
import * as newHero from './newHero';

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
