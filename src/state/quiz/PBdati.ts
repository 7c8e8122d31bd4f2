import { provide } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { Store } from '../../core/data/Store';
import { request, requestEach, requestLast } from '../../core/net/request';
import type {
  AnswerRank,
  AnswerSettle,
  GC_5101,
  GC_5103,
  GC_5104,
  GC_5105,
  GC_5106,
  GC_5108,
  GC_5109,
  GC_5110,
  GC_5111,
  GC_5112,
  GC_5113,
  People,
} from '../../proto';
import { EnterTipHelp } from '../EnterTipHelp';

export enum QuizState {
  waiting = 0,
  starting = 1,
  answering = 2,
  revealed = 3,
  over = 4,
}

export enum QuizSide {
  left = 0,
  right = 1,
}

const QUALIFIED_TIP = 28;
/** In the answer to an entry: the weekly final and not the quiz. */
export const PALACE = 1;

type StateFields = Pick<GC_5101, 'state' | 'time' | 'posInfo' | 'id' | 'sort' | 'life' | 'progress'>;

/** Whose side the hall doesn't know stands on the left, where everybody begins. */
function giveSide(someone: People): void {
  if (someone.pos !== QuizSide.right) someone.pos = QuizSide.left;
}

/** The quiz: a hall full of players, of whom each stands on the side of his answer. */
export const PBdati = new (class PBdati extends Store {
  /** The player is inside; what comes later is dropped. */
  init = false;
  /** Who has left isn't called back by the next round. */
  private hasLeft = false;
  state = QuizState.waiting;
  /** When the phase ends, in server seconds. */
  cdTime = 0;
  endTime = 0;
  roleList: People[] = [];
  titleId = 0;
  sort = 1;
  /** 1 after a wrong answer. */
  result = 0;
  rew = '';
  rankData: GC_5105 | null = null;
  armyRankList: AnswerRank[] = [];
  roleRankList: AnswerRank[] = [];
  /** From this server second on the player may send the next comment. */
  bcd = 0;
  autoTipEnter = false;
  maxLife = 0;
  maxExp = 0;
  /** The player has just qualified for the final. */
  maxTip = false;
  // The palace exam: its prize in yuanbao, the chosen option, right answers, players left and the time used.
  maxGoldNum = 0;
  maxKey = 0;
  maxKeyNum = 0;
  maxRemain = 0;
  maxUseTime = 0;
  maxRankData: GC_5112 | null = null;
  /** What the exam has brought, once it is over for the player. */
  maxSettle: AnswerSettle | null = null;

  protected override keep() {
    return ['autoTipEnter'] as const;
  }

  reqDati(): void {
    this.hasLeft = false;
    request(5101, {});
  }

  readonly reqChose = requestLast(5102, 'chose');

  readonly reqRank = requestLast(5105);

  reqClose(): void {
    this.init = false;
    this.hasLeft = true;
    requestEach(5106, {});
  }

  readonly reqDanMu = request(5108, 'msg');
  readonly reqMaxKey = requestLast(5111, 'key');
  readonly reqMaxRank = request(5112);

  showMaxTip(): void {
    EnterTipHelp.open(QUALIFIED_TIP);
  }

  NDGC_5101(message: GC_5101): void {
    if (this.hasLeft) return;
    this.init = true;
    this.endTime = message.endTime;
    this.takeState(message);
    if (message.bcd > 0) this.bcd = message.bcd;
    if (message.type !== PALACE) {
      UIOpen.DaTiSceneShow?.();
      return;
    }
    this.takeExam(message);
    this.maxGoldNum = message.goldNum;
    this.maxKey = message.key;
    this.maxSettle = null;
    UIOpen.DaTiMaxShow?.();
  }

  NDGC_5103({ update }: GC_5103): void {
    giveSide(update);
    const index = this.roleList.findIndex(({ rid }) => rid === update.rid);
    if (index >= 0) this.roleList[index] = update;
    else this.roleList.push(update);
  }

  NDGC_5104(message: GC_5104): void {
    if (!this.init) return;
    this.takeState(message);
    this.result = message.result;
    this.rew = message.rew;
    this.maxTip = message.answerUp;
  }

  NDGC_5105(message: GC_5105): void {
    this.rankData = message;
    UIOpen.DaTiRankShow?.();
  }

  NDGC_5106({ rid }: GC_5106): void {
    this.roleList = this.roleList.filter((someone) => someone.rid !== rid);
  }

  NDGC_5108({ bcd }: GC_5108): void {
    if (bcd > 0) this.bcd = bcd;
  }

  NDGC_5109({ armyRank, peopleRank }: GC_5109): void {
    this.armyRankList = armyRank;
    this.roleRankList = peopleRank;
  }

  NDGC_5110(message: GC_5110): void {
    if (!this.init) return;
    this.takeState({ ...message, progress: this.maxExp });
    this.takeExam(message);
  }

  NDGC_5111({ key }: GC_5111): void {
    if (this.init) this.maxKey = key;
  }

  NDGC_5112(message: GC_5112): void {
    this.maxRankData = message;
  }

  NDGC_5113({ settle }: GC_5113): void {
    this.maxSettle = settle ?? null;
  }

  private takeExam({ right, remain, useTime }: Pick<GC_5110, 'right' | 'remain' | 'useTime'>): void {
    this.maxKeyNum = right;
    this.maxRemain = remain;
    this.maxUseTime = useTime;
  }

  private takeState({ state, time, posInfo, id, sort, life, progress }: StateFields): void {
    this.state = state;
    this.cdTime = time;
    posInfo.forEach(giveSide);
    this.roleList = posInfo;
    if (id > 0) this.titleId = id;
    this.sort = sort;
    this.maxLife = life;
    this.maxExp = progress;
  }
})();

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    PBdati: typeof PBdati;
  }
}
provide('PBdati', PBdati);
