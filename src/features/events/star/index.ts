/*
 * Registers the same event twice, each time with its own store, tables, ticket and message number.
 * `starNight` turns a record into three pages: wishes that give points, presents for each day, and
 * the needle. They share one store, and its data is read inside functions when a page asks for it,
 * with fallbacks for the time when the store has no info yet. The two calls at the end run as soon
 * as the module is loaded.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
// Two nights of falling stars.

import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { dayState, days } from '../../../kits/kinds/days';
import { needle } from '../../../kits/kinds/needle';
import { tasks, toldTask } from '../../../kits/kinds/tasks';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { numberOf, rows } from '../../../ui/widgets/rows';
import { PBmingxing, PBmingxing2, type StarStore } from './PBmingxing';

interface StarNight {
  readonly name: string;
  readonly folder: string;
  readonly system: SysId;
  /**
   * `keyof` lists public members only, so the protected `tookTask` is not part of this type and
   * can't be called from here.
   */
  readonly store: Pick<StarStore, keyof StarStore>;
  readonly rules: number;
  /** What its tables begin with. */
  readonly prefix: '' | 'jhzl_';
  /** The row of table `const` that names the ticket. */
  readonly ticket: number;
  /**
   * Has to belong to the store of the same record: `PBmingxing` fills `receivedIds` on 5344,
   * `PBmingxing2` on 5944.
   */
  readonly answer: 5344 | 5944;
  /** A touch on the present of a later day shows where else to get it. */
  readonly leadsToSource?: boolean;
}

/**
 * What is left in `record` is spread into the event as it is; the four fields taken out here only
 * steer how the pages are built.
 */
function starNight({ prefix, ticket, answer, leadsToSource = false, ...record }: StarNight): void {
  const { name, store } = record;
  // The constant may name several things parted by commas; the first one is the ticket.
  const ticketOf = () => ConstHelp.getConstString(ticket).split(',')[0] ?? '';
  // Type and id without the amount: "1_500_2" becomes "1_500".
  const bar = () => ticketOf().split('_').slice(0, 2).join('_');
  /** Any ticket calls, also one too few for a turn. */
  const hasTicket = () => {
    const { type, id } = ItemCreateHelp.createItemByString(ticketOf());
    return CommonHelp.getItemOrPropNum(type, id) > 0;
  };
  const rewardOf = (day: number) => ItemCreateHelp.createItemByString(TableMng.v_s(`${prefix}denglu`, day, 'jiangli'));
  const wishes = rows(`${prefix}huoyuerenwu`, { desc: 'renwumiaoshu', degree: 'tiaojianzhi', system: 'gongnengtz' });
  const chests = {
    ...rows(`${prefix}huoyuejiangli`, { point: 'huoyuezhi', reward: 'huoyuejiangli' }),
    value: () => store.info?.huoYue ?? 0,
    taken: () => store.info?.receivedMissionRewardIds ?? [],
    claim: store.reqChest,
  };
  const wishPage = tasks(
    { name: `${name}Renwu`, id: 1, tab: '心愿', sign: 'star', bar },
    {
      ...wishes,
      chests,
      // The wishes and their order come from the store's missions, not from the rows of the table.
      ids: () => (store.info?.missions ?? []).map(({ id }) => id),
      record: (id) => {
        // A mission the store doesn't know gives nothing, and `&&` passes that on instead of
        // building half a record. The rewards are blanked because a wish pays in points, which
        // `gain` writes out.
        const told = toldTask(store.find('missions', id));
        return told && { ...told, rewards: '' };
      },
      gain: (id) => GameUtil.format(Lang.v('act2307', 'wish'), numberOf(wishes, id, 'huoyuezhi')),
      claim: store.reqTask,
    },
  );
  event({
    ...record,
    runs: 'daily',
    texts: 'act2307',
    pages: [
      wishPage,
      days(
        { name: `${name}Denglu`, id: 2, bar },
        {
          ...rows(`${prefix}denglu`, { reward: 'jiangli' }),
          // Without info the current day counts as 0 and no day as received.
          state: (day) => dayState(day, store.info?.curDay ?? 0, store.info?.receivedDays ?? []),
          claim: store.reqDay,
          ...(leadsToSource ? { early: (day: number) => UIOpen.ToolsGetLocalShow?.(rewardOf(day)) } : {}),
        },
      ),
      needle(
        { name: `${name}ZhuanPan`, id: 3, bar, red: hasTicket },
        {
          ...rows(`${prefix}mxchoujiang`, { reward: 'zhuanpanwp' }),
          store,
          ticket: ticketOf,
          turn: store.reqZhuanPanUp,
          answer,
          // Read after the answer to a turn, which writes `receivedIds` and nothing else. `isGone`
          // looks at the list inside `info`, so a sector just won keeps its look until the info is
          // fetched again.
          won: () => store.receivedIds,
          isGone: (id) => store.info?.receivedRewardIds.includes(id) ?? false,
        },
      ),
    ],
  });
}

starNight({
  name: 'MingxingZhuti',
  folder: 'activitymingxing',
  system: SysId.ACTIVITY_MINGXING,
  store: PBmingxing,
  rules: 60,
  prefix: '',
  ticket: 1021,
  answer: 5344,
  leadsToSource: true,
});

// With this prefix the same code reads `jhzl_denglu` instead of `denglu`, and so on for the other
// tables. No `leadsToSource` here, so the page of days gets no `early` handler.
starNight({
  name: 'MingxingZhuti2',
  folder: 'activitymingxing2',
  system: SysId.ACTIVITY_MINGXING2,
  store: PBmingxing2,
  rules: 142,
  prefix: 'jhzl_',
  ticket: 1125,
  answer: 5944,
});
