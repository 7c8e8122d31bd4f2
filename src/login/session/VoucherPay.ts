import { UIOpen } from '../../core/data/registry/openers';
import { ask } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { VexGlobal } from '../../core/host/VexGlobal';
import { request } from '../../core/net/request';
import { Unanswered } from '../../core/net/Unanswered';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { PBbag } from '../../state/bag/PBbag';
import { CommonHelp } from '../../state/CommonHelp';

const VOUCHER = 3006102;
/** The answers; a touch beside the question is neither. */
const [NO, YES] = [0, 1];

/** Offers to pay with recharge vouchers before the platform's payment opens. */
export class VoucherPay {
  static payId = 0;

  /** Whether the payment is taken over here. */
  static useIntPay(rechargeId: number): boolean {
    VoucherPay.payId = rechargeId;
    if (heldVouchers() === 0) return false;
    const name = TableMng.v_s('chongzhi', rechargeId, 'name');
    const text = GameUtil.format(Lang.v('common', 'huafeidj'), voucherPrice(rechargeId), name);
    const pay = (answer: number) => {
      if (answer === YES) VoucherPay.onUseOk();
      // Who keeps his vouchers may want it all the same, or nothing at all.
      else if (answer === NO) ask(VoucherPay, '留着充值券，直接付款吗？', () => VoucherPay.tipsPay());
    };
    UIOpen.ConfirmShow?.(text, VoucherPay, pay, true);
    return true;
  }

  static onUseOk(): void {
    if (voucherPrice(VoucherPay.payId) <= heldVouchers()) {
      // The purchase is told with the list of all of them.
      if (Unanswered.begin(5143, [VoucherPay.payId])) request(1039, { id: VoucherPay.payId });
      return;
    }
    const text = Lang.v('common', 'djbzgoto');
    ask(VoucherPay, text, () => VoucherPay.tipsPay());
  }

  static tipsPay(): void {
    VexGlobal.CallPlatFPay(VoucherPay.payId);
  }
}

const heldVouchers = (): number => PBbag.getItemById(VOUCHER).num;
const voucherPrice = (rechargeId: number): number => CommonHelp.PayMoneyDJJ(rechargeId);
