/*
 * Lays the board of one region out of picture slices, puts items on the blocks that have events,
 * and walks the hero from block to block. Nothing can stand or walk before onLoadMap has filled
 * the block positions. A walk sets the target, after which step and arrive call each other until
 * the current block equals the target, and each arrival is sent out as an event. Blocks count from
 * 1 but their positions from 0, so block b is found at index b - 1.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { EventMng } from '../../../core/data/registry/EventMng';
import { TableMng } from '../../../core/data/TableMng';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { clock, Image, type Point, tweens } from '../../../engine';
import type { MapVo } from '../../../gfx/map/MapVo';
import { ActionName } from '../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import { getActionUnitNoShadow } from '../../../gfx/model/actionUnits';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { TravelGameHelp } from '../puzzles/TravelGameHelp';
import { TravelBlockItem } from './TravelBlockItem';
import { TravelConst, TravelHelp } from './TravelHelp';
import { TravelMapUI } from './TravelMap.ui';

const { BLOCK_W, BLOCK_H, INIT_MAP_SLICE } = TravelConst;
/** Row of table `const` with the milliseconds from block to block. */
const STEP_TIME = 1101;
/**
 * Milliseconds for one block when the table gives 0 or no number.
 */
const USUAL_STEP = 500;

/** The board of a region: it walks the hero where it is told, and says which blocks he reaches. */
export class TravelMap extends TravelMapUI {
  private readonly mapId: number;
  /**
   * By block number. An item is made when its block first has an event, and is then kept and
   * refilled.
   */
  private readonly items = new Map<number, TravelBlockItem>();
  /**
   * Upper left corners of the blocks within the map; half a block is added wherever the middle is
   * needed. Empty until the map has come.
   */
  private blockPoss: readonly Point[] = [];
  /**
   * The last block reached. During a walk only arrive moves it on, so a step that is cut short
   * doesn't count.
   */
  private curBlock = 1;
  /**
   * Differs from curBlock exactly as long as there is still way to go.
   */
  private targetBlock = 1;
  private model: ActionUnit | null = null;

  /**
   * fitScreen already runs here, before any map. It sizes the panel, and resetPos then finds no
   * position and returns.
   */
  constructor(private readonly curId: number) {
    super();
    this.mapId = TableMng.v_n('travel_region', curId, 'dituid');
    this.curBlock = this.targetBlock = TravelHelp.getBlock(curId);
    this.fitScreen();
  }

  /** Before the board has come nobody can walk. */
  get isThere(): boolean {
    return this.blockPoss.length > 0;
  }

  fitScreen(): void {
    this.pl_content.size(ScreenInfo.width, ScreenInfo.height);
    const isWalking = this.curBlock !== this.targetBlock;
    // The scroll target depends on the size of the panel, so a step under way is begun again from
    // where the hero is now, with the full time for a block.
    if (isWalking) this.step();
    else this.resetPos();
  }

  onLoadMap(map: MapVo): void {
    this.laySlices(map);
    this.pl_content.contentWidth = map.mapWidth;
    this.pl_content.contentHeight = map.mapHeight;
    this.blockPoss = TravelHelp.transformMapData(map);
    const end = this.blockPoss.at(-1);
    // The box of the puzzle stands on the last block.
    if (end) this.box_game.pos(end.x, end.y);
    this.model = getActionUnitNoShadow(null, this.sp_model, 0, 0, XiakeHelp.getRoleModelID());
    this.resetPos();
  }

  /** The region begins anew. */
  resetData(): void {
    this.curBlock = this.targetBlock = TravelHelp.getBlock(this.curId);
    // The jump waits one frame, while the block numbers change at once. destroy clears the waiting
    // call.
    clock.afterFrames(1, this, this.resetPos);
  }

  /** The hero stands on his block, in the middle of the screen. */
  resetPos(): void {
    const place = this.blockPoss[this.targetBlock - 1];
    if (!place || this.destroyed) return;
    // Without this a tween still running would pull the hero or the view away again.
    this.stopAni();
    this.box_model.pos(place.x, place.y);
    const { scrollX, scrollY } = this.viewOf(place);
    this.pl_content.scrollTo(scrollX, scrollY);
  }

  /**
   * The block must not lie behind the hero: curBlock only counts up and would never meet it.
   */
  onWalkStart(block: number): void {
    this.targetBlock = block;
    if (block !== this.curBlock) this.step();
  }

