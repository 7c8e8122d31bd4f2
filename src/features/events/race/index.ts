// Who recruits most, and who draws most in the library: a race a day.

import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { event } from '../../../kits/events/event';
import { packs } from '../../../kits/kinds/packs';
import { bandsOf, ranks } from '../../../kits/kinds/ranks';
import { steps } from '../../../kits/kinds/steps';
import { idsOf, numberOf, rows } from '../../../ui/widgets/rows';
import { Race, PBchongbang as store } from './PBchongbang';

/**
 * What sets one race apart from the other. The name, folder, system, clock and rules go straight
 * into the event; race uses the remaining fields itself to build the pages.
 */
interface RaceRecord {
  readonly name: string;
  readonly folder: string;
  readonly system: SysId;
  readonly clock: SysId;
  readonly rules: number;
  /** Where the score grows. */
  readonly source: SysId;
  readonly tables: { readonly places: string; readonly goals: string; readonly packs: string };
  readonly score: 'points' | 'draws';
  readonly goal: 'xxxxjfd1' | 'xxxxjfd2';
}

// Stands outside race, which runs twice, because both races share this store and newDay clears
// them together.
feature({ stores: [store], newDay: () => store.newDay() });

/**
 * Registers one race with its ranks, goals and packs. The values come from store.of(kind) and not
 * from store.info, which belongs to the race entered last; otherwise one race could show the score
 * of the other.
 */
function race(kind: Race, { tables, source, score, goal, ...record }: RaceRecord): void {
  const places = rows(tables.places, { rank: 'mingc', reward: 'jiangl' });
  const sale = rows(tables.packs);
  const info = () => store.of(kind);
  const scoreOf = () => info()?.myScore ?? 0;
  event({
    ...record,
    texts: 'act2307',
    runs: 'daily',
    closed: 'time_0',
    // Has to come before any request of this race: ask and both claims send the type that enter
    // sets, and the answers go into whatever info is current.
    begins: () => store.enter(kind),
    pages: [
      ranks(
        { name: `${record.name}Rank`, id: 1, bar: '105_0', store },
        {
          ...places,
          score,
          places: () => bandsOf(places).places,
          least: (rank) => numberOf(places, bandsOf(places).rowOf(rank) ?? 0, 'jifen'),
          // There is nothing to ask for, since the ranking is part of the info itself.
          ask: () => undefined,
          // Renames the fields to those that ranks reads and turns the score into a number. Null
          // stands for a race not yet known, unlike an empty list, which is a ranking without
          // players.
          holders: () =>
            info()?.rankList.map(({ quailty, score: charmCnt, ...holder }) => ({
              ...holder,
              quality: quailty,
              charmCnt: Number(charmCnt),
            })) ?? null,
          // Rank and score are 0 until the info is there.
          own: () => ({ rank: info()?.myRank ?? 0, name: '', charmCnt: scoreOf() }),
        },
      ),
      steps(
        { name: `${record.name}Goals`, id: 200, tab: '目标', sign: 'target', bar: '105_0', store },
        {
          ...rows(tables.goals, { point: 'mubiaotj', reward: 'jiangl' }),
          text: () => Lang.v('actkaifucb', goal),
          isCapped: true,
          value: scoreOf,
          taken: () => info()?.chengJiuGetIds ?? [],
          claim: store.ask1902,
          go: () => {
            UILayerMng.gInst().removeTLy();
            SysOpenMng.gInst().OpenSys(source);
          },
        },
      ),
      packs(
        { name: `${record.name}Packs`, id: 300, bar: '105_0', store },
        {
          ...sale,
          // Without info no pack is listed, because nothing could tell what has been bought.
          ids: () => (info() ? idsOf(sale) : []),
          rank: (id) => numberOf(sale, id, 'sort'),
          hasSign: true,
          // Counts, not flags: with 2 bought and 1 taken, one is still to be claimed, and the
          // answer to a claim raises the taken count. A pack without an entry gives undefined.
          record: (id) => {
            const pack = info()?.gifts.find((gift) => gift.id === id);
            return pack && { bought: pack.buyNum, taken: pack.getNum };
          },
          claim: store.ask1903,
        },
      ),
    ],
  });
}

// Runs on import, which is all it takes to register the race.
race(Race.recruits, {
  name: 'ActChongBang',
  folder: 'actchongbang',
  system: SysId.RUSH_RECRUITS,
  clock: SysId.ACT_ZHAOMU_CB,
  rules: 58,
  source: SysId.KEZHAN,
  tables: { places: 'zhaomlph', goals: 'zhaomlcj', packs: 'zhaomllibao' },
  score: 'points',
  goal: 'xxxxjfd1',
});

race(Race.library, {
  name: 'ActChongBangShu',
  folder: 'actchongbangshu',
  system: SysId.RUSH_LIBRARY,
  clock: SysId.ACT_CHANGEJG_CB,
  rules: 59,
  source: SysId.CANGJINGGE,
  tables: { places: 'cangjgph', goals: 'cangjcj', packs: 'cangjlibao' },
  score: 'draws',
  goal: 'xxxxjfd2',
});
