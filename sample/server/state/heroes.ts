import { AttrId } from '../../../src/defs/GameEnum';
import type { XiaKeInfo } from '../../../src/proto/gen/types';
import type { GameServer } from '../core/GameServer';
import { type Player, perPlayer, placesAt, tell } from '../core/Player';
import { Effect, effectsOf, type Pairs, powerIn, sumOf, USUAL_CRITICAL, wholeOf } from './attributes';
import { countOf, give, keeps } from './bag';
import { firstForm, formOf } from './forms';
import { parseThings } from './items';
import { spend } from './spent';

const SLOTS = 6;
/** Who travels with a role that is there from the start. */
const COMPANIONS = [1000101, 1000201, 1000301, 1000401, 1000501];
/** Who waits at home, and has something in common with one of them. */
const RESERVES = [
  1000207, 1000411, 1000202, 1000203, 1000204, 1000205, 1000206, 1000208, 1000209, 1000210, 1000211, 1000212, 1000302,
  1000303, 1000304, 1000305, 1000306, 1000307, 1000308, 1000309, 1000310, 1000312, 1000403, 1000404, 1000405,
];

interface Company {
  heroes: XiaKeInfo[];
  /** Hero ids by slot, "" for an empty one. */
  formation: string[];
  /** What the heroes wear and know has been counted. */
  isCounted: boolean;
}

type Giver = (player: Player, hero: XiaKeInfo) => Pairs;
type SharedGiver = (player: Player) => Pairs;
const givers = new WeakMap<GameServer, { toEach: Giver[]; toAll: SharedGiver[] }>();

/** A feature says what it adds to a hero. One that asks only for the player gives the same to all his heroes. */
export function gives(server: GameServer, giver: Giver): void {
  const known = givers.get(server) ?? { toEach: [], toAll: [] };
  givers.set(server, known);
  if (giver.length < 2) known.toAll.push(giver as SharedGiver);
  else known.toEach.push(giver);
}

/** Attributes and power of heroes follow from the level, the meridian and all that the features give. */
function strengthen(player: Player, heroes: readonly XiaKeInfo[]): void {
  const { toEach = [], toAll = [] } = givers.get(player.server) ?? {};
  const shared = toAll.flatMap((give) => give(player));
  for (const hero of heroes) strengthenOne(player, hero, [...shared, ...toEach.flatMap((give) => give(player, hero))]);
}

function strengthenOne(player: Player, hero: XiaKeInfo, given: Pairs): void {
  const { server } = player;
  const row = server.row('xiake', formOf(server, hero));
  // The role himself is as far as the player.
  if (hero.sysId === player.heroId) hero.lv = player.level;
  const growth = 1 + hero.lv * 0.12 + hero.jingmai * 0.05;
  const grownTo = (field: string) => Math.round(Number(row?.[field] ?? 0) * growth);
  // The better the hero, the more he learns on the way.
  hero.tianfu = hero.quality + Math.floor(hero.lv / 10);
  const own: Pairs = [
    [AttrId.Hp, grownTo('qixue')],
    [AttrId.Atk, grownTo('gongji')],
    [AttrId.Def, grownTo('fangyu')],
    [AttrId.speed, Number(row?.sudu ?? 0)],
    [AttrId.Tianfu, hero.tianfu],
    ...passiveOf(server, hero.sysId, hero.lv, hero.skills[2]),
  ];
  const attributes = wholeOf(sumOf(own, given));
  hero.zhanli = String(powerIn(attributes));
  attributes.set(Effect.critical, (attributes.get(Effect.critical) ?? 0) + USUAL_CRITICAL);
  const shown = [...attributes].filter(([, value]) => value !== 0);
  hero.attrs = shown.map(([id, value]) => `${id}_${Number(value.toFixed(1))}`).join(',');
}

/** What a hero does without being asked, from the level on that his table names; what another one taught him, at once. */
export function passiveOf(server: GameServer, sysId: number, lv: number, known?: number): Pairs {
  const [own = 0, level = 0] = (server.row('xiake', sysId)?.beidong1 ?? '').split('_').map(Number);
  const skill = known ?? own;
  return skill === own && lv < level ? [] : effectsOf(server, server.row('skillsys', skill)?.des);
}

/** Ids are longer than one character: a shorter one means an empty slot. */
const FIRST_HERO = 7001;

function newHero(player: Player, sysId: number, id: string): XiaKeInfo {
  const row = player.server.row('xiake', sysId);
  // A company that has travelled far has room left to grow.
  const level = sysId === player.heroId ? player.level : Math.max(1, player.level - 8);
  const ownSkin = sysId * 100 + 1;
  return {
    id,
    sysId,
    lv: level,
    zhanli: '0',
    quality: Number(row?.pinzhi ?? 2),
    jingmai: 0,
    attrs: '',
    inMatrix: 0,
    skills: ['pugongjn', 'nuqijn', 'beidong1'].map((field) => Number.parseInt(row?.[field] ?? '', 10) || 0),
    skinId: ownSkin,
    activeSkinIds: [ownSkin],
    allSkinIds: [ownSkin],
    activeFateIds: [],
    juexingLv: 0,
    tianfu: 0,
    neigongLv: 0,
    wudaoIds: [],
  };
}

