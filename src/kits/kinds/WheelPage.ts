/*
 * Shows a ring of prizes around a gauge and runs a light to what was won. When the wheel's answer
 * arrives, play stores the rewards in waiting, starts the light and shows them once it stops.
 * While the light runs, further answers only add to waiting, the ring isn't rebuilt, and leaving
 * is refused unless the wheel allows it. Closing the page shows whatever is still waiting.
 */
import { UIOpen } from '../../core/data/registry/openers';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { Sprite } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import type { Item } from '../../proto';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import type { Chests } from '../../ui/widgets/Chests';
import { GoodsInfoHelp } from '../../ui/widgets/GoodsInfoHelp';
import { idsOf, numberOf, textOf } from '../../ui/widgets/rows';
import { StepBar } from '../../ui/widgets/StepBar';
import { PageView } from '../events/PageView';
import { DrawBar, sentOnce } from './kit/DrawBar';
import { RunningLight } from './kit/RunningLight';
import { WheelPageUI } from './WheelPage.ui';
import { WheelSector } from './WheelSector';
import type { Wheel, WheelCell } from './wheel';

/**
 * The centre of the wheel within its box. WheelPage.ui.ts has the same values, and they must
 * agree.
 */
const MIDDLE = { x: 450, y: 906 };
/**
 * At this scale the 900 wide wheel measures 756. Its middle moves down to 906 + 78 = 984, so its
 * top is at 606, just below the steps panel that ends at 604.
 */
const BELOW_STEPS = { share: 0.84, lower: 78 };
const RADIUS = 319;
/**
 * Half the size of a sector, to get from its middle to its upper left corner.
 */
const SECTOR = { x: 105, y: 100 };
const ROUND = 360;
/**
 * Angles start at the right and grow clockwise, so -90 points up.
 */
const TOP = -90;
/** So many rewards may fly by. */
const FEW = 2;
const WHITE = '#ffffff';
/** Of the plaque, above and below what it tells. */
const EDGES = 18;

/** A ring of prizes. The server draws; a light shows what. */
export class WheelPage extends PageView<WheelPageUI> {
  private sectors: WheelSector[] = [];
  private light!: RunningLight;
  private bar!: DrawBar;
  private steps: StepBar | undefined;
  private readonly pie = new Sprite();
  /** What was won while the light still runs. */
  private waiting: (readonly Item[])[] = [];

  constructor(private readonly wheel: Wheel) {
    super(WheelPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, wheel, window } = this;
    this.setStage(ui.img_stage);
    ui.img_wheel.skin = window.art('wheel.png');
    ui.img_gauge.skin = window.art('gauge.png');
    ui.img_full.skin = window.art('gauge_full.png');
    ui.img_full.addChild(this.pie);
    ui.img_full.mask = this.pie;
    // The function reads light only when called. Light is assigned further down, so nothing may
    // ask before that.
    this.bar = ui.sp_draws.addChild(new DrawBar(sentOnce(wheel, window), () => this.light.runs));
    if (wheel.chests) this.addSteps(wheel.chests);
    ui.btn_best.visible = wheel.best !== undefined;
    UIHelp.AddClick(ui.btn_best, this, () => wheel.best?.(), [], true);
    this.buildRing();
    // The sector is looked up at each call, so the light also finds those of a ring that was
    // rebuilt later. The ring must exist by now, as its length is passed in.
    this.light = new RunningLight(this, this.sectors.length, (place, isLit) => {
      const sector = this.sectors[place];
      if (sector) sector.isLit = isLit;
    });
    this.hear(wheel.answer, () => this.play());
  }

  /** The wheel makes room above it. */
  private addSteps(chests: Chests): void {
    const { img_steps, sp_steps, sp_wheel } = this.ui;
    img_steps.visible = true;
    this.steps = sp_steps.addChild(new StepBar(sp_steps.width, chests));
    const { share, lower } = BELOW_STEPS;
    // Scaling works from the upper left corner, so the shift keeps the middle in place: 0.16 * 450
    // = 72 to the right, and 72 + 0.84 * 450 is 450 again.
    sp_wheel.scale(share, share).pos((1 - share) * MIDDLE.x, (1 - share) * MIDDLE.y + lower);
  }

  private get cells(): readonly WheelCell[] {
    const { prizes } = this.wheel;
    if (typeof prizes === 'function') return prizes();
    return idsOf(prizes).map((id) => ({
      id,
      reward: textOf(prizes, id, 'reward'),
      isRare: numberOf(prizes, id, 'rare') > 0,
    }));
  }

