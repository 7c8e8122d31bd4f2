/*
 * Draws, places, swaps and applies the relics of a climb. The run's relics array holds one entry
 * per open slot, so its length says how many are open and 0 marks an empty one. A victory fills
 * the offer elsewhere; taking one relic or declining clears it. In a fight, the effects of the
 * relics held strengthen the whole side.
 */
import type { BraveJewelPosInfo } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { tell } from '../../../core/Player';
import type { Side } from '../../../kits/battle/fight';
import { strengthened } from '../../../kits/wars/troops';
import { effectsOf } from '../../../state/attributes';
import { take } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { type Run, runOf } from './run';

const OFFERED = 3;
/** From this floor on some of the relics are better. */
const BETTER = { from: 10, chance: 0.25 };
/**
 * The numbers are sent to the client as the state of a slot.
 */
const Slot = { locked: 0, free: 2, filled: 3 } as const;

const relicRow = (server: GameServer, relic: number) => server.row('cangpin', relic);
const familyOf = (server: GameServer, relic: number) => relicRow(server, relic)?.fuid;

/** The next level of a relic; 0 when there is none. */
function better(server: GameServer, relic: number): number {
  // Levels of one relic are separate rows that share a fuid, so the next level is another id, not
  // a raised number.
  const row = relicRow(server, relic);
  return Number(server.findRow('cangpin', { fuid: row?.fuid ?? '', lv: Number(row?.lv) + 1 })?.id ?? 0);
}

/**
 * Takes the drawn entry out of the array it is given, so repeated draws from one array bring no
 * entry twice. Callers must pass an array they can spare.
 */
const draw = <T>(server: GameServer, from: T[]): T => from.splice(Math.floor(server.random() * from.length), 1)[0]!;

/** Relics of different families. */
export function drawRelics(server: GameServer, { pass }: Run): number[] {
  // Only level 1 rows go into the pot; a better relic is reached by raising one after it is drawn.
  const relics = server.idsOf('cangpin').filter((id) => Number(relicRow(server, id)?.lv) === 1);
  return Array.from({ length: OFFERED }, () => {
    const relic = draw(server, relics);
    return pass >= BETTER.from && server.random() < BETTER.chance ? better(server, relic) : relic;
  });
}

/** Relics help everybody who climbs, each in its own way. */
export function withRelics(server: GameServer, side: Side, { relics }: Run): Side {
  // The effects of all relics are gathered once, and each fighter gets the same list.
  const help = relics.flatMap((relic) => effectsOf(server, relicRow(server, relic)?.ms));
  return { ...side, fighters: side.fighters.map((one) => strengthened(one, help)) };
}

/**
 * Positions count from 1. With relics [7, 0], position 1 is filled, 2 is free and 3 is locked.
 */
export function slotOf({ relics }: Run, pos: number): BraveJewelPosInfo {
  const jewel = relics[pos - 1] ?? 0;
  return { pos, jewel, state: pos > relics.length ? Slot.locked : jewel ? Slot.filled : Slot.free };
}

/** What is found on the way, and the slots for it. */
export function relics(server: GameServer): void {
  server.on(5568, (player) => {
    runOf(player).offered = [];
    player.send(5568, {});
  });

  server.on(5570, (player) => {
    const run = runOf(player);
    // Slots open strictly in order, since the new one is simply added at the end. When the table
    // has no further row, nothing happens.
    const pos = run.relics.length + 1;
    const row = server.row('cangpingz', pos);
    if (!row) return;
    if (!take(player, parseThings(row.jiesuo ?? ''))) {
      tell(player, '元宝不够，格子还锁着。');
      return;
    }
    run.relics.push(0);
    player.send(5569, { jewelPosUpd: slotOf(run, pos) });
  });

  server.on(5571, (player, { pos }) => {
    const run = runOf(player);
    const held = run.relics[pos - 1];
    // The price depends on which swap of the run this is: a cishu of 1_3 covers the first three,
    // so with 3 rolls made the fourth needs another row.
    const price = server.idsOf('sxcangpin').find((id) => {
      const [first = 0, last = 0] = (server.row('sxcangpin', id)?.cishu ?? '').split('_').map(Number);
      return run.rolls + 1 >= first && run.rolls + 1 <= last;
    });
    // Checked before paying, so an empty or locked slot costs nothing.
    if (!held || !price) return;
    if (!take(player, parseThings(server.row('sxcangpin', price)?.xiaohao ?? ''))) {
      tell(player, '元宝不够，旧物不肯换。');
      return;
    }
    // The relic to be swapped counts too, so the new one has its level but comes from a family not
    // held in any slot.
    const families = new Set(run.relics.map((relic) => familyOf(server, relic)));
    const isOther = (id: number) =>
      relicRow(server, id)?.lv === relicRow(server, held)?.lv && !families.has(familyOf(server, id));
    run.relics[pos - 1] = draw(server, server.idsOf('cangpin').filter(isOther));
    run.rolls++;
    player.send(5571, { jewelPosUpd: slotOf(run, pos), jewelRefreshCnt: run.rolls });
  });

  server.on(5572, (player, { jewel, subPos }) => {
    const run = runOf(player);
    const slot = subPos > 0 ? subPos - 1 : run.relics.indexOf(0);
    const held = run.relics[slot];
    if (!run.offered.includes(jewel) || held === undefined) return;
    const isSame = held > 0 && familyOf(server, held) === familyOf(server, jewel);
    // A relic of the family already in the slot raises the held one by a level instead of
    // replacing it: level 2 becomes 3 even if the offered one is level 1. At the highest level the
    // held one stays.
    run.relics[slot] = isSame ? better(server, held) || held : jewel;
    // One choice uses up the whole offer.
    run.offered = [];
    player.send(5572, { jewelPosUpd: slotOf(run, slot + 1) });
  });
}