const companies = perPlayer((player): Company => {
  const ids = [player.heroId, ...(player.isVeteran ? [...COMPANIONS, ...RESERVES] : [])];
  const heroes = ids.map((sysId, i) => newHero(player, sysId, String(FIRST_HERO + i)));
  return { heroes, formation: Array.from({ length: SLOTS }, () => ''), isCounted: false };
});

/** The heroes of a role and where they stand. Whoever gives something to them may ask for them, too. */
export function companyOf(player: Player): Company {
  const company = companies(player);
  if (company.isCounted) return company;
  company.isCounted = true;
  const travelling = company.heroes.filter(({ sysId }) => !RESERVES.includes(sysId));
  strengthen(player, company.heroes);
  fill(player, { ...company, heroes: travelling });
  // Who stands together strengthens each other.
  strengthen(player, company.heroes);
  player.attributes.set(AttrId.Power, sumOfPlaced(company));
  return company;
}

const sumOfPlaced = ({ heroes, formation }: Company): number =>
  heroes.reduce((sum, { id, zhanli }) => sum + (formation.includes(id) ? Number(zhanli) : 0), 0);

const roleOf = (player: Player): XiaKeInfo => companies(player).heroes.find(({ sysId }) => sysId === player.heroId)!;

/** A name has the colour of the hero who bears it. */
export const qualityOf = (player: Player): number => roleOf(player).quality;

/** The figure in the clothes that the role wears. */
export const figureOf = (player: Player): number =>
  Number(player.server.row('pifu', roleOf(player).skinId)?.pifzsid ?? player.heroId);

/** The power of a role is that of the heroes in its formation. */
export const powerOf = (player: Player): number => sumOfPlaced(companyOf(player));

/** Adds up anew what these heroes are worth, or all of them, and tells the client, also of the role's power. */
export function grown(player: Player, ...heroIds: readonly string[]): void {
  const company = companyOf(player);
  const before = company.heroes.map(({ attrs, zhanli }) => `${attrs} ${zhanli}`);
  strengthen(player, company.heroes);
  const changed = company.heroes.filter(
    ({ id, attrs, zhanli }, index) => heroIds.includes(id) || before[index] !== `${attrs} ${zhanli}`,
  );
  if (changed.length) player.send(1155, { updateList: changed });
  const power = sumOfPlaced(company);
  if (power !== player.get(AttrId.Power)) player.set([AttrId.Power, power]);
}

/** Has the strongest heroes fight, as many as the role may lead. Who stands there already keeps his place. */
function fill(player: Player, { heroes, formation }: Pick<Company, 'heroes' | 'formation'>): void {
  const strongest = [...heroes].sort((a, b) => Number(b.zhanli) - Number(a.zhanli));
  const chosen = strongest.slice(0, Math.min(SLOTS, player.get(AttrId.ZhenMaxNum))).map(({ id }) => id);
  for (const [slot, id] of formation.entries()) if (!chosen.includes(id)) formation[slot] = '';
  for (const id of chosen) if (!formation.includes(id)) formation[formation.indexOf('')] = id;
  mark({ heroes, formation });
}

function mark({ heroes, formation }: Pick<Company, 'heroes' | 'formation'>): void {
  for (const hero of heroes) hero.inMatrix = formation.includes(hero.id) ? 1 : 0;
}

const slotsOf = ({ formation }: Company) => formation.map((id, i) => ({ id, pos: i + 1 })).filter(({ id }) => id);

/** Whether a hero travels with the role, in whatever form. */
export const isAlong = (player: Player, sysId: number): boolean =>
  companyOf(player).heroes.some((hero) => firstForm(player.server, hero.sysId) === sysId);

/** Adds a hero to the role's company and tells the client. One who is there already leaves what would call him. */
export function addHero(player: Player, sysId: number): void {
  const company = companyOf(player);
  const { heroes } = company;
  const soul = Number(player.server.row('xiake', sysId)?.zhuanh);
  if (soul && isAlong(player, sysId)) {
    const [called] = parseThings(player.server.row('item', soul)?.hc ?? '');
    give(player, [{ type: AttrId.Tool, id: soul, num: called?.num ?? 1 }], null);
    player.send(1169, { xiakeId: sysId, isFirst: false });
    return;
  }
  const hero = newHero(player, sysId, String(FIRST_HERO + heroes.length));
  heroes.push(hero);
  const slot = freeSlot(player);
  if (slot >= 0) company.formation[slot] = hero.id;
  mark(company);
  grown(player, hero.id);
  if (slot >= 0) player.send(1170, { data: [{ id: hero.id, pos: slot + 1 }] });
  player.send(1169, { xiakeId: sysId, isFirst: true });
}

