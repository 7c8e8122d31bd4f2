/*
 * Runs six flower beds for a player: planting takes a price, and a bed planted on an earlier day
 * is picked for flowers that go to the bag. The states stand in the event's `fieldInfos`, while
 * the planting days are kept apart from them. Picking goes by the mark RIPE alone, so the prepare
 * step has to set it beforehand.
 */
import type { QixiField } from '../../../../../src/proto/gen/types';
import type { Player } from '../../../core/Player';
import type { Part, State } from '../../../kits/events/frame';
import { column, pay } from '../../../kits/events/kinds';
import { give } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';

const [EMPTY, PLANTED, RIPE] = [0, 1, 2];
const BEDS = 6;
export const FLOWER: Thing = { type: 111, id: 3008809, num: 1 };
/** What one bed bears. */
const HARVEST = 5;

export const emptyBeds = (): QixiField[] =>
  Array.from({ length: BEDS }, (_, index) => ({ id: index + 1, state: EMPTY }));

/** What is planted on one day is ripe on the next. */
export const garden: Part = ({ server, stateOf, day, prepare, own, leaves, atEnd }) => {
  const planted = own(() => new Map<number, number>());
  // Planted on day 3, a bed is ripe from day 4 on. Without a known planting day 0 is used, so it
  // counts as ripe from day 1.
  const isRipe = (player: Player, { id, state }: QixiField) =>
    state === RIPE || (state === PLANTED && day() > (planted(player).get(id) ?? 0));
  const harvest = (beds: number): Thing[] => (beds > 0 ? [{ ...FLOWER, num: beds * HARVEST }] : []);
  const bedsOf = (state: State) => state.fieldInfos as QixiField[];
  leaves((player, state) => harvest(bedsOf(state).filter((bed) => isRipe(player, bed)).length));
  // What is planted on the last day ripens with its end.
  atEnd(() => {
    for (const player of server.players.values())
      for (const bed of bedsOf(stateOf(player))) if (bed.state === PLANTED) bed.state = RIPE;
  });
  prepare((player, state) => {
    for (const bed of bedsOf(state)) if (isRipe(player, bed)) bed.state = RIPE;
  });
  server.on(5772, (player, { fieldId }) => {
    const bed = bedsOf(stateOf(player)).find(({ id }) => id === fieldId);
    // The bed is looked at before the price is taken, so an unknown or occupied one costs nothing.
    if (bed?.state !== EMPTY || !pay(player, parseThings(column(server, 'qx_const', 17, 'args')))) return;
    bed.state = PLANTED;
    planted(player).set(fieldId, day());
    player.send(5772, { fieldInfos: bed });
  });
  server.on(5773, (player) => {
    const fieldInfos = bedsOf(stateOf(player));
    const ripe = fieldInfos.filter(({ state }) => state === RIPE);
    for (const bed of ripe) bed.state = EMPTY;
    // Three ripe beds bring 15 flowers in one go.
    if (ripe.length > 0) give(player, harvest(ripe.length));
    player.send(5773, { fieldInfos });
  });
};
