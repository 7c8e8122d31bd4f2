import { AttrId } from '../../../src/defs/GameEnum';
import { perDay } from '../core/days';
import type { GameServer } from '../core/GameServer';
import { type Player, perPlayer, tell } from '../core/Player';
import { freeCopper } from '../features/market/offers';
import { type Pairs, pairsOf } from './attributes';
import { countOf, give, keeps, take } from './bag';
import { firstForm } from './forms';
import { companyOf, gives, grown } from './heroes';
import { parseThings } from './items';
import { whyNotNamed } from './names';
import { recoversTo } from './recovery';

const FASTEST = 3;
/** What costs nothing each day: a role that is there from the start has had it this morning. */
const TAKEN_BEFORE = [
  [AttrId.TongBi, 2],
  [AttrId.TiLi, 1],
] as const;
/** The looks that a notice tells of, with their kinds there. */
const NOTICES: Readonly<Partial<Record<Look, number>>> = { titles: 1, touxian: 2 };
const RENAME_CARD = 3000031;
const RENAME_PRICE = 200;
/** Gift codes and what they bring, once for each role. */
const GIFT_CODES: Readonly<Record<string, string>> = { 灯还亮着: '111_3001602_1,105_0_100' };
const BUYABLE = [AttrId.TongBi, AttrId.TiLi, AttrId.Travel, AttrId.JiangHuLing];

/** Something worn for show: a title, a head frame, a badge of honour. */
interface Badge {
  id: number;
  expireTime: number;
  redDot: boolean;
}

const badges = (...ids: number[]): Badge[] => ids.map((id, i) => ({ id, expireTime: 0, redDot: i === ids.length - 1 }));

/** What somebody has earned who begins further on. The last one is worn for three days only. */
const firstTitles = (player: Player): Badge[] => [
  ...badges(1, 2),
  { id: 3, expireTime: player.server.seconds() + 3 * 24 * 3600, redDot: true },
];

/** What a role shows of itself, and its settings. */
export const looksOf = perPlayer((player) => ({
  settings: new Map([
    [1, 1],
    [2, 1],
  ]),
  renamePrice: 0,
  head: player.heroId,
  heads: [player.heroId],
  title: player.isVeteran ? 2 : 0,
  titles: player.isVeteran ? firstTitles(player) : [],
  frame: 101,
  frames: badges(101, 102, 103),
  badge: 0,
  touxian: badges(1),
  codes: new Set<string>(),
}));

/** Today's purchases of each resource. */
const purchasesOf = perDay(({ isVeteran }) => new Map<number, number>(isVeteran ? TAKEN_BEFORE : []), {
  renew: () => new Map(),
});

/** What one purchase of a resource gives at the role's level. */
function gainOf(server: GameServer, player: Player, resource: number): number {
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
const owns = (list: readonly Badge[], id: number): boolean => id === 0 || list.some((badge) => badge.id === id);

/** A player has won a title, which he wears at once, or has lost it. */
export function awardTitle(player: Player, id: number, isWon: boolean): void {
  const looks = looksOf(player);
  if (owns(looks.titles, id) === isWon) return;
  looks.titles = isWon ? [...looks.titles, ...badges(id)] : looks.titles.filter((badge) => badge.id !== id);
  if (isWon) looks.title = id;
  else if (looks.title === id) looks.title = looks.titles[0]?.id ?? 0;
  TOLD.titles(player);
  player.send(1029, { titleId: looks.title, change: true });
  if (isWon) player.send(1035, { type: NOTICES.titles, id });
  grown(player);
}

/** Kinds of looks that are earned, with the message that tells who has which. */
const TOLD = {
  titles: (player: Player) => player.send(1028, { titleList: looksOf(player).titles }),
  frames: (player: Player) => player.send(1040, { boxList: looksOf(player).frames }),
  touxian: (player: Player) => player.send(1026, { touxianList: looksOf(player).touxian }),
};
export type Look = keyof typeof TOLD;

/** Somebody has earned a title, a head frame or a badge of honour, and may wear it. */
export function earn(player: Player, kind: Look, id: number): void {
  const looks = looksOf(player);
  if (owns(looks[kind], id)) return;
  looks[kind] = [...looks[kind], ...badges(id)];
  TOLD[kind](player);
  const notice = NOTICES[kind];
  if (notice) player.send(1035, { type: notice, id });
  if (kind === 'titles') grown(player);
}

/** Titles strengthen the role; those that say so, all his heroes. */
function fromTitles(player: Player, isRole: boolean): Pairs {
  const { server } = player;
  const lasting = looksOf(player).titles.filter(({ expireTime }) => !expireTime || expireTime > server.seconds());
  const rows = lasting.map(({ id }) => server.row('title', id));
  return rows.flatMap((row) => (isRole || row?.itemAttribute?.includes('全队') ? pairsOf(row?.ability) : []));
}

/** The role's own faces, and those of the heroes who walk with him. */
function headsOf(player: Player): number[] {
  const heroes = companyOf(player).heroes.flatMap(({ sysId }) => [sysId, firstForm(player.server, sysId)]);
  return [...new Set([...looksOf(player).heads, ...heroes])];
}

/** The role has changed his clothes: whoever wears his own face wears the new one. */
export function showFace(player: Player, face: number): void {
  const looks = looksOf(player);
  if (!looks.heads.includes(face)) looks.heads.push(face);
  const isOwn = player.server.findRow('pifu', { gid: player.heroId, pifzsid: looks.head }) !== undefined;
  if (!isOwn || looks.head === face) return;
  looks.head = face;
  player.send(1023, { headId: face });
}

/** The player's own role: name, settings, head, titles and frames, and the purchase of stamina and the like. */
export function role(server: GameServer): void {
  keeps(server, AttrId.HeadFrame, (player, id) => earn(player, 'frames', id));
  gives(server, (player, { sysId }) => fromTitles(player, sysId === player.heroId));

  server.atLogin((player) => {
    const looks = looksOf(player);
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
    const name = request.name.trim();
    const obstacle = name === player.name ? '你本来就叫这个名字。' : whyNotNamed(server, name);
    if (obstacle) tell(player, obstacle);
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
    const price = isFree ? 0 : server.row('res_buy', attrId)?.price?.split(',')[times];
    const gain = gainOf(server, player, attrId);
    if (price === undefined || gain === 0 || !take(player, [{ type: AttrId.YuanBao, id: 0, num: Number(price) }]))
      return;
    bought.set(attrId, times + 1);
    const rate = attrId === AttrId.TongBi && server.random() < 0.2 ? 2 : 1;
    player.set([attrId, player.get(attrId) + gain * rate]);
    player.send(1018, { attrId, buyCnt: times + 1, rate, copperNum: attrId === AttrId.TongBi ? gain * rate : 0 });
  });

  server.on(1022, (player) => player.send(1022, { headIds: headsOf(player) }));
  server.on(1023, (player, { headId }) => {
    const looks = looksOf(player);
    if (headsOf(player).includes(headId)) looks.head = headId;
    player.send(1023, { headId: looks.head });
  });

  server.on(1026, TOLD.touxian);
  server.on(1027, (player, { id, change }) => {
    const looks = looksOf(player);
    if (!change) markSeen(looks.touxian, id);
    else if (owns(looks.touxian, id)) looks.badge = id;
    player.send(1027, { id, change });
  });

  server.on(1028, TOLD.titles);
  server.on(1029, (player, { titleId, change }) => {
    const looks = looksOf(player);
    if (!change) markSeen(looks.titles, titleId);
    else if (owns(looks.titles, titleId)) looks.title = titleId;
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
