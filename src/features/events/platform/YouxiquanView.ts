/*
 * Leads the player to the host's club and then lets the present be claimed. While the red status
 * of the club is set, the view first has the host put its own button where ours would be. A touch
 * on that button hides it and marks the visit, and a redraw then shows our button, which sends the
 * claim. Once the red status is gone, the mark for a taken present shows instead.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { callHost } from '../../../core/host/Host';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { request } from '../../../core/net/request';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { GeomHelp } from '../../../gfx/GeomHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { HostTaskUI } from './HostTask.ui';

const REWARD = 1111;
const CELLS = { w: 112, h: 112, spaceX: 16, center: true };

/** The host's club. Its own button lies over ours, because it opens for a real touch only. */
export class YouxiquanView extends view(HostTaskUI) {
  /**
   * These three flags order the steps: the window must have opened before the host's button is
   * placed, and the visit must have happened before ours appears.
   */
  private hasButton = false;
  private hasBeenThere = false;
  private hasOpened = false;

  override init(): void {
    super.init();
    const { ui } = this;
    ui.lb_title.text = '江湖圈';
    ui.img_place.skin = 'res/room/terrace_640x270.jpg';
    ui.lb_steps.html = Lang.v('activityyunying', 'club');
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, ConstHelp.getConstString(REWARD), CELLS);
    UIHelp.AddClick(ui.btn_ok, this, () => request(1721, {}), [], true);
    this.shows(() => this.show());
  }

  /** The window stands still only then. */
  override HalfUIShowEnd(): void {
    super.HalfUIShowEnd();
    this.hasOpened = true;
    this.show();
  }

  override onEnter(): void {
    super.onEnter();
    // The host's button is not a child of this view, so it has to be shown, hidden and destroyed
    // by hand along with it.
    if (this.hasButton) callHost('sdk_showGameClubButton');
  }

  override onExit(): void {
    super.onExit();
    if (this.hasButton) callHost('sdk_hideGameClubButton');
  }

  override dispose(): void {
    if (this.hasButton) callHost('sdk_destroyGameClubButton');
    // Cleared before `super.dispose()`, so that later steps of closing make no call for a button
    // already destroyed.
    this.hasButton = false;
    super.dispose();
  }

  private show(): void {
    const { btn_ok, img_red, img_taken } = this.ui;
    const isWaiting = RedTipMng.getRedStatus(SysId.YOU_XI_QUAN);
    img_taken.visible = !isWaiting;
    img_red.visible = isWaiting && this.hasBeenThere;
    btn_ok.visible = isWaiting && this.hasBeenThere;
    btn_ok.label = Lang.v('activityyunying', 'lingqu');
    if (isWaiting && !this.hasBeenThere && !this.hasButton && this.hasOpened) this.placeButton();
  }

  private placeButton(): void {
    const { btn_ok } = this.ui;
    const { x, y } = GeomHelp.middleOf(btn_ok);
    // Set before the call, so a redraw in the meantime doesn't ask the host for a second button.
    this.hasButton = true;
    // The host gets the place as fractions of the screen: a middle at x = 360 on a width of 720 is
    // passed as 0.5.
    callHost('sdk_createGameClubButton', x / ScreenInfo.width, y / ScreenInfo.height, () => {
      callHost('sdk_hideGameClubButton');
      this.hasBeenThere = true;
      if (!this.isdelete) this.show();
    });
  }
}
