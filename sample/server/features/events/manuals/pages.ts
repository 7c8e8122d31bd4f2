/*
 * Holds the parts of the manuals event: boxes to open for keys, packs to buy and reading targets.
 * The parts touch at command 1651, which opens a box in `boxes` and which `targets` counts as a
 * page read. Prizes move through states kept in the player's event state, and what is earned but
 * not fetched is named through `leaves`.
 */
import type { Player } from '../../../core/Player';
import type { Part } from '../../../kits/events/frame';
import { column, entryOf, listOf, pay } from '../../../kits/events/kinds';
import { giveExtra, onPaid } from '../../../kits/paid';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';

const PERIOD = 1;
const BOXES = 9;
/**
 * One column name for each of the nine boxes, so a deal has three prizes from `reward1`, three
 * from `reward2`, two from `reward3` and one from `reward4`. Its length has to match BOXES.
 */
const CLASSES = ['reward1', 'reward1', 'reward1', 'reward2', 'reward2', 'reward2', 'reward3', 'reward3', 'reward4'];

interface Opened {
  index: number;
  item: string;
}

/** Nine boxes, dealt anew whenever the player wants other books. */
export const boxes: Part = ({ server, stateOf, prepare, did }) => {
  const setting = (name: string) => column(server, 'skillactivity', PERIOD, name);
  const deal = () =>
    CLASSES.map((name) => {
      // Each box draws from the whole list of its column, so two boxes can hold the same item.
      // Sorting by a random place then mixes the classes, and an index doesn't give away the
      // class.
      const items = setting(name).split(',');
      return { item: server.oneOf(items)!, place: server.random() };
    })
      .sort((a, b) => a.place - b.place)
      .map(({ item }) => item)
      .join(',');
  prepare((_, state) => {
    // Deals only when there is no deal yet; looking again must not change the boxes.
    state.allItems ||= deal();
  });
  server.on(1651, (player, { index }) => {
    const state = stateOf(player);
    const opened = state.list as Opened[];
    const prices = setting('keyConsume').split(',');
    if (index < 0 || index >= BOXES || opened.some((box) => box.index === index)) return;
    // The price depends on how many boxes are open, and the last price holds for all further ones.
    // With three prices the fifth box costs the third: min(4, 2) is 2.
    if (!pay(player, parseThings(prices[Math.min(opened.length, prices.length - 1)]!))) return;
    const box = { index, item: String(state.allItems).split(',')[index]! };
    opened.push(box);
    give(player, parseThings(box.item), null);
    player.send(1651, { item: box });
    did(player, 'draw');
  });
  server.on(1658, (player) => {
    const state = stateOf(player);
    // A new deal needs enough opened boxes. The list and the items are replaced together, since
    // the opened indexes mean places in the old deal.
    if ((state.list as Opened[]).length < Number(column(server, 'const', 1050, 'args'))) return;
    Object.assign(state, { list: [], allItems: deal() });
    player.send(1650, state as never);
  });
};

export const packs: Part = ({ server, stateOf, isOn, leaves }) => {
  const isPaid = (id: number) => Number(column(server, 'skillactivityrecharge', id, 'payID')) > 0;
  const thingsOf = (id: number) => parseThings(column(server, 'skillactivityrecharge', id, 'reward'));
  // Only packs that were paid for and still wait are left over; a free one that nobody fetched
  // brings nothing.
  leaves((_, state) => listOf(state, 'gifts').flatMap(({ id, canGet }) => (canGet && isPaid(id) ? thingsOf(id) : [])));
  const packOf = (state: Record<string, unknown>, id: number) => entryOf(state, 'gifts', id, ['buyCnt']);
  server.on(1655, (player, { id }) => {
    if (!server.row('skillactivityrecharge', id)) return;
    const pack = packOf(stateOf(player), id);
    if (!pack.canGet) return;
    pack.canGet = false;
    // A free pack is counted when fetched, a bought one already when it was paid.
    if (!isPaid(id)) pack.buyCnt = 1;
    give(player, thingsOf(id));
    player.send(1655, { id });
  });
  onPaid(server, (player, product) => {
    // Free packs have no payID above 0, so product 0 must not match them.
    const id = server
      .idsOf('skillactivityrecharge')
      .find((row) => product > 0 && Number(column(server, 'skillactivityrecharge', row, 'payID')) === product);
    if (id === undefined) return;
    const pack = packOf(stateOf(player), id);
    // Money has been paid by now, so a pack that can't wait in the event is given through
    // `giveExtra` instead of being refused.
    const isSoldOut = Number(pack.buyCnt) >= Number(column(server, 'skillactivityrecharge', id, 'num'));
    // Only one of a kind can wait.
    if (!isOn() || pack.canGet || isSoldOut) {
      giveExtra(player, thingsOf(id));
      return;
    }
    Object.assign(pack, { buyCnt: Number(pack.buyCnt) + 1, canGet: true });
    player.send(1650, stateOf(player) as never);
  });
};

/** How far the manual was read: a page for every box, also for those of earlier lots. */
export const targets: Part = ({ server, stateOf, prepare, own, leaves }) => {
  // Kept apart from the event state, so a new deal of boxes doesn't set the pages back.
  const pages = own(() => ({ read: 0 }));
  const thingsOf = (id: number) => parseThings(column(server, 'skillactivityculture', id, 'reward'));
  leaves((_, state) => listOf(state, 'targets').flatMap(({ id, status }) => (status === 1 ? thingsOf(id) : [])));
  /** The targets that have been reached since the last look. */
  const reach = (player: Player) =>
    server.idsOf('skillactivityculture').filter((id) => {
      // A target goes from 0 (open) to 1 (reached) to 2 (fetched). Only 0 can become 1 here, so a
      // fetched target is never offered again.
      const target = entryOf(stateOf(player), 'targets', id, ['status']);
      const needs = Number(column(server, 'skillactivityculture', id, 'gongfadj'));
      if (target.status !== 0 || pages(player).read < needs) return false;
      target.status = 1;
      return true;
    });
  prepare(reach);
  server.afterSuccess((player, command) => {
    // Only the opening of a box counts as a page. The state is sent again only when this page
    // reached a target.
    if (command !== 1651) return;
    pages(player).read++;
    if (reach(player).length > 0) player.send(1650, stateOf(player) as never);
  });
  server.on(1657, (player, { id }) => {
    if (!server.row('skillactivityculture', id)) return;
    const target = entryOf(stateOf(player), 'targets', id, ['status']);
    if (target.status !== 1) return;
    target.status = 2;
    give(player, thingsOf(id));
    player.send(1657, { id });
  });
};
