/*
 * Shows the day's war score on two tabs, the path of steps and the ranking. The step items are
 * built once in init and kept in a map, and later changes only update them. The ranking is asked
 * from the server when its tab is shown, and drawn when the answer 1107 arrives from what
 * PBjianghu then holds. The player's own row stands outside the list, so it shows whatever the
 * rank is.
 */
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { RENEWALS } from '../../../core/net/commands';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { type EventPlace, EventRankRow } from '../../../ui/widgets/EventRankRow';
import { tellRules } from '../../../ui/widgets/tellRules';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { PBjianghu } from '../classic/PBjianghu';
import { type JiangHuScoreRankVo, JiangHuWarHelp } from './JiangHuWarHelp';
import { JiangHuWarScoreUI } from './JiangHuWarScore.ui';
import { JiangHuWarScoreItem } from './JiangHuWarScoreItem';

const RULES = 46;
const LAST_RANK = 52;
/**
 * The path has 3 columns and 4 rows, as JiangHuWarScoreItem lays it out; a thirteenth step would
 * land above its top edge.
 */
const PLACES = 12;
const INK = '#1b2326';

/** What the player has earned in wars today: the steps with their rewards, and who has earned most. */
export class JiangHuWarScore extends view(JiangHuWarScoreUI) {
  /** The items of the steps by their ids; the guide points at the first. */
  readonly _scoreDict = new Map<number, JiangHuWarScoreItem>();
  private readonly own = new EventRankRow();

  override init(): void {
    super.init();
    const { ui } = this;
    tellRules(ui.btn_sm, RULES);
    UIHelp.AddClick(ui.btn_shop, this, () => SysOpenMng.gInst().OpenSys(SysId.SHOP_ZHANGONG), [], true);
    UIHelp.AddClick(ui.btn_score, this, this.showTab, [false]);
    UIHelp.AddClick(ui.btn_rank, this, this.showTab, [true]);
    this.hear(1106, ({ ids }) => {
      // Midnight has taken the score away: nobody needs to wait for rewards.
      if (ids.length === 0) EventMng.instance.event(EventMng.NewbieAwardClose);
    });
    this.hear(1107, () => this.showRanks());
    // Asks again after a renewal, though askRanks stays silent while the ranking is hidden.
    this.hear(RENEWALS, () => this.askRanks());
    // Puts the repeating step, id 0, at the end and leaves the others in table order, since the
    // sort is stable: ids 0, 1, 2 become 1, 2, 0. It is copied first because sort works in place.
    // With twelve or more ordinary steps the cut below drops the repeating one.
    const steps = [...JiangHuWarHelp.getScoreData().list].sort((a, b) => Number(a.id === 0) - Number(b.id === 0));
    for (const [index, step] of steps.slice(0, PLACES).entries()) {
      this._scoreDict.set(step.id, ui.sp_item.addChild(new JiangHuWarScoreItem(step, index, ui.sp_way)));
    }
    ui.sp_my.addChild(this.own);
    this.shows(() => this.showSteps());
    this.showTab(false);
  }

  /** Does what a touch on a step does. */
  onScoreClick(id: number): void {
    this._scoreDict.get(id)?.press();
  }

  private showTab(ranks: boolean): void {
    const { ui } = this;
    // The selected button and the visible box are set from one flag, so they cannot disagree.
    // Visibility has to be set before askRanks, which reads it.
    ui.btn_score.selected = ui.box_score.visible = !ranks;
    ui.btn_rank.selected = ui.box_rank.visible = ranks;
    this.askRanks();
  }

  private askRanks(): void {
    if (this.ui.box_rank.visible) PBjianghu.reqScoreRankList();
  }

  private showSteps(): void {
    this.ui.lb_num.text = GameUtil.numberShow(JiangHuWarHelp.getWarDayScore());
    for (const item of this._scoreDict.values()) item.update();
  }

  private showRanks(): void {
    const rows = JiangHuWarHelp.getScoreRankTopList(JiangHuHelp.getConstNum(LAST_RANK));
    UIHelp.fillList(this.ui.list_item, EventRankRow, rows.map(placeOf));
    // A player without a rank gets rank 0 and a score of 0. When no row has the player's rank, as
    // for a place beyond the last one listed, the award stays empty.
    const { rank = 0, zhangong = 0 } = PBjianghu.scoreMyRank ?? {};
    // With no info, placeOf leaves name, head and score blank; the values after the spread fill
    // them from the player's own data.
    this.own.refreshData({
      ...placeOf({ id: 0, rank, award: rows.find((row) => row.rank === rank)?.award ?? '', info: null }),
      name: PBrole.getName(),
      color: GameColor.getColor(XiakeHelp.getRolePinz()),
      head: { id: PBrole.getHeadId(), frame: PBrole.getHeadFrame(), level: PBrole.getLV() },
      score: scoreText(zhangong),
    });
  }
}

const scoreText = (score: number) => GameUtil.format(Lang.v('jianghuwar', 'score'), GameUtil.numberShow(score));

/**
 * A place without info keeps its rank and award, so players see what a free place would pay.
 */
const placeOf = ({ rank, award, info }: JiangHuScoreRankVo): EventPlace => ({
  rank,
  name: info?.name ?? '',
  empty: Lang.v('jianghuwar', 'rank_free'),
  color: info ? GameColor.getColor(info.quality) : INK,
  score: scoreText(info?.zhangong ?? 0),
  head: { id: info?.headId ?? 0, frame: info?.headBox ?? 0, level: info?.lv ?? 0 },
  rewards: award,
});
