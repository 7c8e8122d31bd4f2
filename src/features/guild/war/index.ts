// The war of the guilds: a field on which everybody walks, fetches and fights.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { SceneMng } from '../../../framework/SceneMng';
import { inviteToWar, openWarEntry, tellBomb, tellWarEnd } from './enterWar';
import { PBwendingjh } from './PBwendingjh';
import { WenDingJHRank } from './WenDingJHRank';
import { WenDingJHScene } from './WenDingJHScene';

feature({
  stores: [PBwendingjh],
  scenes: { WenDingJHScene: () => new WenDingJHScene() },
});

const openers = {
  WenDingJHEnterShow: openWarEntry,
  WenDingAutoEnterShow: inviteToWar,
  /** The field, once the server has told of it. */
  OpenWenDingJH: () => SceneMng.OpenWenDingJH(),
  WenDingJHRankShow: WenDingJHRank.create,
  WenDingOverShow: tellWarEnd,
  WenDingBeBomb: tellBomb,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends GuildWarOpeners {}
}
type GuildWarOpeners = typeof openers;
addOpeners(openers);
