/*
 * Shows a ring of prizes, sends draws and leads a light to what was won. A button goes through
 * draws to tryDraw; when wheel.answer is heard, play reads wheel.won, finds the sectors and lets
 * the light run, and the rewards appear when it has stopped. The wheel's store keeps the choice of
 * ten or fifty and whether the show is skipped; prices, labels and red dots follow from it at each
 * draw. The ring must be built before the light, which is given the number of sectors.
 */
import { UIOpen } from '../../core/data/registry/openers';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { Sprite } from '../../engine';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { PageView } from '../events/PageView';
import { UIHelp } from '../framework/UIHelp';
import { GoodsInfoHelp } from '../widgets/GoodsInfoHelp';
import { canPay, type DrawCount, tryDraw } from './kit/Draws';
import { RunningLight } from './kit/RunningLight';
import { WheelPageUI } from './WheelPage.ui';
import { WheelSector } from './WheelSector';
import type { Wheel } from './wheel';

const RADIUS = 319;
const SECTOR = { x: 105, y: 100 };
const ROUND = 360;
/**
 * Angle 0 points to the right in cos, sin and drawPie; this offset makes the ring and the gauge
 * start at the top.
 */
const TOP = -90;
const WHITE = '#ffffff';
const LACK = '#f3b0a4';
const ICON = 46;

/** A ring of prizes. The server draws; a light shows what. */
export class WheelPage extends PageView<WheelPageUI> {
  private sectors: WheelSector[] = [];
  private light!: RunningLight;
  private readonly pie = new Sprite();

  constructor(private readonly wheel: Wheel) {
    super(WheelPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, wheel, window } = this;
    ui.img_stage.skin = window.art('stage.png');
    ui.img_wheel.skin = window.art('wheel.png');
    ui.img_gauge.skin = window.art('gauge.png');
    ui.img_full.skin = window.art('gauge_full.png');
    ui.img_full.addChild(this.pie);
    // The full gauge is seen only where the pie covers it, so showGauge fills it by drawing a
    // larger pie.
    ui.img_full.mask = this.pie;
    ui.lb_skip.text = Lang.v('act2309', 'skip');
    this.bindButtons();
    this.buildRing();
    this.light = new RunningLight(this, this.sectors.length, (place, isLit) => {
      const sector = this.sectors[place];
      if (sector) sector.isLit = isLit;
    });
    this.hear(wheel.answer, () => this.play());
  }

  private bindButtons(): void {
    const { btn_one, btn_ten, btn_change, ck_skip, btn_best } = this.ui;
    const { store, best } = this.wheel;
    UIHelp.AddClick(btn_one, this, this.draws, [1], true);
    // Wrapped in a function so that `many` is read at each press; passed as an argument it would
    // keep its value from the time of binding.
    UIHelp.AddClick(btn_ten, this, () => this.draws(this.many), [], true);
    UIHelp.AddClick(btn_change, this, this.change, [], true);
    UIHelp.AddClick(btn_best, this, () => best?.(), [], true);
    btn_best.visible = best !== undefined;
    // A wheel that doesn't say counts as knowing fifty; only an explicit false hides the button.
    btn_change.visible = this.wheel.knowsFifty !== false;
    ck_skip.selected = store.skipsShow;
    ck_skip.on('change', this, () => {
      store.skipsShow = ck_skip.selected;
    });
  }

  private buildRing(): void {
    const cells = this.wheel.cells();
    const step = ROUND / cells.length;
    this.sectors = cells.map(({ id, item, isRare }, index) => {
      const angle = index * step;
      const turn = ((angle + TOP) * Math.PI) / 180;
      const sector = new WheelSector(id, item, isRare, angle, (name) => this.window.art(name));
      // With 8 cells, index 2 has angle 90 and turn 0, so it goes to (319 - 105, 0 - 100) = (214,
      // -100), at the right of the ring.
      sector.pos(Math.cos(turn) * RADIUS - SECTOR.x, Math.sin(turn) * RADIUS - SECTOR.y);
      this.ui.sp_ring.addChild(sector);
      return sector;
    });
  }

