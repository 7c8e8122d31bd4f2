/*
 * Registers the handlers for the campaign's requests, 5001 to 5026. Nearly all of them fetch the
 * player's journey with journeyOf, change it, and answer under the number of the request with the
 * state that results. A request that doesn't fit the journey, such as one for an event that can't
 * be used, mostly gets no answer at all. Events run through journey.use or journey.complete, and
 * rewards are given only after that step, so the journey decides what is still to be had.
 */
import { SysId } from '../../../../../src/defs/SysId';
import type { PosGid } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { tell } from '../../../core/Player';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { fightEvent } from './fightEvent';
import { FULL, journeyOf, WOOD } from './Journey';

const THORN = 1025;
const ASHORE = 0;

/** The hexagonal campaigns: every event is decided here. */
export function hexCampaign(server: GameServer): void {
  formation(server);
  campaigns(server);
  fights(server);
  events(server);
  walking(server);
  boats(server);
}

function formation(server: GameServer): void {
  server.on(5002, (player, { pos, id, openId }) => {
    const journey = journeyOf(player);
    const from = journey.slots.find(({ gid }) => gid === id);
    // The first entry is the wish itself, the second what becomes of the place left behind. If A
    // goes from 1 to 3 where B stands, update is 3 with A and 1 with B; if 3 was empty, 1 gets an
    // empty gid.
    const update: PosGid[] = [{ pos, gid: id }];
    if (from) {
      // Two heroes change places.
      const other = journey.slots.find((slot) => slot.pos === pos);
      update.push({ pos: from.pos, gid: other?.gid ?? '' });
    }
    // Both places are cleared before the new entries go in, so no place is held twice. A hero who
    // comes from outside the formation thus replaces whoever stood there.
    const changed = update.map((slot) => slot.pos);
    const others = journey.slots.filter((slot) => !changed.includes(slot.pos));
    // Empty gids are sent to the client so that it clears the place, but they are never stored.
    journey.slots = [...others, ...update.filter(({ gid }) => gid)];
    player.send(5002, { update, upNum: journey.places, openId });
  });

  server.on(5003, (player, { gid, openId }) => {
    const journey = journeyOf(player);
    journey.slots = journey.slots.filter((slot) => slot.gid !== gid);
    player.send(5003, { gid, upNum: journey.places, openId });
  });
}

function campaigns(server: GameServer): void {
  server.on(5001, (player, { openId }) => {
    const { now, wars, slots, heroes, thorns, healed, red, places } = journeyOf(player);
    // A request without an openId is answered with ZHANYI_FUBEN instead.
    player.send(5001, {
      warInfos: wars,
      posGid: slots,
      xiakeInfo: heroes,
      now,
      unlocks: [],
      upNum: places,
      red,
      openId: openId || SysId.ZHANYI_FUBEN,
      newThorn: thorns,
      thornRemove: healed,
    });
  });

  server.on(5009, (player, { id, openId }) => {
    const journey = journeyOf(player);
    const resetWar = journey.begin(id);
    // Read after begin, so that the answer shows the formation as the new start has left it.
    const posGid = journey.slots;
    player.send(5009, { now: id, resetWar, xiakeInfo: [], posGid, openId, newThorn: 0, thornRemove: 0 });
  });

  server.on(5013, (player, { remove }) => {
    const journey = journeyOf(player);
    journey.red = journey.red.filter((id) => id !== remove);
  });

  server.on(5014, (player, { id, type, openId }) => {
    const { war } = journeyOf(player);
    // Only the campaign being played can change its type; a request for another one is dropped. A
    // negative type is stored as 0.
    if (war.id !== id) return;
    war.type = Math.max(0, type);
    player.send(5014, { id, type: war.type, update: [], openId });
  });
}

function fights(server: GameServer): void {
  server.on(5004, (player, { id, openId }) => {
    const journey = journeyOf(player);
    const event = journey.event(id);
    // An event whose state is already set, or which has no row in shijianlx, starts no fight.
    if (!event || event.state || !server.row('shijianlx', id)) return;
    const xiakeFight = fightEvent(player, journey, event);
    if (!xiakeFight) return;
    // Taken after fightEvent, which gets the journey and may change it, so the answer carries the
    // values that hold after the fight.
    const { places: upNum, slots: posGid } = journey;
    player.send(5004, { id, updateEvent: event, xiakeFight, otherUpdate: [], upNum, posGid, openId });
  });

  server.on(5005, (player, { id, chose, openId }) => {
    const journey = journeyOf(player);
    const event = journey.event(id);
    // Only a book from the event's own offer counts. The offer is emptied below, so a second
    // choice from the same event stops here.
    if (!event?.toChose.includes(chose)) return;
    journey.war.books.push(chose);
    event.toChose = [];
    journey.complete(event);
    player.send(5005, { add: chose, updateEvent: event, openId });
  });
}

