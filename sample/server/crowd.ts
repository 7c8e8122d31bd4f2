/*
 * Fills the city with made-up travellers and answers a tap on somebody with a card. Each reset
 * makes the travellers anew, and a login sends them behind the player's own figure. Request 1013
 * looks among the real players first, then among travellers and settlers. Level, gear and
 * companions of a made-up person are reckoned from the rid, so they needn't be stored and stay the
 * same from card to card.
 */
import { AttrId } from '../../src/defs/GameEnum';
import type { ShowRole } from '../../src/proto/gen/types';
import { relationTo } from './circle';
import type { GameServer } from './GameServer';
import { guildOf } from './guilds';
import { companyOf } from './heroes';
import type { Player } from './Player';
import { looksOf } from './role';
import { standingOf } from './standing';

const TRAVELLERS = 12;
const FIRST_RID = 900_001;
const SWORN_TITLE = '一碗面之交';
const COMPANIONS = 5;

const crowds = new WeakMap<GameServer, readonly ShowRole[]>();

/** The travellers who are there for everybody; other features let them act too. */
export const travellersOf = (server: GameServer): readonly ShowRole[] => crowds.get(server) ?? [];

/** People who don't come to the city, but can be met elsewhere. */
const settlers = new WeakMap<GameServer, Map<string, ShowRole>>();

/**
 * A second one with the same rid takes the place of the first. A reset leaves settlers alone; it
 * replaces only the travellers.
 */
export function settle(server: GameServer, someone: ShowRole): void {
  const people = settlers.get(server) ?? new Map<string, ShowRole>();
  settlers.set(server, people.set(someone.rid, someone));
}

export function travellerById(server: GameServer, rid: string): ShowRole | undefined {
  return travellersOf(server).find((someone) => someone.rid === rid) ?? settlers.get(server)?.get(rid);
}

/** How far a traveller has come. */
export function strengthOf(rid: string): { lv: number; power: string } {
  // From 30 to 69: rid 900001 leaves 1, so level 31 and power 558000. The rid has to be a number.
  const lv = 30 + (Number(rid) % 40);
  return { lv, power: String(lv * 18_000) };
}

/** The people who walk through the main city, and the card that a tap on any player opens. */
export function crowd(server: GameServer): void {
  let travellers: ShowRole[] = [];

  server.atReset(() => {
    const heroes = server.idsOf('xiake');
    // Every third one, from the first, has a title: 1, 4, 7 and 10. Without any heroes the model
    // is 0.
    travellers = Array.from({ length: TRAVELLERS }, (_, i) => ({
      rid: String(FIRST_RID + i),
      name: server.randomName(),
      modelId: heroes[(i * 5) % heroes.length] ?? 0,
      zizhi: 2 + (i % 5),
      title: i % 3 === 0 ? 1 + i : 0,
      touxian: 0,
      jieyiTitle: i === 4 ? SWORN_TITLE : '',
    }));
    crowds.set(server, travellers);
  });

  const walker = (player: Player): ShowRole => {
    const { title } = looksOf(player);
    return { rid: player.rid, name: player.name, modelId: player.heroId, zizhi: 2, title, touxian: 0, jieyiTitle: '' };
  };

  // Reads `travellers` at login, so it sends those of the latest reset.
  server.afterLogin((player) => player.send(1024, { showList: [walker(player), ...travellers] }));

  /** Some arts and weapons, always the same for a seed. */
  const gearOf = (seed: number) => {
    // Wraps around the table: with 10 rows, seed 8 picks places 8, 1 and 4. An empty table gives
    // 0.
    const pick = (table: string, i: number) => server.idsOf(table)[(seed + i * 3) % server.idsOf(table).length] ?? 0;
    const slots = (count: number) => Array.from({ length: count }, (_, i) => i);
    // Three to seven arts and one to four weapons: seed 12 gives five arts and one weapon.
    return {
      gongFaIds: slots(3 + (seed % 5)).map((i) => pick('xkgongfa', i)),
      sbList: slots(1 + (seed % 4)).map((i) => ({
        id: pick('shenb', i),
        clLv: seed % 30,
        tpLv: (seed + i) % 6,
        xilianIds: [],
        rongzhuLv: 0,
      })),
    };
  };

  const heroCards = (ids: readonly number[], lv: number) =>
    ids.map((xiakeId, i) => {
      const quality = Number(server.row('xiake', xiakeId)?.pinzhi ?? 2);
      // Each further hero counts 100 less: quality 3 at level 31 gives 111600 in front, then
      // 111500 for the same quality.
      const score = String((quality + 1) * lv * 900 - i * 100);
      const attrs = `203_${lv * 40},204_${lv * 22},202_${lv * 310}`;
      return { xiakeId, quality, lv, score, attrs, jingmai: 1 + (lv % 20), ...gearOf(xiakeId + lv) };
    });

  server.on(1013, (player, { rid }) => {
    const other = [...server.players.values()].find((someone) => someone.rid === rid);
    if (other) {
      const looks = looksOf(other);
      player.send(1013, {
        rid,
        name: other.name,
        lv: other.level,
        headId: looks.head,
        zhanli: String(other.get(AttrId.Power)),
        quality: 2,
        title: looks.title,
        headBox: looks.frame,
        vip: other.get(AttrId.VipLv),
        armyName: guildOf(server, rid)?.name ?? '',
        mingWangLv: standingOf(other).fame,
        xiakeList: companyOf(other).heroes.map(({ sysId, quality, lv, zhanli, attrs }) => ({
          xiakeId: sysId,
          quality,
          lv,
          score: zhanli,
          attrs,
        })),
      });
      return;
    }
    const traveller = travellerById(server, rid);
    // A rid that nobody has gets no answer.
    if (!traveller) return;
    const { lv, power } = strengthOf(rid);
    const all = server.idsOf('xiake');
    // Steps of 11 through the heroes: with 100 of them, rid 900001 takes places 3, 14, 25, 36 and
    // 47. The traveller's own figure goes in front, so the card shows six.
    const company = Array.from({ length: COMPANIONS }, (_, i) => all[(Number(rid) * 3 + i * 11) % all.length] ?? 0);
    player.send(1013, {
      rid,
      name: traveller.name,
      lv,
      headId: traveller.modelId,
      zhanli: power,
      quality: traveller.zizhi,
      title: traveller.title,
      headBox: 101 + (lv % 6),
      vip: lv % 7,
      armyName: guildOf(server, rid)?.name ?? '',
      friendStatus: relationTo(player, rid),
      mingWangLv: 1 + (lv % 10),
      petId: lv % 3,
      petLv: (lv % 12) - 1,
      xiakeList: heroCards([traveller.modelId, ...company], lv),
    });
  });
}
