import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { nameHtml } from '../../../core/text/nameHtml';
import { ServerTime } from '../../../core/time/ServerTime';
import { Claim } from '../../../defs/Claim';
import { rangeOf } from '../../../kits/people/Bands';
import type { Item, JiangHuWarInfo, ZhanGongRank } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { PBjianghu } from '../classic/PBjianghu';
import { PBjianghuevent } from '../rooms/PBjianghuevent';

/** The row of the step that pays again and again beyond the last one. */
const EXTRA = 0;
/** What the server says of a step. */
const [REACHED, CLAIMED] = [1, 2];
/** Among the wars that concern the player: something goes on in a city. */
const EVENT = 5;
const BAR = 166;
const WHITE = '#ffffff';
const SOON = '#0b8940';
const PLAIN = '#45516b';

/** A step of the war score. */
export interface JiangHuScoreVo {
  readonly id: number;
  readonly num: number;
  /** What is needed more than for the step before. */
  readonly expScore: number;
  readonly award: string;
}

/** The next step, as the bar of the strip shows it. */
export interface JiangHuScoreInfoVo {
  readonly nowScore: number;
  readonly expScore: number;
  readonly nowMaxScore: number;
  /** Length of the bar, from 1 to 166. */
  readonly exp: number;
  readonly expStr: string;
  readonly status: boolean;
  readonly award: Item;
}

export interface JiangHuScoreRankVo {
  readonly id: number;
  readonly rank: number;
  readonly award: string;
  readonly info: ZhanGongRank | null;
}

const STEP_REWARDS = ['reward', 'reward1', 's2reward'] as const;
const RANK_TITLES = ['chenghjl', 'chenghjl1', 'S2chenghjl'] as const;
const RANK_REWARDS = ['jiangli', 'jiangli1', 's2jiangli'] as const;

/** What the wars over cities bring and what they tell. */
export class JiangHuWarHelp {
  // ---- war score ----

  static getWarDayScore(): number {
    return PBrole.getDayZhanGong();
  }

  /** All steps in the order of the table, and the highest one. */
  static getScoreData(): { list: JiangHuScoreVo[]; maxScoreModel: JiangHuScoreVo | null } {
    const rows = TableMng.getTB('zhangong');
    let before = 0;
    const list = rows.aIds.map((id) => {
      const num = rows.v_n(id, 'mubiao');
      const step = {
        id: Number(id),
        num,
        expScore: num - before,
        award: JiangHuHelp.bySeason('zhangong', Number(id), STEP_REWARDS),
      };
      before = num;
      return step;
    });
    const steps = list.filter(({ id }) => id !== EXTRA);
    const maxScoreModel = steps.reduce<JiangHuScoreVo | null>((a, b) => (a && a.num >= b.num ? a : b), null);
    return { list, maxScoreModel };
  }

  /** Beyond the last step: the next target, and whether it is reached. */
  static getScoreMaxInfo(): { open: boolean; status: boolean; str: string; nextScore: number; expScore: number } {
    const { list, maxScoreModel } = JiangHuWarHelp.getScoreData();
    const size = list.find(({ id }) => id === EXTRA)?.num ?? 0;
    const last = PBjianghu.getScoreMaxNow();
    const nextScore = (last > 0 ? last : (maxScoreModel?.num ?? 0)) + size;
    const status = size > 0 && JiangHuWarHelp.getWarDayScore() >= nextScore;
    return { open: last > 0 || status, status, str: GameUtil.numberShow(nextScore), nextScore, expScore: size };
  }

  /** The same words as for other things that can be claimed. */
  static getScoreClaim({ id, num }: JiangHuScoreVo): Claim {
    if (id === EXTRA) return JiangHuWarHelp.getScoreMaxInfo().status ? Claim.ready : Claim.locked;
    const status = PBjianghu.getScoreStatus(id);
    if (status === CLAIMED) return Claim.done;
    return status === REACHED || JiangHuWarHelp.getWarDayScore() >= num ? Claim.ready : Claim.locked;
  }

  /** The first step that is not claimed yet, or the next one beyond the last. */
  static getWarScoreInfo(): JiangHuScoreInfoVo {
    const { list } = JiangHuWarHelp.getScoreData();
    const extra = JiangHuWarHelp.getScoreMaxInfo();
    const next = list.find((step) => step.id !== EXTRA && JiangHuWarHelp.getScoreClaim(step) !== Claim.done);
    const isExtra = extra.open || !next;
    const nowScore = JiangHuWarHelp.getWarDayScore();
    const nowMaxScore = isExtra ? extra.nextScore : next.num;
    const award = isExtra ? list.find(({ id }) => id === EXTRA)?.award : next.award;
    const length = Math.ceil((nowScore / Math.max(1, nowMaxScore)) * BAR);
    return {
      nowScore,
      nowMaxScore,
      expScore: isExtra ? extra.expScore : next.expScore,
      exp: Math.min(BAR, Math.max(1, length)),
      expStr: `${HtmlText.font(GameUtil.numberShow(nowScore), WHITE)}/${GameUtil.numberShow(nowMaxScore)}`,
      status: isExtra ? extra.status : nowScore >= next.num,
      award: ItemCreateHelp.createItemByString((award ?? '').split(',')[0] ?? ''),
    };
  }

  /** One row for each place that pays. */
  static getScoreRankTopList(last: number): JiangHuScoreRankVo[] {
    const rows = TableMng.getTB('zhangongph');
    return rows.aIds.flatMap((id) => {
      const [from, to] = rangeOf(rows.v_s(id, 'paim'));
      const award = [RANK_TITLES, RANK_REWARDS]
        .map((columns) => JiangHuHelp.bySeason('zhangongph', Number(id), columns))
        .filter(Boolean)
        .join(',');
      return Array.from({ length: Math.max(0, Math.min(to, last) - from + 1) }, (_, index) => {
        const rank = from + index;
        return { id: Number(id), rank, award, info: PBjianghu.scoreRankList.find((one) => one.rank === rank) ?? null };
      });
    });
  }

  // ---- wars that concern the player ----

  static getHotTitle({ type, cityId }: JiangHuWarInfo): string {
    const event = type === EVENT ? PBjianghuevent.getEventInfo(cityId) : null;
    if (event) return JiangHuHelp.getEventNameById(event.type);
    return Lang.v('jianghuwar', `hot_title_${type}`);
  }

  static getHotMsg({ type, cityId, time, sectName }: JiangHuWarInfo): string {
    const city = JiangHuHelp.getCityNameHtml(cityId, false);
    const guild = HtmlText.font(nameHtml(sectName), PLAIN);
    const isComing = time > ServerTime.GetServerTimeSec();
    const left = HtmlText.font(ServerTime.distServerTimeStr(time), SOON);
    const text = (key: string, ...values: string[]) =>
      GameUtil.format(Lang.v('jianghuwar', `hot_msg_${key}`), ...values);
    if (type === 4) return text('4', city);
    if (type === EVENT) return text('5', left);
    if (type === 2) return isComing ? text('2_0', guild, left, city) : text('2_1', guild, city);
    return isComing ? text(`${type}_0`, left, city) : text(`${type}_1`, city);
  }

  static getHotNumStr(count: number): string {
    return GameUtil.format(Lang.v('jianghuwar', 'hot_event_num'), HtmlText.font(count, PLAIN));
  }

  // ---- war orders ----

  static getWarOrderAwardStr(cityId: number): string {
    return TableMng.v_s('lingdi', cityId, 'haolingjl');
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    JiangHuWarHelp: typeof JiangHuWarHelp;
  }
}
provide('JiangHuWarHelp', JiangHuWarHelp);
