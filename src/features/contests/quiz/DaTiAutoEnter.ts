import { use } from '../../../core/data/registry/helpers';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/GameEnum';
import { UILayerMng } from '../../../ui/framework/UILayerMng';
import { inviteToEvent } from '../../../ui/prompts/inviteToEvent';
import { PBdati } from './PBdati';

const WAIT = 20_000;

/** Calls the player to the quiz when it begins. */
export class DaTiAutoEnter {
  static create(): void {
    if (UILayerMng.gInst().checkExist('DaTi')) return;
    PBdati.autoTipEnter = true;
    inviteToEvent({
      text: Lang.v('dati', 'dthdhuoykq'),
      countdown: Lang.v('dati', 'dsmhzdjr'),
      wait: WAIT,
      isOn: () => use('PBroleSys')?.sysInActView(SysId.DATI) ?? false,
      enter: () => PBdati.reqDati(),
    });
  }
}