  private get many(): DrawCount {
    return this.wheel.store.drawsFifty ? 50 : 10;
  }

  private change(): void {
    this.wheel.store.drawsFifty = !this.wheel.store.drawsFifty;
    this.draw();
  }

  /** While a light runs no other draw goes out. */
  private draws(count: DrawCount): void {
    if (this.light.runs) UIOpen.FlyWordShow?.(Lang.v('act2309', 'running'));
    else tryDraw(this.wheel, count);
  }

  // ---- what it shows ----

  draw(): void {
    const { ui, wheel } = this;
    const isFree = wheel.free?.() ?? false;
    // Names the count that a press would switch to, not the one in use.
    ui.btn_change.label = GameUtil.format(Lang.v('act2309', 'change'), this.many === 50 ? 10 : 50);
    ui.lb_one.html = isFree ? Lang.v('act2309', 'free') : this.price(1);
    ui.lb_ten.html = this.price(this.many);
    ui.img_onered.visible = wheel.isQuiet !== true && (isFree || canPay(wheel, 1));
    ui.img_tenred.visible = wheel.isQuiet !== true && canPay(wheel, this.many);
    this.showGauge();
  }

  /**
   * Times, icon and number as html; the number takes the LACK colour when the player can't pay for
   * this count.
   */
  private price(count: DrawCount): string {
    const item = ItemCreateHelp.createItemByString(this.wheel.cost(count));
    const icon = HtmlText.img(GoodsInfoHelp.getNIQInfo(item.id, item.type).iconskin, ICON, ICON);
    const times = GameUtil.format(Lang.v('act2309', 'draw'), count);
    return `${times} ${icon} ${canPay(this.wheel, count) ? item.num : HtmlText.font(item.num, LACK)}`;
  }

  private showGauge(): void {
    const { lb_gauge, lb_gives, img_full, img_gauge } = this.ui;
    const gauge = this.wheel.gauge?.();
    // A value of 30 out of 120 gives 0.25, a pie from -90 to 0 degrees. Values above full stop at
    // 1, and a full of 0 gives 0 instead of a division by zero.
    const share = gauge && gauge.full > 0 ? Math.min(1, gauge.value / gauge.full) : 0;
    img_gauge.visible = lb_gauge.visible = lb_gives.visible = gauge !== undefined;
    img_full.visible = share > 0;
    // Cleared even when nothing is drawn after it, or the old pie would remain once the gauge
    // falls.
    this.pie.graphics.clear();
    const radius = img_full.width / 2;
    if (share > 0) this.pie.graphics.drawPie(radius, radius, radius, TOP, TOP + share * ROUND, WHITE);
    if (!gauge) return;
    lb_gauge.text = `${gauge.value}/${gauge.full}`;
    lb_gives.html = gauge.gives ? givesText(gauge.gives) : Lang.v('act2309', 'lb_tips2');
  }

  // ---- a draw ----

  private play(): void {
    const { ids, items } = this.wheel.won();
    const rewards = ItemCreateHelp.overlayItemNums([], ItemCreateHelp.createItemsByStrings(items.split(',')));
    const showRewards = () => UIOpen.GoodsFlyMoreShow?.(rewards);
    // Walks the sectors rather than the ids, so a prize won twice gives its place once, and the
    // places come in ring order.
    const places = this.sectors.flatMap(({ prize }, place) => (ids.includes(prize) ? [place] : []));
    // With the light still busy, or no won prize on the ring, there is nothing to wait for and the
    // rewards are shown at once.
    if (this.light.runs || places.length === 0) {
      showRewards();
      return;
    }
    if (this.wheel.store.skipsShow) {
      this.light.rest(places);
      showRewards();
      return;
    }
    // The hold on the window lasts until the light has stopped; release must be called, and comes
    // before the rewards are shown.
    const release = this.window.hold();
    this.light.run(places, () => {
      release();
      showRewards();
    });
  }
}

function givesText(gives: string): string {
  const { id, type, num } = ItemCreateHelp.createItemByString(gives);
  return GameUtil.format(Lang.v('act2309', 'lb_tx1'), `${GoodsInfoHelp.getNIQInfo(id, type).name}X${num}`);
}
