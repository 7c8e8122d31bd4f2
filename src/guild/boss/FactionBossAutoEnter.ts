/*
 * Offers the way to the guild boss if the running preview stands for it, which the preview's table
 * row decides. With no boss, or with an answer other than yes, control goes to
 * ReachTarget.showNextOutFb instead.
 */
import { Lang } from '../../core/Lang';
import { UIOpen } from '../../core/registry/openers';
import { TableMng } from '../../core/TableMng';
import { SysId } from '../../defs/GameEnum';
import { PBroleSys } from '../../player/PBroleSys';
import { ReachTarget } from '../../ui/framework/ReachTarget';
import { UILayerMng } from '../../ui/framework/UILayerMng';
import { PBfactionboss } from './PBfactionboss';

const YES = 1;
const RUNNING = 1;
const WAIT = 60_000;

/** Invites the player to the boss when it comes; without an answer he goes. */
export class FactionBossAutoEnter {
  static create(): void {
    // Set before the check, so it holds even when no question is shown.
    PBfactionboss.autoTipEnter = true;
    const preview = PBroleSys.sysPreview;
    // Without a preview the status is undefined, so the table isn't read and the result is false.
    const isBoss =
      preview?.status === RUNNING && TableMng.v_n('yugao', preview.id, 'openId') === Number(SysId.FACTION_BOSS);
    if (!isBoss) {
      ReachTarget.showNextOutFb();
      return;
    }
    const text = (key: string) => Lang.v('factionboss', key);
    UIOpen.ShowCountDown?.(text('pop_enter'), WAIT, text('pop_auto_time'), FactionBossAutoEnter, (answer: number) => {
      if (answer !== YES) {
        ReachTarget.showNextOutFb();
        return;
      }
      UILayerMng.gInst().removeAll(false);
      UIOpen.FactionBossShow?.();
    });
  }
}
