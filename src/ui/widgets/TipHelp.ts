/*
 * Shows short notices from the language group `tip` and checks whether the role can pay in
 * yuanbao. A shortfall leads to a question whose confirmation opens the charge system.
 */
import { PBrole } from '../../core/data/PBrole';
import { ask, say } from '../../core/data/registry/prompts';
import { VexGlobal } from '../../core/host/VexGlobal';
import { Lang } from '../../core/text/Lang';
import { SysId } from '../../defs/SysId';
import { SysOpenMng } from '../../framework/SysOpenMng';

function fly(key: string): void {
  say(Lang.v(TipHelp.txtName, key));
}

/** The usual notices when something is missing. */
export class TipHelp {
  static readonly txtName = 'tip';

  static money(): void {
    fly('yuanbaobz');
  }

  static condition(): void {
    fly('tiaojianbz');
  }

  static nummax(): void {
    fly('csdasx');
  }

  static numzero(): void {
    fly('csyw');
  }

  /** Asks whether to recharge. */
  static askRecharge(text: string, caller: object = TipHelp): void {
    ask(caller, text, () => SysOpenMng.gInst().OpenSys(SysId.CHARGE));
  }

  /**
   * An exact match is enough: with 100 held, a cost of 100 passes and 101 fails. The answer to the
   * question arrives later, so false means the purchase must stop now.
   */
  static goldEnoughOrPopPay(cost: number): boolean {
    if (cost <= PBrole.getYB()) return true;
    if (!VexGlobal.iosNoChongzhi) TipHelp.askRecharge(Lang.v('shop', 'pop_no_enough_confirm'));
    return false;
  }
}
