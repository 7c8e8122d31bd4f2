/*
 * Pairs each hub layout with its season's helper, so that callers can open a hub without knowing
 * either.
 */
import { Saiji2Help, SaijiHelp } from '../../../state/season/SaijiHelp';
import { SaijiSys2UI, SaijiSysUI } from './hub.ui';
import { SeasonHub } from './SeasonHub';

export const SaijiSys = { create: () => new SeasonHub(SaijiSysUI, SaijiHelp).open() };
export const SaijiSys2 = { create: () => new SeasonHub(SaijiSys2UI, Saiji2Help).open() };
