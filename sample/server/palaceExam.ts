/*
 * Runs a timed quiz final for one player at a time against guests whose answers are drawn by
 * chance. A qualified player starts it through enter once the hour has come; after that one timer
 * per exam leads from ask to reveal and back, until reveal finds the last question and settle
 * ranks everybody and pays. The player's requests only set the chosen key or read the last
 * ranking, so the exam moves on without them. Questions and results are sent only while isWatched
 * is set, and a reset of the server drops every exam.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { type AnswerRank, create, type People } from '../../src/proto';
import { give } from './bag';
import { hourOf } from './days';
import { developerCommand } from './developer';
import type { GameServer } from './GameServer';
import type { Player } from './Player';
import { travellersOf } from './people';

const [STARTING, ANSWERING, REVEALED, OVER] = [1, 2, 3, 4];
const PAUSE = { start: 6, reveal: 5 };
const PRIZE = 7000;
/**
 * Wrong answers take it from 2 to 1 to 0, and at 0 a candidate still plays; the third wrong one
 * puts him out.
 */
const LIVES = 2;
const [RIGHT, WRONG] = [1, 2];
/** The row of table `open` whose time ends with the hour of the exam. */
const EXAM = 178;
const GUESTS = 11;
/** How often the others know the answer. */
const KNOWS = 0.6;

interface Candidate {
  readonly who: Pick<People, 'rid' | 'name' | 'show' | 'quality'>;
  right: number;
  life: number;
  useTime: number;
  isRight: boolean;
}

interface Exam {
  state: number;
  time: number;
  id: number;
  sort: number;
  /**
   * The answer chosen for the running question, 0 while there is none.
   */
  key: number;
  readonly own: Candidate;
  readonly all: readonly Candidate[];
  asked: number[];
  /**
   * Set by show and cleared by leave; it decides what is sent, not whether the exam goes on.
   */
  isWatched: boolean;
  timer: NodeJS.Timeout | undefined;
}

const isIn = ({ life }: Candidate): boolean => life >= 0;
/**
 * Sorts a copy, so that the exam's own order stays. More right answers win, then more lives, then
 * less time.
 */
const ranked = (all: readonly Candidate[]): Candidate[] =>
  [...all].sort((a, b) => b.right - a.right || b.life - a.life || a.useTime - b.useTime);

/** The final of the quiz, for one player among others who answer by chance. It goes on while he is away. */
export class PalaceExam {
  private readonly exams = new Map<Player, Exam>();
  private readonly qualified = new Set<Player>();
  /** How the last exam ended. */
  private last: readonly Candidate[] = [];

  constructor(private readonly server: GameServer) {
    server.on(5111, (player, { key }) => this.choose(player, key));
    server.on(5112, (player) => {
      const list = this.last.map((candidate, i) => rankOf(candidate, i + 1));
      // Who wasn't in that exam has index -1 and thus no entry, and gets a blank rank with just
      // his name.
      const own = list[this.last.findIndex(({ who }) => who.rid === player.rid)];
      player.send(5112, { top3: list.slice(0, 3), myRank: own ?? create('AnswerRank', { name: player.name }) });
    });
    server.atReset(() => {
      // Emptying the map alone wouldn't stop an exam: its timer holds the exam itself and would go
      // on to pay the prize.
      for (const { timer } of this.exams.values()) clearTimeout(timer);
      this.exams.clear();
      this.qualified.clear();
      this.last = [];
    });
    developerCommand(server, 'exam', (player) => this.begin(player));
  }

  qualify(player: Player): void {
    this.qualified.add(player);
  }

  /** Lets a player in whose exam runs, or whose hour has come; false when there is none for him now. */
  enter(player: Player): boolean {
    // The part after the first "_" is the hour; without one it is 0 and the hour keeps nobody out.
    const [, hour = 0] = (this.server.row('open', EXAM)?.time ?? '').split('_').map(Number.parseFloat);
    if (!this.exams.has(player)) {
      if (!this.qualified.has(player) || hourOf(this.server) < hour) return false;
      this.begin(player);
      return true;
    }
    this.show(player);
    return true;
  }

  /** True when the player was in the exam. */
  leave(player: Player): boolean {
    const exam = this.exams.get(player);
    if (!exam?.isWatched) return false;
    exam.isWatched = false;
    return true;
  }

  private begin(player: Player): void {
    // The qualification is used up at the start, so once the exam is settled enter refuses until
    // qualify is called again.
    this.qualified.delete(player);
    // The developer command can begin a second exam while one runs; the old one must not go on
    // beside it.
    clearTimeout(this.exams.get(player)?.timer);
    const candidate = (who: Candidate['who']): Candidate => ({
      who,
      right: 0,
      life: LIVES,
      useTime: 0,
      isRight: false,
    });
    const own = candidate({ rid: player.rid, name: player.name, show: player.heroId, quality: 2 });
    const guests = travellersOf(this.server).slice(0, GUESTS);
    const others = guests.map(({ rid, name, modelId, zizhi }) =>
      candidate({ rid, name, show: modelId, quality: zizhi }),
    );
    const exam: Exam = {
      state: STARTING,
      time: this.server.seconds() + PAUSE.start,
      id: 0,
      sort: 1,
      key: 0,
      own,
      all: [own, ...others],
      asked: [],
      isWatched: true,
      timer: undefined,
    };
    this.exams.set(player, exam);
    this.show(player);
    this.later(exam, PAUSE.start, () => this.ask(player, exam));
  }

