import { ConstHelp } from '../../core/data/ConstHelp';
import { PBrole } from '../../core/data/PBrole';
import { TableMng } from '../../core/data/TableMng';
import { SysId } from '../../defs/SysId';
import type { FieldOf } from '../../defs/Tables';
import { PBwanansi } from '../challenge/PBwanansi';
import { PBvip } from './PBvip';

const TOWER_SPEED_UPS = 476;
const CONTEST_PURCHASES = 182;
const YUANBAO_A_POINT = 474;

/** What the role's VIP level adds. */
function bonus(column: FieldOf<'vip'>): number {
  return TableMng.v_n('vip', PBrole.getVipLv(), column);
}

/** Rules of the VIP levels. */
export class VipHelp {
  /** The product was recharged before, so its first-purchase bonus is gone. */
  static getFirstChongzhi(productId: number): boolean {
    return PBvip.czids?.includes(productId) ?? false;
  }

  /** How much must be recharged for so many points. */
  static yuanbaoFor(points: number): number {
    return points * ConstHelp.getConstNumber(YUANBAO_A_POINT);
  }

  static getMaxVipLv(): number {
    return TableMng.getTB('vip').idCount - 1;
  }

  static isVipMax(level: number): boolean {
    return level >= VipHelp.getMaxVipLv();
  }

  static getNextVip(): number {
    return PBrole.getVipLv() + 1;
  }

  /** How often a shop may be refreshed in a day. */
  static getShopRefresh(costs: readonly unknown[], sysId: number): number {
    return costs.length + (sysId === SysId.SHOP_XIAKE ? bonus('type11') : 0);
  }

  /** Speed-ups of the tower that are left today. */
  static getWanansSeep(): number {
    return ConstHelp.getConstNumber(TOWER_SPEED_UPS) + bonus('type2') - PBwanansi.quickCnt;
  }

  /** Multiplier of the tower's idle reward. */
  static getwanansAddMul(): number {
    return 1 + bonus('type12') / 100;
  }

  static getYDbuyLimit(): number {
    return ConstHelp.getConstNumber(CONTEST_PURCHASES) + bonus('type13');
  }
}
