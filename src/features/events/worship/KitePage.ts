/*
 * Shows up to three pools as kites, marks one of them as chosen and lets the player draw from it
 * once or 50 times. draw() first rebuilds the kites if the pools have changed, then refreshes the
 * red dots, name, costs and buttons. Choosing another kite marks it and draws the page again. A
 * request goes out through the store, and on message 5523 the costs fly to the chosen kite before
 * the rewards open.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { GameColor } from '../../../core/text/GameColor';
import { Image, type Node, tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { PageView } from '../../../kits/events/PageView';
import { DrawButtons } from '../../../kits/kinds/kit/DrawButtons';
import { PrizeGroups } from '../../../kits/kinds/kit/PrizeGroups';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import type { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { numberOf, textOf } from '../../../ui/widgets/rows';
import { KitePageUI, KiteUI } from './kites.ui';
import { PBact230321 as store } from './PBact230321';
import { hasMaterial, POOLS, pools, prizesOf } from './pools';

/**
 * Places by index, whose number also caps the pools shown. Kites are 240 wide, so these x leave 30
 * between them and at both edges of the 840 wide sky.
 */
const PLACES = [
  [30, 60],
  [300, 10],
  [570, 70],
] as const;
const MANY = 50;
const CHOSEN = 4_001_080;
const FLIGHT = { ms: 300, size: 90, alpha: 0.4 };
/** After the flight, until the rewards show. */
const WAIT = 500;
const PRIZES = { w: 96, h: 96, spaceX: 14, center: true };
const COSTS = { w: 96, h: 96, spaceX: 50, center: true };

/** Three skies, each with a wind of its own. */
export class KitePage extends PageView<KitePageUI> {
  /** The pools whose kites fly. */
  private flown: readonly number[] = [];
  private kites: readonly KiteUI[] = [];
  /**
   * Index into pools() and kites alike, so both have to keep the same order.
   */
  private chosen = 0;
  private glow: EffectSprite | null = null;
  private buttons!: DrawButtons;
  /**
   * The cost items shown last; bring() starts the flight from where they stand.
   */
  private costs: readonly GoodsItem[] = [];

  constructor() {
    super(KitePageUI);
  }

  /**
   * 0 means that there is no pool to choose, and the callers test for it.
   */
  private get pool(): number {
    return pools()[this.chosen] ?? 0;
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    ui.img_sky.skin = window.art('thing_sky_840x1000.png');
    this.buttons = ui.sp_draws.addChild(new DrawButtons((isMany) => this.fly(isMany ? MANY : 1)));
    // The prizes are gathered on the click, so they are those of the pools at that moment, even of
    // pools beyond the three shown.
    UIHelp.AddClick(ui.img_yulan, this, () => PrizeGroups.create(pools().map(prizesOf)), [], true);
    this.hear(5523, () => this.bring());
  }

  /** Another day may bring other skies. */
  private followPools(): void {
    const now = pools().slice(0, PLACES.length);
    // Compares the contents as text, such as "1,2,3". Without this each draw() would rebuild the
    // kites and throw the choice back to the first.
    if (String(now) === String(this.flown)) return;
    this.flown = now;
    this.ui.sp_kites.destroyChildren();
    this.kites = now.map((pool, index) => this.addKite(pool, index));
    // An old choice could point past the new pools, so it starts over at the first.
    if (now.length > 0) this.mark(0);
  }

  private addKite(pool: number, index: number): KiteUI {
    const kite = this.ui.sp_kites.addChild(new KiteUI());
    const [x = 0, y = 0] = PLACES[index] ?? [];
    kite.pos(x, y);
    kite.img_kite.skin = this.window.art(`${textOf(POOLS, pool, 'icon')}.png`);
    kite.lb_name.text = textOf(POOLS, pool, 'name');
    kite.lb_name.color = GameColor.getColorScene(numberOf(POOLS, pool, 'quality'));
    UIHelp.AddClick(kite.btn_sel, this, () => index !== this.chosen && this.choose(index), [], true);
    return kite;
  }

  private choose(index: number): void {
    this.mark(index);
    this.draw();
  }

  /**
   * Sets chosen first, because the prizes are read through pool. It leaves name and costs alone:
   * followPools() calls it from within draw(), which goes on to show them, while choose() has to
   * call draw() itself.
   */
  private mark(index: number): void {
    this.chosen = index;
    EffectMng.removeEffect(this.glow);
    this.glow = EffectMng.addEffect(CHOSEN, this.kites[index]?.sp_glow, { loop: true });
    GoodsItemMng.CreateAndUpdate(this.ui.box_show, textOf(POOLS, this.pool, 'show'), PRIZES);
  }

  draw(): void {
    this.followPools();
    const { ui, pool, window } = this;
    ui.sp_foot.visible = pool > 0;
    ui.lb_none.text = pool ? '' : window.text('nopools');
    if (!pool) return;
    // followPools() has just matched the kites to the pools, so each index finds its pool.
    for (const [index, kite] of this.kites.entries()) kite.img_red.visible = hasMaterial(pools()[index]!);
    ui.lbl_show.text = textOf(POOLS, pool, 'name');
    ui.lbl_show.color = GameColor.getColor(numberOf(POOLS, pool, 'quality'));
    this.costs = GoodsItemMng.createXiaohaoItems(ui.box_need, textOf(POOLS, pool, 'material'), COSTS);
    const isRed = hasMaterial(pool);
    // The dot speaks of material for one kite, so the button for many goes without.
    this.buttons.show({ text: window.text('worshipone'), isRed }, { text: window.text('worshipmany'), isRed: false });
  }

  /** The server knows whether there is paper enough. */
  private fly(times: number): void {
    if (this.pool) this.window.once(() => store.askCreate(this.pool, times));
  }

  /** The material flies to its kite, then one sees what came back. */
  private bring(): void {
    // Taken out now, since the store keeps only the latest answer and the rewards show 300 + 500 =
    // 800 ms later.
    const rewards = ItemCreateHelp.itemsIn(store.brought);
    const kite = this.kites[this.chosen];
    // Without a kite the flight is left out, but the rewards still show.
    if (kite) for (const cost of this.costs) this.send(cost, kite);
    const show = this.atEnd(() => UIOpen.GoodsFlyMoreShow?.(ItemCreateHelp.overlayItemNums([], rewards)));
    this.after(FLIGHT.ms + WAIT, show);
  }

  private send({ body, goodsId, goodsType }: GoodsItem, kite: KiteUI): void {
    const { sp_flight } = this.ui;
    // Costs and kites sit in different parents, so both places go by way of the stage into the
    // coordinates of sp_flight, where the image moves.
    const placeOf = (node: Node) => sp_flight.globalToLocal(node.localToGlobal({ x: 0, y: 0 }));
    const { x, y } = placeOf(body);
    const image = sp_flight.addChild(new Image(GoodsInfoHelp.getNIQInfo(goodsId, goodsType).iconskin));
    image.size(FLIGHT.size, FLIGHT.size).pos(x, y);
    // Destroyed on arrival, or each draw would leave its icons lying on the kite.
    tweens.to(image, { ...placeOf(kite.sp_glow), alpha: FLIGHT.alpha }, FLIGHT.ms, null, () => image.destroy());
  }
}
