// A dungeon that three friends ride through, chapter by chapter.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { ApplyView } from '../room/ApplyView';
import { TeamView } from '../room/TeamView';
import { dungeonRoom } from './dungeonRoom';
import { PBqunxiahuicui } from './PBqunxiahuicui';
import { QunXiaHuiCui } from './QunXiaHuiCui';
import { QunxiaOfflineView } from './QunxiaOfflineView';
import { QunxiaPassView } from './QunxiaPassView';

feature({ stores: [PBqunxiahuicui], snapshot: () => PBqunxiahuicui.lineBroke() });

const openers = {
  /** Leads to the chapters, to the player's room or into the ride, whatever the server says. */
  QunXiaHuiCuiShow: () => PBqunxiahuicui.askStatus(),
  QunxiaPassShow: QunxiaPassView.create,
  QunxiaTeamShow: () => TeamView.create(dungeonRoom),
  QunxiaApplyShow: () => ApplyView.create(dungeonRoom),
  QunxiaOfflineShow: QunxiaOfflineView.create,
  pro5436: QunXiaHuiCui.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends DungeonOpeners {}
}
type DungeonOpeners = typeof openers;
addOpeners(openers);
