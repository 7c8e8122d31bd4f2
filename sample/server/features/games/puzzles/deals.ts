import { movesOf, pull } from '../../../../../src/features/games/puzzles/rescue/pull';
import { type Elements, type Grid, Kind } from '../../../../../src/features/games/puzzles/rescue/rules';
import type { GameServer } from '../../../core/GameServer';

/** What a puzzle makes of a move: still open, or decided. */
export type Verdict = { readonly won: boolean; readonly stars?: number } | undefined;

/** A dealt puzzle: what the client gets, and how its moves are judged. */
export interface Deal {
  readonly data: string;
  judge(action: string): Verdict;
}

type Row = Readonly<Record<string, string>>;

const WON: Verdict = { won: true };

const shuffled = <T>(items: readonly T[], random: () => number): T[] =>
  items
    .map((item) => ({ item, at: random() }))
    .sort((a, b) => a.at - b.at)
    .map(({ item }) => item);

/** Things hidden in a picture, each to be found. */
function hiddenThings({ xy = '' }: Row): Deal {
  const left = new Set(xy.split(','));
  const judge = (action: string): Verdict => {
    left.delete(action);
    return left.size === 0 ? WON : undefined;
  };
  return { data: '', judge };
}

/** A picture in pieces, each to be put into its slot. */
function picture({ xy: group }: Row, server: GameServer): Deal {
  const slots = server.idsOf('travel_puzzle').filter((id) => server.row('travel_puzzle', id)?.belong_type === group);
  const dealt = shuffled(slots, server.random);
  const judge = (action: string): Verdict => {
    const placed = action.split('_').map((order) => (order === '' ? 0 : dealt[Number(order)]));
    return slots.every((id, index) => placed[index] === id) ? WON : undefined;
  };
  return { data: dealt.join('_'), judge };
}

/** Clues, of which only the true ones are to be chosen. */
function clues({ correct_tipe = '', error_tips = '' }: Row, server: GameServer): Deal {
  const right = correct_tipe.split(',').length;
  const cards = Array.from({ length: right + error_tips.split(',').length }, (_, index) => index);
  const judge = (action: string): Verdict => {
    const chosen = action.split('_').map(Number);
    const placed = new Set(chosen.filter((id) => id >= 0 && id < right));
    return placed.size === right ? WON : undefined;
  };
  return { data: shuffled(cards, server.random).join('_'), judge };
}

/** Every row of moves that some order of pins can bring. */
function possibleRows(grid: Grid, elements: Elements): string[][] {
  const rows: string[][] = [];
  const go = (state: Grid, pins: readonly number[], row: readonly string[]): void => {
    rows.push([...row]);
    for (const pin of pins) {
      const pulled = pull(state, elements, pin);
      const next = [...row, ...movesOf(pulled)];
      const left = pins.filter((other) => other !== pin);
      if (pulled.isOver) rows.push(next);
      else go(pulled.grid, left, next);
    }
  };
  const pins = [...elements.values()].filter(({ type }) => type === Kind.pin).map(({ id }) => id);
  go(grid, pins, []);
  return rows;
}

/** Who meets whom decides the rescue. */
function meeting(who: Kind, whom: Kind, stars: number): Verdict {
  const isReunion = (one: Kind, other: Kind) => one === Kind.hero && other === Kind.friend;
  if (isReunion(who, whom) || isReunion(whom, who)) return { won: true, stars };
  const isLost = whom === Kind.hero || whom === Kind.friend || (whom === Kind.trap && who !== Kind.enemy);
  return isLost ? { won: false } : undefined;
}

/** A rescue by pulling pins. Only moves that some order of pins brings count. */
function rescue({ xy = '' }: Row, server: GameServer): Deal {
  const grid = xy.split(',').map((row) => row.split('_').map(Number));
  const known = new Set(grid.flat().filter((id) => id >= 0));
  const typeOf = (id: number): Kind => server.number('travel_rescue_element', id, 'type');
  const elements: Elements = new Map([...known].map((id) => [id, { id, type: typeOf(id), rotation: 0 }]));
  const rows = possibleRows(grid, elements);
  const moves: string[] = [];
  const judge = (action: string): Verdict => {
    const next = [...moves, action];
    if (!rows.some((row) => next.every((move, index) => row[index] === move))) return undefined;
    moves.push(action);
    const met = moves.map((move) => {
      const [who = 0, whom = 0] = move.split('_').map(Number);
      return { who: typeOf(who), whom: typeOf(whom) };
    });
    const stars = met.filter(({ who, whom }) => who === Kind.hero && whom === Kind.star).length;
    const { who, whom } = met.at(-1)!;
    return meeting(who, whom, stars);
  };
  return { data: '', judge };
}

/** By the column `type` of table `travel_game`. */
export const DEALS: Readonly<Record<number, (game: Row, server: GameServer) => Deal>> = {
  1: hiddenThings,
  2: picture,
  3: clues,
  4: rescue,
};
