// Lessons to catch up on at the academy: right on the left, wrong on the right.

import type { Claim } from '../../../defs/Claim';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { multiplied } from '../../../kits/kinds/kit/Draws';
import { keptPack, packs } from '../../../kits/kinds/packs';
import { tasks, toldTask } from '../../../kits/kinds/tasks';
import { tower } from '../../../kits/kinds/tower';
import { numberOf, rows, setting } from '../../../ui/widgets/rows';
import { gamesLeft } from './lessons';
import { PBact230901 as store } from './PBact230901';
import { placesOf } from './shelves';

const BOXES = rows('xhpackage');
const FOR_SALE = 0;
const READY = 1;

/** A bought box that was carried away is for sale again up to its limit. */
function boxClaim(id: number, status: number, bought: number): Claim {
  // Without a value above 0 in `chongzid` the status goes through unchanged and the box never
  // counts as sold out here.
  if (numberOf(BOXES, id, 'chongzid') <= 0) return keptPack(BOXES, id, status, false);
  // Any status but READY is turned into FOR_SALE, and the count decides the rest: with a limit of
  // 3, two bought leave the box open and the third closes it.
  return keptPack(BOXES, id, status === READY ? READY : FOR_SALE, bought >= numberOf(BOXES, id, 'xiangou'));
}

event({
  name: 'Act230901',
  folder: 'act2309/act230901',
  system: SysId.ACT_XUEHAI,
  store,
  opener: 'XueHaiShow_SUI',
  texts: 'act2309',
  rules: 121,
  rewardsCloseAtOnce: true,
  pages: [
    {
      name: 'Act230901Ask',
      id: 100,
      tab: '对错',
      sign: 'book',
      red: () => gamesLeft() > 0,
      // The import runs when the page is made, so the quiz and its layout are not loaded along
      // with the registration.
      make: async () => new (await import('./LessonPage')).LessonPage(),
    },
    tower(
      { name: 'Act230901Gift', id: 200, bar: '111_3008801' },
      {
        store,
        // `sort` works in place, so the floors are copied first to leave the store's own list in
        // its order. The lowest floor comes first, whatever order they arrived in; without info
        // there are no layers.
        layers: () =>
          [...(store.info?.floors ?? [])]
            .sort((a, b) => a.floor - b.floor)
            .map(({ items }) =>
              items.map(({ type, id, num, jump, remain }) => ({
                item: `${type}_${id}_${num}`,
                jumps: jump,
                left: remain,
              })),
            ),
        layer: () => store.info?.floor ?? 1,
        // Row 8 of `xhcont` holds the price of one draw, multiplied by the number of draws.
        cost: (count) => multiplied(setting('xhcont', 8), count),
        many: [50],
        draw: store.reqChouJiang,
        short: 'tells',
        oneIsEnough: true,
        answer: 4434,
        // `drawn` and the new floors are stored by the same answer, 4434, so the places are looked
        // up in the floors as they are after the draw.
        won: () => ({ cells: placesOf(store.drawn, store.info?.floors ?? []), items: store.drawn }),
      },
    ),
    tasks(
      { name: 'Act230901Task', id: 300 },
      {
        ...rows('xhtask'),
        asksOnReturn: store.ask,
        record: (id) => toldTask(store.find('tasks', id)),
        claim: store.reqTaskRew,
      },
    ),
    packs(
      { name: 'Act230901LiBao', id: 400 },
      {
        ...BOXES,
        // A box the store has no entry for counts as never bought, with status 0.
        record: (id) => {
          const { status = 0, buyCnt = 0 } = store.find('gifts', id) ?? {};
          return { bought: buyCnt, state: boxClaim(id, status, buyCnt) };
        },
        claim: store.reqLiBaoRew,
      },
    ),
  ],
});
