/*
 * Shows one page of the region map with the entrances on it. The page lays its picture and gives
 * each region number to an entrance, which reads place, texts and reward from the region table and
 * its state from TravelHelp. Entrances are reused from one fill to the next, so update has to set
 * everything that depends on the region. A click either opens the board of the region or tells
 * what stands in the way.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { Image } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { OpenCondHelp } from '../../../ui/widgets/OpenCondHelp';
import { PBtravel } from './PBtravel';
import { TravelEntranceItemUI, TravelPageItemUI } from './Travel.ui';
import { TravelHelp } from './TravelHelp';
import { TravelMain } from './TravelMain';

const TABLE = 'travel_region';
/**
 * Goes into the file name only, as in page_1_1140x2027.jpg, so it must agree with the names of the
 * pictures.
 */
const PICTURE = { width: 1140, height: 2027 };
const DESIGN_HEIGHT = 1600;
/**
 * Width of the bar at 100 percent; at 50 it is 101.
 */
const PROGRESS_WIDTH = 202;
const REWARD = { w: 100, h: 100, center: true };

/** The way into a region. */
export class TravelEntranceItem extends TravelEntranceItemUI {
  private region = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.box_click, this, this.onClick);
    this.box_click.on('mousedown', this, () => this.light(true));
    // Without this, a press that slides off the entrance would leave it lit.
    this.box_click.on('mouseout', this, () => this.light(false));
    this.box_click.on('mouseup', this, () => this.light(false));
  }

  update(region: number, index: number): void {
    this.region = region;
    // Never below 1, so the entrances spread on a wide screen but don't move together on a narrow
    // one. Only x is stretched.
    const wide = Math.max(1, ScreenInfo.getSaleParaByW());
    const places = TableMng.v_s(TABLE, region, 'xy').split(',');
    // The text holds two points, the entrance and its click area. '100_200,140_230' puts the
    // entrance at 100, 200 and the click area 40, 30 from it, before x is stretched. Parts that
    // are missing count as 0.
    const [[x = 0, y = 0] = [], [clickX = 0, clickY = 0] = []] = places.map((place) => place.split('_').map(Number));
    this.pos(x * wide, y);
    this.box_click.pos((clickX - x) * wide, clickY - y);
    // Chosen by the place on the page, not by the region; the files count from 1.
    this.img_select.skin = `res/travel/youli_bg_xuan_${index + 1}.png`;
    this.img_select.scaleX = wide;
    // Compares with the region, so that must be set already.
    this.light(false);
    this.font_num.value = String(region);
    this.lb_title.text = TableMng.v_s(TABLE, region, 'name');
    this.showState();
  }

  /** Enters the region, or says why not. */
  onClick(): void {
    const { region } = this;
    const barrier = TravelHelp.barrierOf(region);
    this.light(false);
    // The lock is asked first: a region that is both locked and barred tells only its condition.
    // If the table gives no condition, nothing is said.
    if (TravelHelp.isLock(region)) {
      const condition = TableMng.v_s(TABLE, region, 'condition');
      if (condition) say(OpenCondHelp.getTipsWord(condition));
    } else if (barrier) {
      say(GameUtil.format(Lang.v('travel', 'pop_no_pass'), TableMng.v_s(TABLE, barrier, 'name')));
    } else TravelMain.create(region);
  }

  /** The region that was entered last stays lit. */
  private light(pressed: boolean): void {
    this.img_select.alpha = pressed || PBtravel.lastEnterId === this.region ? 1 : 0;
  }

  private showState(): void {
    const { region } = this;
    const isLocked = TravelHelp.isLock(region);
    const isPassed = TravelHelp.isPass(region);
    const progress = TravelHelp.getProgress(region);
    this.img_lock.visible = isLocked;
    this.img_lock.gray = isLocked;
    this.img_st.visible = !isPassed;
    // While the region is locked, its condition replaces the usual text; an empty condition falls
    // back to that text.
    const condition = isLocked ? OpenCondHelp.getTipsWord(TableMng.v_s(TABLE, region, 'condition')) : '';
    this.lb_text.text = condition || TableMng.v_s(TABLE, region, 'text');
    // The bar is for regions under way, so it is hidden at 0 and at 100.
    this.img_prov.visible = !isLocked && progress > 0 && progress < 100;
    this.lb_pro.text = `${progress}%`;
    this.img_pro.width = (PROGRESS_WIDTH * progress) / 100;
    // Only the first reward in the list is shown, and passed regions take it from another column.
    const [first = ''] = TableMng.v_s(TABLE, region, isPassed ? 'tgjiangli' : 'stjiangli').split(',');
    // Clears the icon of the last update, which would otherwise lie under the new one.
    this.spr_item.destroyChildren();
    if (first) GoodsItemMng.CreateAndUpdate(this.spr_item, first, REWARD);
  }
}

/** One page of the map: its picture, and the regions on it. */
export class TravelPageItem extends TravelPageItemUI {
  /**
   * Grows to the fullest page shown so far. Those a page doesn't need stay here without a parent.
   */
  readonly items: TravelEntranceItem[] = [];

  constructor() {
    super();
    this.size(ScreenInfo.width, ScreenInfo.height);
    this.pl_map.size(ScreenInfo.width, ScreenInfo.height);
  }

  refreshData(regions: readonly number[], page: number): void {
    this.showMap(page + 1);
    // Takes the entrances off without destroying them, as the loop below adds them again.
    this.sp_items.removeChildren();
    // Centres the design height: a screen 1800 high moves the entrances down by 100, and a lower
    // one moves them up.
    this.sp_items.y = (ScreenInfo.height - DESIGN_HEIGHT) / 2;
    for (const [index, region] of regions.entries()) {
      const item = this.items[index] ?? new TravelEntranceItem();
      this.items[index] = item;
      this.sp_items.addChild(item).update(region, index);
      // Sent once per fill, when the first entrance is in place.
      if (index === 0) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.TravelList);
    }
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    // Entrances that are off the page are no longer its children, so they have to be destroyed
    // from the list.
    for (const item of this.items) item.destroy();
  }

  private showMap(page: number): void {
    this.sp_map.destroyChildren();
    const { width, height } = PICTURE;
    const picture = this.sp_map.addChild(new Image(`res/travel/page_${page}_${width}x${height}.jpg`));
    this.sp_map.pos(ScreenInfo.width / 2, ScreenInfo.height / 2);
    // Placed by its middle, so whatever is larger than the screen is cut off evenly on both sides.
    picture.anchorX = picture.anchorY = 0.5;
  }
}
