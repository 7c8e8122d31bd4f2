/*
 * Runs the screen where the player waters a tree and sets out after bandits. Opening it asks the
 * server for the state of the tree; redraws then read PBjianghudaozei, and the buttons send
 * requests whose answers change that store. When the store announces a new tree, its treeChang
 * flag holds back the tree's part of a redraw until the growth animation is over. Closing the
 * screen clears that flag as well, so the next opening starts without it.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { RENEWALS } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import type { SkeletonPlayer } from '../../../gfx/skeleton/SkeletonPlayer';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { tellRules } from '../../../ui/widgets/tellRules';
import { banditInk, ink } from './banditInk';
import { JiangHuDaoZeiUI } from './JiangHuDaoZei.ui';
import { JiangHuDaoZeiHelp } from './JiangHuDaoZeiHelp';
import { PBjianghudaozei } from './PBjianghudaozei';

/**
 * Table dzconst keeps its settings in column args; these two rows hold the price of a full
 * watering and the largest number of waterings.
 */
const COST_ROW = 3;
const MOST_ROW = 6;
const FULL = 10000;
/**
 * Has to stay equal to BAR in the layout, which builds the progress bar 4 wider than this.
 */
const BAR = 621;
const RULES = 65;
const FREE = 1;
const ALL = 2;
/**
 * A growth passes fade, grow and fade again, so it lasts 500 + 1800 + 500 = 2800.
 */
const NEW_TREE = { skeleton: 4000010, effect: 4001001, fade: 500, grow: 1800 };

const mostWaterings = () => TableMng.v_n('dzconst', MOST_ROW, 'args');

/** Leads to a bandit on the map, and waters the tree. */
export class JiangHuDaoZei extends view(JiangHuDaoZeiUI) {
  override keepForBattle = true;
  /**
   * Set only while the growth animation runs, and so also the sign that one is running.
   */
  private growing: SkeletonPlayer | null = null;

  override init(): void {
    super.init();
    const { btn_click, btn_sm, btn_free, btn_all } = this.ui;
    UIHelp.AddClick(btn_click, this, this.hunt, [], true);
    tellRules(btn_sm, RULES);
    // Until the first answer has filled info, a click sends nothing.
    UIHelp.AddClick(btn_free, this, () => PBjianghudaozei.info && PBjianghudaozei.reqJiaoGao(FREE), [], true);
    UIHelp.AddClick(btn_all, this, this.waterAll, [], true);
    // A tree that began while nobody looked isn't shown growing.
    PBjianghudaozei.treeChang = false;
    EventMng.instance.on(EventMng.DaoZeiTreeChang, this, this.growTree);
    // The free watering is back with the new day.
    this.hear(RENEWALS, () => PBjianghudaozei.reqInfo());
    PBjianghudaozei.reqInfo();
    this.shows(() => this.redraw());
  }

  override dispose(): void {
    // The screen may close in mid-growth, before endGrowth has had a chance to clear the flag.
    PBjianghudaozei.treeChang = false;
    PBjianghudaozei.reqExit();
    super.dispose();
  }

  /** A new tree is drawn when it has grown. */
  private redraw(): void {
    // Depends on daozeiUnits alone, so it is drawn even without a known tree or while a new one
    // grows.
    this.showHunt();
    const { info } = PBjianghudaozei;
    if (!info || PBjianghudaozei.treeChang) return;
    const { lb_num, lb_pro, lb_count, lb_time, btn_free, btn_all, pn_bar } = this.ui;
    const { leftCostCnt, hasUsedFree, curProgress, nextRefreshTs } = info;
    lb_num.html = GameUtil.format(Lang.v('daozei', 'shengyunum'), ink(`${leftCostCnt}/${mostWaterings()}`));
    lb_pro.html = GameUtil.format(Lang.v('daozei', 'protx'), ink(`${percent(curProgress)}%`));
    // Progress beyond 10000 is capped at the full width of 621; 5000 gives 310.5.
    pn_bar.width = Math.min(1, curProgress / FULL) * BAR;
    const cost = this.cost();
    const { status } = ConsumeHelp.getItemNow(cost);
    const icon = HtmlText.img(ConsumeHelp.getItemInfo(cost).iconskin, 50, 50);
    lb_count.html = icon + ink(GameUtil.numberShowM(cost.num, true), status ? banditInk.enough : banditInk.lack);
    // The free watering needs one in stock, too: at 0 left both buttons are disabled, even if
    // today's free one is unused.
    btn_free.disabled = hasUsedFree || leftCostCnt <= 0;
    btn_all.disabled = leftCostCnt <= 0;
    const isFull = leftCostCnt >= mostWaterings();
    const time = Lang.v('daozei', 'time');
    // With a full stock there is no next watering to wait for, so 0 is passed in place of
    // nextRefreshTs. The callback fetches the new state from the server instead of counting up
    // here.
    this.countDown(lb_time, isFull ? 0 : nextRefreshTs, time, () => PBjianghudaozei.reqInfo());
  }

