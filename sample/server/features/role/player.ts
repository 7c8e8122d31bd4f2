/*
 * Answers the requests about the player's own role: renaming, settings, gift codes, bought
 * resources, and the looks he shows. The lasting state lives in looksOf(player), while purchases
 * are counted in a map that is renewed by the day. Handlers check ownership or payment first, then
 * change that state and send the result back. Titles also feed the heroes' attributes through
 * gives, and the login answer gathers the same state for the client.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import { perDay } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import { type Pairs, pairsOf } from '../../state/attributes';
import { countOf, give, keeps, take } from '../../state/bag';
import { firstForm } from '../../state/forms';
import { companyOf, gives } from '../../state/heroes';
import { parseThings } from '../../state/items';
import { whyNotNamed } from '../../state/people/names';
import { freeCopper } from '../../state/privileges';
import { recoversTo } from '../../state/recovery';
import { type Badge, earn, looksOf, owns, TOLD } from '../../state/role';

const FASTEST = 3;
/** What costs nothing each day: a role that is there from the start has had it this morning. */
const TAKEN_BEFORE = [
  [AttrId.TongBi, 2],
  [AttrId.TiLi, 1],
] as const;
const RENAME_CARD = 3000031;
const RENAME_PRICE = 200;
/** Gift codes and what they bring, once for each role. */
const GIFT_CODES: Readonly<Record<string, string>> = { 灯还亮着: '111_3001602_1,105_0_100' };
/**
 * These are the resources listed at login. Whether a purchase succeeds is decided by the rows in
 * res_buy and res_get, so a new resource needs both of them too.
 */
const BUYABLE = [AttrId.TongBi, AttrId.TiLi, AttrId.Travel, AttrId.JiangHuLing];

/** Today's purchases of each resource. */
const purchasesOf = perDay(({ isVeteran }) => new Map<number, number>(isVeteran ? TAKEN_BEFORE : []), {
  // A renewed map starts empty for everybody, so the purchases in TAKEN_BEFORE count only in a
  // veteran's first map.
  renew: () => new Map(),
});

/** What one purchase of a resource gives at the role's level. */
function gainOf(server: GameServer, player: Player, resource: number): number {
  // Each step reads low_high_thing, both levels included. With "1_30_105_0_500,31_60_105_0_900" a
  // role of level 40 gets the second step, whose thing is "105_0_900", so 900. A level outside the
  // steps gives 0, which the purchase takes as a refusal.
  const steps = server.row('res_get', resource)?.gain?.split(',') ?? [];
  const step = steps
    .map((text) => text.split('_'))
    .find(([low, high]) => player.level >= Number(low) && player.level <= Number(high));
  return parseThings(step?.slice(2).join('_') ?? '')[0]?.num ?? 0;
}

/** A rename is paid with a card, else with yuanbao. */
function payRename(player: Player): boolean {
  if (countOf(player, AttrId.Tool, RENAME_CARD)) return take(player, [{ type: AttrId.Tool, id: RENAME_CARD, num: 1 }]);
  return take(player, [{ type: AttrId.YuanBao, id: 0, num: RENAME_PRICE }]);
}

const markSeen = (list: readonly Badge[], id: number): void => {
  for (const badge of list) if (badge.id === id) badge.redDot = false;
};

/** Titles strengthen the role; those that say so, all his heroes. */
function fromTitles(player: Player, isRole: boolean): Pairs {
  const { server } = player;
  // A title without an expireTime lasts for good; the others count until that second is reached.
  const lasting = looksOf(player).titles.filter(({ expireTime }) => !expireTime || expireTime > server.seconds());
  const rows = lasting.map(({ id }) => server.row('title', id));
  // The role's own hero gains from each lasting title, other heroes only from those whose text
  // contains 全队, the whole team.
  return rows.flatMap((row) => (isRole || row?.itemAttribute?.includes('全队') ? pairsOf(row?.ability) : []));
}

/** The role's own faces, and those of the heroes who walk with him. */
function headsOf(player: Player): number[] {
  // Each hero brings his own id and that of his first form. The Set drops the doubles, for the two
  // may be equal or already be among the owned heads.
  const heroes = companyOf(player).heroes.flatMap(({ sysId }) => [sysId, firstForm(player.server, sysId)]);
  return [...new Set([...looksOf(player).heads, ...heroes])];
}

