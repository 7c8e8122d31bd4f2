// A wheel for ingots whose best cells pay a share of what all have put into it.

import { Lang } from '../../../core/text/Lang';
import { Uncheck } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { event } from '../../../kits/events/event';
import { wheel } from '../../../kits/kinds/wheel';
import { LocalData } from '../../../login/LocalData';
import { ActivityHelp } from '../../../state/welfare/ActivityHelp';
import { setting } from '../../../ui/widgets/rows';
import { cellsOf, hitBy } from './cells';
import { PBgoldzp as store } from './PBgoldzp';

const [ONE, TEN] = [1, 2];
const SKIPS = 'GOLD_ZP';
/** Stands for a prize that no cell holds: the light runs its laps, and ends on none. */
const NOWHERE = 0;

/** The device remembers whether the player wants to see the light run. */
const choices = {
  get skipsShow(): boolean {
    return LocalData.getItem(SKIPS) === '1';
  },
  set skipsShow(value: boolean) {
    LocalData.setItem(SKIPS, value ? '1' : '2');
  },
  drawsFifty: false,
};

const cells = () => cellsOf(store.info?.id ?? 0);

event({
  name: 'GoldZhuanPan',
  folder: 'goldzp',
  system: SysId.GOLD_ZP,
  store,
  texts: 'goldzp',
  rules: 38,
  ends: store.exit,
  pages: [
    wheel(
      {
        name: 'GoldZhuanPanPage',
        id: 1,
        bar: '105_0',
        way: {
          text: () => Lang.v('goldzp', 'cards'),
          press: () => SysOpenMng.gInst().OpenSys(SysId.GOLD_FP),
          isShown: () => ActivityHelp.getXianShiAct(SysId.GOLD_FP) !== null,
        },
      },
      {
        store: choices,
        prizes: cells,
        many: [10],
        cost: (count) => setting('turntablecl', count === 1 ? ONE : TEN),
        draw: (count) => store.reqTurnTable(count > 1),
        free: () => (store.info?.freeCnt ?? 0) > 0,
        short: 'asks',
        needsAll: true,
        callsWhenFree: true,
        mayLeave: true,
        fewFly: true,
        question: Uncheck.GOLD_ZP,
        answer: 5282,
        won: () => {
          const hit = hitBy(store.won.rewards, cells());
          return { ids: hit.length > 0 ? hit : [NOWHERE], items: store.won.bagRewards };
        },
        middle: () => ({ value: store.info?.pool ?? 0, note: Lang.v('goldzp', 'pool') }),
      },
    ),
  ],
});
