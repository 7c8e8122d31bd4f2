// The hub: every arena and challenge in one list.

import { addOpeners } from '../../../../core/data/registry/openers';
import { feature } from '../../../../framework/feature';
import { TiaozhanHelp } from '../../../../state/challenge/TiaozhanHelp';
import { PBtiaozhan } from './PBtiaozhan';
import { TiaozhanSys } from './TiaozhanSys';

// The red status is wrapped in a function, so it is worked out when asked for and not once at
// loading.
feature({ stores: [PBtiaozhan], under: { img_red_timeplay: () => TiaozhanHelp.getRedStatus() } });

const openers = { TiaozhanSysShow: TiaozhanSys.create };

declare module '../../../../core/data/registry/openers' {
  // Merging the type of openers into the registry gives TiaozhanSysShow its type wherever UIOpen
  // is used.
  interface Openers extends TiaozhanOpeners {}
}
type TiaozhanOpeners = typeof openers;
addOpeners(openers);
