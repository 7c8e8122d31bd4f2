/*
 * Runs one quiz that all players on the server share. Request 5894 puts a player inside and starts
 * the clock if none runs; from then on goOn moves the phase from waiting to answering and back,
 * and to the end after the last round, until nobody is there. The phase, the timer and the count
 * of questions are common to all, while packets holds what belongs to one player. Answers of
 * players and of travellers both go out through shout, and a right one from a player rolls a
 * packet that 5900 opens.
 */
import type { AnswerPeople } from '../../../../../src/proto/gen/types';
import { hourOf, perDay } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { isWritten } from '../../../core/words';
import type { Part } from '../../../kits/events/frame';
import { inWords } from '../../../kits/events/inWords';
import { column } from '../../../kits/events/kinds';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { personOfPlayer } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';

const [WAITING, ANSWERING, OVER] = [1, 2, 3];
const SECONDS = { first: 8, pause: 7, over: 60 };
const RIGHT = 0;
/** Whoever plays at this hour is called up to the roof. */
const INVITES_AT = 21;
const WRONG = 1;
const COMMENTS = [
  '这题我会！等等，又不会了。',
  '别挤，答案又不在我鞋里。',
  '饿了，脑子不转。',
  '念慢点，先生都念完了我还在磨墨。',
  '小声点，他们要听见我不会了。',
];
/** People of the road know the answer after so many seconds. */
const KNOWN_AFTER = 12;
const setting = (server: GameServer, row: number) => Number(column(server, 'gq_const', row, 'args'));
/** Most answers are numbers, and nobody should lose because he writes them in digits. */
const plain = (text: string) =>
  text.replaceAll(/\d+/g, (digits) => inWords(Number(digits))).replaceAll(/[\s。，！？!?,.]/g, '');

