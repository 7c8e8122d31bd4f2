import { AttrId } from '../../../../../src/defs/GameEnum';
import { type AnswerRank, create, type People } from '../../../../../src/proto';
import { midnight, perDay, secondsOf, thisWeek } from '../../../core/days';
import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { callsOnly } from '../../../kits/timetable';
import { give } from '../../../state/bag';
import { postLeft } from '../../../state/people/mail';
import { personOfPlayer } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';

const [STARTING, ANSWERING, REVEALED, OVER] = [1, 2, 3, 4];
const PAUSE = { start: 6, reveal: 5 };
const PRIZE = 7000;
/** Wrong answers that somebody survives in the final. */
export const LIVES = 2;
const [RIGHT, WRONG] = [1, 2];
/** The row of table `yugao` that calls to the exam. */
const CALL = 8;
/** The row of table `open` whose time ends with the hour of the exam. */
const EXAM = 178;
const GUESTS = 11;
/** How often the others know the answer. */
const KNOWS = 0.6;
/** The row of table `palaceconst` with the seconds for an answer. */
const ANSWER_TIME = 5;

interface Candidate {
  readonly who: Pick<People, 'rid' | 'name' | 'show' | 'quality'>;
  /** Missing for people of the road, who answer by chance. */
  readonly player?: Player;
  right: number;
  life: number;
  useTime: number;
  /** Seconds until he had chosen the present answer. */
  took: number;
  isRight: boolean;
  key: number;
  isWatching: boolean;
  /** He has been told how it ended for him. */
  isDone: boolean;
}

interface Exam {
  state: number;
  time: number;
  id: number;
  sort: number;
  readonly all: Candidate[];
  readonly asked: number[];
  timer: NodeJS.Timeout | undefined;
}

const isIn = ({ life }: Candidate): boolean => life >= 0;
const ranked = (all: readonly Candidate[]): Candidate[] =>
  [...all].sort((a, b) => b.right - a.right || a.useTime - b.useTime);

const candidate = (who: Candidate['who'], player?: Player): Candidate => {
  const nothing = { right: 0, useTime: 0, took: 0, isRight: false, key: 0, isDone: false };
  return { who, ...(player && { player }), life: LIVES, isWatching: player !== undefined, ...nothing };
};

/** People of the road take some time over each question, each his own. */
const paceOf = ({ who }: Candidate, question: number, most: number): number =>
  1 + ((Number(who.rid) + question * 5) % most);

/** Who has answered enough in a week's quizzes is invited in that week. */
const invitationOf = perDay(() => ({ isOpen: false }), { period: thisWeek });
const isInvited = (player: Player): boolean => invitationOf(player).isOpen;

/**
 * The final of the quiz. Whoever comes before the first question sits in the same room, beside people of the road. It
 * goes on while somebody is away.
 */
export class PalaceExam {
  private exams: Exam[] = [];
  /** How the last exam ended. */
  private last: readonly Candidate[] = [];

  constructor(private readonly server: GameServer) {
    callsOnly(server, CALL, isInvited);
    server.on(5111, (player, { key }) => this.choose(player, key));
    server.on(5112, (player) => {
      const list = this.last.map((one, i) => rankOf(one, i + 1));
      const own = list[this.last.findIndex(({ who }) => who.rid === player.rid)];
      player.send(5112, { top3: list.slice(0, 3), myRank: own ?? create('AnswerRank', { name: player.name }) });
    });
    // Who comes back asks to be let in again.
    server.afterLogout((player) => void this.leave(player));
    server.atReset(() => {
      for (const { timer } of this.exams) clearTimeout(timer);
      this.exams = [];
      this.last = [];
    });
    developerCommand(server, 'exam', (player) => this.join(player));
  }

  qualify(player: Player): void {
    invitationOf(player).isOpen = true;
  }

  /** Lets a player in whose exam runs, or whose hour has come; false when there is none for him now. */
  enter(player: Player): boolean {
    if (this.show(player)) return true;
    const [, begin = ''] = (this.server.row('open', EXAM)?.time ?? '').split('_');
    if (!isInvited(player) || this.server.seconds() - midnight(this.server) < secondsOf(begin)) return false;
    this.join(player);
    return true;
  }

  /** True when the player was in the exam. */
  leave(player: Player): boolean {
    const { own } = this.seatOf(player) ?? {};
    if (!own?.isWatching) return false;
    own.isWatching = false;
    return true;
  }

  private seatOf(player: Player): { exam: Exam; own: Candidate } | undefined {
    for (const exam of this.exams) {
      const own = exam.all.find((one) => one.player === player && !one.isDone);
      if (own) return { exam, own };
    }
    return undefined;
  }

  private join(player: Player): void {
    invitationOf(player).isOpen = false;
    if (this.show(player)) return;
    const { rid, name, model, quality } = personOfPlayer(player);
    const exam = this.exams.find(({ state }) => state === STARTING) ?? this.begin();
    exam.all.push(candidate({ rid, name, show: model, quality }, player));
    this.show(player);
  }