/** What waits in the cells. */
function events(server: GameServer): void {
  // Reads the things an event pays from its table row; a missing row is parsed as an empty text.
  const reward = (id: number) => parseThings(server.row('shijianlx', id)?.shijiannr ?? '');

  server.on(5006, (player, { id, openId }) => {
    const journey = journeyOf(player);
    // The event has to be used up before anybody is healed. When use returns nothing, the heroes
    // stay as they are, so one event can't heal again and again.
    const updateEvent = journey.use(id);
    if (!updateEvent) return;
    journey.heal();
    player.send(5006, { updateEvent, xiakeRecovery: journey.heroes, openId, thornRemove: journey.healed });
  });

  server.on(5007, (player, { id, openId }) => {
    const journey = journeyOf(player);
    const updateEvent = journey.use(id);
    // Reviving happens while the answer is built, and so only when the event could be used.
    if (updateEvent) player.send(5007, { updateEvent, xiakeRevive: journey.revive(), openId });
  });

  server.on(5008, (player, { id, openId }) => {
    // This guards the reward: a chest opened before yields no event here, and give is never
    // reached, not even after the campaign has begun anew.
    const updateEvent = journeyOf(player).use(id);
    if (!updateEvent) return;
    player.send(5008, { updateEvent, openId });
    give(player, reward(id));
  });

  server.on(5011, (player, { id, openId }) => {
    const event = journeyOf(player).use(id);
    if (event) player.send(5011, { id, updateEvent: [event], add: 0, openId });
  });

  server.on(5012, (player, { id, openId }) => {
    const updateEvent = journeyOf(player).use(id);
    if (updateEvent) player.send(5012, { updateEvent, openId, lastEvent: [] });
  });

  server.on(5016, (player, { id, openId }) => {
    const journey = journeyOf(player);
    const updateEvent = journey.use(id);
    if (!updateEvent || Number(server.row('shijianlx', id)?.shijianlx) !== THORN) return;
    // Must run before the answer is put together, since heroes and thorns are read from the
    // journey there.
    journey.stepOnThorn();
    updateEvent.thornChange = 1;
    player.send(5016, {
      openId,
      xiakeInfo: journey.heroes,
      newThorn: journey.thorns,
      updateEvent,
      lastEvent: [],
    });
  });

  /** First the choice, then what it brings. */
  server.on(5017, (player, { id, type, plot, custom, openId }) => {
    const journey = journeyOf(player);
    const event = journey.event(id);
    // Once drop is set the event is closed, which keeps the reward from being paid twice and the
    // choice from being altered.
    if (!event || event.drop) return;
    // Type 1 stores the choice and may be repeated until the reward is taken. Any other type pays,
    // but only if a choice has been stored; otherwise the event goes back unchanged.
    if (type === 1) Object.assign(event, { custom, plot: [plot] });
    else if (event.plot.length > 0) {
      event.drop = 1;
      journey.complete(event);
      give(player, reward(id));
    }
    player.send(5017, { openId, updateEvent: event });
  });

  for (const command of [5022, 5023] as const) {
    server.on(command, (player, { id, openId }) => {
      // Both commands do the same and differ only in the number they answer with.
      const event = journeyOf(player).use(id);
      if (event) player.send(command, { openId, updateEvent: [event] });
    });
  }

  server.on(5024, (player, { openId }) => player.send(5024, { openId, updateEvent: [] }));

  server.on(5025, (player, { id, siteX, siteY, openId }) => {
    const event = journeyOf(player).event(id);
    if (!event) return;
    Object.assign(event, { siteX, siteY });
    player.send(5025, { openId, id, siteX, siteY });
  });

  server.on(5026, (player, { id, openId }) => {
    const journey = journeyOf(player);
    // The id is merely sent back; the blow falls on the journey as a whole and not on one event.
    journey.strikeAll();
    player.send(5026, { openId, id, spearAndCutter: 1, xiakeInfo: journey.heroes });
  });
}

function walking(server: GameServer): void {
  server.on(5010, (player, { posX, posY, openId }) => {
    Object.assign(journeyOf(player).war, { posX, posY });
    player.send(5010, { posX, posY, openId });
  });

  server.on(5015, (player, { mask }) => {
    const { war } = journeyOf(player);
    // The set keeps a cell that is reported twice from being stored twice. This request gets no
    // answer.
    war.mask = [...new Set([...war.mask, ...mask])];
  });
}

function boats(server: GameServer): void {
  server.on(5018, (player, { id, num }) => {
    const { war } = journeyOf(player);
    // Keeps the wood between 0 and FULL. With 2 left and a num of -5 the sum is -3, and 0 is
    // stored.
    war.tree = Math.max(0, Math.min(FULL, war.tree + num));
    player.send(5018, { id, tree: war.tree });
  });

  server.on(5019, (player, { id, landOrWater }) => {
    const { war } = journeyOf(player);
    war.landOrWater = landOrWater;
    player.send(5019, { id, landOrWater });
    // Only a landing with less than WOOD goes on; it gets a second message, 5018, after the answer
    // to 5019. Whoever has more keeps it.
    if (landOrWater !== ASHORE || war.tree >= WOOD) return;
    // Else nobody who has landed with an empty boat would ever put off again.
    war.tree = WOOD;
    player.send(5018, { id, tree: WOOD });
    tell(player, '岸边堆着干柴，木料补足了。');
  });

  server.on(5020, (player, { id }) => {
    journeyOf(player).war.treePlot = 1;
    player.send(5020, { id, treePlot: 1 });
  });

  server.on(5021, (player, { id, pos }) => {
    const { war } = journeyOf(player);
    // Which of the two places is stored depends on the landOrWater set last by 5019, so that
    // request has to come before this one.
    if (war.landOrWater === 1) war.shipOne = pos;
    else war.shipTwo = pos;
    player.send(5021, { id, landOrWater: war.landOrWater, pos });
  });
}
