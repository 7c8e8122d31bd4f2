import { UIOpen } from '../../../core/data/registry/openers';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/GameEnum';
import { PBroleSys } from '../../../login/PBroleSys';
import { ReachTarget } from '../../../ui/framework/ReachTarget';
import { UILayerMng } from '../../../ui/framework/UILayerMng';
import { inviteToEvent } from '../../../ui/prompts/inviteToEvent';
import { PBflyrace } from './PBflyrace';

/** Invites the player to the race; without an answer he goes. */
export class FlyRaceAutoEnter {
  static create(): void {
    PBflyrace.autoTipEnter = true;
    if (UILayerMng.gInst().getLayerCount() > 0) {
      console.log('在其他UI了，不弹轻功自动进入');
      ReachTarget.showNextOutFb();
      return;
    }
    inviteToEvent({
      text: Lang.v('flyrace', 'flyIng'),
      countdown: Lang.v('flyrace', 'autoEnter'),
      isOn: () => PBroleSys.sysInActView(SysId.FLY_RACE),
      enter: () => UIOpen.FlyRaceShow?.(),
    });
  }
}
