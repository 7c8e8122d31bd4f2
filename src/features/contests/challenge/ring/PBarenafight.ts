import { use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { Store } from '../../../../core/data/Store';
import { TableMng } from '../../../../core/data/TableMng';
import { request, requestOne } from '../../../../core/net/request';
import { whenAnswered } from '../../../../core/net/then';
import { escapeHtml } from '../../../../engine';
import type {
  ContestRankEntityVo,
  ContestReportVo,
  GC_3701,
  GC_3704,
  GC_3705,
  GC_3707,
  GC_3709,
  GC_3710,
  GC_3711,
} from '../../../../proto';

const CLIMBED = 77;

/** The news that somebody has climbed the ladder. What players call themselves is text in it and nothing else. */
function noticeText(name: string, rank: number): string {
  const [first = '', second = '', ...rest] = TableMng.v_s('broadcast', CLIMBED, 'content').split('%s');
  const who = escapeHtml(name);
  return [first, who, second, rank, ...rest].join('').replaceAll('{0}', () => who);
}

/** The ring arena: a ladder of players and others, of which the player sees the places near his own. */
export const PBarenafight = new (class PBarenafight extends Store {
  data: GC_3701 | null = null;
  /** The places in sight, the player's own perhaps among them. */
  fightList: readonly ContestRankEntityVo[] = [];
  reports: readonly ContestReportVo[] = [];
  rankList: readonly ContestRankEntityVo[] = [];
  myRanData: ContestRankEntityVo | null = null;
  mySort = 0;
  /** Free challenges left. */
  remainTime = 0;
  /** When the next challenge comes back, in seconds; -1 when none does. */
  recovery = -1;
  /** Paid challenges left today. */
  remainBuy = 0;

  readonly reqBattle = requestOne(3704, 'sort');
  readonly reqRefresh = request(3705);
  readonly reqReport = request(3707);
  readonly reqPlayBack = request(3708, 'battlePath');
  readonly reqRank = request(3709);
  readonly reqTiaoZhanJL = request(3710, 'id');
  readonly reqResetTime = request(3711);

  /** Asks for the ladder; the answer opens the arena. */
  reqData(): void {
    whenAnswered(3701, () => UIOpen.Ringfight_SUI?.());
    this.lookAgain();
  }

  /** The arena is open already. */
  readonly lookAgain = request(3701);

  /** Wins and their rewards begin anew; the server knows how many challenges there are. */
  beginDay(): void {
    if (!this.data) return;
    Object.assign(this.data, { dayWin: 0, dayRew: [] });
    this.reqResetTime();
  }

  NDGC_3701(message: GC_3701): void {
    const { remainBuy, remainTime, recovery, mySort, fightList } = message;
    this.data = message;
    Object.assign(this, { remainBuy, remainTime, recovery, mySort, fightList });
  }

  /** After a fight of his own, or when somebody has taken his place. */
  NDGC_3704(message: GC_3704): void {
    const { data } = this;
    const { fightList, maxRank, mysort, dayWin, recovery, remainTime, remainBuy, name, num } = message;
    if (mysort) use('PBtheone')?.climbed(mysort);
    if (!data) return;
    if (fightList.length > 0) this.fightList = fightList;
    if (maxRank) data.maxRank = maxRank;
    if (mysort) this.mySort = mysort;
    data.dayWin = dayWin;
    Object.assign(this, { recovery, remainTime, remainBuy });
    if (name) UIOpen.ReachTargetShow?.('NoticeShow', noticeText(name, num));
  }

  NDGC_3705({ refreshCd, fightList }: GC_3705): void {
    if (!this.data) return;
    this.data.refreshCd = refreshCd;
    if (fightList.length > 0) this.fightList = fightList;
  }

  NDGC_3707({ reports }: GC_3707): void {
    if (reports.length > 0) this.reports = reports;
  }

  NDGC_3709({ rankList, myRank }: GC_3709): void {
    if (rankList.length > 0) this.rankList = rankList;
    this.myRanData = myRank ?? null;
  }

  NDGC_3710({ id }: GC_3710): void {
    this.data?.dayRew.push(id);
  }

  NDGC_3711({ remainTime, recovery }: GC_3711): void {
    this.remainTime = remainTime;
    this.recovery = recovery;
  }
})();
