/*
 * Answers the requests 5001 to 5026 of a campaign that is a set of events, with one Journey per
 * player as the shared state. A handler typically finds its event or war through `now`, changes it
 * in place and sends the result back under the number of the request. Fights take the heroes'
 * health and anger from the journey and write back what is left, while rests, revivals, thorns and
 * balls work on the same list. A won fight may wait for a scroll to be chosen with 5005 before its
 * event is done. Request 5009 begins a campaign anew: it replaces the war and clears the wounds,
 * but leaves the slots alone.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import type { EventInfo, HpAnger, PosGid, WarInfo } from '../../src/proto/gen/types';
import { give } from './bag';
import { FIELDS } from './battlefields';
import { did } from './events/deeds';
import { enemySide, FULL_ANGER, fight, ownSide, type Side } from './fight';
import type { GameServer } from './GameServer';
import { companyOf } from './heroes';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';
import { tell } from './people';
import { amountOf, keepsItsWord, withScrolls } from './scrolls';

const FIGHT = 100;
const ENEMY_SHARE = 0.55;
/**
 * Health and anger in a Journey are percentages of this, whatever a hero's real maximum is. The
 * wood of a war is capped by it too.
 */
const FULL = 100;
const THORN_HP = 10;
const SCROLLS = 3;
const SLOTS = 6;
const FIRST = 1;
/**
 * The state of an event: 0 is unused, 1 is done, 2 means that a scroll must still be chosen. A
 * state other than 0 refuses both a fight and `finish`.
 */
const DONE = 1;
const CHOICE = 2;
const THORN = 1025;
/** After this a scroll can be chosen; fights with a story of their own have none. */
const OFFERS = /^1\|/;
/**
 * A boat campaign starts with this much, and landing fills the stock up to it again; 5018 can
 * raise it further, up to FULL.
 */
const WOOD = 60;
const BOAT_CELL = '5k5';
const LEVEL_OF_BOATS = 8;
const ASHORE = 0;

/**
 * `now` names the war that the handlers work on. Wounds, thorns and the scroll counters belong to
 * the current run, while `wars` keeps one entry for each campaign begun.
 */
interface Journey {
  now: number;
  wars: WarInfo[];
  /**
   * Positions count from 1. This is a list of its own, so moves made here don't touch the
   * company's formation.
   */
  slots: PosGid[];
  /** Heroes who differ from the rest. */
  heroes: HpAnger[];
  /**
   * Thorns met so far; `healed` is how many of them the last rest has made good, and the
   * difference still hurts.
   */
  thorns: number;
  healed: number;
  red: number[];
  /** What the scrolls of this campaign have seen: victories that they count, and the one who has risen again. */
  victories: number;
  hasRisen: boolean;
}
/**
 * Spread into a new journey and again by 5009, so both begin with the same counters.
 */
const UNTOUCHED = { victories: 0, hasRisen: false };

type Fighter = Side['fighters'][number];

/** Somebody comes as the last fight has left him: with so many percent of his health, and with his anger. */
function comeWith(one: Fighter, percent: number, anger: number): void {
  // Rounded up, so that somebody with a percentage above 0 stands: 1 percent of 50 is 0.5 and
  // becomes 1.
  one.hp = Math.ceil((one.hpMax * percent) / FULL);
  one.anger = anger;
}

/**
 * Rounded up as well, or a survivor with 1 of 1000 would be stored as 0 and count as fallen.
 */
const percentLeft = ({ hp, hpMax }: Fighter): number => Math.ceil((hp / hpMax) * FULL);
const angerLeft = ({ anger }: Fighter): number => Math.min(FULL_ANGER, anger);

