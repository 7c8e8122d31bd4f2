// Encounters: people in the city who begin a small story.
import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { PBqiyu } from './PBqiyu';
import { QiYu } from './QiYu';
import './QiYuMapNpcMng';
import { QiYuTeam } from './QiYuTeam';
import { QiYuTip } from './QiYuTip';

feature({ stores: [PBqiyu] });

const openers = {
  /** Asks for the encounters; the answer opens their window, on the tab of the given one. */
  QiYuShow: (id?: number) => PBqiyu.reqData(id),
  QiYuPage: QiYu.create,
  /** An encounter has begun or is over. */
  QiYuTipShow: (notice: readonly [id: number, isFinish: boolean]) => QiYuTip.create(notice),
  /** Asks for the team of an encounter; the answer opens it. */
  QiYuTeamShow: (teamId: number) => PBqiyu.reqTeam(teamId),
  QiYuTeamPage: QiYuTeam.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends EncounterOpeners {}
}
type EncounterOpeners = typeof openers;
addOpeners(openers);