/** The player's own role: name, settings, head, titles and frames, and the purchase of stamina and the like. */
export function role(server: GameServer): void {
  keeps(server, AttrId.HeadFrame, (player, id) => earn(player, 'frames', id));
  gives(server, (player, { sysId }) => fromTitles(player, sysId === player.heroId));

  server.atLogin((player) => {
    const looks = looksOf(player);
    // Settings travel as one text: key 3 with value 1 and key 5 with value 0 become "3_1,5_0".
    return {
      setup: [...looks.settings].map((pair) => pair.join('_')).join(','),
      changeNameYb: looks.renamePrice,
      headId: looks.head,
      title: looks.title,
      headBox: looks.frame,
      resources: BUYABLE.map((id) => ({
        id,
        buyCnt: purchasesOf(player).get(id) ?? 0,
        maxValue: recoversTo(player, id),
      })),
    };
  });

  server.on(1802, (player, { speed }) => {
    if (speed >= 1 && speed <= FASTEST) player.set([AttrId.BattleRate, speed]);
  });

  server.on(1006, (player, request) => {
    const looks = looksOf(player);
    // Trimmed before the comparison, so the old name with blanks around it still counts as the old
    // name.
    const name = request.name.trim();
    const obstacle = name === player.name ? '你本来就叫这个名字。' : whyNotNamed(server, name);
    if (obstacle) tell(player, obstacle);
    // Payment is tried only for a name without an obstacle. A renamePrice of 0 skips it; after a
    // successful rename the price is set, so the next one has to be paid.
    if (obstacle || (looks.renamePrice && !payRename(player))) return;
    player.name = name;
    looks.renamePrice = RENAME_PRICE;
    player.send(1006, { name, changeNameYb: RENAME_PRICE });
  });

  server.on(1007, (player, { k, v }) => {
    looksOf(player).settings.set(k, v);
    player.send(1007, { k, v });
  });

  server.on(1008, (player, { cdkey }) => {
    const { codes } = looksOf(player);
    // hasOwn keeps words that every object inherits, such as "toString", from passing as codes. A
    // used code gets the same answer as an unknown one.
    const gift = Object.hasOwn(GIFT_CODES, cdkey) && !codes.has(cdkey) ? GIFT_CODES[cdkey] : undefined;
    if (!gift) {
      tell(player, '驿吏翻遍账册，没有这个码。');
      return;
    }
    codes.add(cdkey);
    give(player, parseThings(gift));
  });

  server.on(1018, (player, { attrId }) => {
    const bought = purchasesOf(player);
    const times = bought.get(attrId) ?? 0;
    const isFree = attrId === AttrId.TongBi && times < freeCopper(player);
    // The number of earlier purchases picks the price: with "10,20,30" the third one costs 30 and
    // a fourth finds no price and is refused. Free purchases count as well, so the first paid one
    // does not start at the first price.
    const price = isFree ? 0 : server.row('res_buy', attrId)?.price?.split(',')[times];
    const gain = gainOf(server, player, attrId);
    // take stands last because it spends the yuanbao; a missing price or gain must be found before
    // that.
    if (price === undefined || gain === 0 || !take(player, [{ type: AttrId.YuanBao, id: 0, num: Number(price) }]))
      return;
    bought.set(attrId, times + 1);
    // One copper purchase in five brings double, on average. The rate is sent along so that the
    // client can show it.
    const rate = attrId === AttrId.TongBi && server.random() < 0.2 ? 2 : 1;
    player.set([attrId, player.get(attrId) + gain * rate]);
    player.send(1018, { attrId, buyCnt: times + 1, rate, copperNum: attrId === AttrId.TongBi ? gain * rate : 0 });
  });

  server.on(1022, (player) => player.send(1022, { headIds: headsOf(player) }));
  server.on(1023, (player, { headId }) => {
    const looks = looksOf(player);
    if (headsOf(player).includes(headId)) looks.head = headId;
    // The answer carries the head now worn, so a refused choice returns the old one.
    player.send(1023, { headId: looks.head });
  });

  server.on(1026, TOLD.touxian);
  server.on(1027, (player, { id, change }) => {
    const looks = looksOf(player);
    // Without change the request only clears the red dot; with it, the badge is put on if the
    // player owns it.
    if (!change) markSeen(looks.touxian, id);
    else if (owns(looks.touxian, id)) looks.badge = id;
    player.send(1027, { id, change });
  });

  server.on(1028, TOLD.titles);
  server.on(1029, (player, { titleId, change }) => {
    const looks = looksOf(player);
    if (!change) markSeen(looks.titles, titleId);
    else if (owns(looks.titles, titleId)) looks.title = looks.chosenTitle = titleId;
    // After a change the answer names the title now worn, which is still the old one if the wanted
    // title is not owned.
    player.send(1029, { titleId: change ? looks.title : titleId, change });
  });

  server.on(1040, TOLD.frames);
  server.on(1041, (player, { id, change }) => {
    const looks = looksOf(player);
    if (!change) markSeen(looks.frames, id);
    else if (owns(looks.frames, id)) looks.frame = id;
    player.send(1041, { id: change ? looks.frame : id, change });
  });

  server.on(1031, (player) => player.send(1031, {}));
}
