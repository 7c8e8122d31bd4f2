/*
 * Holds a quiz and a draw of books, two parts that share the event's state but no fields of it.
 * The quiz goes back and forth between 4432, which puts a question, and 4433, which judges the
 * answer and closes the game after the last one. The library takes payment for a number of books
 * and then draws them one by one, moving the player between floors as it goes.
 */
import type { KaiXueFloor, KaiXueQuestion } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import type { Part } from '../../../kits/events/frame';
import { column, payWhatIsThere } from '../../../kits/events/kinds';
import { give } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';

const ANSWER_TIME = 12;
const QUESTIONS = 8;
const REWARD = '105_0_5,111_3008801_1';

/** A box of books for each layer holds "type_id_count_stock_jumps". */
export const floorsOf = (server: GameServer): KaiXueFloor[] =>
  server.idsOf('xhfloor').map((floor) => ({
    floor,
    items: column(server, 'xhfloor', floor, 'items')
      .split(',')
      .map((text) => {
        // Fields that are absent become 0. '111_5_2_3_1' is read as type 111, id 5, two pieces,
        // three in stock and a jump; without the last number there is no jump.
        const [type = 0, id = 0, num = 0, remain = 0, jump = 0] = text.split('_').map(Number);
        return { type, id, num, remain, jump: jump > 0 };
      }),
  }));

/** Sentences that are right or wrong; enough right answers bring a reward. */
export const lessons: Part = ({ server, stateOf, day, eachDay, own, did }) => {
  // Only the count of finished games starts anew each day; a game under way keeps its questions
  // and right answers.
  eachDay((state) => Object.assign(state, { todayCnt: 0 }));
  const games = own(() => ({ day: 0, asked: 0, right: 0, seen: [] as number[] }));
  const setting = (row: number) => Number(column(server, 'xhcont', row, 'args'));
  server.on(4432, (player) => {
    const state = stateOf(player);
    const game = games(player);
    // An open question is sent again as it was, with its old end time. Asking twice therefore
    // neither uses up a question nor gains time.
    if (state.question) {
      player.send(4432, { question: state.question as KaiXueQuestion });
      return;
    }
    // The daily limit is looked at only when a game begins, so one that has begun can be played to
    // its end.
    if (game.asked === 0) {
      if (Number(state.todayCnt) >= setting(7)) return;
      Object.assign(game, { day: day(), seen: [] });
    }
    game.asked++;
    const fresh = server.idsOf('xhanswer').filter((id) => !game.seen.includes(id));
    // When every sentence has been seen in this game, the draw falls back to row 1.
    const id = server.oneOf(fresh) ?? 1;
    game.seen.push(id);
    const question = { id, endTime: server.seconds() + ANSWER_TIME, NO: game.asked };
    state.question = question;
    player.send(4432, { question });
  });
  server.on(4433, (player, { answer }) => {
    const state = stateOf(player);
    const question = state.question as KaiXueQuestion | undefined;
    if (!question) return;
    const game = games(player);
    const right = Number(column(server, 'xhanswer', question.id, 'panduan')) === answer;
    if (right) game.right++;
    // `asked` counts questions handed out, so the answer to the eighth one ends the game.
    const isEnd = game.asked >= QUESTIONS;
    state.question = undefined;
    // The reward depends on `game.right`, so it has to be settled before the counters go back to
    // 0.
    if (isEnd && game.right >= setting(1)) give(player, parseThings(REWARD));
    // Who looks at another page between two sentences goes on with his game, also with the last one of the day. One that
    // began yesterday takes none from today.
    if (isEnd && game.day === day()) state.todayCnt = Number(state.todayCnt) + 1;
    if (isEnd) Object.assign(game, { asked: 0, right: 0 });
    // After the last answer this stores 0, because the game has just been reset.
    state.rightCnt = game.right;
    player.send(4433, { right, isEnd });
    if (isEnd) did(player, 'play');
  });
};

/** Books on four floors: each is there a certain number of times, and some lean against the ladder. */
export const library: Part = ({ server, stateOf }) => {
  server.on(4434, (player, { cnt }) => {
    // The player may get fewer books than he asked for: what follows uses the returned `count`,
    // not `cnt`.
    const count = payWhatIsThere(player, column(server, 'xhcont', 8, 'args'), cnt);
    if (count === 0) return;
    const state = stateOf(player);
    const floors = state.floors as KaiXueFloor[];
    const things: Thing[] = [];
    // The floor is looked up again for each book, since the one before may have moved the player.
    // A refill picks the fresh floor by its number minus one, so the rows of the table have to be
    // numbered 1, 2, 3 in order.
    for (let left = count; left > 0; left--) {
      const here = floors.find(({ floor }) => floor === state.floor);
      if (!here) break;
      // Empty shelves are filled again.
      if (here.items.every(({ remain }) => remain <= 0)) here.items = floorsOf(server)[here.floor - 1]!.items;
      const there = here.items.filter(({ remain }) => remain > 0);
      const book = server.oneOf(there)!;
      // This lowers the stock inside the player's own state, so it lasts until the whole floor is
      // empty and filled again.
      book.remain--;
      things.push({ type: book.type, id: book.id, num: book.num });
      const isTop = state.floor === floors.length;
      // With four floors, a jumping book on floor 2 leads to floor 3 and a plain one leaves the
      // player there. A plain book on floor 4 sends him back to floor 1.
      if (book.jump) state.floor = Number(state.floor) + 1;
      else if (isTop) state.floor = 1;
    }
    give(player, things, null);
    const itemStr = things.map(({ type, id, num }) => `${type}_${id}_${num}`).join(',');
    player.send(4434, { itemStr, floor: Number(state.floor), floors });
  });
};
