import { SysId } from '../../../../src/defs/SysId';
import { create } from '../../../../src/proto';
import type { GuidePlotVo } from '../../../../src/proto/gen/types';
import { isLearnt, type Learner } from '../../../../src/state/newbie/lessons';
import { developerCommand } from '../../core/developer';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { FIRST_WAR } from '../../kits/wars/firstWar';
import { onVictory } from '../../kits/wars/listWars';
import { countOf, give } from '../../state/bag';
import { firstForm } from '../../state/forms';
import { placesOf, weaponsOf } from '../../state/gear';
import { guidedRecruit } from '../../state/guided';
import { companyOf, hasFreePlace, mayRise } from '../../state/heroes';
import { parseThings, type Thing } from '../../state/items';
import { guildOf } from '../../state/people/guilds';
import { afterStage } from '../../state/story';

/** The first guides lead through the fights of the first chapter. */
const BEGINS = 2001;
const SEE_AWAKENING = 2004;
const RAISE_COMPANION = 2006;
const RECRUIT = 2009;
const FORMATION = 2011;
const RECRUIT_CAPTAIN = 3006;
/** The guide that a role needs after a stage of the campaign. */
const AFTER_STAGE: Readonly<Record<number, number>> = {
  1001: 2002,
  1002: 2003,
  1003: 2014,
  3001: RAISE_COMPANION,
  3004: SEE_AWAKENING,
  5005: RECRUIT,
  7005: RECRUIT_CAPTAIN,
};
/** Shown when there is time for it: how to place who has come along. */
const PLACE_COMPANION = 3016;
const COMPANION_COMES = 2004;
/** Shown when a mission of the chapter is finished: where its reward is. */
const CLAIM_MISSION = 3028;
const AWAKEN = 4001;
/** The cook has a word for who wears his first manual, on the map of the chapters. */
const WEAR_MANUAL = 3010;
/** The guide to the escort, and what is left of it after one cart and after two. */
const ESCORT = [3015, 3019, 3020] as const;
const SEND_CART = 4407;
const HINTS = [1, 2, 3, 4];

/** The guide through a first war over a city: it begins when the world is open, and ends with a look at the city. */
enum WarGuide {
  none = 0,
  attack = 1,
  look = 2,
  over = 3,
}
const CITY = 1102;

/** Of whom the guides speak: the ferryman's son, who has to be there, and the cook of the inn. */
const FERRYMAN = 1000101;
const COOK = 1000311;
const CAPTAIN = 1000401;
const RECRUITS: Readonly<Record<number, number>> = { [RECRUIT]: COOK, [RECRUIT_CAPTAIN]: CAPTAIN };

const CLAIM_CHAPTER = 3745;
/** Row of table `const`: the tokens of the inn by quality, the simplest first. */
const TOKENS = 872;

const DRILL = '106_0_5000,111_3001101_2';

/** What a guide's last touch buys, by the step that sets out for it: the first fame, and a book from the library. */
const BUYS: Readonly<Record<number, (server: GameServer) => string | undefined>> = {
  157: (server) => server.row('mingwang', 2)?.jhxh,
  238: (server) => server.row('zhaomu', 2)?.chou1cixh,
};

const guideOf = perPlayer(({ isVeteran }) => {
  const isLed = !isVeteran;
  return {
    isLed,
    must: isLed ? BEGINS : 0,
    many: new Set<number>(),
    learnt: new Set<number>(),
    hasHeardCook: false,
    /** Requests that were granted. */
    deeds: new Set<number>(),
    /** Steps for which the player has been lent the price. */
    lent: new Set<number>(),
    /** Carts sent off, as far as the guide shows them. */
    carts: 0,
    /** Small hints that were shown once; veterans need none. */
    weak: new Set<number>(isLed ? [] : HINTS),
    warState: WarGuide.none,
  };
});

const heroOf = (player: Player, kind: number) =>
  companyOf(player).heroes.find(({ sysId }) => firstForm(player.server, sysId) === kind);
