import { request, requestEach } from '../../../core/net/request';
import { UILayerMng } from '../../../framework/UILayerMng';
import { EventStore } from '../../../kits/events/EventStore';
import type { Drawn } from '../../../kits/kinds/wheel';
import type {
  CharmRank,
  GC_5881,
  GC_5882,
  GC_5883,
  GC_5885,
  GC_5886,
  GC_5888,
  GC_5889,
  GC_5892,
  GC_5893,
  GC_5894,
  GC_5895,
  GC_5897,
  GC_5901,
  GC_5902,
} from '../../../proto';
import { EnterTipHelp } from '../../../state/EnterTipHelp';

const RIGHT = 0;
/** The invitation to the questions on the roof. */
const NOTICE = 27;
/** Windows in which the player is there already. */
const ROOF = ['Act230912DaTi', 'Act230912DaTiHongbao'];

/** The feast on the roof under the full moon. */
export const PBact230912 = new (class PBact230912 extends EventStore<GC_5881> {
  drawn: Drawn = { ids: [], items: '' };
  holders: readonly CharmRank[] | null = null;
  own: CharmRank | undefined;
  /** The questions that all players answer together; nothing before the player has come up to the roof. */
  quiz: GC_5894 | null = null;

  readonly ask = request(5881);
  readonly reqXunBao = request(5882, 'type');
  readonly reqLiBaoRew = request(5884, 'id');
  readonly reqBuyShop = request(5885, 'id', 'num');
  readonly reqRank = request(5886);
  readonly reqAxeRew = request(5887, 'id', 'type');
  readonly reqKanShu = request(5889);
  readonly reqBuyHKLibao = request(5892, 'type');
  readonly reqHKLibao = request(5893);
  readonly askDatiEnter = request(5894);
  /** Between the questions words only fly by, and have no answer. */
  readonly askDatiResult = requestEach(5895, 'content');
  readonly askDatiOpen = request(5900);
  readonly reqTqRew = request(5901);

  NDGC_5881(info: GC_5881): void {
    this.opened(info);
  }

  NDGC_5882({ freeCnt, blessValue, ids, rewards }: GC_5882): void {
    this.patch({ freeCnt, blessValue });
    this.drawn = { ids, items: rewards };
  }

  NDGC_5883({ update }: GC_5883): void {
    this.put('giftList', update);
  }

  NDGC_5885({ update }: GC_5885): void {
    this.put('shopInfo', update);
  }

  NDGC_5886({ rankList, myRank }: GC_5886): void {
    this.holders = rankList;
    this.own = myRank;
  }

  NDGC_5888({ update, buLinCnt }: GC_5888): void {
    this.put('axeInfos', ...update);
    this.patch({ buLinCnt });
  }

  NDGC_5889({ cutCnt }: GC_5889): void {
    this.patch({ cutCnt });
  }

  NDGC_5892({ type }: GC_5892): void {
    this.patch({ feedbackType: type });
  }

  NDGC_5893({ feedbackClaimedDay }: GC_5893): void {
    this.patch({ feedbackClaimedDay });
  }

  NDGC_5894(quiz: GC_5894): void {
    this.quiz = quiz;
  }

  NDGC_5895({ result, rewardId }: GC_5895): void {
    if (this.quiz && result === RIGHT) Object.assign(this.quiz, { rewardId, isFinish: true });
  }

  /** Nobody has answered a new question yet. */
  NDGC_5897(question: GC_5897): void {
    if (this.quiz) this.quiz = { ...this.quiz, people: undefined, ...question };
  }

  NDGC_5901({ tqstate }: GC_5901): void {
    this.patch({ tqstate });
  }

  NDGC_5902({ people }: GC_5902): void {
    if (this.quiz) this.quiz.people = people;
  }

  NDGC_5903(): void {
    const top = UILayerMng.gInst().gCLayer()?.uiName ?? '';
    if (!ROOF.some((name) => top.includes(`/${name}.`))) EnterTipHelp.open(NOTICE);
  }
})();
