// The dragon boats: who has an oar may row.

import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { runner } from '../../../kits/kinds/game';
import { multiplied } from '../../../kits/kinds/kit/Draws';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { tasks, toldTask } from '../../../kits/kinds/tasks';
import { type TowerCell, tower } from '../../../kits/kinds/tower';
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { PBact230622 as store } from './PBact230622';

const BOAT = 3000001;
const PRIZES = rows('duanwureward');
const INK = '#0b8940';

/** The prizes of the latest period that has begun. */
function layers(): TowerCell[][] {
  const periods = idsOf(PRIZES);
  // Counts on the rows standing in order of their days. With periods from day 1, 8 and 15, day 10
  // takes the second. Before the first has begun the first row is shown all the same.
  const period = periods.findLast((id) => numberOf(PRIZES, id, 'day') <= ServerTime.getKaifuDay()) ?? periods[0] ?? 1;
  return textOf(PRIZES, period, 'Reward')
    .split(';')
    .map((layer) => {
      // Layers are parted by semicolons, cells by commas, and the parts of a cell by underscores.
      const cells = layer.split(',');
      return cells.map((cell, index) => {
        // The fourth part is skipped and a missing fifth counts as 0: "1_200_3_50_1" gives the
        // item "1_200_3" and a cell that jumps.
        const [type, id, num, , jumps = 0] = cell.split('_');
        // The last cell of a layer never jumps, whatever its text says.
        return { item: `${type}_${id}_${num}`, jumps: Number(jumps) > 0 && index < cells.length - 1 };
      });
    });
}

/** What a score is worth: so many dumplings, up to the most that counts. */
function resultOf(score: number): string {
  // The setting holds the highest score that counts and the score for one dumpling, joined by an
  // underscore.
  const [most = 0, step = 0] = setting('duanwucont', 10).split('_').map(Number);
  // With "300_20" a score of 350 counts as 300 and brings 15, while 19 brings none. A step of 0
  // would divide by zero, so it brings none either.
  const dumplings = step > 0 ? Math.floor(Math.min(score, most) / step) : 0;
  const green = (value: number) => HtmlText.font(value, INK);
  // The score is told as it was rowed, without the cap. Who got nothing is told the step instead,
  // the score that the first dumpling takes.
  return dumplings > 0
    ? GameUtil.format(Lang.v('act2306', 'zhongzidh'), green(score), green(dumplings))
    : GameUtil.format(Lang.v('act2306', 'zhongzidh1'), green(step));
}

event({
  name: 'Act230622',
  folder: 'act2306/act230622',
  system: SysId.ACT_DUANWU,
  runs: 'open',
  store,
  opener: 'DuanWu_SUI',
  texts: 'act2306',
  rules: 114,
  pages: [
    runner(
      { name: 'Act230622Fuli', id: 100, tab: '竞渡', sign: 'boat' },
      {
        // A function, so that the music is read from the settings when it is called and not while
        // this module loads.
        run: () => ({
          tables: {
            items: 'duanwupkgrid',
            road: 'duanwupkdata',
            roadside: 'duanwubuilding',
            control: 'duanwucont',
          },
          rows: [1, 2, 3, 4, 5, 6],
          music: setting('duanwucont', 9),
          art: 'res/act2306/act230622',
          figure: BOAT,
        }),
        // Answer 4702 patches `num` after a race, so the number follows without asking for
        // everything again.
        left: () => store.info?.num ?? 0,
        music: () => setting('junecont', 22),
        says: resultOf,
        report: store.reqGame,
      },
    ),
    tower(
      { name: 'Act230622Siyi', id: 200, tab: '抢桨', sign: 'tower', bar: () => setting('duanwucont', 12) },
      {
        store,
        many: [50],
        cost: (count) => multiplied(setting('duanwucont', 12), count),
        draw: store.reqChouJiang,
        short: 'sends',
        layers,
        // Until the server has told the tier, the first layer is shown.
        layer: () => store.info?.tier ?? 1,
        answer: 4703,
        // Each entry of `smoke` names a tier and several places in it. Tier 2 with places 0 and 3
        // becomes the pairs [2, 0] and [2, 3].
        won: () => ({
          cells: store.drawn.smoke.flatMap(({ tier, index }) => index.map((place) => [tier, place] as const)),
          items: store.drawn.rew,
        }),
      },
    ),
    tasks(
      { name: 'Act230622Task', id: 300 },
      {
        ...rows('duanwutask'),
        record: (id) => toldTask(store.find('mission', id)),
        claim: store.reqTask,
      },
    ),
    packs(
      { name: 'Act230622LiBao', id: 400 },
      {
        ...rows('duanwupackage'),
        record: (id) => boughtPack(store.find('gift', id)),
        claim: store.reqLiBao,
      },
    ),
  ],
});
