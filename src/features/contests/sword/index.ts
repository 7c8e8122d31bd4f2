// The sword war: masters whom all in their room fight, and a ladder for each player alone.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import './DaoJianWar';
import './DaoJianWarBossScene';
import './DaoJianWarIcon';
import { PBdaojianwar } from './PBdaojianwar';

feature({ stores: [PBdaojianwar] });

// The view opens with the answer.
const openers = { DaoJianWarShow: () => PBdaojianwar.reqData() };

declare module '../../../core/data/registry/openers' {
  interface Openers extends SwordOpeners {}
}
type SwordOpeners = typeof openers;
addOpeners(openers);
