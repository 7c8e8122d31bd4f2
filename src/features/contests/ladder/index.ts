// The season's ladder: six opponents at a time, points, and a place at its end.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { PBydcontest } from './PBydcontest';
import { YDContest } from './YDContest';

feature({ stores: [PBydcontest] });

const openers = { YDContestShow: YDContest.create };

declare module '../../../core/data/registry/openers' {
  interface Openers extends LadderOpeners {}
}
type LadderOpeners = typeof openers;
addOpeners(openers);
