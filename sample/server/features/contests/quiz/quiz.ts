/*
 * Runs the quiz as one chain of timed phases: a short wait, a start, then questions and reveals in
 * turn, and a final pause before the next round. enterPhase scores, tells everybody and sets the
 * timer that calls goOn, which picks the next phase or stops when nobody is connected. Messages
 * only change who is inside and where they stand; the sides are read when a question closes.
 * Enough answers in a week qualify a player for the exam, which gets the first say when somebody
 * enters or leaves.
 */
import { type AnswerRank, create, type People } from '../../../../../src/proto';
import { perDay, thisWeek } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { isWritten } from '../../../core/words';
import { award, type Place, placeOf, placesBy } from '../../../kits/places';
import { placesText, rankedGuilds, rankPrize } from '../../../kits/rankPrize';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { guildOf } from '../../../state/people/guilds';
import { personOfPlayer } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';
import { LIVES, PalaceExam } from './palaceExam';

/** The phases of the quiz. */
const [WAITING, STARTING, ANSWERING, REVEALED, OVER] = [0, 1, 2, 3, 4];
/**
 * Indexed by phase: 8 s to start, 14 s to answer, 7 s to look at the answer, 60 s between rounds.
 */
const SECONDS = [30, 8, 14, 7, 60];
const secondsOf = (state: number) => SECONDS[state] ?? 0;
const QUESTIONS = 6;
/**
 * tellAll tells right from wrong by comparing with these very objects, so outcomeOf must return
 * them and not copies.
 */
const RIGHT = { points: 10, reward: '106_0_2000,104_0_800' };
const WRONG = { points: 0, reward: '106_0_500' };
const COMMENT_PAUSE = 5;
/**
 * Added to at least 1 s, this keeps every change within the first 10 of the 14 s.
 */
const LATEST_CHANGE = 9;
/** In the last seconds of a question everybody stays where he is. */
const TOO_LATE = 2;
/** What the places bring. */
const LETTER = 187;
/** Row of table `palaceconst`. */
const FINAL = 13;
const COMMENTS = ['我站哪边哪边错', '这题我爷爷教过', '跟着人多的走', '左边的，看我！', '灯一亮就该揭晓了'];