const owns = (player: Player, kind: number) => heroOf(player, kind) !== undefined;

/** What a role has come to, as far as guides teach it. */
const progressOf = (player: Player): Learner => ({
  hero(kind) {
    const hero = heroOf(player, kind);
    if (!hero) return undefined;
    return { level: hero.lv, mayRise: mayRise(player, hero), meridian: hero.jingmai, awakening: hero.juexingLv };
  },
  get hasFreePlace() {
    return hasFreePlace(player);
  },
  get wearsManual() {
    return placesOf(player).size > 0;
  },
  get wearsWeapon() {
    return weaponsOf(player).some(({ gid }) => gid !== '');
  },
  get isInGuild() {
    return guildOf(player.server, player.rid) !== undefined;
  },
  did: (...commands) => commands.some((command) => guideOf(player).deeds.has(command)),
});

function lead(player: Player, must: number): void {
  guideOf(player).must = must;
  guidedRecruit(player).hero = RECRUITS[must] ?? 0;
  player.send(4243, { must });
}

/** Who has just come along is given his place. */
const nextOf = (player: Player, must: number): number => (must === RECRUIT && owns(player, COOK) ? FORMATION : 0);

function leadToWar(player: Player, warState: WarGuide): void {
  guideOf(player).warState = warState;
  player.send(4247, { warState });
}

/** What is still to be said on the map of the chapters. */
function plotsFor(player: Player): GuidePlotVo[] {
  const { isLed, learnt, hasHeardCook } = guideOf(player);
  return isLed && learnt.has(WEAR_MANUAL) && !hasHeardCook
    ? [create('GuidePlotVo', { id: WEAR_MANUAL, state: 1 })]
    : [];
}

/** The player knows his way. */
export function endGuides(player: Player): void {
  const guide = guideOf(player);
  guide.many.clear();
  Object.assign(guide, { isLed: false, must: 0, warState: WarGuide.over });
  guidedRecruit(player).hero = 0;
}

/** A guide that waits for its turn. */
function offer(player: Player, id: number): void {
  const { isLed, many, learnt } = guideOf(player);
  if (!isLed || learnt.has(id) || many.has(id) || isLearnt(id, progressOf(player))) return;
  many.add(id);
  player.send(4244, { many: [id] });
}

/** A mission of the chapter is finished, and its reward waits. */
export const leadToClaim = (player: Player): void => offer(player, CLAIM_MISSION);

/** The inn's guide draws a card; who has used his token before it gets another one. */
function lendToken(player: Player): void {
  lend(player, parseThings(player.server.row('const', TOKENS)?.args?.split(/[,;]/)[1] ?? '').slice(0, 1));
}

/** Of each thing as much as the player lacks. */
function lend(player: Player, price: readonly Thing[]): void {
  const missing = price
    .map((thing) => ({ ...thing, num: thing.num - countOf(player, thing.type, thing.id) }))
    .filter(({ num }) => num > 0);
  if (missing.length > 0) give(player, missing, null);
}

function leadAfterStage(player: Player, stage: number): void {
  const { must } = guideOf(player);
  // Whoever hasn't come yet is still needed.
  const next = AFTER_STAGE[stage] ?? (RECRUITS[must] ? must : 0);
  const needsFerryman = next === RAISE_COMPANION || next === SEE_AWAKENING;
  if (stage === COMPANION_COMES) offer(player, PLACE_COMPANION);
  if (!guideOf(player).isLed || (needsFerryman && !owns(player, FERRYMAN))) return;
  if (RECRUITS[next]) lendToken(player);
  lead(player, isLearnt(next, progressOf(player)) ? nextOf(player, next) : next);
}

