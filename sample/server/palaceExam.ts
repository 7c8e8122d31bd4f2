import { type AnswerRank, create, type People } from '../../src/proto';
import { travellersOf } from './crowd';
import type { GameServer } from './GameServer';
import type { Player } from './Player';

const [STARTING, ANSWERING, REVEALED, OVER] = [1, 2, 3, 4];
const PAUSE = { start: 6, reveal: 5 };
const PRIZE = 88_000;
const LIVES = 2;
const [RIGHT, WRONG] = [1, 2];

interface Exam {
  state: number;
  time: number;
  id: number;
  sort: number;
  key: number;
  right: number;
  life: number;
  useTime: number;
  asked: number[];
  timer: NodeJS.Timeout | undefined;
}

/** The weekly final of the quiz, for one player among others who answer by chance. */
export class PalaceExam {
  private readonly exams = new Map<Player, Exam>();

  constructor(private readonly server: GameServer) {
    server.on(5111, (player, { key }) => this.choose(player, key));
    server.on(5112, (player) => player.send(5112, { top3: this.best(), myRank: this.ownRank(player) }));
    server.atReset(() => {
      for (const player of [...this.exams.keys()]) this.leave(player);
    });
  }

  enter(player: Player): void {
    const exam: Exam = {
      state: STARTING,
      time: this.server.seconds() + PAUSE.start,
      id: 0,
      sort: 1,
      key: 0,
      right: 0,
      life: LIVES,
      useTime: 0,
      asked: [],
      timer: undefined,
    };
    this.exams.set(player, exam);
    player.send(5101, { ...this.stateOf(exam, player), type: 1, goldNum: PRIZE, endTime: exam.time });
    this.later(exam, PAUSE.start, () => this.ask(player, exam));
  }

  /** True when the player was in the exam. */
  leave(player: Player): boolean {
    clearTimeout(this.exams.get(player)?.timer);
    return this.exams.delete(player);
  }

  private rule(id: number): number {
    return Number(this.server.row('palaceconst', id)?.args);
  }

  private later(exam: Exam, seconds: number, run: () => void): void {
    exam.timer = setTimeout(run, seconds * 1000).unref();
  }

  private choose(player: Player, key: number): void {
    const exam = this.exams.get(player);
    if (exam?.state !== ANSWERING) return;
    exam.key = key;
    player.send(5111, { key });
  }

  private ask(player: Player, exam: Exam): void {
    const open = this.server.idsOf('palacetest').filter((id) => !exam.asked.includes(id));
    const id = open[Math.floor(this.server.random() * open.length)] ?? 1;
    const seconds = this.rule(5);
    exam.asked.push(id);
    Object.assign(exam, { id, key: 0, state: ANSWERING, time: this.server.seconds() + seconds });
    player.send(5111, { key: 0 });
    player.send(5110, this.stateOf(exam, player));
    this.later(exam, seconds, () => this.reveal(player, exam));
  }

  private reveal(player: Player, exam: Exam): void {
    const isRight = exam.key === Number(this.server.row('palacetest', exam.id)?.trueKey);
    const isLast = exam.sort >= this.rule(11) || (!isRight && exam.life === 0);
    exam.useTime += this.rule(5);
    if (isRight) exam.right++;
    else if (exam.life > 0) exam.life--;
    Object.assign(exam, { state: isLast ? OVER : REVEALED, time: this.server.seconds() + PAUSE.reveal });
    player.send(5110, this.stateOf(exam, player, isRight));
    if (isLast) this.later(exam, PAUSE.reveal, () => this.settle(player, exam));
    else {
      this.later(exam, PAUSE.reveal, () => {
        exam.sort++;
        this.ask(player, exam);
      });
    }
  }

  private settle(player: Player, exam: Exam): void {
    const { name, rid, heroId } = player;
    const result = { finish: exam.sort, trueNum: exam.right, time: exam.useTime, rank: 12 - exam.right };
    player.send(5113, { settle: create('AnswerSettle', { name, rid, head: heroId, quality: 2, ...result }) });
  }

  private stateOf(exam: Exam, player: Player, isRight?: boolean) {
    const { state, time, id, sort, useTime, life, right } = exam;
    const others = travellersOf(this.server).slice(0, Math.max(3, 12 - sort));
    const resultOf = (chance: boolean) => (state >= REVEALED ? (chance ? RIGHT : WRONG) : 0);
    const posInfo: People[] = others.map(({ rid, name, modelId, zizhi }) =>
      create('People', { rid, name, show: modelId, quality: zizhi, result: resultOf(this.server.random() < 0.6) }),
    );
    const { rid, name, heroId } = player;
    posInfo.push(create('People', { rid, name, show: heroId, quality: 2, result: resultOf(isRight ?? false) }));
    return { state, time, posInfo, id, sort, useTime, remain: posInfo.length, life, right };
  }

  private best(): AnswerRank[] {
    return travellersOf(this.server)
      .slice(0, 3)
      .map(({ name, modelId, zizhi }, i) =>
        create('AnswerRank', {
          rank: i + 1,
          name,
          headId: modelId,
          quality: zizhi,
          point: 6 - i,
          allUseTime: 40 + i * 9,
        }),
      );
  }

  private ownRank(player: Player): AnswerRank {
    const exam = this.exams.get(player);
    return create('AnswerRank', {
      rank: 0,
      name: player.name,
      point: exam?.right ?? 0,
      allUseTime: exam?.useTime ?? 0,
    });
  }
}