/** A quiz that runs as long as somebody is there: everybody stands on the side of his answer. */
export function quiz(server: GameServer): void {
  // Logging out or leaving removes a player; his points stay for the places.
  const inside = new Set<Player>();
  /** Who has lost his line neither answers nor earns. */
  const here = () => [...inside].filter(({ connection }) => connection);
  /** Questions that a player has answered in this week's quizzes; enough of them lead into the final. */
  const answered = perDay(() => ({ count: 0 }), { period: thisWeek });
  const needed = () => Number(server.row('palaceconst', FINAL)?.args);
  const exam = new PalaceExam(server);
  const points = new Map<string, number>();
  // Travellers and players together. The records are changed in place when somebody switches
  // sides, and the same ones are sent out.
  let people: People[] = [];
  let phase = { state: WAITING, time: 0, sort: 1, id: 0 };
  // Undefined means that the quiz stands still, and the next to enter starts it.
  let timer: NodeJS.Timeout | undefined;
  // unref keeps a waiting timer from holding the process open.
  const later = (seconds: number, run: () => void) => setTimeout(run, seconds * 1000).unref();
  /** Each question comes once before one comes again. */
  let questions: number[] = [];
  const nextQuestion = (): number => {
    if (questions.length === 0) questions = [...server.idsOf('jtanswer')];
    // Drawing removes the question from the list; an empty table falls back to question 1.
    return questions.splice(Math.floor(server.random() * questions.length), 1)[0] ?? 1;
  };
  // Side 0 is right for rows marked '1', side 1 for the rest.
  const sideOf = (id: number) => (server.row('jtanswer', id)?.panduan === '1' ? 0 : 1);

  server.atReset(() => {
    clearTimeout(timer);
    // Without this the next to enter would take the quiz for running and wait in vain.
    timer = undefined;
    inside.clear();
    points.clear();
    phase = { state: WAITING, time: 0, sort: 1, id: 0 };
    people = [];
  });

  const guestOf = (player: Player): People => {
    const { name, model: show, rid, quality } = personOfPlayer(player);
    return create('People', { name, show, rid, quality });
  };
  const guests = (): People[] =>
    travellersOf(server).map(({ rid, name, modelId, zizhi }) =>
      create('People', { rid, name, show: modelId, quality: zizhi, pos: server.random() < 0.5 ? 0 : 1 }),
    );

  const places = () => placesBy(server, ({ rid }) => points.get(rid) ?? 0);
  const guildPlaces = () => rankedGuilds(server, (rid) => points.get(rid) ?? 0);
  const rankOf = ({ person, rank, score: point }: Place): AnswerRank => {
    const { name, quality, model: headId } = person;
    return create('AnswerRank', { name, quality, headId, rank, point });
  };
  type GuildPlace = ReturnType<typeof guildPlaces>[number];
  const guildRankOf = ({ rank, name, score: point }: GuildPlace) => create('AnswerRank', { rank, name, point });
  const ranks = () => ({ armyRank: guildPlaces().map(guildRankOf), peopleRank: places().map(rankOf) });

  /** Each day's first quiz pays its places, also to who has left before the end. */
  const reward = (): void => {
    const guilds = guildPlaces();
    for (const { person, rank } of places()) {
      if (!person.player) continue;
      // Rank 0 stands for no guild, or one without a place.
      const guildRank = guilds.find(({ id }) => id === guildOf(server, person.rid)?.id)?.rank ?? 0;
      const things = [...rankPrize(server, 'datijifen', rank), ...rankPrize(server, 'datijifen2', guildRank)];
      const says = [placesText(rank, guildRank)];
      award(person.player, 'quiz', { things, isThere: false, letter: LETTER, says });
    }
  };

  /** The last answer isn't followed by a pause. */
  const endTime = () => {
    const { state, sort, time } = phase;
    // Questions still to come after the present one, or all six before the first.
    const questions = state < ANSWERING ? QUESTIONS : QUESTIONS - sort;
    const pauses = state === ANSWERING ? questions : Math.max(0, questions - 1);
    const start = state === WAITING ? secondsOf(STARTING) : 0;
    // While waiting, 8 + 6 * 14 + 5 * 7 = 127 s follow the present phase. While question 2 is
    // open, 4 * 14 + 4 * 7 = 84 s follow; during its reveal one pause fewer, so 77 s.
    return state === OVER ? time : time + start + questions * secondsOf(ANSWERING) + pauses * secondsOf(REVEALED);
  };

  /** What the last question brought to somebody. */
  const outcomeOf = ({ pos }: People) => (pos === sideOf(phase.id) ? RIGHT : WRONG);

  // Besides telling, this pays the reward and counts the answer, so it may run only once for each
  // phase entered.
  const tellAll = () => {
    const all = ranks();
    for (const player of here()) {
      const own = people.find(({ rid }) => rid === player.rid);
      // OVER counts too, since the last question goes there without a reveal.
      const outcome = own && phase.state >= REVEALED ? outcomeOf(own) : undefined;
      const rew = outcome?.reward ?? '';
      if (rew) give(player, parseThings(rew), null);
      const result = outcome === WRONG ? 1 : 0;
      const week = answered(player);
      if (outcome) week.count++;
      // Equality, not "at least", so that the invitation comes once, with the very answer that
      // completes the number.
      const answerUp = outcome !== undefined && week.count === needed();
      if (answerUp) exam.qualify(player);
      const progress = Math.min(week.count, needed());
      player.send(5104, { ...phase, posInfo: people, result, rew, life: LIVES, answerUp, progress });
      player.send(5109, all);
    }
  };

  /** The others make up their minds one after the other. */
  const think = () => {
    // Players inside choose for themselves, even while their line is lost.
    for (const someone of people.filter(({ rid }) => ![...inside].some((player) => player.rid === rid))) {
      if (server.random() < 0.5) continue;
      later(1 + server.random() * LATEST_CHANGE, () => {
        // Nothing cancels these timers at a reset, so a late one must find out for itself that the
        // question is gone.
        if (phase.state !== ANSWERING) return;
        someone.pos = someone.pos === 0 ? 1 : 0;
        for (const player of here()) player.send(5103, { update: someone });
        const comment = server.random() < 0.4 ? server.oneOf(COMMENTS) : undefined;
        if (comment) for (const player of here()) player.send(5108, { msg: comment, bcd: 0 });
      });
    }
  };

  const welcome = (player: Player) => {
    const progress = Math.min(answered(player).count, needed());
    player.send(5101, { ...phase, posInfo: people, endTime: endTime(), life: LIVES, progress });
  };

  const enterPhase = (state: number, sort = phase.sort) => {
    // The id stays through the reveal and the end, because the right side is looked up by it.
    const id = state === ANSWERING ? nextQuestion() : phase.id;
    if (state === REVEALED || state === OVER) {
      // Points are added before tellAll, so that the ranks it sends already include this question.
      // Travellers score as well.
      for (const someone of people) points.set(someone.rid, (points.get(someone.rid) ?? 0) + outcomeOf(someone).points);
    }
    const seconds = secondsOf(state);
    phase = { state, sort, id, time: server.seconds() + seconds };
    tellAll();
    // Paid once the last points are in; they are kept until the next round, so the places can
    // still be looked up during the pause.
    if (state === OVER) reward();
    if (state === ANSWERING) think();
    timer = later(seconds, goOn);
  };

  const goOn = () => {
    // Checked between phases only: a quiz left by everybody runs its present phase to the end,
    // then stops.
    if (here().length === 0) {
      timer = undefined;
      // Nobody waits for the other questions: what was answered counts.
      if (phase.state !== OVER) reward();
      // Must come after the reward, which reads the points.
      points.clear();
      return;
    }
    const { state, sort } = phase;
    if (state === WAITING || state === OVER) {
      points.clear();
      enterPhase(STARTING, 1);
      // A new round has an end of its own.
      for (const player of here()) welcome(player);
    } else if (state === STARTING) enterPhase(ANSWERING);
    else if (state === ANSWERING) enterPhase(sort < QUESTIONS ? REVEALED : OVER);
    else enterPhase(ANSWERING, sort + 1);
  };

  server.on(5101, (player) => {
    // Somebody with a seat in the exam, or invited once its hour has come, doesn't enter the quiz
    // at all.
    if (exam.enter(player)) return;
    inside.add(player);
    // Travellers are made once and stay from round to round; they get their first side by chance.
    if (people.length === 0) people = guests();
    // Asking again while inside adds no second figure.
    if (!people.some(({ rid }) => rid === player.rid)) {
      const update = guestOf(player);
      people.push(update);
      for (const other of here()) if (other !== player) other.send(5103, { update });
    }
    // The first to enter waits 3 s. This comes before the welcome, which sends the phase and its
    // end.
    if (!timer) {
      phase = { state: WAITING, time: server.seconds() + 3, sort: 1, id: 0 };
      timer = later(3, goOn);
    }
    welcome(player);
  });

  server.on(5102, (player, { chose }) => {
    const own = people.find(({ rid }) => rid === player.rid);
    if (!own || phase.state !== ANSWERING || (chose !== 0 && chose !== 1)) return;
    // A choice with less than 2 s left changes nothing, but the record is still sent, so everybody
    // sees the side that counts.
    if (phase.time - server.seconds() >= TOO_LATE) own.pos = chose;
    for (const other of here()) other.send(5103, { update: own });
  });

  server.on(5105, (player) => {
    const mine = placeOf(places(), player.rid);
    const own = guildPlaces().find(({ id }) => id === guildOf(server, player.rid)?.id);
    // Own places are left out of the message when there are none.
    player.send(5105, { ...ranks(), ...(own && { myArmy: guildRankOf(own) }), ...(mine && { myRank: rankOf(mine) }) });
  });

  const leave = (player: Player): void => {
    // Leaving and then logging out does the work only once.
    if (!inside.delete(player)) return;
    people = people.filter(({ rid }) => rid !== player.rid);
    for (const other of here()) other.send(5106, { rid: player.rid });
  };
  // Who comes back asks to be let in again.
  server.afterLogout(leave);

  server.on(5106, (player) => {
    // Whoever is watching the exam leaves that; only others leave the quiz.
    if (!exam.leave(player)) leave(player);
  });

  server.on(5108, (player, { msg }) => {
    if (!isWritten(player, msg)) return;
    // The writer gets the time at which his pause ends, the others 0.
    player.send(5108, { msg, bcd: server.seconds() + COMMENT_PAUSE });
    for (const other of here()) if (other !== player) other.send(5108, { msg, bcd: 0 });
  });
}
