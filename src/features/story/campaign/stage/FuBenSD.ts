/*
 * Shows what one sweep brings at the player's level and offers two buttons, for one sweep and for
 * as many as can be paid, up to five. `sdInfoShow` works out the payable number, and both the
 * price colours and `sweep` then rely on it. A click ends in `PBfuben.sd`, and message 3743 opens
 * `FuBenSDResult` with what was brought.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { PBrole } from '../../../../core/data/PBrole';
import { UIOpen } from '../../../../core/data/registry/openers';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { GoodsPrefab } from '../../../../defs/GameEnum';
import type { Image, Label } from '../../../../engine';
import { resourceIcon } from '../../../../framework/resourceIcon';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { CommonHelp } from '../../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { FuBenHelp } from '../FuBenHelp';
import { PBfuben } from '../PBfuben';
import { FuBenSDUI } from './FuBenSD.ui';
import { FuBenSDResult } from './FuBenSDResult';
import { stageReward } from './stageReward';

/** Rows of table `const`: the chapter that unlocks sweeping, and what one sweep costs. */
export const SWEEP_CHAPTER = 444;
const SWEEP_COST = 448;
/**
 * The most sweeps for one click, and the number on the second button when none can be paid.
 */
const sz_max = 5;
/** Longer words leave no gap for the number: it stands behind them. */
const VIETNAMESE_COUNT = { x: 46, y: 31 };
const VIETNAMESE_PADDING = '0,78,5,16';
const CELL = { w: 132, h: 132, spaceX: 12, center: true };
const COLORS = { enough: '#45516b', lack: '#ce5344' };

/** Repeats the campaign for its rewards, without a fight. */
export class FuBenSD extends view(FuBenSDUI) {
  /** How many sweeps the player can pay for. */
  private maxSdNum = 0;

  override init(): void {
    super.init();
    this.hear(3743, (message) => FuBenSDResult.create(message));
    const { btn_sd1, btn_sd5, fc_count1, fc_count5 } = this.ui;
    if (VexGlobal.PLAT_YUENAN) {
      for (const count of [fc_count1, fc_count5]) count.pos(VIETNAMESE_COUNT.x, VIETNAMESE_COUNT.y);
      for (const button of [btn_sd1, btn_sd5]) button.labelPadding = VIETNAMESE_PADDING;
    }
    UIHelp.AddClick(btn_sd1, this, this.sweep, [1]);
    UIHelp.AddClick(btn_sd5, this, this.sweep, [sz_max]);
    this.shows(() => this.showRewards());
    this.shows(() => this.sdInfoShow());
  }

  private showRewards(): void {
    const { sp_goods } = this.ui;
    const items = stageReward(TableMng.v_s('rolelv', PBrole.getLV(), 'zhuxiansaod'));
    // Clears the old cells first, or a second run would lay new ones over them.
    sp_goods.destroyChildren();
    const cells = GoodsItemMng.CreateGoodsNum(sp_goods, GoodsPrefab.noname, items.length, CELL);
    GoodsItemMng.UpdateGoodsItems(cells, items);
  }

  private sdInfoShow(): void {
    const { ui } = this;
    const price = ItemCreateHelp.createItemByString(ConstHelp.getConstString(SWEEP_COST));
    // Must be set before `showCost`, which picks its colour by it.
    this.maxSdNum = Math.min(sz_max, CommonHelp.timesPayable(price));
    // With 3 payable the button reads 3 and costs three times the price. With 0 it falls back to
    // 5, so the button shows a full price in the colour for lack instead of a zero.
    const count = this.maxSdNum || sz_max;
    ui.fc_count5.value = String(count);
    this.showCost(ui.img_tltb1, ui.lb_use1, price.type, price.num);
    this.showCost(ui.img_tltb5, ui.lb_use5, price.type, price.num * count);
    // The icon is centred on the middle of its button, and the amount moves along as its child.
    UIHelp.alignToBtnCenter(ui.btn_sd1.x + ui.btn_sd1.width / 2, ui.img_tltb1);
    UIHelp.alignToBtnCenter(ui.btn_sd5.x + ui.btn_sd5.width / 2, ui.img_tltb5);
  }

  private showCost(icon: Image, label: Label, resource: number, amount: number): void {
    icon.skin = resourceIcon(resource);
    label.text = String(amount);
    // One test serves both prices: as soon as a single sweep can be paid, the second button asks
    // for no more than the player can afford.
    label.color = this.maxSdNum === 0 ? COLORS.lack : COLORS.enough;
  }

  private sweep(times: number): void {
    // The lock is tested before the price, so a player who hasn't unlocked sweeping is told the
    // chapter needed, even with nothing to pay with.
    if (!FuBenHelp.status_sd) {
      const chapter = ConstHelp.getConstNumber(SWEEP_CHAPTER);
      say(GameUtil.format(Lang.v('fuben', 'tgzxfbdjz'), chapter));
    } else if (this.maxSdNum === 0) UIOpen.PowerShow?.();
    else PBfuben.sd(0, Math.min(times, this.maxSdNum));
  }
}
