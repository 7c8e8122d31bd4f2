import { ConstHelp } from '../../core/ConstHelp';
import { EventMng } from '../../core/EventMng';
import { GameUtil } from '../../core/GameUtil';
import { Lang } from '../../core/Lang';
import { use } from '../../core/registry/helpers';
import { UIOpen } from '../../core/registry/openers';
import { TableMng } from '../../core/TableMng';
import { UISound } from '../../core/UISound';
import { GoodsPrefab } from '../../defs/GameEnum';
import { ease, tweens } from '../../engine';
import { SkeletonMng } from '../../gfx/skeleton/SkeletonMng';
import { TweenHelp } from '../../gfx/tween/TweenHelp';
import type { WarResult } from '../../proto';
import { UIHelp } from '../../ui/framework/UIHelp';
import { UILayer } from '../../ui/framework/UILayer';
import { UILayerMng } from '../../ui/framework/UILayerMng';
import { OneByOneShow } from '../../ui/prompts/OneByOneShow';
import { GoodsItemMng } from '../../ui/widgets/GoodsItemMng';
import { ItemCreateHelp } from '../../ui/widgets/ItemCreateHelp';
import { BattleFlowMng } from '../BattleFlowMng';
import { FightType } from '../FightType';
import { BattleMng } from '../model/BattleMng';
import { BattleResultVictoryUI } from './BattleResultVictory.ui';
import { findUnit } from './findUnit';
import { resultInfo } from './resultInfo';

const CELL = 132;
const GAP = 24;
const PER_LINE = 5;
const BAR_WIDTH = 496;
const FIGURE_SCALE = 0.92;
const REWARDS_AFTER = 1000;
const READY_AFTER = 1300;
const SOLO_CLOSES_AFTER = 1500;
const NEXT_FLOOR_FROM = 73;
const NEXT_FLOOR_IN = 5;

/** The player has won: the best fighter, what it brought, and on a tower the next floor. */
export class BattleResultVictory extends UILayer<BattleResultVictoryUI> {
  override canPlayBgMus = true;
  override uihideIgnore = true;
  private isReady = false;
  private secondsLeft = 0;

  static create(): void {
    new BattleResultVictory(BattleResultVictoryUI).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    const { result, fightType } = BattleMng.gInst();
    UISound.playUISound(UISound.zdsl_13);
    UIHelp.AddClick(ui.imgBack, this, this.closePanel);
    UIHelp.AddClick(ui.btnTongji, this, () => UIOpen.BattleTongjiShow?.(), [], true);
    UIHelp.AddClick(ui.btnNextwar, this, this.toNextWar, [], true);
    ui.btnTongji.visible = FightType.is(fightType, 'istongji');
    ui.imgResult.scale(1.5, 1.5);
    tweens.to(ui.imgResult, { scaleX: 1, scaleY: 1 }, 300, ease.backIn);
    if (result) {
      this.showBest(result);
      this.showInfo(result);
      this.showRewards(result);
    }
    this.AddBaseTimer(READY_AFTER, 1, this, this.ready);
  }

  override dispose(): void {
    super.dispose();
    EventMng.instance.event(EventMng.CloseBattleResultVictory);
  }

  private showBest({ bestUse, bestInfo }: WarResult): void {
    const best = findUnit(bestUse);
    if (!best) return;
    const { ui } = this;
    ui.laName.text = best.title;
    ui.laName.color = use('XiakeHelp')?.getShowPinzColor(best.pinzi) ?? ui.laName.color;
    ui.laGongxian.text = bestInfo;
    ui.sprUnit.visible = true;
    SkeletonMng.addXiaKeZS(best.body, ui.sprUnit, 0, 0, FIGURE_SCALE);
    tweens.from(ui.sprUnit, { alpha: 0.1 }, 300);
  }

  private showInfo({ otherKey, otherValue }: WarResult): void {
    const { text, growth } = resultInfo(otherKey, otherValue);
    this.ui.lb_info.html = text;
    this.ui.box_exp.visible = growth !== undefined;
    if (!growth) return;
    this.ui.lb_bar.text = GameUtil.format(Lang.v('fight', 'level'), growth.level);
    this.ui.pn_bar.width = growth.from * BAR_WIDTH;
    tweens.to(this.ui.pn_bar, { width: growth.to * BAR_WIDTH }, 300, null, null, REWARDS_AFTER);
  }

  private showRewards({ reward }: WarResult): void {
    if (reward.length === 0) return;
    const { spReward, pn_reward } = this.ui;
    const items = reward.map(({ type, id, num }) => ItemCreateHelp.createItem(type, id, num));
    const options = { w: CELL, spaceX: GAP, spaceY: GAP };
    const cells = GoodsItemMng.CreateGoodsNum(spReward, GoodsPrefab.noname, items.length, options, PER_LINE);
    GoodsItemMng.UpdateGoodsItems(cells, items);
    const inLine = Math.min(PER_LINE, items.length);
    spReward.pos((pn_reward.width - inLine * (CELL + GAP) + GAP) / 2, GAP);
    OneByOneShow.append(spReward, cells, PER_LINE, GAP, REWARDS_AFTER);
  }

  private ready(): void {
    const { fightType } = BattleMng.gInst();
    this.isReady = true;
    this.ui.tfContinue.visible = true;
    TweenHelp.ContinueFlicker(this.ui.tfContinue, this.ui.tfContinue);
    if (FightType.isSolo(fightType)) this.AddBaseTimer(SOLO_CLOSES_AFTER, 1, this, this.closePanel);
    if (FightType.isTower(fightType)) this.offerNextFloor();
  }

  private closePanel(): void {
    if (!this.isReady || this.isdelete) return;
    const isSolo = FightType.isSolo(BattleMng.gInst().fightType);
    this.close();
    if (isSolo) use('ListWarMng')?.gInst().backToFight();
    else BattleFlowMng.gInst().end();
  }

  // ---- towers ----

  /** Above a certain floor the climb goes on by itself. */
  private offerNextFloor(): void {
    const { sysguanQia } = BattleMng.gInst();
    if (TableMng.getTB('wanans').aIds.length <= sysguanQia) return;
    if (ConstHelp.getConstNumber(NEXT_FLOOR_FROM) >= sysguanQia) return;
    this.secondsLeft = NEXT_FLOOR_IN;
    this.ui.btnNextwar.visible = true;
    this.countDown();
    this.AddBaseTimer(1000, NEXT_FLOOR_IN, this, this.countDown);
  }

  private countDown(): void {
    this.ui.btnNextwar.label = GameUtil.format(Lang.v('fight', 'nextwar'), this.secondsLeft);
    if (this.secondsLeft === 0) this.toNextWar();
    this.secondsLeft--;
  }

  private toNextWar(): void {
    if (UILayerMng.gInst().gCLayer() === this) use('PBwanansi')?.askBattle();
  }
}