/** The hexagonal campaigns: every event is decided here, and the wounds of one fight last to the next. */
export function hexCampaign(server: GameServer): void {
  const typeOf = (id: number) => Number(server.row('shijianlx', id)?.shijianlx);

  const newEvent = (id: number): EventInfo => ({
    id,
    state: 0,
    hpAnger: [],
    toChose: [],
    thornChange: 0,
    finishType: 0,
    plot: [],
    plotError: 0,
    custom: '',
    drop: 0,
    down: 0,
    siteX: 0,
    siteY: 0,
    cutterTime: 0,
  });

  const newWar = (id: number): WarInfo => {
    // A start of "3,4" gives posX 3 and posY 4. Without a row the empty text becomes 0, and the
    // default fills in posY.
    const [posX = 0, posY = 0] = (server.row('fubenzhangjie', id)?.start ?? '').split(',').map(Number);
    const events = server.idsOf('shijianlx').filter((event) => server.row('shijianlx', event)?.guishuzj === String(id));
    return {
      id,
      evenInfos: events.map(newEvent),
      books: [],
      posX,
      posY,
      type: 0,
      mask: [],
      tree: id === LEVEL_OF_BOATS ? WOOD : 0,
      landOrWater: 0,
      shipOne: id === LEVEL_OF_BOATS ? BOAT_CELL : '',
      shipTwo: '',
      treePlot: 0,
      spearAndCutter: 0,
    };
  };

  // Slot index 0 becomes position 1, and empty slots are left out instead of being sent with an
  // empty gid.
  const ownSlots = (player: Player): PosGid[] =>
    companyOf(player).formation.flatMap((gid, index) => (gid ? [{ pos: index + 1, gid }] : []));

  /** So many heroes could be placed; whoever has placed fewer is asked before a fight. */
  const placesOf = (player: Player): number =>
    Math.min(SLOTS, player.get(AttrId.ZhenMaxNum), companyOf(player).heroes.length);

  const journeyOf = perPlayer(
    (player): Journey => ({
      now: FIRST,
      wars: [newWar(FIRST)],
      slots: ownSlots(player),
      heroes: [],
      thorns: 0,
      healed: 0,
      red: [FIRST],
      ...UNTOUCHED,
    }),
  );

  // Whoever changes `now` must also put a war with that id into `wars`: the fallback is not
  // stored, so changes made to it would be lost.
  const warOf = (player: Player): WarInfo => {
    const { wars, now } = journeyOf(player);
    return wars.find(({ id }) => id === now) ?? newWar(now);
  };
  // Gives the stored event itself, not a copy; handlers change it directly and that is what
  // persists.
  const eventOf = (player: Player, id: number) => warOf(player).evenInfos.find((event) => event.id === id);
  // The health of a hero without an entry of his own. With 3 thorns and 1 healed he has 100 - 10 *
  // 2 = 80, so those who have not fought yet suffer too.
  const freshHp = ({ thorns, healed }: Journey) => Math.max(0, FULL - THORN_HP * Math.max(0, thorns - healed));
  // The fallback is only a value to read; it enters the journey when `keep` is called with it.
  const heroOf = (journey: Journey, gid: string): HpAnger =>
    journey.heroes.find((hero) => hero.gid === gid) ?? { gid, hp: freshHp(journey), pos: 0, anger: 0 };
  /** A campaign has been walked when nothing waits in it any more. */
  const complete = (player: Player, event: EventInfo) => {
    // Must come before the check below, which counts this event as well.
    event.state = DONE;
    if (warOf(player).evenInfos.every(({ state }) => state === DONE)) did(player, 'campaign');
  };
  const keep = (journey: Journey, hero: HpAnger) => {
    // Replacing by gid keeps a single entry per hero; the changed one moves to the end of the
    // list.
    journey.heroes = [...journey.heroes.filter(({ gid }) => gid !== hero.gid), hero];
  };

  server.on(5001, (player, { openId }) => {
    const { now, wars, slots, heroes, thorns, healed, red } = journeyOf(player);
    player.send(5001, {
      warInfos: wars,
      posGid: slots,
      xiakeInfo: heroes,
      now,
      unlocks: [],
      upNum: placesOf(player),
      red,
      openId: openId || SysId.ZHANYI_FUBEN,
      newThorn: thorns,
      thornRemove: healed,
    });
  });

  // With A on 1 and B on 3, moving A to 3 updates 3 to A and 1 to B. If 3 was free, 1 is sent with
  // an empty gid so that the client clears it. A hero from outside simply displaces whoever stood
  // there.
  server.on(5002, (player, { pos, id, openId }) => {
    const journey = journeyOf(player);
    const from = journey.slots.find(({ gid }) => gid === id);
    const update: PosGid[] = [{ pos, gid: id }];
    if (from) {
      // Two heroes change places.
      const other = journey.slots.find((slot) => slot.pos === pos);
      update.push({ pos: from.pos, gid: other?.gid ?? '' });
    }
    const changed = update.map((slot) => slot.pos);
    const others = journey.slots.filter((slot) => !changed.includes(slot.pos));
    // Both touched positions were removed above, so the new entries can't clash with old ones; an
    // emptied position is not stored.
    journey.slots = [...others, ...update.filter(({ gid }) => gid)];
    player.send(5002, { update, upNum: placesOf(player), openId });
  });

  server.on(5003, (player, { gid, openId }) => {
    const journey = journeyOf(player);
    journey.slots = journey.slots.filter((slot) => slot.gid !== gid);
    player.send(5003, { gid, upNum: placesOf(player), openId });
  });

  const textOf = (scroll: number) => server.row('canjuan', scroll)?.ms ?? '';

  const drawScrolls = (war: WarInfo): number[] => {
    // An earlier choice may still be open.
    const taken = [...war.books, ...war.evenInfos.flatMap(({ toChose }) => toChose)];
    // Scrolls already owned or on offer elsewhere are excluded, and so are those whose text
    // `keepsItsWord` rejects.
    const left = server.idsOf('canjuan').filter((id) => !taken.includes(id) && keepsItsWord(textOf(id)));
    return Array.from({ length: Math.min(SCROLLS, left.length) }, () => {
      // splice takes the drawn id out of `left`, so one offer has no repeats. With 5 left and a
      // random 0.5 the index is 2. Fewer than three left means a smaller offer, none left an empty
      // one.
      const [drawn = 0] = left.splice(Math.floor(server.random() * left.length), 1);
      return drawn;
    });
  };

  server.on(5004, (player, { id, openId }) => {
    const journey = journeyOf(player);
    const event = eventOf(player, id);
    const row = server.row('shijianlx', id);
    // An event whose scroll is still to be chosen is refused here too, as its state is 2.
    if (!event || event.state || !row) return;
    const { shijiannr = '', juqing = '' } = row;
    const alive = journey.slots.filter(({ gid }) => heroOf(journey, gid).hp > 0);
    // The fallen keep their slot in the journey, but their place in this list of six is an empty
    // text.
    const formation = Array.from({ length: SLOTS }, (_, i) => alive.find(({ pos }) => pos === i + 1)?.gid ?? '');
    const plain = ownSide(player, formation);
    const scrolls = warOf(player).books.map(textOf);
    const own = withScrolls(plain, scrolls, journey.victories);
    // Nobody placed can stand. Leaving here changes nothing, so the event can be tried again after
    // a rest or a revival.
    if (own.fighters.length === 0) {
      tell(player, '大家都躺下了，先歇口气。');
      return;
    }
    const enemies = enemySide(server, Number(shijiannr.split(',')[0]), plain, ENEMY_SHARE);
    for (const one of own.fighters) {
      // A fighter's id is the hero's gid with one character in front, which slice removes.
      const { hp, anger } = heroOf(journey, one.id.slice(1));
      // From percent to the units of a fight: 30 with a scroll bonus of 20 gives half of
      // FULL_ANGER.
      comeWith(one, hp, Math.round(((anger + amountOf(scrolls, 'anger')) / FULL) * FULL_ANGER));
    }
    // Neither side has healed since a lost fight.
    for (const { pos, hp, anger } of event.hpAnger) {
      // The stored position counts from 0, the unit's from 1. The index is looked up anew each
      // time, because removing a fallen enemy shifts the others.
      const index = enemies.fighters.findIndex(({ unit }) => unit.pos - 1 === pos);
      const one = enemies.fighters[index];
      // Enemy anger is stored in the units of a fight, unlike that of the heroes, so it needs no
      // conversion.
      if (one && hp > 0) comeWith(one, hp, anger);
      else if (one) enemies.fighters.splice(index, 1);
    }
    const { record, won } = fight(player, own, enemies, { warType: FIGHT, stage: id, map: FIELDS.bamboo, rewards: [] });
    const rest = amountOf(scrolls, 'rest');
    const xiakeFight = own.fighters.map((one) => {
      const gid = one.id.slice(1);
      const anger = Math.round((angerLeft(one) / FULL_ANGER) * FULL);
      // 455 of 1000 is 46 percent, and a rest bonus of 10 makes it 56. The bonus can't pass 100
      // and doesn't raise the fallen.
      const hp = one.hp > 0 ? Math.min(FULL, percentLeft(one) + rest) : 0;
      return { gid, hp, anger, pos: heroOf(journey, gid).pos };
    });
    const [first] = xiakeFight;
    // Works once in a run of the campaign, and only when all who fought have fallen: the first of
    // them gets up with `rise` percent. The event itself still counts as lost.
    const rise = journey.hasRisen ? 0 : amountOf(scrolls, 'rise');
    if (first && rise > 0 && xiakeFight.every(({ hp }) => hp <= 0)) {
      journey.hasRisen = true;
      first.hp = rise;
    }
    for (const hero of xiakeFight) keep(journey, hero);
    if (won) {
      // Counted only while a growth scroll is owned, so victories won before it was chosen bring
      // nothing.
      if (amountOf(scrolls, 'growth') > 0) journey.victories++;
      event.toChose = OFFERS.test(juqing) ? drawScrolls(warOf(player)) : [];
      if (event.toChose.length > 0) event.state = CHOICE;
      else complete(player, event);
    } else {
      const left = enemies.fighters.map((one) => ({
        pos: one.unit.pos - 1,
        hp: percentLeft(one),
        anger: angerLeft(one),
        gid: '',
      }));
      // Enemies who fell in an earlier attempt were taken out before this fight and are missing
      // from `left`. Without carrying them over they would stand again next time.
      const fallen = event.hpAnger.filter(({ hp }) => hp <= 0);
      event.hpAnger = [...fallen, ...left];
    }
    player.send(1801, record);
    const { slots } = journey;
    player.send(5004, {
      id,
      updateEvent: event,
      xiakeFight,
      otherUpdate: [],
      upNum: placesOf(player),
      posGid: slots,
      openId,
    });
  });

  server.on(5005, (player, { id, chose, openId }) => {
    const event = eventOf(player, id);
    // Only a scroll on offer is accepted. Emptying the offer below makes a repeated request fail
    // here.
    if (!event?.toChose.includes(chose)) return;
    warOf(player).books.push(chose);
    event.toChose = [];
    complete(player, event);
    player.send(5005, { add: chose, updateEvent: event, openId });
  });

  /** An event that has not been used yet; using it ends it. */
  const finish = (player: Player, id: number): EventInfo | undefined => {
    const event = eventOf(player, id);
    if (!event || event.state) return undefined;
    complete(player, event);
    return event;
  };

  server.on(5006, (player, { id, openId }) => {
    const updateEvent = finish(player, id);
    if (!updateEvent) return;
    const journey = journeyOf(player);
    // Settles the thorns for heroes without an entry, whose health `freshHp` derives; those with
    // one are healed below.
    journey.healed = journey.thorns;
    // The fallen need another place.
    journey.heroes = journey.heroes.map((hero) => (hero.hp > 0 ? { ...hero, hp: FULL } : hero));
    player.send(5006, { updateEvent, xiakeRecovery: journey.heroes, openId, thornRemove: journey.healed });
  });

  server.on(5007, (player, { id, openId }) => {
    const updateEvent = finish(player, id);
    const journey = journeyOf(player);
    const fallen = journey.heroes.find(({ hp }) => hp <= 0);
    if (!updateEvent) return;
    // Only the first of the fallen in the list rises. If nobody has fallen, the event is used up
    // all the same.
    const xiakeRevive = fallen && { ...fallen, hp: FULL };
    if (xiakeRevive) keep(journey, xiakeRevive);
    player.send(5007, { updateEvent, xiakeRevive, openId });
  });

  server.on(5008, (player, { id, openId }) => {
    const updateEvent = finish(player, id);
    if (!updateEvent) return;
    player.send(5008, { updateEvent, openId });
    give(player, parseThings(server.row('shijianlx', id)?.shijiannr ?? ''));
  });

  server.on(5009, (player, { id, openId }) => {
    const journey = journeyOf(player);
    const resetWar = newWar(id);
    Object.assign(journey, { now: id, heroes: [], thorns: 0, healed: 0, ...UNTOUCHED });
    // A fresh war has no books and only unused events; the wars of other campaigns stay as they
    // were.
    journey.wars = [...journey.wars.filter((war) => war.id !== id), resetWar];
    player.send(5009, {
      now: id,
      resetWar,
      xiakeInfo: [],
      posGid: journey.slots,
      openId,
      newThorn: 0,
      thornRemove: 0,
    });
  });

  server.on(5010, (player, { posX, posY, openId }) => {
    Object.assign(warOf(player), { posX, posY });
    player.send(5010, { posX, posY, openId });
  });

  server.on(5011, (player, { id, openId }) => {
    const event = finish(player, id);
    if (event) player.send(5011, { id, updateEvent: [event], add: 0, openId });
  });

  server.on(5012, (player, { id, openId }) => {
    const updateEvent = finish(player, id);
    if (updateEvent) player.send(5012, { updateEvent, openId, lastEvent: [] });
  });

  server.on(5013, (player, { remove }) => {
    const journey = journeyOf(player);
    journey.red = journey.red.filter((id) => id !== remove);
  });

  server.on(5014, (player, { id, type, openId }) => {
    const war = warOf(player);
    if (war.id !== id) return;
    war.type = Math.max(0, type);
    player.send(5014, { id, type: war.type, update: [], openId });
  });

  server.on(5015, (player, { mask }) => {
    const war = warOf(player);
    // The client sends only additions: [1, 2] and [2, 3] become [1, 2, 3]. There is no answer.
    war.mask = [...new Set([...war.mask, ...mask])];
  });

  server.on(5016, (player, { id, openId }) => {
    const event = finish(player, id);
    if (!event || typeOf(id) !== THORN) return;
    const journey = journeyOf(player);
    journey.thorns++;
    event.thornChange = 1;
    // Takes from listed heroes what the raised counter takes from the others through `freshHp`;
    // both are needed to hurt everybody equally.
    journey.heroes = journey.heroes.map((hero) => ({ ...hero, hp: Math.max(0, hero.hp - THORN_HP) }));
    player.send(5016, {
      openId,
      xiakeInfo: journey.heroes,
      newThorn: journey.thorns,
      updateEvent: event,
      lastEvent: [],
    });
  });

  /** First the choice, then what it brings. */
  server.on(5017, (player, { id, type, plot, custom, openId }) => {
    const event = eventOf(player, id);
    if (!event || event.drop) return;
    if (type === 1) Object.assign(event, { custom, plot: [plot] });
    else if (event.plot.length > 0) {
      // `drop` marks the reward as paid and is set before giving, so a further request ends at the
      // check above.
      Object.assign(event, { drop: 1, state: DONE });
      give(player, parseThings(server.row('shijianlx', id)?.shijiannr ?? ''));
    }
    player.send(5017, { openId, updateEvent: event });
  });

  server.on(5018, (player, { id, num }) => {
    const war = warOf(player);
    // `num` may be negative: 60 and -70 end at 0, 60 and 70 at 100.
    war.tree = Math.max(0, Math.min(FULL, war.tree + num));
    player.send(5018, { id, tree: war.tree });
  });

  server.on(5019, (player, { id, landOrWater }) => {
    const war = warOf(player);
    war.landOrWater = landOrWater;
    player.send(5019, { id, landOrWater });
    if (landOrWater !== ASHORE || war.tree >= WOOD) return;
    // Else nobody who has landed with an empty boat would ever put off again.
    war.tree = WOOD;
    player.send(5018, { id, tree: WOOD });
    tell(player, '岸边堆着干柴，木料补足了。');
  });

  server.on(5020, (player, { id }) => {
    warOf(player).treePlot = 1;
    player.send(5020, { id, treePlot: 1 });
  });

  server.on(5021, (player, { id, pos }) => {
    const war = warOf(player);
    // The boat is left in one of two places, chosen by the side that the last 5019 has set.
    if (war.landOrWater === 1) war.shipOne = pos;
    else war.shipTwo = pos;
    player.send(5021, { id, landOrWater: war.landOrWater, pos });
  });

  for (const command of [5022, 5023] as const) {
    server.on(command, (player, { id, openId }) => {
      const event = finish(player, id);
      if (event) player.send(command, { openId, updateEvent: [event] });
    });
  }

  server.on(5024, (player, { openId }) => player.send(5024, { openId, updateEvent: [] }));

  server.on(5025, (player, { id, siteX, siteY, openId }) => {
    const event = eventOf(player, id);
    if (!event) return;
    Object.assign(event, { siteX, siteY });
    player.send(5025, { openId, id, siteX, siteY });
  });

  /** A ball strikes everybody. */
  server.on(5026, (player, { id, openId }) => {
    const journey = journeyOf(player);
    // Goes through the whole company, not just the listed heroes: no counter records a ball, so
    // each loss must be stored as an entry.
    for (const { id: gid } of companyOf(player).heroes) {
      const hero = heroOf(journey, gid);
      keep(journey, { ...hero, hp: Math.max(0, hero.hp - THORN_HP) });
    }
    player.send(5026, { openId, id, spearAndCutter: 1, xiakeInfo: journey.heroes });
  });
}