  private begin(): Exam {
    const guests = travellersOf(this.server).slice(0, GUESTS);
    const exam: Exam = {
      state: STARTING,
      time: this.server.seconds() + PAUSE.start,
      id: 0,
      sort: 1,
      all: guests.map(({ rid, name, modelId, zizhi }) => candidate({ rid, name, show: modelId, quality: zizhi })),
      asked: [],
      timer: undefined,
    };
    this.exams.push(exam);
    this.later(exam, PAUSE.start, () => this.ask(exam));
    return exam;
  }

  private show(player: Player): boolean {
    const seat = this.seatOf(player);
    if (!seat) return false;
    const { exam, own } = seat;
    own.isWatching = true;
    player.send(5101, { ...this.stateFor(exam, own), type: 1, goldNum: PRIZE, endTime: exam.time, key: own.key });
    return true;
  }

  private rule(id: number): number {
    return Number(this.server.row('palaceconst', id)?.args);
  }

  private later(exam: Exam, seconds: number, run: () => void): void {
    exam.timer = setTimeout(run, seconds * 1000).unref();
  }

  private choose(player: Player, key: number): void {
    const { exam, own } = this.seatOf(player) ?? {};
    if (exam?.state !== ANSWERING || !own) return;
    own.key = key;
    own.took = this.rule(ANSWER_TIME) - Math.max(0, exam.time - this.server.seconds());
    player.send(5111, { key });
  }

  /** Those of the players who still answer. */
  private playing({ all }: Exam): Candidate[] {
    return all.filter(({ player, isDone }) => player && !isDone);
  }

  private tell(exam: Exam, run: (player: Player, own: Candidate) => void): void {
    for (const own of this.playing(exam)) if (own.player && own.isWatching) run(own.player, own);
  }

  /** Whoever was wrong loses a life with the next question, and hears of it then. */
  private ask(exam: Exam): void {
    const seconds = this.rule(ANSWER_TIME);
    for (const one of exam.all) {
      if (exam.asked.length > 0 && !one.isRight) one.life--;
      one.key = 0;
      one.took = one.player ? seconds : paceOf(one, exam.asked.length, seconds);
    }
    const open = this.server.idsOf('palacetest').filter((id) => !exam.asked.includes(id));
    const id = this.server.oneOf(open) ?? 1;
    exam.asked.push(id);
    Object.assign(exam, { id, state: ANSWERING, time: this.server.seconds() + seconds });
    this.tell(exam, (player, own) => {
      player.send(5111, { key: 0 });
      player.send(5110, this.stateFor(exam, own));
    });
    this.later(exam, seconds, () => this.reveal(exam));
  }

  /** Whoever is wrong without a life left has ended; the others go on. */
  private reveal(exam: Exam): void {
    for (const one of exam.all.filter(isIn)) {
      one.isRight = one.player ? one.key === this.answerTo(exam.id) : this.server.random() < KNOWS;
      if (one.isRight) one.right++;
      one.useTime += one.took;
    }
    const isLast = exam.sort >= this.rule(11);
    const ends = (own: Candidate) => isLast || (!own.isRight && own.life === 0);
    Object.assign(exam, { state: REVEALED, time: this.server.seconds() + PAUSE.reveal });
    this.tell(exam, (player, own) => {
      player.send(5110, { ...this.stateFor(exam, own), state: ends(own) ? OVER : REVEALED });
    });
    this.later(exam, PAUSE.reveal, () => {
      for (const own of this.playing(exam).filter(ends)) this.tellEnd(exam, own);
      if (this.playing(exam).length === 0) {
        this.settle(exam);
        return;
      }
      exam.sort++;
      this.ask(exam);
    });
  }

  private answerTo(id: number): number {
    return Number(this.server.row('palacetest', id)?.trueKey);
  }

  private tellEnd({ all, sort }: Exam, own: Candidate): void {
    own.isDone = true;
    const { right, useTime, who, player, isWatching } = own;
    const result = { finish: sort, trueNum: right, time: useTime, rank: ranked(all).indexOf(own) + 1 };
    if (isWatching) player?.send(5113, { settle: create('AnswerSettle', { ...who, head: who.show, ...result }) });
  }

  /** Whoever answered the last question with a life left shares the prize. */
  private settle(exam: Exam): void {
    this.exams = this.exams.filter((other) => other !== exam);
    this.last = ranked(exam.all);
    const winners = exam.all.filter(({ life, isRight }) => life > 0 || (life === 0 && isRight));
    const prize = [{ type: AttrId.YuanBao, id: 0, num: Math.floor(PRIZE / Math.max(1, winners.length)) }];
    for (const { player, isWatching } of winners) {
      if (!player) continue;
      if (isWatching && player.connection) give(player, prize);
      else postLeft(player, this.server.row('open', EXAM)?.name ?? '', prize);
    }
  }

  private stateFor({ state, time, id, sort, all }: Exam, { useTime, life, right }: Candidate) {
    const here = all.filter(isIn);
    const resultOf = ({ isRight }: Candidate) => (state >= REVEALED ? (isRight ? RIGHT : WRONG) : 0);
    const posInfo = here.map((one) => create('People', { ...one.who, result: resultOf(one) }));
    return { state, time, posInfo, id, sort, useTime, remain: here.length, life: Math.max(0, life), right };
  }
}

function rankOf({ who, right, useTime }: Candidate, rank: number): AnswerRank {
  const { name, show, quality } = who;
  return create('AnswerRank', { rank, name, headId: show, quality, point: right, allUseTime: useTime });
}