  private showHunt(): void {
    const isThere = PBjianghudaozei.daozeiUnits.size > 0;
    this.ui.qw_red.visible = isThere;
    this.ui.btn_click.disabled = !isThere;
    this.ui.lb_chase.text = isThere ? '盗贼已逃往江湖，请少侠前往追击' : '盗贼还没露面，先给树浇水';
  }

  private cost() {
    return ItemCreateHelp.createItemByString(TableMng.v_s('dzconst', COST_ROW, 'args'));
  }

  /** The player's own bandits come first. */
  private hunt(): void {
    const own = JiangHuDaoZeiHelp.minDzModels();
    const bandits = own.length > 0 ? own : JiangHuDaoZeiHelp.allSerDzModels();
    const bandit = GameUtil.oneOf(bandits);
    // Covers a store without any bandit, personal or shared.
    if (!bandit) {
      say(Lang.v('daozei', 'noguaiwu'));
      return;
    }
    const { mx_x, mx_y, uid } = bandit;
    UIOpen.JiangHuWatchPoint?.(mx_x, mx_y, true, { openId: SysId.JIANGHU_DAOZEI, uId: uid });
  }

  private waterAll(): void {
    const { info } = PBjianghudaozei;
    if (!info) return;
    const cost = this.cost();
    // The stock is checked before the price, so a player with no waterings left is told so and not
    // sent to get more of the item.
    if (info.leftCostCnt === 0) say(Lang.v('daozei', 'nonum'));
    else if (ConsumeHelp.getItemNow(cost).status) PBjianghudaozei.reqJiaoGao(ALL);
    else UIOpen.ToolsGetLocalShow?.(cost);
  }

  /** The old tree fades, light gathers, and a young one stands there. */
  private growTree(): void {
    // A further new tree during the animation starts no second one; the redraw at the end reads
    // the store and so shows the latest progress.
    if (this.growing) return;
    const { spr_eff, spr_eff2, img_tree } = this.ui;
    const { skeleton, effect, fade, grow } = NEW_TREE;
    // Clicks stay blocked through all the nested steps below, until endGrowth allows them again.
    this.ui.mouseEnabled = false;
    this.growing = SkeletonMng.addCommonZS(spr_eff, skeleton, 0, 0);
    spr_eff.alpha = 1;
    tweens.to(img_tree, { alpha: 0 }, fade);
    this.after(fade, () => {
      EffectMng.addEffect(effect, spr_eff2);
      this.after(grow, () => {
        tweens.to(spr_eff, { alpha: 0 }, fade);
        // The same picture comes back while the skeleton fades out, so the two cross over during
        // the last 500.
        tweens.to(img_tree, { alpha: 1 }, fade);
        this.after(fade, () => this.endGrowth());
      });
    });
  }

  private endGrowth(): void {
    this.growing?.destroy();
    this.growing = null;
    this.ui.mouseEnabled = true;
    // Has to come before the redraw, which would otherwise return before drawing the tree's
    // values.
    PBjianghudaozei.treeChang = false;
    this.redraw();
  }
}

/** With one decimal, unless it is a whole number. */
function percent(progress: number): string {
  // Progress counts in hundredths of a percent: 5000 is shown as 50, and 3333 becomes 33.33 and is
  // shown as 33.3.
  const value = progress / 100;
  return Number.isInteger(value) ? String(value) : GameUtil.toFixed(value, 1);
}
