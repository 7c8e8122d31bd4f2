import * as heroes from './innHeroes';
import * as tokens from './tokens';

/** All rules of the inn under one name. */
export const KeZhanHelp = { ...heroes, ...tokens };
