import { SysId } from '../../../../src/defs/SysId';
import { developerCommand, runCommand } from '../../core/developer';
import { type Player, perServer } from '../../core/Player';
import { type Part, sampleEvent } from '../../kits/events/frame';
import { column, packs, shop, tasks } from '../../kits/events/kinds';
import { allOf, chests, days, paidOnce, paidSum } from '../../kits/events/kindsDays';
import { give } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import { postLeft } from '../../state/people/mail';

const CARD = 70_590;
const TASK_REWARD = 3;

/** What both towns know of somebody who has just arrived. */
const ARRIVAL = {
  startTime: 0,
  endTime: 0,
  openDays: 1,
  signDays: [],
  tasks: [],
  rechargeNum: 0,
  claimedRechargeIds: [],
};

/** Rows of table `jhcfcont`: what somebody gets who stays, and who moves on. */
const Presents = { stays: 4, goes: 5 } as const;

/** What those who have moved on get where they arrive. */
const underway = perServer(() => new Map<string, Thing[]>());
/** Whoever plays on several servers has an account on each: "2-achi". */
const ownerOf = ({ account }: Player) => account.replace(/^\d+-/, '');

/** "reunion" makes a player somebody who comes back after a long time, and finds both towns. */
const choice: Part = ({ server, stateOf, isOn, own, title }) => {
  /** Whoever closes the question, or leaves before it, is asked again at his next login. */
  const returned = own(() => ({ isAsked: false }));
  const ask = (player: Player) => player.send(1032, { reunion: true, reunionShow: true });
  developerCommand(server, 'reunion', (player) => {
    const begins = isOn() ? [] : ['Act230610', 'Act230611'];
    for (const event of begins) runCommand(server, player, `event ${event} day 1`);
    returned(player).isAsked = true;
    ask(player);
  });
  const chosen = own(() => new Set<number>());
  server.on(5681, (player, { go }) => {
    const present = go ? Presents.goes : Presents.stays;
    const things = chosen(player).has(present) ? [] : parseThings(column(server, 'jhcfcont', present, 'args'));
    chosen(player).add(present);
    returned(player).isAsked = false;
    if (go) stateOf(player).gotoNew = true;
    if (things.length > 0) {
      if (go) underway(server).set(ownerOf(player), things);
      else give(player, things);
    }
    player.send(5681, { go });
  });
  server.afterLogin((player) => {
    if (isOn() && returned(player).isAsked) ask(player);
    postLeft(player, title, underway(server).get(ownerOf(player)) ?? []);
    underway(server).delete(ownerOf(player));
  });
};

/** The gate stands ajar for the late. */
export const reunion = sampleEvent({
  name: 'Act230610',
  system: SysId.ACT_CHONGFENG_LOCAL,
  days: 7,
  ask: 5671,
  dayIn: ['openDays'],
  state: { ...ARRIVAL, shopItems: [], card: false, claimedCardDays: [], gifts: [], gotoNew: false },
  parts: [
    choice,
    days({ table: 'jhcffuli', claim: 5672, taken: 'signDays', makeUp: '105_0_20' }),
    tasks({ table: 'jhcfrenwu', list: 'tasks', claim: 5673, push: 5680, opens: 'open' }),
    shop({ table: 'jhcfshangdian', list: 'shopItems', buy: 5674, price: 'payID', limit: 'num' }),
    paidOnce({
      product: () => CARD,
      field: 'card',
      brings: (server) => allOf(server, 'jhcfjinka'),
      tells: 5675,
      answer: () => ({}),
    }),
    days({ table: 'jhcfjinka', claim: 5676, taken: 'claimedCardDays', needs: ({ card }) => card === true }),
    paidSum('rechargeNum', 5682),
    chests({
      table: 'jhcfleichong',
      claim: 5677,
      taken: 'claimedRechargeIds',
      point: 'jine',
      rewards: 'jiangli',
      value: 'rechargeNum',
    }),
    packs({
      table: 'jhcflibao',
      list: 'gifts',
      claim: 5679,
      tells: 5678,
      isDaily: (server, id) => column(server, 'jhcflibao', id, 'type') === '0',
    }),
  ],
});

/** Each task of the new town tells how many of its reward it brings. */
const moreForTasks: Part = ({ server, prepare }) =>
  prepare((_player, state) => {
    for (const task of state.tasks as { id: number; rewardNum?: number }[]) {
      const [, , count = '1'] = column(server, 'jhcfrenwu1', task.id, 'reward').split(',')[0]!.split('_');
      task.rewardNum = Number(count) * TASK_REWARD;
    }
  });

/** Porridge for those who arrive at dawn. */
export const welcome = sampleEvent({
  name: 'Act230611',
  system: SysId.ACT_CHONGFENG_NEW,
  days: 7,
  ask: 5686,
  dayIn: ['openDays'],
  state: { ...ARRIVAL, rebate: TASK_REWARD },
  parts: [
    days({ table: 'jhcffuli1', claim: 5687, taken: 'signDays', makeUp: '105_0_20' }),
    tasks({ table: 'jhcfrenwu1', list: 'tasks', claim: 5689, push: 5688, opens: 'open', multiple: TASK_REWARD }),
    moreForTasks,
    paidSum('rechargeNum', 5691),
    chests({
      table: 'jhcfleichong1',
      claim: 5690,
      taken: 'claimedRechargeIds',
      point: 'jine',
      rewards: 'jiangli',
      value: 'rechargeNum',
    }),
  ],
});