  /** Where the middle of a block is on the stage. */
  getBlockPos(block: number): Point {
    // An unknown block counts as lying at 0, 0. The result includes the present scroll of the
    // board, so it holds only until the view moves.
    const { x, y } = this.blockPoss[block - 1] ?? { x: 0, y: 0 };
    return this.sp_items.localToGlobal({ x: x + BLOCK_W / 2, y: y + BLOCK_H / 2 });
  }

  updateBlockItems(): void {
    const events = TravelHelp.getExistEventById(this.curId);
    // The last block gets no item, as the puzzle box stands there: of 40 blocks, 1 to 39 can have
    // one. Before the map has come the length is 0 and none is made, which itemOn relies on.
    for (const [block, event] of events) if (block < this.blockPoss.length) this.itemOn(block).updateData(event);
    // An item whose event is gone is emptied, not removed, and serves again for the next event on
    // that block.
    for (const [block, item] of this.items) if (!events.has(block)) item.updateData(undefined);
  }

  updateGameBox(): void {
    const picture = TravelGameHelp.isPassGame(this.curId) ? 'icn_bx02' : 'icn_bx01';
    this.img_box_game.skin = `res/common/element/${picture}.png`;
  }

  override destroy(): void {
    if (this.destroyed) return;
    // Tweens and waiting calls go first, so that neither arrive nor resetPos runs on a board whose
    // model is disposed.
    this.stopAni();
    clock.clearAll(this);
    this.model?.dispose();
    super.destroy();
  }

  private stopAni(): void {
    tweens.clearAll(this.box_model);
    tweens.clearAll(this.pl_content);
    this.pl_content.stopScroll();
  }

  private laySlices({ mapWidth, mapHeight }: MapVo): void {
    // A slice is laid as long as its left edge is inside the map, so the last may reach beyond it.
    // With slices of 500, a map 1200 wide would get columns 0, 1 and 2.
    for (let column = 0; column * INIT_MAP_SLICE < mapWidth; column++) {
      for (let row = 0; row * INIT_MAP_SLICE < mapHeight; row++) {
        const slice = new Image(`resself/travelmap/${this.mapId}/map/${column}_${row}.jpg`);
        this.box_map.addChild(slice).pos(column * INIT_MAP_SLICE, row * INIT_MAP_SLICE);
      }
    }
  }

  private itemOn(block: number): TravelBlockItem {
    const known = this.items.get(block);
    if (known) return known;
    const { x, y } = this.blockPoss[block - 1]!;
    const item = this.sp_items.addChild(new TravelBlockItem());
    item.pos(x, y);
    // Blocks lower on the board are drawn over those further up.
    item.zOrder = Math.round(y);
    this.items.set(block, item);
    return item;
  }

  private step(): void {
    this.stopAni();
    // The index is one less than the block number, so this is the block after the current one:
    // from block 3, index 3 is block 4. There is none at the end of the board or before the map
    // has come.
    const next = this.blockPoss[this.curBlock];
    if (!next) return;
    const time = ConstHelp.getConstNumber(STEP_TIME) || USUAL_STEP;
    this.sp_model.scaleX = next.x > this.box_model.x ? 1 : -1;
    // The run is set only if it isn't on yet, so it goes on smoothly over several blocks.
    if (this.model?.getAction() !== ActionName.run) this.model?.setAction(ActionName.run);
    // The hero's tween carries the walk on through arrive. The view moves beside it in the same
    // time and ends nothing.
    tweens.to(this.box_model, { x: next.x, y: next.y }, time, null, () => this.arrive());
    tweens.to(this.pl_content, this.viewOf(next), time);
  }

  private arrive(): void {
    this.curBlock++;
    // Worked out before the event, because a listener may call onWalkStart and so begin the next
    // walk itself; asking afterwards would start a second step.
    const isEnd = this.curBlock === this.targetBlock;
    if (isEnd) this.model?.setAction(ActionName.stand);
    EventMng.instance.event(EventMng.TravelWalkBlock, this.curBlock);
    // A listener may also have destroyed the board during the event.
    if (!isEnd && !this.destroyed) this.step();
  }

  /**
   * Scroll that brings the middle of a block to the middle of the panel. For a block 300 wide at x
   * 1000 in a panel 900 wide it is 1000 - 300 = 700, which puts the block's middle, 1150, at 450.
   */
  private viewOf({ x, y }: Point) {
    const { width, height } = this.pl_content;
    return { scrollX: x + (BLOCK_W - width) / 2, scrollY: y + (BLOCK_H - height) / 2 };
  }
}
