import { PBrole } from '../../../../core/data/PBrole';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import type { Item } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { PrivilegeHelp } from '../../../../state/recharge/PrivilegeHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { ChouNum, ChouType, ResType } from './CangJingGeConst';

/** The row of table `zhaomucl` that names the token. */
const TOKEN = 20;
const CHEAP_DRAWS = 9;
const ICON = 60;
const PRICES = { [ChouNum.Yi]: 'chou1cixh', [ChouNum.Wu]: 'chou5cixh' } as const;

/** What one draw button costs. */
export interface CangJingGeResInfo {
  readonly resType: ResType;
  readonly resItem: Item;
  readonly status: boolean;
  /** The cost as it stands beside the button. */
  readonly str: string;
  /** The yuanbao for missing tokens, and the question whether to pay it. */
  readonly topUp: Item | null;
  readonly tipStr: string;
}

/** An amount of yuanbao after the discounts of the role's VIP level and of a privilege, which counts in tenths. */
export function getPrivilegeYBCost(amount: number): number {
  const percent = 100 - TableMng.v_n('vip', PBrole.getVipLv(), 'type6');
  const isCheaper = PrivilegeHelp.isActivePrivilege(CHEAP_DRAWS);
  const tenths = (isCheaper && Number(PrivilegeHelp.getPrivilegeParamStr(CHEAP_DRAWS))) || 10;
  return Math.ceil((amount * percent * tenths) / 1000);
}

const priceOf = (type: ChouType, count: ChouNum): Item =>
  ItemCreateHelp.createItemByString(TableMng.v_s('zhaomu', type, PRICES[count]));

function discounted({ type, id, num }: Item): Item {
  return ItemCreateHelp.createItem(type, id, getPrivilegeYBCost(num));
}

/** Paid with one thing; tokens also show how many there are. */
function plain(resType: ResType, resItem: Item): CangJingGeResInfo {
  const { nowNum, maxNum, status } = ConsumeHelp.getItemNow(resItem);
  const str = ConsumeHelp.getResLbShow(nowNum, maxNum, resType === ResType.Res);
  return { resType, resItem, status, str, topUp: null, tipStr: '' };
}

export function getTongBiItemInfo(count: ChouNum): CangJingGeResInfo {
  return plain(ResType.Res, priceOf(ChouType.TongBi, count));
}

/** Tokens go first; with some but too few of them, yuanbao pays for the rest; without any it pays for all. */
export function getYuanBaoItemInfo(count: ChouNum): CangJingGeResInfo {
  const { type, id } = ItemCreateHelp.createItemByString(TableMng.v_s('zhaomucl', TOKEN, 'args'));
  const tokens = ItemCreateHelp.createItem(type, id, count);
  const { nowNum, status } = ConsumeHelp.getItemNow(tokens);
  if (status) return plain(ResType.Tool, tokens);
  if (nowNum === 0) return plain(ResType.Res, discounted(priceOf(ChouType.YuanBao, count)));
  const missing = ItemCreateHelp.createItem(type, id, count - nowNum);
  const single = priceOf(ChouType.YuanBao, ChouNum.Yi);
  const topUp = discounted(ItemCreateHelp.createItem(single.type, single.id, single.num * missing.num));
  const icon = HtmlText.img(ConsumeHelp.getItemInfo(tokens).iconskin, ICON, ICON);
  const costs = [topUp, missing].map(ConsumeHelp.getConsumeStr);
  const tipStr = GameUtil.format(Lang.v('cangjingge', 'tip_5'), icon, ...costs);
  return { ...plain(ResType.Tool, tokens), resType: ResType.ToolYb, topUp, tipStr };
}

export function getResItemInfo(type: ChouType, count: ChouNum): CangJingGeResInfo {
  return type === ChouType.TongBi ? getTongBiItemInfo(count) : getYuanBaoItemInfo(count);
}