/** Questions on the roof, as long as somebody is there. */
export const roofQuiz: Part = ({ server, isOn, own, leaves }) => {
  const inside = new Set<Player>();
  const evening = perDay(() => ({ isInvited: false }));
  /** The packet that nobody has opened yet, the last question that was answered, and how many have come today. */
  const packets = own(
    () => ({ rewardId: 0, answered: 0, today: 0 }),
    (_, before) => ({ ...before, today: 0 }),
  );
  const thingsIn = (player: Player) => parseThings(column(server, 'gq_quesreward', packets(player).rewardId, 'reward'));
  leaves(thingsIn);
  // Undefined means that no quiz runs, and then the next 5894 starts one.
  let timer: NodeJS.Timeout | undefined;
  /** All questions so far: rounds begin anew. */
  let asked = 0;
  // The second at which the phase ends is stateTime. The first who was right is people, and he
  // stays there through the pause until the next question.
  let phase = { state: 0, round: 0, id: 0, lastId: 0, stateTime: 0, people: undefined as AnswerPeople | undefined };

  const reset = () => {
    clearTimeout(timer);
    timer = undefined;
    phase = { state: 0, round: 0, id: 0, lastId: 0, stateTime: 0, people: undefined };
  };
  server.atReset(() => {
    inside.clear();
    reset();
  });

  // Who lost his connection stays in the set but doesn't count, so a roof full of absent players
  // is an empty one.
  const here = () => [...inside].filter(({ connection }) => connection);
  // Compares running numbers, not question ids, so a question that comes again later can be
  // answered again. This is why reset leaves asked alone: set back, an old number could match a
  // new question.
  const hasAnswered = (player: Player) => packets(player).answered === asked;
  const questionOf = (player: Player) => {
    // The name of the first right one travels in a field of its own, not within the question.
    const { people: _, ...question } = phase;
    return { ...question, bcd: 0, isFinish: hasAnswered(player) };
  };

  const shout = (people: AnswerPeople, isRight: boolean) => {
    for (const player of here()) player.send(5896, { people });
    // Every line is shown, but only the first right one of a question is announced with 5902.
    if (!isRight || phase.people) return;
    phase.people = people;
    for (const player of here()) player.send(5902, { people });
  };

  /** The others say what comes to their minds, and one of them the answer. */
  const think = () => {
    const { round } = phase;
    const answer = column(server, 'gq_question', phase.id, 'answer');
    // At most five speak. The fourth says the answer after 12 seconds, and with fewer than four
    // travellers nobody does. The others speak after 2 to 14 seconds: a roll of 0.5 makes 8.
    for (const [index, { name, modelId, zizhi }] of travellersOf(server).slice(0, 5).entries()) {
      const knows = index === 3;
      const content = knows ? answer : server.oneOf(COMMENTS)!;
      const wait = knows ? KNOWN_AFTER : 2 + server.random() * KNOWN_AFTER;
      const say = () => {
        // A phase that ends doesn't cancel these timers, so a line that comes due in another round
        // or outside the answering is dropped here.
        if (phase.round !== round || phase.state !== ANSWERING) return;
        shout({ name, headId: modelId, quality: zizhi, content, surId: 0 }, knows);
      };
      setTimeout(say, wait * 1000).unref();
    }
  };

  const enter = (state: number, seconds: number) => {
    phase.state = state;
    // Set before the sending, because questionOf copies it into what the players get.
    phase.stateTime = server.seconds() + seconds;
    for (const player of here()) player.send(5897, questionOf(player));
    // goOn is declared further down, which works because enter runs only once the whole part is
    // set up.
    timer = setTimeout(goOn, seconds * 1000);
    timer.unref();
  };

  const askNext = () => {
    const ids = server.idsOf('gq_question');
    asked++;
    phase.round++;
    phase.lastId = phase.id;
    // Leaves out the question just asked, so the same one doesn't come twice in a row. At the
    // start lastId is 0. A table with a single row leaves nothing to choose from after its first
    // question, hence the 1.
    phase.id = server.oneOf(ids.filter((id) => id !== phase.lastId)) ?? 1;
    phase.people = undefined;
    enter(ANSWERING, setting(server, 23));
    think();
  };

  const goOn = () => {
    // Asked before all else, so the clock stops at the next change of phase once nobody is
    // connected.
    if (here().length === 0) reset();
    else if (phase.state === WAITING) askNext();
    else if (phase.state === OVER) {
      // Sets the round back to 0 before the new wait; otherwise the quiz would be over again after
      // one question.
      reset();
      enter(WAITING, SECONDS.first);
    } else if (phase.round < setting(server, 24)) {
      // During the pause lastId already names the question that has just ended. With 10 in row 24,
      // round 9 still leads to a pause and round 10 to the end.
      phase.lastId = phase.id;
      enter(WAITING, SECONDS.pause);
    } else enter(OVER, SECONDS.over);
  };

  server.afterRequest((player) => {
    if (!isOn() || hourOf(server) !== INVITES_AT || evening(player).isInvited) return;
    // Marked for this day, so later requests in the same hour bring no second call.
    evening(player).isInvited = true;
    player.send(5903, {});
  });

  server.on(5894, (player) => {
    inside.add(player);
    // Who has been called up doesn't come for soup: with him the next round begins.
    if (phase.state === OVER) reset();
    // Who comes while a quiz runs joins it as it stands; a second timer would drive the phases
    // twice.
    if (!timer) enter(WAITING, SECONDS.first);
    const { people } = phase;
    const { rewardId } = packets(player);
    // A packet that lies there unopened opens first.
    const times = { startTime: phase.stateTime, endTime: phase.stateTime, isFirst: rewardId > 0, rewardId };
    player.send(5894, { ...questionOf(player), ...times, ...(people && { people }) });
  });

  server.on(5898, (player) => {
    inside.delete(player);
  });

  server.on(5895, (player, { content }) => {
    if (!isWritten(player, content)) return;
    // Outside the answering, or after his right answer, what a player writes is mere talk: it is
    // shouted but neither judged nor answered.
    const isAsked = phase.state === ANSWERING && !hasAnswered(player);
    // Both sides go through plain, so "7" and "7！" become the same text.
    const isRight = isAsked && plain(content) === plain(column(server, 'gq_question', phase.id, 'answer'));
    const { name, quality, head } = personOfPlayer(player);
    shout({ name, headId: head, quality, content, surId: 0 }, isRight);
    if (!isAsked) return;
    const packet = packets(player);
    // Row 24 is also the number of rounds, so a day brings at most as many packets as one quiz has
    // questions. The question is still marked as answered.
    if (isRight && packet.today >= setting(server, 24)) {
      packet.answered = asked;
      tell(player, '答对了。今天的红包发完了，明天再来');
      return;
    }
    if (isRight) {
      packet.answered = asked;
      packet.today++;
      // Rolls from 1 to the number of rows, so the ids must run without gaps: with 5 rows, 0.99
      // gives 1 + 4 = 5.
      packet.rewardId = 1 + Math.floor(server.random() * server.idsOf('gq_quesreward').length);
    }
    // A wrong answer doesn't mark the question, so he may try again while the round lasts.
    player.send(5895, { result: isRight ? RIGHT : WRONG, rewardId: packet.rewardId });
  });

  server.on(5900, (player) => {
    // The things are looked up by rewardId, so they are given before it goes to 0, which stands
    // for no packet.
    give(player, thingsIn(player), null);
    packets(player).rewardId = 0;
  });
};
