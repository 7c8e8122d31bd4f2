/*
 * Shows one campaign at a time and moves between them by arrows or swipes. showPages fills zyList
 * for the system in PBzhanyi.openId, aim picks the page to open at, and both arrows and swipes end
 * in turn. The index is the shared state: the arrows and their red dots follow from it, so they
 * are refreshed whenever it has changed.
 */
import { EventMng } from '../../../../../core/data/registry/EventMng';
import { DirectionCode } from '../../../../../defs/GameEnum';
import { NewbieLoadUIType } from '../../../../../defs/NewbieLoadUIType';
import type { Point, PointerEvent } from '../../../../../engine';
import { UIHelp } from '../../../../../framework/UIHelp';
import { view } from '../../../../../framework/view';
import { GeomUtil } from '../../../../../gfx/GeomUtil';
import { CommonBtnHelp } from '../../../../../ui/widgets/CommonBtnHelp';
import { PBzhanyi } from '../PBzhanyi';
import { ZhanYiHelp } from '../ZhanYiHelp';
import { ZhanYiListUI } from './ZhanYiList.ui';
import { ZhanYiListItem } from './ZhanYiListItem';

const SLIDE = 200;
/**
 * Slightly longer than the slide, so that input returns only after the page has come to rest.
 */
const SLIDE_END = 210;

/** The hexagonal campaigns, one a page. */
export class ZhanYiList extends view(ZhanYiListUI) {
  private zyList: readonly number[] = [];
  private index = 0;
  private isTweenTo = false;
  private mouseStart: Point | null = null;

  override init(): void {
    super.init();
    this.hear(5001, () => this.aim());
    this.hear(5009, () => {
      // The flag is set when a campaign was chosen to be played, so a mere reset leaves the player
      // in the list.
      if (PBzhanyi.isGotoMap) PBzhanyi.reqGoZhanYiMap();
    });
    const { sp_close, btn_left, btn_right, list_item } = this.ui;
    CommonBtnHelp.close(sp_close, false);
    UIHelp.AddClick(btn_left, this, this.turn, [-1]);
    UIHelp.AddClick(btn_right, this, this.turn, [1]);
    list_item.on('mousedown', this, ({ stageX, stageY }: PointerEvent) => {
      this.mouseStart = { x: stageX, y: stageY };
    });
    list_item.on('mouseup', this, this.swiped);
    this.shows(() => this.showPages());
    this.aim();
  }

  /** Opens at the first campaign that still has secrets. */
  private aim(): void {
    const open = this.zyList.findIndex((id) => {
      const { expNow, expMax } = ZhanYiHelp.getWarExpInfo(id);
      return expNow < expMax;
    });
    // When all campaigns are explored the last page opens. An empty list gives -1, for which
    // showButtons hides both arrows.
    this.index = open < 0 ? this.zyList.length - 1 : open;
    this.showButtons();
    this.ui.list_item.scrollTo(this.index);
  }

  private showPages(): void {
    this.zyList = ZhanYiHelp.getZyListBySysId(PBzhanyi.openId);
    UIHelp.fillList(this.ui.list_item, ZhanYiListItem, this.zyList);
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.ZhanYiListList);
    this.showButtons();
  }

  private showButtons(): void {
    const { btn_left, btn_right, img_left_red, img_right_red } = this.ui;
    // Without a campaign at this index, 0 is asked for instead.
    const { upRed, nextRed } = ZhanYiHelp.getZyUpNextRed(this.zyList[this.index] ?? 0);
    btn_left.visible = this.index > 0;
    btn_right.visible = this.index < this.zyList.length - 1;
    img_left_red.visible = upRed;
    img_right_red.visible = nextRed;
  }

  private turn(step: -1 | 1): void {
    const next = this.index + step;
    // During a slide isTweenTo holds off the arrows, as switching off the mouse on the list does
    // not reach them.
    if (this.isTweenTo || next < 0 || next >= this.zyList.length) return;
    const { list_item } = this.ui;
    this.index = next;
    this.isTweenTo = true;
    list_item.mouseEnabled = false;
    list_item.tweenTo(next, SLIDE);
    this.after(SLIDE_END, () => {
      this.isTweenTo = false;
      list_item.mouseEnabled = true;
      this.showButtons();
    });
  }

  private swiped({ stageX, stageY }: PointerEvent): void {
    const start = this.mouseStart;
    // Cleared at once, so that a release without a press of its own on the list is ignored.
    this.mouseStart = null;
    if (!start) return;
    const way = GeomUtil.getPointSlideArrows(start.x, start.y, stageX, stageY);
    // A swipe to the left pulls in the next page, as if the pages were moved by hand.
    if (way === DirectionCode.Left) this.turn(1);
    else if (way === DirectionCode.Right) this.turn(-1);
  }
}
