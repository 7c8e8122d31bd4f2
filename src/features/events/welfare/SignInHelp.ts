import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { ServerTime } from '../../../core/time/ServerTime';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PBsignin } from './PBsignin';

/** A day to come; the others have the state that the server gives. */
export const TO_COME = -1;

export enum RewardState {
  open = 0,
  canGet = 1,
  received = 2,
}

export interface SignDay {
  readonly id: number;
  /** How often the player signed in, or `TO_COME`. */
  readonly getCnt: number;
  readonly isToday: boolean;
  readonly reward: string;
}

export interface DaysReward {
  /** Its row, for the rewards of all days. */
  readonly id: number;
  readonly tianshu: number;
  readonly state: RewardState;
  readonly reward: string;
}

function stateOf(isReceived: boolean, days: number, needed: number): RewardState {
  if (isReceived) return RewardState.received;
  return days >= needed ? RewardState.canGet : RewardState.open;
}

/** What the calendar of the month shows. */
export class SignInHelp {
  /** The days of the month. Servers that were merged give more. */
  static setForArrayNew(): SignDay[] {
    const info = PBsignin.allInfo;
    if (!info) return [];
    const merges = PBrole.getHeFuNum();
    const rewards = TableMng.getTB('qdjiangli').aIds.map((row) => {
      const variants = TableMng.v_s('qdjiangli', row, 'jiangli').split(',');
      return variants[merges] ?? variants.at(-1) ?? '';
    });
    return Array.from({ length: TableMng.v_n('qdgezi', info.curMonthId, 'days') }, (_, index) => {
      const id = index + 1;
      const state = info.days.find(({ day }) => day === id)?.state ?? 0;
      const isToday = id === info.curDay;
      return { id, getCnt: id > info.curDay ? TO_COME : state, isToday, reward: rewards[index] ?? '' };
    });
  }

  /** The rewards for the days of this month. */
  static setLeijiArray(): DaysReward[] {
    const info = PBsignin.allInfo;
    if (!info) return [];
    const tiers = TableMng.v_s('qdyueleiji', info.monthRewardConfId, 'jiangli').split(',').filter(Boolean);
    return tiers.map((tier) => {
      const [days = 0, reward = ''] = tier.split('|');
      const tianshu = Number(days);
      const state = stateOf(info.receivedMonthReward.includes(tianshu), info.monthCnt, tianshu);
      return { id: tianshu, tianshu, state, reward };
    });
  }

  /** The rewards for all days since the role began. */
  static getHistory(): DaysReward[] {
    const info = PBsignin.allInfo;
    return TableMng.getTB('qdchangqi').aIds.map((row) => {
      const id = Number(row);
      const tianshu = TableMng.v_n('qdchangqi', row, 'tianshu');
      const state = stateOf(info?.receivedHistoryReward.includes(id) ?? false, info?.historyCnt ?? 0, tianshu);
      return { id, tianshu, state, reward: TableMng.v_s('qdchangqi', row, 'jiangli') };
    });
  }

  static historyCanGet(): boolean {
    return SignInHelp.getHistory().some(({ state }) => state === RewardState.canGet);
  }

  /** Days until the next of those; 0 when it waits, -1 when all are claimed. */
  static ShengYubyday(): number {
    const next = SignInHelp.getHistory().find(({ state }) => state !== RewardState.received);
    if (!next) return -1;
    return Math.max(0, next.tianshu - (PBsignin.allInfo?.historyCnt ?? 0));
  }

  // ---- missed days ----

  static isDiscount(): boolean {
    const info = PBsignin.allInfo;
    return info?.openMonth === 1 && info.discountCnt > 0;
  }

  static getCostType(): number {
    return ItemCreateHelp.createItemByString(TableMng.v_s('qdxiaohao', 1, 'pay')).type;
  }

  static getBuqianPrice(): number {
    const { num } = ItemCreateHelp.createItemByString(TableMng.v_s('qdxiaohao', 1, 'pay'));
    return SignInHelp.isDiscount() ? Math.ceil(num / 2) : num;
  }

  /** In the month in which the server opened, the days before that can't be signed. */
  static firstDay(): number {
    const info = PBsignin.allInfo;
    return info?.openMonth === 1 ? info.curDay - ServerTime.getKaifuDay() + 1 : 0;
  }
}
