/*
 * Fills the main city with travellers at each reset, keeps every client's picture of who walks
 * there up to date, and answers with a card when somebody is tapped. A login sends the whole list
 * once; from then on only changes follow, found by comparing a player's figure after each request
 * with the one last shown. Cards of players are read from their state and from parts that other
 * features add, while those of travellers are computed from rid, level, model and power, so that
 * they stay the same without being stored.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import type { Fields } from '../../../../src/proto';
import type { GC_1013, ShowRole, XiaKeInfo, XiaKeSimple } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { Effect, USUAL_CRITICAL } from '../../state/attributes';
import { figureOfRoad, heroKinds } from '../../state/forms';
import { companyOf } from '../../state/heroes';
import { brotherhoodOf } from '../../state/people/brotherhoods';
import { cardParts } from '../../state/people/cards';
import { relationTo } from '../../state/people/circle';
import { guildOf } from '../../state/people/guilds';
import { type Person, personOf, personOfPlayer, see } from '../../state/people/people';
import { arrive, travellersOf } from '../../state/people/travellers';
import { standingOf } from '../../state/standing';

const TRAVELLERS = 12;
const FIRST_RID = 900_001;
const SWORN_TITLE = '一碗面之交';
const COMPANIONS = 5;

/** The people who walk through the main city, and the card that a tap on anybody opens. */
export function crowd(server: GameServer): void {
  server.atReset(() => {
    // The rids run from 900001 to 900012 and `zizhi` goes round from 2 to 6. Travellers 0, 3, 6
    // and 9 get the titles 1, 4, 7 and 10.
    const travellers = Array.from({ length: TRAVELLERS }, (_, i) => ({
      rid: String(FIRST_RID + i),
      name: server.randomName(),
      modelId: figureOfRoad(server, i),
      zizhi: 2 + (i % 5),
      title: i % 3 === 0 ? 1 + i : 0,
      touxian: 0,
      jieyiTitle: i === 4 ? SWORN_TITLE : '',
    }));
    arrive(server, travellers);
  });

  // Has the same shape as a traveller, so both fit into one `showList`.
  const walker = (player: Player): ShowRole => {
    const { rid, name, model, quality, title } = personOfPlayer(player);
    const brothers = brotherhoodOf(server, rid);
    const jieyiTitle = brothers?.isSworn ? brothers.title : '';
    return { rid, name, modelId: model, zizhi: quality, title, touxian: 0, jieyiTitle };
  };

  // What was last shown of this player, as JSON, so that one comparison covers all fields.
  const seenAs = perPlayer(() => ({ walker: '' }));
  /** All see who has come, and who has another name, figure or title now. */
  const show = (player: Player) => {
    const add = walker(player);
    // Noted at once, or `afterRequest` would find the same difference again and send it after
    // every request.
    seenAs(player).walker = JSON.stringify(add);
    for (const other of server.online) other.send(1025, { add });
  };

  server.afterRequest((player) => {
    see(player);
    if (seenAs(player).walker !== JSON.stringify(walker(player))) show(player);
  });
  server.afterLogin((player) => {
    see(player);
    // The player is put in front by hand below, so he is taken out here to avoid listing him
    // twice.
    const others = server.online.filter((other) => other !== player);
    player.send(1024, { showList: [...[player, ...others].map(walker), ...travellersOf(server)] });
    show(player);
  });
  server.afterLogout(({ rid }) => {
    for (const other of server.online) other.send(1025, { removeRid: rid });
  });

  /** Some arts and weapons, always the same for a seed. */
  const gearOf = (seed: number) => {
    // Steps through the table by three and wraps around. Seed 7 gives five arts from places 7, 10,
    // 13, 16 and 19, and four weapons. An empty table gives id 0.
    const pick = (table: string, i: number) => server.idsOf(table)[(seed + i * 3) % server.idsOf(table).length] ?? 0;
    const slots = (count: number) => Array.from({ length: count }, (_, i) => i);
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

  /** The heroes of a company share its power, the better ones have more of it. */
  const heroCards = (ids: readonly number[], lv: number, power: number) => {
    // A hero without a row counts as quality 2.
    const qualities = ids.map((id) => Number(server.row('xiake', id)?.pinzhi ?? 2));
    // The weight is quality plus one. With power 800 and qualities 4 and 2 the weights are 5 and
    // 3, so the scores are 500 and 300. Rounding can shift the sum a little.
    const shares = qualities.reduce((sum, quality) => sum + quality + 1, 0);
    return ids.map((xiakeId, i) => {
      const quality = qualities[i]!;
      const score = String(Math.round((power * (quality + 1)) / shares));
      const attrs = `203_${lv * 40},204_${lv * 22},202_${lv * 310},${Effect.critical}_${USUAL_CRITICAL}`;
      return { xiakeId, quality, lv, score, attrs, jingmai: 1 + (lv % 20), ...gearOf(xiakeId + lv) };
    });
  };

  /** A player's card shows what he has. */
  const playerCard = (other: Player): Fields<GC_1013> => {
    const parts = cardParts.of(server);
    const { heroes, formation } = companyOf(other);
    // Only heroes in the formation are shown, in the order of `heroes`, not of their places.
    const placed = heroes.filter(({ id }) => formation.includes(id));
    const heroCard = (hero: XiaKeInfo): Fields<XiaKeSimple> => {
      const { sysId, quality, lv, zhanli, attrs, jingmai, juexingLv, tianfu, skinId } = hero;
      const own = { xiakeId: sysId, quality, lv, score: zhanli, attrs, jingmai, juexingLv, tianfu, skinId };
      // Later parts overwrite fields of the same name; a part without `hero` adds nothing.
      return Object.assign(own, ...parts.map(({ hero: show }) => show?.(other, hero)));
    };
    const xiakeList = placed.map(heroCard);
    const own = { vip: other.get(AttrId.VipLv), mingWangLv: standingOf(other).fame, xiakeList };
    return Object.assign(own, ...parts.map(({ role }) => role?.(other)));
  };

  const roadCard = ({ rid, level, model, power }: Person): Fields<GC_1013> => {
    const all = heroKinds(server);
    // With 30 kinds, rid 900001 gives the places 3, 14, 25, 6 and 17. The model goes in front,
    // which makes six heroes.
    const company = Array.from({ length: COMPANIONS }, (_, i) => all[(Number(rid) * 3 + i * 11) % all.length] ?? 0);
    return {
      vip: level % 7,
      mingWangLv: 1 + (level % 10),
      petId: level % 3,
      petLv: (level % 12) - 1,
      xiakeList: heroCards([model, ...company], level, Number(power)),
    };
  };

  server.on(1013, (player, { rid }) => {
    const person = personOf(server, rid);
    // An unknown rid gets no reply at all.
    if (!person) return;
    const { name, level, head, power, quality, title, badge, frame } = person;
    player.send(1013, {
      rid,
      name,
      lv: level,
      headId: head,
      zhanli: power,
      quality,
      title,
      touxian: badge,
      headBox: frame,
      armyName: guildOf(server, rid)?.name ?? '',
      friendStatus: relationTo(player, rid),
      ...(person.player ? playerCard(person.player) : roadCard(person)),
    });
  });
}
