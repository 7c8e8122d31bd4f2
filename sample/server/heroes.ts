import { AttrId } from '../../src/defs/GameEnum';
import type { XiaKeInfo } from '../../src/proto/gen/types';
import { give, take } from './bag';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';

const SLOTS = 6;
/** What a repeated hero leaves. */
const SOULS = 10;
/** Who travels with a role that is there from the start. */
const COMPANIONS = [1000101, 1000201, 1000301, 1000401, 1000501];
/** Who waits at home, and has something in common with one of them. */
const RESERVES = [1000207, 1000411];

/** The attribute that opens manual slots. */
const TALENT = 261;

interface Company {
  heroes: XiaKeInfo[];
  /** Hero ids by slot, "" for an empty one. */
  formation: string[];
}

/** Attributes and power follow from the level and the meridian. */
function strengthen(player: Player, hero: XiaKeInfo): XiaKeInfo {
  const row = player.server.row('xiake', hero.sysId);
  const growth = 1 + hero.lv * 0.12 + hero.jingmai * 0.05;
  const grown = (field: string) => Math.round(Number(row?.[field] ?? 0) * growth);
  // The better the hero, the more he learns on the way.
  hero.tianfu = hero.quality + Math.floor(hero.lv / 10);
  const attributes = [
    [AttrId.Hp, grown('qixue')],
    [AttrId.Atk, grown('gongji')],
    [AttrId.Def, grown('fangyu')],
    [AttrId.speed, Number(row?.sudu ?? 0)],
    [TALENT, hero.tianfu],
  ];
  hero.attrs = attributes.map((pair) => pair.join('_')).join(',');
  hero.zhanli = String(grown('qixue') + 4 * grown('gongji'));
  return hero;
}

/** Ids are longer than one character: a shorter one means an empty slot. */
const FIRST_HERO = 7001;

function newHero(player: Player, sysId: number, id: string): XiaKeInfo {
  const row = player.server.row('xiake', sysId);
  // A company that has travelled far has room left to grow.
  const level = sysId === player.heroId ? player.level : Math.max(1, player.level - 8);
  return strengthen(player, {
    id,
    sysId,
    lv: level,
    zhanli: '0',
    quality: Number(row?.pinzhi ?? 2),
    jingmai: 0,
    attrs: '',
    inMatrix: 0,
    skills: ['pugongjn', 'nuqijn', 'beidong1'].map((field) => Number.parseInt(row?.[field] ?? '', 10) || 0),
    skinId: 0,
    activeSkinIds: [],
    allSkinIds: [],
    activeFateIds: [],
    juexingLv: 0,
    tianfu: 0,
    neigongLv: 0,
    wudaoIds: [],
  });
}

export const companyOf = perPlayer((player): Company => {
  const ids = [player.heroId, ...(player.level > 1 ? COMPANIONS : [])];
  const heroes = ids.map((sysId, i) => newHero(player, sysId, String(FIRST_HERO + i)));
  const company = { heroes, formation: Array.from({ length: SLOTS }, () => '') };
  fill(player, company);
  if (player.level > 1) {
    heroes.push(...RESERVES.map((sysId, i) => newHero(player, sysId, String(FIRST_HERO + heroes.length + i))));
  }
  return company;
});

/** Puts the strongest heroes into the free slots that the role may use. */
function fill(player: Player, { heroes, formation }: Company): void {
  const waiting = heroes
    .filter(({ id }) => !formation.includes(id))
    .sort((a, b) => Number(b.zhanli) - Number(a.zhanli));
  for (let slot = 0; slot < Math.min(SLOTS, player.get(AttrId.ZhenMaxNum)); slot++) {
    formation[slot] ||= waiting.shift()?.id ?? '';
  }
  mark({ heroes, formation });
}

function mark({ heroes, formation }: Company): void {
  for (const hero of heroes) hero.inMatrix = formation.includes(hero.id) ? 1 : 0;
}

const slotsOf = ({ formation }: Company) => formation.map((id, i) => ({ id, pos: i + 1 })).filter(({ id }) => id);

/** Adds a hero to the role's company and tells the client. One who is there already leaves soul stones instead. */
export function addHero(player: Player, sysId: number): void {
  const { heroes } = companyOf(player);
  const soul = Number(player.server.row('xiake', sysId)?.zhuanh);
  if (soul && heroes.some((hero) => hero.sysId === sysId)) {
    give(player, [{ type: AttrId.Tool, id: soul, num: SOULS }], null);
    player.send(1169, { xiakeId: sysId, isFirst: false });
    return;
  }
  const hero = newHero(player, sysId, String(FIRST_HERO + heroes.length));
  heroes.push(hero);
  player.send(1155, { updateList: [hero] });
  player.send(1169, { xiakeId: sysId, isFirst: true });
}

/** The heroes of a role and their places in the formation. */
export function heroes(server: GameServer): void {
  server.atLogin((player) => {
    const company = companyOf(player);
    const historyGids = company.heroes.map(({ sysId }) => sysId);
    return { xiakeList: { list: company.heroes, historyGids }, inFightMatrix: { data: slotsOf(company) } };
  });

  const heroOf = (player: Player, id: string) => companyOf(player).heroes.find((hero) => hero.id === id);
  const pay = (player: Player, table: string, row: number, column: string) =>
    take(player, parseThings(server.row(table, row)?.[column] ?? ''));

  server.on(1151, (player, { id }) => {
    const hero = heroOf(player, id);
    if (!hero || hero.sysId === player.heroId || hero.lv >= player.level) return;
    if (!pay(player, 'shengjisx', hero.lv + 1, 'xiaohao')) return;
    hero.lv += 1;
    player.send(1155, { updateList: [strengthen(player, hero)] });
    player.send(1151, {});
  });

  server.on(1153, (player, { id }) => {
    const hero = heroOf(player, id);
    const next = hero?.jingmai ? Number(server.row('xiakjm', hero.jingmai)?.nextId) : 1;
    const row = server.row('xiakjm', next);
    if (!hero || !row || hero.lv < Number(row.dengjxianz) || !pay(player, 'xiakjm', next, 'xiaoh1')) return;
    hero.jingmai = next;
    player.send(1155, { updateList: [strengthen(player, hero)] });
    player.send(1153, { id, succ: true });
  });

  server.on(1170, (player, { id, pos }) => {
    const company = companyOf(player);
    const { formation } = company;
    const from = formation.indexOf(id);
    const used = formation.filter(Boolean).length;
    const free = from >= 0 || formation[pos - 1] || used < player.get(AttrId.ZhenMaxNum);
    if (pos < 1 || pos > SLOTS || !free || !company.heroes.some((hero) => hero.id === id)) return;
    const other = formation[pos - 1] ?? '';
    if (from >= 0) formation[from] = other;
    formation[pos - 1] = id;
    mark(company);
    const changed = from >= 0 ? [from, pos - 1] : [pos - 1];
    player.send(1170, { data: changed.map((slot) => ({ id: formation[slot] ?? '', pos: slot + 1 })) });
  });

  server.on(1171, (player) => {
    const company = companyOf(player);
    fill(player, company);
    player.send(1171, { data: slotsOf(company) });
  });

  server.on(1172, (player, { id }) => {
    const company = companyOf(player);
    company.formation = company.formation.map((other) => (other === id ? '' : other));
    mark(company);
    player.send(1172, { id });
  });
}
