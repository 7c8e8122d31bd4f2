// The peak duel: equal heroes for everybody, so that only the line-up counts.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { DuijueEnter } from './DuijueEnter';
import './DuijueGongfaTip';
import { PBduijue } from './PBduijue';

feature({ stores: [PBduijue] });

const openers = { DuijueShow: DuijueEnter.create };

declare module '../../../core/data/registry/openers' {
  interface Openers extends PeakOpeners {}
}
type PeakOpeners = typeof openers;
addOpeners(openers);
