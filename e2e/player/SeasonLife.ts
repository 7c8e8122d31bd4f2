import type { Command, Push } from '../../sample/server/core/wire';
import { holdingsOf } from '../../sample/server/kits/cities/lands';
import { AttrId } from '../../src/defs/GameEnum';
import type { DailyLife } from './DailyLife';

/** A hall with a gold mine behind it, and two sects. */
const CITIES = [10, 17, 19];
const MINE = 27;
const FIELD = 102;
const OFFICE = 14;
/** By season: the pass, and a pack of the shop. */
const PAID: readonly (readonly number[])[] = [[], [71821, 71801], [71822, 71811]];
/** Stages of the trial are lost now and then. */
const TRIES = 40;

/** What tells of a season. */
const ASKED = {
  shop: 2710,
  milestones: 2712,
  ranking: 2714,
  missions: 4131,
  pass: 4601,
  trial: 4671,
  map: 4801,
  power: 4803,
  buildings: 4901,
  boxes: 5658,
  treasury: 5761,
  offices: 5801,
  industries: 5831,
  orders: 5851,
  powers: 5911,
  stores: 6001,
} as const satisfies Readonly<Record<string, Command & Push>>;

/** Everything in a season that leaves something behind, done by requests. */
export function liveSeason({ client, player, server }: DailyLife): void {
  // The camp of a power has its number.
  const home = client.last(1001)?.powerInfo?.myPowerId || 1;
  const say = (...lines: string[]) => {
    for (const gmStr of lines) client.send(1, { gmStr });
  };
  // The pass, and a pack that is left on the shelf.
  say(...PAID[client.last(1001)?.seasonInfo?.seasonId ?? 0]!.map((product) => `cz ${product}`));
  say(...CITIES.map((id) => `city ${id}`), 'merit 500', 'troubles coup');
  player.set([AttrId.YuanBao, 100_000], [AttrId.JiangHuLing, 1000]);
  for (let id = 1; id < 4; id++) client.send(4902, { cityId: home, id, type: 1, num: 10 });
  const far = [...holdingsOf(server).values()].find(({ power }) => power !== home)!;
  client.send(4812, { cityId: far.id });
  client.send(5833, { id: FIELD });
  client.send(5840, { city: MINE, site: 5 });
  client.send(5803, {});
  client.send(5805, { vote: 1 });
  client.send(4823, {});
  client.send(5802, { roleId: client.last(4823)?.memberList.at(-1)?.rid ?? '', post: OFFICE });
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
  const told = Object.entries(ASKED).map(([what, command]) => {
    // Only buildings ask for a city.
    client.send(command, (what === 'buildings' ? { cityId: 1 } : {}) as never);
    return [what, client.last(command)];
  });
  const plain = (field: string, value: unknown) => {
    if (OTHER.has(field)) return undefined;
    return typeof value === 'number' && value > A_DATE ? value - start : value;
  };
  return JSON.parse(JSON.stringify(Object.fromEntries(told), plain));
}
