/*
 * Holds two parts of the new year event, a daily bag and a ladder of egg layers. The order of the
 * four eggs stays hidden on the server, and eggList holds only those broken so far. Whenever the
 * eggs are shuffled anew the list has to be emptied with them, or old places would be matched with
 * new kinds.
 */
import type { Part } from '../../../kits/events/frame';
import { column, pay } from '../../../kits/events/kinds';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';

const [REWARD, LADDER, SQUIB] = [1, 2, 3];
const STARS = 5;

/** A bag each day. */
export const bag: Part = ({ server, stateOf, day, eachDay, offers }) => {
  // Without this the bag could be taken only once in the whole event.
  eachDay((state) => Object.assign(state, { stage: 0 }));
  offers((player) => !stateOf(player).stage);
  server.on(4472, (player) => {
    const state = stateOf(player);
    if (state.stage) return;
    state.stage = 1;
    give(player, parseThings(column(server, 'yuandfudai', day(), 'reward')));
    player.send(4472, { stage: 1 });
  });
};

/** Four eggs a layer: two presents, the ladder up and a squib. */
export const eggs: Part = ({ server, stateOf, own }) => {
  // Each kind gets a random place and is sorted by it, so every layer has the same four kinds in a
  // new order.
  const shuffled = () =>
    [REWARD, REWARD, LADDER, SQUIB]
      .map((kind) => ({ kind, place: server.random() }))
      .sort((a, b) => a.place - b.place)
      .map(({ kind }) => kind);
  const hidden = own(() => ({ kinds: shuffled() }));
  const prizeOf = (layer: number) => {
    const prizes = column(server, 'yuandzjd', layer, 'reward').split(',');
    return server.oneOf(prizes)!;
  };

  server.on(4473, (player, { pos }) => {
    const state = stateOf(player);
    const broken = state.eggList as { pos: number; type: number; rew: string }[];
    // Places count from 1, so 0 or 5 finds no kind and is refused before anything is paid.
    const type = hidden(player).kinds[pos - 1];
    // Once the ladder is found, the layer's other eggs stay shut until the player climbs.
    if (!type || broken.some((egg) => egg.pos === pos || egg.type === LADDER)) return;
    const layer = Number(state.layer);
    if (!pay(player, parseThings(column(server, 'yuandzjd', layer, 'xioahaos')))) return;
    const egg = { pos, type, rew: type === REWARD ? prizeOf(layer) : '' };
    state.point = Number(state.point) + STARS;
    give(player, parseThings(egg.rew), null);
    // A squib starts the same layer over: new order, no broken eggs. The egg itself is still sent,
    // so the player sees what he hit.
    if (type === SQUIB) hidden(player).kinds = shuffled();
    state.eggList = type === SQUIB ? [] : [...broken, egg];
    player.send(4473, { ...egg, point: state.point as number });
  });
  server.on(4474, (player) => {
    const state = stateOf(player);
    if (!(state.eggList as { type: number }[]).some(({ type }) => type === LADDER)) return;
    const top = server.idsOf('yuandzjd').at(-1)!;
    // From the last layer the way leads back to the first: if the top is 5, 4 becomes 5 and 5
    // becomes 1.
    state.layer = Number(state.layer) >= top ? 1 : Number(state.layer) + 1;
    state.eggList = [];
    hidden(player).kinds = shuffled();
    player.send(4474, { layer: state.layer as number, eggList: [], point: state.point as number });
  });
};
