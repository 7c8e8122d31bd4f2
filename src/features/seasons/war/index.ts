// The wars of both seasons: who leads, what it brings, the guild's treasure, and the title that one bears.

import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { whenFetched } from '../../../framework/whenFetched';
import { SaijiHelp } from '../../../state/season/SaijiHelp';
import { hasOpenBox } from './boxes';
import { PBsaiji2wulinboss } from './PBsaiji2wulinboss';
import { PBsaijiwulinwar } from './PBsaijiwulinwar';

/** The guild's value grows every day. */
function askTreasure(): void {
  // Both entering and a new day come through here, so outside a running season neither sends a
  // request.
  if (SaijiHelp.isSaijiRuning()) PBsaijiwulinwar.reqBox();
}

// The dot's count is 1 or 0, since hasOpenBox tells only whether some box can be opened, not how
// many.
feature({
  stores: [PBsaijiwulinwar, PBsaiji2wulinboss],
  entered: askTreasure,
  newDay: askTreasure,
  dots: { [SysId.SAIJI_BAO_KU]: { after: [5658, 5659], count: () => Number(hasOpenBox()) } },
});

/**
 * Each window's module is imported when its opener is called, so its code isn't loaded along with
 * this registration.
 */
const openers = {
  WuLinWarRankShow: () => whenFetched(import('./warWindows'), ({ showWuLinWar }) => showWuLinWar()),
  WuLinWarBoxShow: () => whenFetched(import('./WuLinWarBox'), ({ WuLinWarBox }) => WuLinWarBox.create()),
  WuLinBossRankShow: () => whenFetched(import('./warWindows'), ({ showWuLinBoss }) => showWuLinBoss()),
  ZhiZunLingShow: () => whenFetched(import('./SeasonTitle'), ({ ZhiZunLing }) => ZhiZunLing.create()),
  BazhuShow: () => whenFetched(import('./SeasonTitle'), ({ Bazhu }) => Bazhu.create()),
};

/**
 * Merges the type of the object above into the shared Openers, so a key added or renamed there
 * changes what callers of UIOpen may use.
 */
declare module '../../../core/data/registry/openers' {
  interface Openers extends SeasonWarOpeners {}
}
type SeasonWarOpeners = typeof openers;
addOpeners(openers);
