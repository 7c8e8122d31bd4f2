/*
 * Lets the player pay for a recharge with vouchers from the bag. `useIntPay` remembers the
 * recharge and asks; a yes leads to `onUseOk`, which sends the purchase if the vouchers suffice
 * and otherwise asks whether to go on to the platform's payment.
 */
import { use } from '../data/registry/helpers';
import { UIOpen } from '../data/registry/openers';
import { ask } from '../data/registry/prompts';
import { TableMng } from '../data/TableMng';
import { NetSocket } from '../net/NetSocket';
import { Unanswered } from '../net/Unanswered';
import { GameUtil } from '../text/GameUtil';
import { Lang } from '../text/Lang';
import { VexGlobal } from './VexGlobal';

const VOUCHER = 3006102;
const YES = 1;

/** Offers to pay with recharge vouchers before the platform's payment opens. */
export class VoucherPay {
  /**
   * The later steps read the recharge from here when the player answers.
   */
  static payId = 0;

  /** Whether the payment is taken over here. */
  static useIntPay(rechargeId: number): boolean {
    VoucherPay.payId = rechargeId;
    // Without a voucher the caller goes on with its own payment. Too few still bring the offer;
    // the price is compared only after a yes.
    if (heldVouchers() === 0) return false;
    const name = TableMng.v_s('chongzhi', rechargeId, 'name');
    const text = GameUtil.format(Lang.v('common', 'huafeidj'), voucherPrice(rechargeId), name);
    UIOpen.ConfirmShow?.(text, VoucherPay, (answer) => answer === YES && VoucherPay.onUseOk(), true);
    return true;
  }

  static onUseOk(): void {
    // Counted anew at the answer; a price equal to the holding is enough.
    if (voucherPrice(VoucherPay.payId) <= heldVouchers()) {
      // The purchase is told with the list of all of them.
      if (Unanswered.begin(5143, [VoucherPay.payId])) NetSocket.sendMsg(1039, { id: VoucherPay.payId });
      return;
    }
    const text = Lang.v('common', 'djbzgoto');
    ask(VoucherPay, text, () => VoucherPay.tipsPay());
  }

  static tipsPay(): void {
    VexGlobal.CallPlatFPay(VoucherPay.payId);
  }
}

function heldVouchers(): number {
  return use('PBbag')?.getItemById(VOUCHER).num ?? 0;
}

function voucherPrice(rechargeId: number): number {
  return use('CommonHelp')?.PayMoneyDJJ(rechargeId) ?? 0;
}
