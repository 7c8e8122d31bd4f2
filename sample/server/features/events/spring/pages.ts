/*
 * Gives a present for each night, lets players talk to a bear and grows wishes until something can
 * be chosen from them. Lists and counts stand in the player's event state, from which requests are
 * answered and leftovers worked out; only the bear keeps something for the whole server, namely
 * who looks on and one timer. Talks and firecrackers both add to the ranking's score through
 * `addScore`, while talks also raise `point`.
 */
import type { NewYearWish } from '../../../../../src/proto/gen/types';
import type { Player } from '../../../core/Player';
import type { Part } from '../../../kits/events/frame';
import { column, pay } from '../../../kits/events/kinds';
import { addScore } from '../../../kits/events/kindsRanks';
import { give, times } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { everybody, type Person, personOfPlayer } from '../../../state/people/people';

interface Night {
  day: number;
  state: number;
}

/** A present for each night on which the player came. */
export const nights: Part = ({ server, stateOf, day, prepare, leaves }) => {
  // Today's night is added once, however often this runs; a day without a visit gets no entry and
  // so leaves no present.
  prepare((_, state) => {
    const reached = state.dayRew as Night[];
    if (!reached.some((night) => night.day === day())) reached.push({ day: day(), state: 0 });
  });
  const presentOf = (night: Night) => parseThings(column(server, 'meirihaoli', night.day, 'reward'));
  leaves((_, state) => (state.dayRew as Night[]).filter((night) => night.state === 0).flatMap(presentOf));
  server.on(4512, (player, request) => {
    const night = (stateOf(player).dayRew as Night[]).find((one) => one.day === request.day);
    if (!night || night.state > 0) return;
    night.state = 1;
    give(player, presentOf(night));
    player.send(4512, { update: night });
  });
};

const A_TALK = 20;
const ONLOOKERS = 6;

/** Others talk to the bear, too, as long as somebody looks on. */
const OTHERS_EVERY = 4000;

/**
 * Talks are limited per day: `use` goes back to 0 each day, while `point` stays.
 */
export const bear: Part = ({ server, stateOf, eachDay }) => {
  eachDay((state) => Object.assign(state, { use: 0 }));
  // Shared by the whole server, like the timer below: the first onlooker starts it and later ones
  // join in.
  const present = new Set<Player>();
  let timer: NodeJS.Timeout | undefined;
  const stop = () => {
    clearInterval(timer);
    timer = undefined;
  };
  server.atReset(() => {
    present.clear();
    stop();
  });
  const tellAll = (rid: string) => {
    for (const player of present) if (player.connection) player.send(4521, { rid });
  };
  // People behind whom no player stands; the timer picks from them who talks next.
  const others = () =>
    everybody(server)
      .filter((person) => !person.player)
      .slice(0, ONLOOKERS);
  const figureOf = ({ rid, model, quality, name, title }: Person) => ({ rid, model, quality, name, title });

  server.on(4519, (player) => {
    present.add(player);
    player.send(4519, { allPeople: [personOfPlayer(player), ...others()].map(figureOf) });
    if (timer) return;
    timer = setInterval(() => {
      // Players whose connection is gone stay in `present`, so the tick looks at connections; when
      // none is left the timer ends until somebody sends 4519 again.
      if (![...present].some(({ connection }) => connection)) stop();
      const people = others();
      const one = server.oneOf(people);
      if (one) tellAll(one.rid);
    }, OTHERS_EVERY);
    // Without this the interval alone would keep the Node process running.
    timer.unref();
  });
  server.on(4520, (player) => {
    present.delete(player);
  });
  server.on(4513, (player) => {
    const state = stateOf(player);
    if (Number(state.use) >= Number(column(server, 'newyear_cont', 2, 'args'))) return;
    state.use = Number(state.use) + 1;
    state.point = Number(state.point) + A_TALK;
    addScore(state, A_TALK);
    player.send(4513, { point: state.point as number, use: state.use as number });
    tellAll(player.rid);
  });
};

/**
 * Progress for one choice: with 250, two can be made and 50 stay.
 */
const FULL = 100;
/** Each grows at least a little; so much more by luck. */
const GROWS = 6;

/** Wishes grow with every firecracker; each full one lets the player choose something. */
export const wishes: Part = ({ server, stateOf, leaves }) => {
  // The two columns go by position: "2_1" beside two entries lets the first be chosen twice and
  // the second once. A missing number counts as 0.
  const choicesOf = (id: number) => {
    const counts = column(server, 'xxyuancheng', id, 'shuliang').split('_').map(Number);
    const entries = column(server, 'xxyuancheng', id, 'neirong').split(';');
    return entries.map((entry, index) => ({ things: parseThings(entry.split('|')[0]!), count: counts[index] ?? 0 }));
  };
  const takenOf = (wish: NewYearWish, index: number) => wish.rewList.find((one) => one.index === index)?.num ?? 0;
  // Whoever hasn't chosen gets what stands first on the list.
  leaves((_, state) =>
    (state.wishList as NewYearWish[]).flatMap((wish) =>
      choicesOf(wish.id)
        .flatMap(({ things, count }, index) => Array.from({ length: count - takenOf(wish, index) }, () => things))
        .slice(0, Math.floor(wish.progress / FULL))
        .flat(),
    ),
  );
  const wishOf = (player: Player, id: number): NewYearWish => {
    const known = stateOf(player).wishList as NewYearWish[];
    const wish = known.find((one) => one.id === id) ?? { id, progress: 0, rewList: [] };
    if (!known.includes(wish)) known.push(wish);
    return wish;
  };
  server.on(4516, (player, { num }) => {
    const count = num === 10 ? 10 : 1;
    if (!pay(player, times(parseThings(column(server, 'newyear_cont', 5, 'args')), count))) return;
    const wishList = server.idsOf('xxyuancheng').map((id) => wishOf(player, id));
    // One firecracker adds 1 to 6 and ten add 10 to 69, drawn apart for each wish.
    for (const wish of wishList) wish.progress += count + Math.floor(server.random() * GROWS * count);
    const rew = `106_0_${2000 * count}`;
    addScore(stateOf(player), count);
    give(player, parseThings(rew), null);
    player.send(4516, { wishList, rew });
  });
  server.on(4517, (player, { id, param }) => {
    if (!server.row('xxyuancheng', id)) return;
    const wish = wishOf(player, id);
    const list = choicesOf(id);
    const picks = param
      .split(';')
      .filter(Boolean)
      .map((pick) => pick.split('_').map(Number) as [number, number]);
    const total = picks.reduce((sum, [, num]) => sum + num, 0);
    const isFit = picks.every(([index, num]) => num > 0 && num <= (list[index]?.count ?? 0) - takenOf(wish, index));
    // Everything is looked at before progress is taken, so a refused request brings and costs
    // nothing.
    if (!isFit || total * FULL > wish.progress) return;
    wish.progress -= total * FULL;
    for (const [index, num] of picks) {
      // The old entry gives way to one with the new sum, since `takenOf` reads just the first it
      // finds: 1 taken and 2 more make 3.
      wish.rewList = [...wish.rewList.filter((one) => one.index !== index), { index, num: takenOf(wish, index) + num }];
      give(player, times(list[index]!.things, num));
    }
    player.send(4517, { update: wish });
  });
};
