/*
 * Shows the regions of the journey page by page, with buttons for waiting merchants and fights.
 * Requests go out through `PBtravel`, and the view redraws when it hears the answers. Messages
 * about progress or a walk also turn to the page where the journey goes on, while others leave the
 * player on the page he chose. Drawing runs through `refresh`, which fills the list and then
 * updates both event buttons.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { ScreenAdapt } from '../../../core/host/ScreenAdapt';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { LOGIN } from '../../../core/net/commands';
import { AttrId, ResPos } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { TopResShow } from '../../../ui/widgets/TopResShow';
import { MeetingButton } from './MeetingButton';
import { PBtravel } from './PBtravel';
import { TravelUI } from './Travel.ui';
import { Meeting, TravelHelp } from './TravelHelp';
import { TravelPageItem } from './TravelPageItem';
import { endForgottenWalks } from './walkEnd';

const RESOURCE = { right: 884, y: 34 };

/** Where the journeys begin: the countries, page by page. */
export class Travel extends view(TravelUI) {
  override keepForBattle = true;
  private readonly pageDatas = TravelHelp.getTravelPageDatas();
  private curIndex = 0;
  private resources: TopResShow | undefined;
  private merchants!: MeetingButton;
  private fights!: MeetingButton;

  override init(): void {
    super.init();
    const { ui } = this;
    this.resources = TopResShow.create(this, [AttrId.Travel], ResPos.MainInfo);
    // Needs `resources` from the line above, which it moves into place.
    this.fitScreen();
    const merchant = { button: ui.btn_merchant, time: ui.lb_merchant, count: ui.lb_red_merchant };
    this.merchants = new MeetingButton(this, Meeting.merchant, merchant);
    this.fights = new MeetingButton(this, Meeting.fight, {
      button: ui.btn_fight,
      time: ui.lb_fight,
      count: ui.lb_red_fight,
    });
    UIHelp.AddClick(ui.btn_left, this, () => this.turn(-1));
    UIHelp.AddClick(ui.btn_right, this, () => this.turn(1));
    UIHelp.AddClick(ui.btn_game, this, () => UIOpen.TravelGameShow?.(), [], true);
    EventMng.instance.on(EventMng.TravelResetUpdate, this, this.refresh);
    this.hear(3811, () => this.goOn());
    this.hear(3812, () => {
      // Runs before `goOn`, so that the page is chosen after these walks have been dealt with.
      endForgottenWalks();
      this.goOn();
    });
    // A purchase or a fight changes only the events, so the pages needn't be filled again.
    this.hear(3813, () => this.showEvents());
    this.hear(3814, () => this.refresh());
    // A throw or a purchase may have been answered while the line was broken.
    this.hear(LOGIN, () => PBtravel.lookTravel());
    endForgottenWalks();
    // Sent once the listeners above are in place. `init` doesn't fill the list itself; the answer,
    // 3811, does so through `goOn`.
    PBtravel.lookTravel();
    PBtravel.lookTravelGame();
  }

  override resize(): void {
    super.resize();
    this.fitScreen();
    const { list_pages } = this.ui;
    // Pages are as large as the screen for which they were made.
    list_pages.cellClass = null;
    // An empty list means that `refresh` hasn't run yet, and the event buttons it needs may not
    // exist either.
    if (list_pages.array.length > 0) this.refresh();
  }

  /**
   * The list covers the whole screen, while the top box and the resources move down by the height
   * of the top bar: with a bar of 60 the resources stand at y 94.
   */
  private fitScreen(): void {
    const top = ScreenAdapt.getTopBarH();
    this.ui.box_top.y = top;
    this.ui.list_pages.size(ScreenInfo.width, ScreenInfo.height);
    this.resources?.moveTo(RESOURCE.right, RESOURCE.y + top);
  }

  /** Shows the page where the journey goes on. */
  private goOn(): void {
    this.curIndex = TravelHelp.getEntranceIndex();
    this.refresh();
  }

  private turn(by: number): void {
    // No page lies before the first or after the last, so the lookup gives undefined there and the
    // index stays in range.
    if (!this.pageDatas[this.curIndex + by]) return;
    this.curIndex += by;
    this.refresh();
  }

  private refresh(): void {
    const { ui, curIndex, pageDatas } = this;
    // The list is filled before it scrolls, so that the page to scroll to is there. On the first
    // of three pages only the right arrow shows and the label reads `1/3`.
    UIHelp.fillList(ui.list_pages, TravelPageItem, pageDatas);
    ui.list_pages.scrollTo(curIndex);
    ui.btn_left.visible = curIndex > 0;
    ui.btn_right.visible = curIndex < pageDatas.length - 1;
    ui.lb_page.text = `${curIndex + 1}/${pageDatas.length}`;
    this.showEvents();
  }

  /**
   * Each button hides itself when nobody of its kind waits, so both can be updated without a
   * check.
   */
  private showEvents(): void {
    this.merchants.update();
    this.fights.update();
  }
}