  private buildRing(): void {
    const { cells } = this;
    const step = ROUND / cells.length;
    this.sectors = cells.map((cell, index) => {
      const angle = index * step;
      const turn = ((angle + TOP) * Math.PI) / 180;
      const sector = new WheelSector(cell, angle, (name) => this.window.art(name));
      // Positions are relative to the wheel's centre. The first sector has its middle at (0, -319)
      // and its corner at (-105, -419). With eight prizes the third is at 90 degrees, with its
      // middle at (319, 0).
      sector.pos(Math.cos(turn) * RADIUS - SECTOR.x, Math.sin(turn) * RADIUS - SECTOR.y);
      this.ui.sp_ring.addChild(sector);
      return sector;
    });
  }

  /** Another pool brings other prizes. */
  private followPool(): void {
    const { cells, sectors } = this;
    // The order counts too: the same prizes in other places make a new ring.
    const isSame = cells.length === sectors.length && cells.every(({ id }, place) => id === sectors[place]?.prize);
    if (isSame || this.light.runs) return;
    this.ui.sp_ring.destroyChildren();
    this.buildRing();
  }

  override staysFor(): string {
    return this.scene && this.light.runs && !this.wheel.mayLeave ? Lang.v('act2309', 'running') : '';
  }

  /** Whoever is called away while the light runs sees what he has won. */
  override dispose(): void {
    super.dispose();
    this.showRewards();
  }

  // ---- what it shows ----

  draw(): void {
    this.followPool();
    this.bar.update();
    this.steps?.update();
    this.showGauge();
  }

  private showGauge(): void {
    const { lb_gauge, lb_gives, img_told, img_full, img_gauge, img_max_yes } = this.ui;
    const middle = this.wheel.middle?.();
    const tell = (note: string) => {
      lb_gives.html = note;
      // The height can only be read after the text is set, and the plaque follows it, however many
      // lines the note takes.
      img_told.height = lb_gives.contentHeight + EDGES;
    };
    if (middle) {
      img_full.visible = false;
      lb_gauge.text = GameUtil.numberShow(middle.value);
      tell(middle.note);
      return;
    }
    const gauge = this.wheel.gauge?.();
    // A full value of 0 gives a share of 0 instead of a division by zero. 50 of 40 is capped at 1,
    // though the label still says 50/40.
    const share = gauge && gauge.full > 0 ? Math.min(1, gauge.value / gauge.full) : 0;
    img_gauge.visible = lb_gauge.visible = lb_gives.visible = img_told.visible = gauge !== undefined;
    img_full.visible = share > 0;
    this.pie.graphics.clear();
    const radius = img_full.width / 2;
    // The pie masks the full gauge, so only its slice shows. At 30 of 40 it runs from -90 to -90 +
    // 0.75 * 360 = 180, three quarters clockwise from the top.
    if (share > 0) this.pie.graphics.drawPie(radius, radius, radius, TOP, TOP + share * ROUND, WHITE);
    img_max_yes.visible = share === 1 && this.wheel.marksFull === true;
    if (!gauge) return;
    lb_gauge.text = `${gauge.value}/${gauge.full}`;
    tell(gauge.gives ? givesText(gauge.gives) : Lang.v('act2309', 'lb_tips2'));
  }

  // ---- a draw ----

  private play(): void {
    const { ids, items } = this.wheel.won();
    if (!items) return;
    this.waiting.push(ItemCreateHelp.overlayItemNums([], ItemCreateHelp.itemsIn(items)));
    // The rewards of another draw come after those of the first.
    if (this.light.runs) return;
    // Places come in ring order, and each lights once even if its prize was won several times.
    const places = this.sectors.flatMap(({ prize }, place) => (ids.includes(prize) ? [place] : []));
    if (ids.length === 0 || this.wheel.store.skipsShow) {
      this.light.rest(places);
      this.showRewards();
      return;
    }
    const release = this.window.hold(true, Lang.v('act2309', 'running'));
    this.light.run(places, () => {
      release();
      this.showRewards();
    });
  }

  private showRewards(): void {
    const { waiting } = this;
    // Emptied before anything is shown, so that a later call, such as the one from dispose,
    // doesn't show the same rewards again.
    this.waiting = [];
    for (const rewards of waiting) {
      // Each draw is judged by itself: with fewFly set, two rewards take the first way and three
      // the second.
      if (this.wheel.fewFly && rewards.length <= FEW) UIOpen.GoodsFlyOneShowAll?.(rewards);
      else UIOpen.GoodsFlyMoreShow?.(rewards);
    }
  }
}

function givesText(gives: string): string {
  const { id, type, num } = ItemCreateHelp.createItemByString(gives);
  return GameUtil.format(Lang.v('act2309', 'lb_tx1'), `${GoodsInfoHelp.getNIQInfo(id, type).name}X${num}`);
}
