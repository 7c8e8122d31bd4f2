import { EventMng } from '../../core/data/registry/EventMng';
import { provide, use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { StageLayers } from '../../core/host/StageLayers';
import { UISound } from '../../core/host/UISound';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { GoodsPrefab } from '../../defs/GameEnum';
import { Box, type Callback, type Node, runCallback } from '../../engine';
import { MainSceneHelp } from '../../framework/MainSceneHelp';
import { UIHelp } from '../../framework/UIHelp';
import { UILayerMng } from '../../framework/UILayerMng';
import { UIType } from '../../framework/UIType';
import type { Item } from '../../proto';
import { NewbieTask } from '../../state/newbie/NewbieTask';
import { GoodsInfoHelp } from '../widgets/GoodsInfoHelp';
import type { GoodsItem } from '../widgets/GoodsItem';
import { GoodsItemMng } from '../widgets/GoodsItemMng';
import { GoodsFlyBag } from './GoodsFlyBag';
import { GoodsFlyMoreUI } from './GoodsFlyMore.ui';
import { GoodsFlyMoreEff } from './GoodsFlyMoreEff';
import { OneByOneShow } from './OneByOneShow';
import { PopAniQueueMng } from './PopAniQueueMng';

const PER_LINE = 5;
const CELL = 144;
const SPACE = 30;
/** Above and below the lines of a long list. */
const EDGE = 10;
/** So many lines are in sight at once; more of them scroll. */
const MOST_LINES = 4;
const REVEAL_AFTER = 500;
const OVER_VIEWS = 10_000;
/** Things that have no place in the order of the table come last. */
const LAST = 100_000;

interface Reward {
  readonly items: readonly Item[];
  readonly exchangeYb: number;
  readonly back: Callback | null;
  /** A picture instead of the seal. */
  readonly title: string;
  /** On closing it flies to the bag. */
  readonly flies: boolean;
}

/** Shows what the player has received, cell by cell; on closing it flies to the bag. */
export class GoodsFlyMore extends GoodsFlyMoreUI {
  /** One touch closes, even while the cells are still coming. */
  static clickQuickClose = false;
  /** What the next reward says about things that were turned into yuanbao. */
  static exchangeYb = 0;
  static curLayer: GoodsFlyMore | null = null;

  private readonly flyItem: readonly GoodsItem[];
  private readonly obo: OneByOneShow;
  private iscallAnima = false;

  private constructor(private readonly reward: Reward) {
    super();
    StageLayers.getTipsCh().addChild(this);
    // It lies over all that was to be kept from touches, and is closed by one itself.
    StageLayers.unClickLayer.destroyChildren();
    for (const anywhere of [this.btn_black, this.pn_item]) UIHelp.AddClick(anywhere, this, this.touch);
    const items = sorted(reward.items);
    const isLong = items.length > PER_LINE;
    if (isLong) this.makeRoom(Math.ceil(items.length / PER_LINE));
    const parent = isLong ? this.pn_item : this.item_root;
    this.flyItem = GoodsFlyMore.addCells(parent, items, isLong);
    if (!NewbieTask.isHasTask()) this.bindTips(items);
    this.obo = OneByOneShow.append(parent, this.flyItem, PER_LINE, SPACE, REVEAL_AFTER);
    this.showTitle();
    this.showExchange();
    UISound.playUISound(UISound.hdjl_1);
  }

  /** Asks for the pop-up; it comes when those before it have closed. */
  static show(items: readonly Item[], back: Callback | null = null, title = '', flies = true): void {
    const reward = { items, back, title, flies, exchangeYb: GoodsFlyMore.exchangeYb };
    GoodsFlyMore.exchangeYb = 0;
    GoodsFlyMore.curLayer?.giveWay();
    PopAniQueueMng.getInstance().push(() => {
      if (items.length > 0) GoodsFlyMore.curLayer = new GoodsFlyMore(reward);
      else {
        EventMng.instance.event(EventMng.PopAniQueue);
        runCallback(back);
      }
    });
  }

  static close(): void {
    GoodsFlyMore.curLayer?.end();
  }

  /** At a log-out: nothing flies to the next account's bag. */
  static clear(): void {
    GoodsFlyMore.curLayer?.destroy();
  }

  /** A view that the pop-up lies in may take it along; the next one must come all the same. */
  override destroy(): void {
    this.letNextCome();
    this.obo?.dispose();
    super.destroy();
  }

  private static addCells(parent: Node, items: readonly Item[], isLong: boolean): GoodsItem[] {
    const place = isLong ? { offsetX: SPACE, offsetY: EDGE } : { center: true };
    const options = { w: CELL, h: CELL, spaceX: SPACE, spaceY: SPACE, colorType: 2, ...place } as const;
    const cells = GoodsItemMng.CreateGoodsNum(parent, GoodsPrefab.noname, items.length, options, PER_LINE, false);
    GoodsItemMng.UpdateGoodsItems(cells, items);
    // A last line that isn't full stands in the middle.
    const last = items.length % PER_LINE;
    if (isLong && last > 0) {
      for (const { body } of cells.slice(-last)) body.x += ((PER_LINE - last) * (CELL + SPACE)) / 2;
    }
    if (isLong)
      parent.addChild(new Box().size(1, EDGE)).y = EDGE + Math.ceil(items.length / PER_LINE) * (CELL + SPACE) - SPACE;
    return cells;
  }

  // ---- building ----

  private makeRoom(lines: number): void {
    const height = Math.min(MOST_LINES, lines) * (CELL + SPACE) - SPACE + 2 * EDGE;
    this.pn_item.height = height;
    this.spr_bg.height += height;
    this.img_end.y += height;
    this.box_below.y += height;
    this.root_ui.y -= height / 2;
    this.box_head.visible = true;
  }

  private bindTips(items: readonly Item[]): void {
    for (const [index, { type, id }] of items.entries()) {
      this.flyItem[index]?.addClick(this, this.showTips, [type, id]);
    }
  }

  private showTitle(): void {
    const { title } = this.reward;
    this.img_title.skin = title;
    this.spr_eff.visible = title === '';
    if (title === '') GoodsFlyMoreEff.appendMore(this.spr_eff);
    GoodsFlyMoreEff.fadeIn(this);
  }

  private showExchange(): void {
    const { exchangeYb } = this.reward;
    if (exchangeYb <= 0) return;
    this.lb_exchange.visible = true;
    this.lb_exchange.html = GameUtil.format(Lang.v('common', 'chongfhdpf'), HtmlText.font(exchangeYb, '#8fd29b'));
  }

  // ---- touches ----

  /** The tips open over the pop-up, so it moves into the view below. */
  private showTips(type: number, id: number): void {
    if (this.iscallAnima) return;
    const view = MainSceneHelp.getCurUIScene();
    if (view && this.parent !== view) {
      console.log('GoodsFlyMore 改变父节点');
      this.name = 'GoodsFlyMore';
      this.zOrder = OVER_VIEWS;
      this.reparent(view);
    }
    use('ToolsHelp')?.ShowTips(type, id);
  }

  /** The first touch shows all cells at once, the next one closes. */
  private touch(): void {
    if (this.obo.clickEnd() || GoodsFlyMore.clickQuickClose) this.end();
  }

  /** From its tips the player may have gone on to another window or scene: nobody comes back to close it. */
  private giveWay(): void {
    const isBelowTips = UILayerMng.gInst().gCLayer()?.uiType === UIType.PopUI;
    if (this.name && !isBelowTips && this.parent !== MainSceneHelp.getCurUIScene()) this.end(false);
  }

  private end(flies = this.reward.flies): void {
    // What comes next covers the flight.
    if (flies) GoodsFlyBag.addFly(this.flyItem);
    this.letNextCome();
    runCallback(this.reward.back);
    this.destroy();
    EventMng.instance.event(EventMng.NewbieAwardClose);
  }

  private letNextCome(): void {
    if (this.iscallAnima) return;
    this.iscallAnima = true;
    if (GoodsFlyMore.curLayer === this) GoodsFlyMore.curLayer = null;
    EventMng.instance.event(EventMng.PopAniQueue);
  }
}

/** The best first. */
function sorted(items: readonly Item[]): Item[] {
  const rank = ({ id, type }: Item) => GoodsInfoHelp.getNIQInfo(id, type).quality;
  const order = ({ type }: Item) => TableMng.v_n('attrdefine', type, 'youxji') || LAST;
  return [...items].sort((a, b) => rank(b) - rank(a) || order(a) - order(b));
}

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    GoodsFlyMore: typeof GoodsFlyMore;
  }
}
provide('GoodsFlyMore', GoodsFlyMore);
