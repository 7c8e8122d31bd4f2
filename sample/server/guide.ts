import { SysId } from '../../src/defs/SysId';
import { give } from './bag';
import { developerCommand } from './developer';
import { firstForm } from './forms';
import type { GameServer } from './GameServer';
import { companyOf } from './heroes';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';
import { tell } from './people';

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
/** With which request a player has done what a guide shows, with or without it. */
const LEARNT_BY: Readonly<Record<number, number>> = {
  1154: AWAKEN,
  1171: PLACE_COMPANION,
  1421: 3010,
  3704: 3012,
  3962: CLAIM_MISSION,
  3812: 3009,
  3762: 3001,
  3772: 3005,
  3792: 3021,
  4106: 3025,
  4142: 3018,
  4364: 3024,
  5009: 3013,
  5603: 3027,
};
/** The guide to the escort, and what is left of it after one cart and after two. */
const ESCORT = [3015, 3019, 3020] as const;
const SEND_CART = 4407;
/** Who begins below this level is shown everything. */
const LED_UNTIL_LEVEL = 15;
const HINTS = [1, 2, 3, 4];

/** The guide through a first war over a city: it begins when the world is open, and ends with a look at the city. */
enum WarGuide {
  none = 0,
  attack = 1,
  look = 2,
  over = 3,
}
const WAR = 1521;
const CITY = 1102;

/** Of whom the guides speak: the ferryman's son, who has to be there, and the cook of the inn. */
const FERRYMAN = 1000101;
const COOK = 1000311;
const CAPTAIN = 1000401;
const RECRUITS: Readonly<Record<number, number>> = { [RECRUIT]: COOK, [RECRUIT_CAPTAIN]: CAPTAIN };

const RAISE = 1151;
const FILL_FORMATION = 1171;
const CLAIM_CHAPTER = 3745;

const DRILL = '106_0_5000,111_3001101_2';

const guideOf = perPlayer(({ level }) => {
  const isLed = level < LED_UNTIL_LEVEL;
  return {
    isLed,
    must: isLed ? BEGINS : 0,
    many: new Set<number>(),
    learnt: new Set<number>(),
    /** Carts sent off, as far as the guide shows them. */
    carts: 0,
    /** Small hints that were shown once; veterans need none. */
    weak: new Set<number>(isLed ? [] : HINTS),
    warState: WarGuide.none,
  };
});

const owns = (player: Player, heroKind: number) =>
  companyOf(player).heroes.some(({ sysId }) => firstForm(player.server, sysId) === heroKind);

function lead(player: Player, must: number): void {
  guideOf(player).must = must;
  player.send(4243, { must });
}

/** Who is being recruited under the guide's finger; 0 for nobody. */
export const guidedRecruit = (player: Player): number => RECRUITS[guideOf(player).must] ?? 0;

function leadToWar(player: Player, warState: WarGuide): void {
  guideOf(player).warState = warState;
  player.send(4247, { warState });
}

/** The player knows his way. */
export function endGuides(player: Player): void {
  const guide = guideOf(player);
  guide.many.clear();
  Object.assign(guide, { isLed: false, must: 0, warState: WarGuide.over });
}

/** A guide that waits for its turn. */
function offer(player: Player, id: number): void {
  const { isLed, many, learnt } = guideOf(player);
  if (!isLed || learnt.has(id) || many.has(id)) return;
  many.add(id);
  player.send(4244, { many: [id] });
}

/** A mission of the chapter is finished, and its reward waits. */
export const leadToClaim = (player: Player): void => offer(player, CLAIM_MISSION);

export function leadAfterStage(player: Player, stage: number): void {
  const next = AFTER_STAGE[stage] ?? 0;
  const needsFerryman = next === RAISE_COMPANION || next === SEE_AWAKENING;
  const world = Number(player.server.row('open', SysId.JIANGHU)?.lv);
  if (guideOf(player).isLed && guideOf(player).warState === WarGuide.none && player.level >= world) {
    leadToWar(player, WarGuide.attack);
  }
  if (stage === COMPANION_COMES) offer(player, PLACE_COMPANION);
  if (guideOf(player).isLed && (!needsFerryman || owns(player, FERRYMAN))) lead(player, next);
}

/** The guide for new players. */
export function guide(server: GameServer): void {
  /** Systems have opened since the first login whose guides the player hasn't seen to their end. */
  const waiting = (player: Player): number[] => {
    const { isLed, many, learnt } = guideOf(player);
    if (!isLed) return [];
    const isOpen = (system: string | undefined) =>
      player.level >= Number((server.row('open', system ?? '') ?? server.row('openchild', system ?? ''))?.lv);
    const opened = server.idsOf('qiandzy').filter((id) => isOpen(server.row('qiandzy', id)?.gongnid));
    return [...new Set([...many, ...opened])].filter((id) => !learnt.has(id));
  };

  server.atLogin((player) => ({
    guideData: {
      must: guideOf(player).must,
      many: waiting(player),
      weak: [...guideOf(player).weak],
      plotList: [],
      warState: guideOf(player).warState,
    },
  }));

  server.on(4249, (player, { id }) => {
    const { must, learnt } = guideOf(player);
    learnt.add(id);
    if (id === ESCORT[0] || id === ESCORT[1]) for (const part of ESCORT) learnt.add(part);
    lead(player, id === must ? 0 : must);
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

  // How far the player has come in a guide; nobody counts it here.
  server.on(4242, () => {});

  // Some guides are over when the player has done what they show.
  server.afterRequest((player, command) => {
    const guide = guideOf(player);
    const { must, learnt, warState } = guide;
    if (warState === WarGuide.attack && command === WAR) leadToWar(player, WarGuide.look);
    else if (warState === WarGuide.look && command === CITY) leadToWar(player, WarGuide.over);
    const done = LEARNT_BY[command];
    if (done) learnt.add(done);
    if (command === SEND_CART && guide.carts < ESCORT.length) {
      learnt.add(ESCORT[guide.carts++]!);
      // Who breaks off is shown the rest at his next login.
      const rest = ESCORT[guide.carts];
      if (rest) guide.many.add(rest);
    }
    const recruited = RECRUITS[must];
    if (must === RAISE_COMPANION && command === RAISE) lead(player, 0);
    else if (recruited && owns(player, recruited)) lead(player, recruited === COOK ? FORMATION : 0);
    else if (must === FORMATION && command === FILL_FORMATION) lead(player, 0);
    else if (command === CLAIM_CHAPTER && owns(player, FERRYMAN)) offer(player, AWAKEN);
  });
}
