/*
 * Keeps three presents for every day so far and hands them out on request. `renew` rebuilds the
 * list up to today from what is known, the deeds done and the seat bought, and it runs before the
 * list is claimed from or reckoned up at the end. Claims then mark a present as taken, while a
 * payment opens the third kind for all days at once.
 */
import type { WelfareInfo } from '../../../../../src/proto/gen/types';
import type { Player } from '../../../core/Player';
import type { Part, RunningEvent, State } from '../../../kits/events/frame';
import { column, pay } from '../../../kits/events/kinds';
import { giveExtra, onPaid } from '../../../kits/paid';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';

/**
 * A present goes from 0, not earned, to 1 and then 2. The order of the numbers matters, since
 * `renew` keeps the greater one.
 */
const READY = 1;
const TAKEN = 2;

/** What was earned lasts beyond its day. Who has come and taken nothing pays for that day like who was away. */
const PRESENTS = {
  1: { field: 'loginRewardState', column: 'denglujiangli', price: 3, lasts: false },
  2: { field: 'actState', column: 'huoyuejiangli', price: 14, lasts: true },
  3: { field: 'seniorState', column: 'gaojijiangli', price: 0, lasts: true },
} as const;
type Present = (typeof PRESENTS)[keyof typeof PRESENTS];

/**
 * `price` in the table above is a row to be read here, not an amount; 0 means that the present
 * can't be made up for.
 */
const setting = ({ server }: RunningEvent, row: number) => column(server, 'jnh_const', row, 'args');

/** So many deeds make a busy day. */
const BUSY = 5;

/** Presents for coming, for a busy day and for a good seat. */
export const presents: Part = (event) => {
  const { server, stateOf, day: today, prepare, leaves, isOn, own, onDeed } = event;
  const done = own(
    () => ({ deeds: 0 }),
    () => ({ deeds: 0 }),
  );
  const renew = (player: Player, state: State): WelfareInfo[] => {
    const known = state.welfareInfos as WelfareInfo[];
    const days = server.idsOf('jnh_bonus').filter((day) => day <= today());
    state.welfareInfos = days.map((day): WelfareInfo => {
      const info = known.find((other) => other.day === day) ?? {
        day,
        loginRewardState: READY,
        actState: 0,
        seniorState: 0,
      };
      // Only today can become busy. Earlier days keep what they had, and the greater value below
      // stops a taken present from falling back to ready.
      const isBusy = day === today() && done(player).deeds >= BUSY;
      return {
        ...info,
        actState: Math.max(isBusy ? READY : 0, info.actState),
        seniorState: state.buySenior ? Math.max(READY, info.seniorState) : 0,
      };
    });
    return state.welfareInfos as WelfareInfo[];
  };
  prepare(renew);
  onDeed((player, _deed, times) => {
    const before = done(player).deeds;
    done(player).deeds += times;
    // Tells the player just when the bound is crossed: from 3 deeds to 7 it sends, from 7 to 8 it
    // doesn't.
    if (before < BUSY && before + times >= BUSY) player.send(5743, { update: renew(player, stateOf(player)) });
  });
  const thingsOf = (day: number, present: Present) => parseThings(column(server, 'jnh_bonus', day, present.column));
  // The present for coming doesn't last, so it isn't counted here even when it is still marked as
  // ready.
  const isWaiting = (info: WelfareInfo, { lasts, field }: Present) => lasts && info[field] === READY;
  leaves((player, state) =>
    renew(player, state).flatMap((info) =>
      Object.values(PRESENTS)
        .filter((present) => isWaiting(info, present))
        .flatMap((present) => thingsOf(info.day, present)),
    ),
  );
  server.on(5742, (player, { day, type }) => {
    const state = stateOf(player);
    // The entry comes from the list that `renew` has just stored, so marking it below changes the
    // state itself.
    const info = renew(player, state).find((other) => other.day === day);
    const present = PRESENTS[type as 1 | 2 | 3];
    if (!info || !present || info[present.field] === TAKEN) return;
    // On day 4, the present for coming on day 2 must be paid for even if it was ready. The one for
    // a busy day 2 is free if it was earned and has its price otherwise; the senior one can't be
    // bought this way.
    const isMissed = day < today() && !isWaiting(info, present);
    if (isMissed ? present.price === 0 : info[present.field] !== READY) return;
    if (isMissed && !pay(player, parseThings(setting(event, present.price)))) return;
    info[present.field] = TAKEN;
    give(player, thingsOf(day, present));
    player.send(5743, { update: state.welfareInfos as WelfareInfo[] });
  });
  onPaid(server, (player, product) => {
    if (product !== Number(setting(event, 2))) return;
    const state = stateOf(player);
    // A second payment, or one after the event, brings the senior presents of all days at once and
    // leaves the state alone.
    if (!isOn() || state.buySenior) {
      giveExtra(
        player,
        server.idsOf('jnh_bonus').flatMap((day) => thingsOf(day, PRESENTS[3])),
      );
      return;
    }
    // Must be set before `renew`, which reads it to make the senior presents ready.
    state.buySenior = true;
    player.send(5744, { buySenior: true });
    player.send(5743, { update: renew(player, state) });
  });
};