  private show(player: Player): void {
    const exam = this.exams.get(player);
    if (!exam) return;
    exam.isWatched = true;
    player.send(5101, { ...this.stateOf(exam), type: 1, goldNum: PRIZE, endTime: exam.time, key: exam.key });
  }

  private rule(id: number): number {
    return Number(this.server.row('palaceconst', id)?.args);
  }

  /**
   * An exam has one step pending at a time, and its timer is kept so that begin and a reset can
   * cancel it. A pending step doesn't keep the process alive.
   */
  private later(exam: Exam, seconds: number, run: () => void): void {
    exam.timer = setTimeout(run, seconds * 1000).unref();
  }

  private choose(player: Player, key: number): void {
    const exam = this.exams.get(player);
    if (exam?.state !== ANSWERING) return;
    // The choice may be changed until the time is up, as reveal reads only the last key.
    exam.key = key;
    player.send(5111, { key });
  }

  /** Whoever was wrong loses a life with the next question, and hears of it then. */
  private ask(player: Player, exam: Exam): void {
    // Before the first question nobody has answered, so nobody may lose a life for isRight still
    // being false.
    for (const candidate of exam.all) if (exam.asked.length > 0 && !candidate.isRight) candidate.life--;
    const open = this.server.idsOf('palacetest').filter((id) => !exam.asked.includes(id));
    // With every question asked the list is empty, the pick is undefined and question 1 comes
    // again.
    const id = open[Math.floor(this.server.random() * open.length)] ?? 1;
    const seconds = this.rule(5);
    exam.asked.push(id);
    Object.assign(exam, { id, key: 0, state: ANSWERING, time: this.server.seconds() + seconds });
    if (exam.isWatched) {
      player.send(5111, { key: 0 });
      player.send(5110, this.stateOf(exam));
    }
    this.later(exam, seconds, () => this.reveal(player, exam));
  }

  private reveal(player: Player, exam: Exam): void {
    const { own, all } = exam;
    for (const candidate of all.filter(isIn)) {
      const knows = this.server.random() < KNOWS;
      // The guests' answers are drawn, the player's is compared; with no choice his key is still
      // 0.
      candidate.isRight = candidate === own ? exam.key === this.answerTo(exam.id) : knows;
      if (candidate.isRight) candidate.right++;
      // Everybody still in is charged the full time for the question, however early the choice
      // came.
      candidate.useTime += this.rule(5);
    }
    // The life for this answer isn't taken yet, so a wrong answer at 0 is already the end for the
    // player, even with guests left.
    const isLast = exam.sort >= this.rule(11) || (!own.isRight && own.life === 0);
    Object.assign(exam, { state: isLast ? OVER : REVEALED, time: this.server.seconds() + PAUSE.reveal });
    if (exam.isWatched) player.send(5110, this.stateOf(exam));
    this.later(exam, PAUSE.reveal, () => {
      // Counted on before settle too, which is why settle takes 1 off for the number of questions
      // finished.
      exam.sort++;
      if (isLast) this.settle(player, exam);
      else this.ask(player, exam);
    });
  }

  private answerTo(id: number): number {
    return Number(this.server.row('palacetest', id)?.trueKey);
  }

  /** Whoever answered the last question with a life left shares the prize. */
  private settle(player: Player, exam: Exam): void {
    const { own, all, sort } = exam;
    this.exams.delete(player);
    this.last = ranked(all);
    const { right, useTime, who } = own;
    const rank = this.last.indexOf(own) + 1;
    const result = { finish: sort - 1, trueNum: right, time: useTime, rank };
    if (exam.isWatched) {
      player.send(5113, { settle: create('AnswerSettle', { ...who, head: who.show, ...result }) });
    }
    // Lives are as they were before the last question, so whoever still had one wins even if
    // wrong, and at 0 only a right answer counts.
    const winners = all.filter((candidate) => candidate.life > 0 || candidate.isRight);
    // Rounded down: 5 winners get 1400 each, 3 get 2333. The 1 avoids dividing by zero when nobody
    // is left.
    const share = Math.floor(PRIZE / Math.max(1, winners.length));
    if (winners.includes(own)) give(player, [{ type: AttrId.YuanBao, id: 0, num: share }]);
  }

  private stateOf({ state, time, id, sort, own, all }: Exam) {
    const here = all.filter(isIn);
    // Until the reveal everybody's result is 0, as isRight still holds the answer to the question
    // before.
    const resultOf = ({ isRight }: Candidate) => (state >= REVEALED ? (isRight ? RIGHT : WRONG) : 0);
    const posInfo = here.map((candidate) => create('People', { ...candidate.who, result: resultOf(candidate) }));
    const { useTime, life, right } = own;
    return { state, time, posInfo, id, sort, useTime, remain: here.length, life: Math.max(0, life), right };
  }
}

function rankOf({ who, right, useTime }: Candidate, rank: number): AnswerRank {
  const { name, show, quality } = who;
  return create('AnswerRank', { rank, name, headId: show, quality, point: right, allUseTime: useTime });
}
