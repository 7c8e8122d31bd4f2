/*
 * Builds the rows of the pack page from the two lists that PBzhigou holds. Each list is sorted by
 * id and passed through packOffer, which joins the server's counts with the table's row of the
 * pack. The joined list is then ranked by what the player can still do with a row.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameColor } from '../../../../core/text/GameColor';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { Claim } from '../../../../defs/Claim';
import type { PreferentialWrap } from '../../../../proto';
import type { Offer } from '../../../../ui/widgets/OfferRow';
import { PBzhigou } from './PBzhigou';

/** The tables of the extra and of the standing offers. */
type PackTable = 'surprisedgift' | 'preferentialgift';

/** All packs: free ones to take first, sold out ones last, surprises before standing offers. */
export function packOffers(): Offer[] {
  // Used on copies, as sort works in place and would reorder the store's own arrays.
  const byId = (a: PreferentialWrap, b: PreferentialWrap) => a.id - b.id;
  const offers = [
    ...[...PBzhigou.msg_surp].sort(byId).map((pack) => packOffer('surprisedgift', pack)),
    ...[...PBzhigou.msg_pref].sort(byId).map((pack) => packOffer('preferentialgift', pack)),
  ];
  // Sold out is checked first, so a free pack that is used up ranks 2 and not 0.
  const rank = ({ claim, product }: Offer) => (claim === Claim.done ? 2 : product ? 1 : 0);
  // The sort is stable, so within a rank surprises stay ahead and ids keep rising.
  return offers.sort((a, b) => rank(a) - rank(b));
}

function packOffer(table: PackTable, { id, buyNum, round, time }: PreferentialWrap): Offer {
  const { v_n, v_s } = TableMng;
  const limit = v_n(table, id, 'num');
  const product = v_n(table, id, 'payID');
  // With a limit of 3 and 1 bought, the name ends in 2/3; at 3 bought the pack is sold out.
  const isSoldOut = buyNum >= limit;
  const stages = v_s(table, id, 'reward').split(';');
  const left = HtmlText.font(String(limit - buyNum), GameColor.getColor(isSoldOut ? GameColor.RED : GameColor.GREEN));
  const back = GameUtil.format(Lang.v('activity', 'timechongzhi'), ServerTime.distServerTimeStr(time));
  return {
    name: isSoldOut ? (time > 0 ? back : '') : `${v_s(table, id, 'describe')}${left}/${limit}`,
    icon: `res/recharge/zhigou/${v_s(table, id, 'icon')}.png`,
    // After the last stage it stays.
    rewards: stages[round] ?? stages.at(-1) ?? '',
    claim: isSoldOut ? Claim.done : Claim.open,
    product,
    ribbon: v_s(table, id, 'multiple'),
    press: () => (product ? VexGlobal.Pay(product) : PBzhigou.takeFree(id)),
  };
}
