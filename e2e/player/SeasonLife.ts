import { holdingsOf } from '../../sample/server/powers/lands';
import type { Command, Push } from '../../sample/server/wire';
import { AttrId } from '../../src/defs/GameEnum';
import type { DailyLife } from './DailyLife';

const [HALL, SECT] = [17, 19];
const MINE = 27;
const FIELD = 102;
const OFFICE = 14;
const CAMPS: Readonly<Record<number, number>> = { 1: 1, 2: 2, 3: 3 };
/** By season: the pass, and a pack of the shop. */
const PAID: readonly (readonly number[])[] = [[], [71821, 71801], [71822, 71811]];
/** Stages of the trial are lost now and then. */
const TRIES = 40;

/** What tells of a season, and where it says when it was asked, or who has asked. */
const ASKED: readonly (readonly [command: number, request?: object])[] = [
  [2710],
  [2712],
  [2714],
  [4131],
  [4601],
  [4671],
  [4801],
  [4803],
  [5658],
  [5761],
  [5801],
  [5831],
  [5851],
  [5911],
  [6001],
  [4901, { cityId: 1 }],
];

/** Everything in a season of powers that leaves something behind, done by requests. */
export function liveSeason({ client, player, server }: DailyLife): void {
  const home = CAMPS[client.last(1001)?.powerInfo?.myPowerId ?? 0] ?? 1;
  const say = (...lines: string[]) => {
    for (const gmStr of lines) client.send(1, { gmStr });
  };
  // The pass, and a pack that is left on the shelf.
  say(...PAID[client.last(1001)?.seasonInfo?.seasonId ?? 0]!.map((product) => `cz ${product}`));
  say(`city ${HALL}`, `city ${SECT}`, 'merit 500', 'troubles coup');
  player.set([AttrId.YuanBao, 100_000], [AttrId.JiangHuLing, 1000]);
  for (let id = 1; id < 4; id++) client.send(4902, { cityId: home, id, type: 1, num: 10 });
  const far = [...holdingsOf(server).values()].find(({ power }) => power !== home)!;
  client.send(4812, { cityId: far.id });
  client.send(5833, { id: FIELD });
  client.send(5840, { city: MINE, site: 9 });
  client.send(5803, {});
  client.send(5805, { vote: 1 });
  client.send(5802, { roleId: player.rid, post: OFFICE });
  client.send(4827, { cityId: home });
  for (let tries = 0; tries < TRIES; tries++) client.send(4672, {});
  for (let star = 1; star <= 5; star++) client.send(4673, { pos: 3, star });
  client.send(2711, { id: 201, cnt: 1 });
  client.send(5659, { id: 1, site: 12 });
  client.send(6004, {});
  for (const { id } of client.last(5766)?.targetInfos ?? []) client.send(5767, { id });
}

/** Other things that the map tells, which begin anew at hours of their own. */
const OTHER = new Set(['jhdzInfo', 'jhsjState', 'jianghumission', 'totalReward']);
const A_DATE = 1_000_000_000;

/** What a season tells somebody, with its times counted from its beginning. */
export function toldOfSeason({ client }: DailyLife): unknown {
  const start = client.last(1001)?.seasonInfo?.startTime ?? 0;
  const told = ASKED.map(([command, request = {}]) => {
    client.send(command as Command, request as never);
    return [command, client.last(command as Push)];
  });
  const plain = (field: string, value: unknown) => {
    if (OTHER.has(field)) return undefined;
    return typeof value === 'number' && value > A_DATE ? value - start : value;
  };
  return JSON.parse(JSON.stringify(Object.fromEntries(told), plain));
}
