import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';
import type { Item } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ActivityHelp } from '../../../state/welfare/ActivityHelp';
import { PBshengong as store } from './PBshengong';

// The event comes again and again, each time with another manual.

const PERIODS = 'skillactivity';

function period(): number {
  const activity = ActivityHelp.getDayAct(SysId.SHEN_GONG_XIAN_SHI);
  return activity ? TableMng.v_n('activity2', activity.zj, 'qishu') : 0;
}

export const periodText = (column: 'reward1' | 'reward2' | 'reward3' | 'reward4'): string =>
  TableMng.v_s(PERIODS, period(), column);

export const periodIds = (column: 'taskId' | 'RechargeId' | 'Culture'): number[] =>
  TableMng.v_s(PERIODS, period(), column).split('_').filter(Boolean).map(Number);

const prices = (): readonly string[] => TableMng.v_s(PERIODS, period(), 'keyConsume').split(',');

export const openBoxes = (): number => store.info?.list.length ?? 0;

/** All boxes that have a price of their own are open: new ones may be dealt. */
export const mayDeal = (): boolean => openBoxes() >= prices().length;

/** Each box costs more than the one before; the last price holds for the rest. */
export const price = (): Item =>
  ItemCreateHelp.createItemByString(prices()[Math.min(openBoxes(), prices().length - 1)] ?? '');

export const hasKeys = (): boolean =>
  store.info !== null &&
  CommonHelp.checkPropEnough(mayDeal() ? ItemCreateHelp.createItemByString(prices()[0]!) : price());