/** The guide for new players. */
export function guide(server: GameServer): void {
  afterStage(server, leadAfterStage);

  /** Systems have opened since the first login whose guides the player hasn't seen to their end. */
  const waiting = (player: Player): number[] => {
    const { isLed, many, learnt } = guideOf(player);
    if (!isLed) return [];
    const isOpen = (system: string | undefined) =>
      player.level >= Number((server.row('open', system ?? '') ?? server.row('openchild', system ?? ''))?.lv);
    const opened = server.idsOf('qiandzy').filter((id) => isOpen(server.row('qiandzy', id)?.gongnid));
    const progress = progressOf(player);
    return [...new Set([...many, ...opened])].filter((id) => !learnt.has(id) && !isLearnt(id, progress));
  };

  server.atLogin((player) => ({
    guideData: {
      must: guideOf(player).must,
      many: waiting(player),
      weak: [...guideOf(player).weak],
      plotList: plotsFor(player),
      warState: guideOf(player).warState,
    },
  }));

  server.on(4249, (player, { id }) => {
    const { must, learnt, many } = guideOf(player);
    learnt.add(id);
    many.delete(id);
    if (id === ESCORT[0] || id === ESCORT[1]) for (const part of ESCORT) learnt.add(part);
    lead(player, id === must ? nextOf(player, must) : must);
    if (id === WEAR_MANUAL) player.send(4250, { plotList: plotsFor(player) });
  });
  server.on(4250, (player) => {
    guideOf(player).hasHeardCook = true;
  });

  /** No guide leads the player any more; he comes back without them. */
  developerCommand(server, 'finishNew', (player) => {
    endGuides(player);
    player.connection?.close();
  });
  developerCommand(server, 'warguide', (player, state) => leadToWar(player, Number(state)));

  // The staged war on paper has a gift for everybody, once.
  const hasDrilled = perPlayer(() => ({ done: false }));
  server.on(4248, (player) => {
    const drill = hasDrilled(player);
    if (drill.done) {
      tell(player, '演练礼领过了，真打的时候再来。');
      return;
    }
    drill.done = true;
    give(player, parseThings(DRILL));
  });

  server.on(4246, (player, { id }) => {
    guideOf(player).weak.add(id);
  });

  // How far the player has come in a guide. Nobody is led to a button that turns him away for lack of money.
  server.on(4242, (player, { step }) => {
    const { isLed, lent } = guideOf(player);
    const price = BUYS[step]?.(server);
    if (!isLed || !price || lent.has(step)) return;
    lent.add(step);
    lend(player, parseThings(price));
  });

  const isWorldOpen = ({ level }: Player) => level >= Number(server.row('open', SysId.JIANGHU)?.lv);
  server.afterRequest((player, command) => {
    const { isLed, warState } = guideOf(player);
    if (isLed && warState === WarGuide.none && isWorldOpen(player)) leadToWar(player, WarGuide.attack);
    else if (warState === WarGuide.look && command === CITY) leadToWar(player, WarGuide.over);
  });
  // Who leaves before he has fought begins anew: nobody speaks of a city that he hasn't won.
  onVictory(server, (player, place) => {
    if (place === FIRST_WAR && guideOf(player).warState === WarGuide.attack) leadToWar(player, WarGuide.look);
  });

  // A guide is over when what it teaches holds, however that came about.
  server.afterSuccess((player, command) => {
    const guide = guideOf(player);
    if (!guide.isLed) return;
    const { must, learnt, deeds } = guide;
    deeds.add(command);
    if (command === SEND_CART && guide.carts < ESCORT.length) {
      learnt.add(ESCORT[guide.carts++]!);
      // Who breaks off is shown the rest at his next login.
      const rest = ESCORT[guide.carts];
      if (rest) guide.many.add(rest);
    }
    const progress = progressOf(player);
    const finish = [...guide.many].filter((id) => isLearnt(id, progress));
    for (const id of finish) guide.many.delete(id);
    if (finish.length > 0) player.send(4245, { finish });
    if (isLearnt(must, progress)) lead(player, nextOf(player, must));
    else if (command === CLAIM_CHAPTER && owns(player, FERRYMAN)) offer(player, AWAKEN);
  });
}