/** Where somebody who comes along can stand at once; -1 when the formation is full. */
function freeSlot(player: Player): number {
  const { formation } = companyOf(player);
  return formation.filter(Boolean).length < player.get(AttrId.ZhenMaxNum) ? formation.indexOf('') : -1;
}

/** A place has opened: whoever waits takes it, the strongest first. Who stands already stays where he is. */
function seatWaiting(player: Player): void {
  const company = companyOf(player);
  const waiting = company.heroes.filter(({ id }) => !company.formation.includes(id));
  const seated: string[] = [];
  for (const { id } of waiting.sort((a, b) => Number(b.zhanli) - Number(a.zhanli))) {
    const slot = freeSlot(player);
    if (slot < 0) break;
    company.formation[slot] = id;
    seated.push(id);
  }
  if (seated.length === 0) return;
  mark(company);
  player.send(1170, { data: seated.map((id) => ({ id, pos: company.formation.indexOf(id) + 1 })) });
  grown(player, ...seated);
}

/** Somebody could still join the formation. */
export function hasFreePlace(player: Player): boolean {
  const { heroes, formation } = companyOf(player);
  return freeSlot(player) >= 0 && heroes.length > formation.filter(Boolean).length;
}

/** A hero's next level is allowed and can be paid; the role himself rises with the player. */
export function mayRise(player: Player, { sysId, lv }: XiaKeInfo): boolean {
  const costs = parseThings(player.server.row('shengjisx', lv + 1)?.xiaohao ?? '');
  const isPaid = costs.every(({ type, id, num }) => countOf(player, type, id) >= num);
  return sysId !== player.heroId && lv < player.level && isPaid;
}

/** How many levels the player has paid for, by hero. */
export const levelsRaised = perPlayer(() => new Map<string, number>());

/** The heroes of a role and their places in the formation. */
export function heroes(server: GameServer): void {
  keeps(server, AttrId.General, addHero);
  server.counts(AttrId.Power, powerOf);

  server.atLogin((player) => {
    const company = companyOf(player);
    const historyGids = company.heroes.map(({ sysId }) => sysId);
    return { xiakeList: { list: company.heroes, historyGids }, inFightMatrix: { data: slotsOf(company) } };
  });

  server.afterRequest((player) => {
    const role = companyOf(player).heroes.find(({ sysId }) => sysId === player.heroId);
    if (!role || role.lv === player.level) return;
    if (placesAt(player, role.lv) < placesAt(player, player.level)) seatWaiting(player);
    grown(player, role.id);
  });

  const heroOf = (player: Player, id: string) => companyOf(player).heroes.find((hero) => hero.id === id);
  const pay = (player: Player, hero: string, table: string, row: number, column: string) =>
    spend(player, hero, parseThings(server.row(table, row)?.[column] ?? ''));

  server.on(1151, (player, { id }) => {
    const hero = heroOf(player, id);
    if (!hero || hero.sysId === player.heroId || hero.lv >= player.level) return;
    if (!pay(player, id, 'shengjisx', hero.lv + 1, 'xiaohao')) return;
    levelsRaised(player).set(id, (levelsRaised(player).get(id) ?? 0) + 1);
    hero.lv += 1;
    grown(player, id);
    player.send(1151, {});
  });

  server.on(1153, (player, { id }) => {
    const hero = heroOf(player, id);
    const next = hero?.jingmai ? Number(server.row('xiakjm', hero.jingmai)?.nextId) : 1;
    const row = server.row('xiakjm', next);
    if (!hero || !row || hero.lv < Number(row.dengjxianz) || !pay(player, id, 'xiakjm', next, 'xiaoh1')) return;
    hero.jingmai = next;
    grown(player, id);
    player.send(1153, { id, succ: true });
    // Who has raised them all as far as himself has no levels left to gain.
    if (companyOf(player).heroes.every(({ lv }) => lv >= player.level)) server.noteDone(player, 1151);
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
    grown(player, id, other);
  });

  server.on(1171, (player) => {
    const company = companyOf(player);
    const before = [...company.formation];
    fill(player, company);
    if (company.formation.join() === before.join()) tell(player, '眼下站着的，已是最能打的几位。');
    player.send(1171, { data: company.formation.map((id, i) => ({ id, pos: i + 1 })) });
    // Who has stepped back is told, too.
    grown(player, ...before, ...company.formation);
  });

  server.on(1172, (player, { id }) => {
    const company = companyOf(player);
    company.formation = company.formation.map((other) => (other === id ? '' : other));
    mark(company);
    player.send(1172, { id });
    grown(player, id);
  });
}
