import { ScreenAdapt } from '../../core/host/ScreenAdapt';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import type { LayoutView, Node } from '../../engine';
import type { RoomKind } from '../../framework/places/rooms';
import { showRoom } from '../../framework/places/showRoom';
import { UIHelp } from '../../framework/UIHelp';
import { TopShowType, UIType } from '../../framework/UIType';
import { RoleInfoLayer } from './RoleInfoLayer';
import { TopAdap1UI } from './TopAdapLayer.ui';

const DESIGN_HEIGHT = 1600;
const PAPER_Y = 420;
const CORNER = 20;

/**
 * The common frame of half-screen views: a title over paper that reaches the bottom of any screen. The view's own
 * content stands from y 500 on; above the paper the scene stays in sight, or its `place`.
 */
export abstract class TopAdapLayer<UI extends LayoutView = LayoutView> extends RoleInfoLayer<UI> {
  override uiType = UIType.HalfUI;
  /** The scene stays in sight above the paper. */
  override uihideIgnore = true;
  override mainTopShow = TopShowType.ShowAll;
  protected readonly adapScene = new TopAdap1UI();
  /** The room in sight above the paper. */
  protected readonly place: RoomKind | undefined;
  protected readonly paperY: number = PAPER_Y;
  /** The most that the content moves down on a tall screen. */
  protected readonly max_contentY: number = 90;

  override onLoadScene(): void {
    for (const url of ['res/common/element/vq_panel_08.png', 'res/common/element/vq_image_01.jpg']) {
      this.loadList.push({ url, type: 'image' });
    }
    super.onLoadScene();
  }

  override init(): void {
    super.init();
    this.posRoot?.addChildAt(this.adapScene, 0);
    UIHelp.AddClick(this.adapScene.btn_close, this, this.close, [], true);
    this.adapScene.spr_content.y = this.paperY - PAPER_Y;
    this.adapterUI();
  }

  override resize(): void {
    super.resize();
    if (this.adapScene.parent) this.adapterUI();
  }

  override get isWindow(): boolean {
    return true;
  }

  changeTileImg(skin: string): void {
    this.adapScene.img_title.skin = skin;
  }

  hideTitleBg(): void {
    this.adapScene.img_titlebg.visible = false;
  }

  /** The frame has its own close button. */
  protected override addRoleInfo(
    parent?: Node | null,
    closeParent?: Node | null,
    resources?: readonly number[],
    withClose = false,
  ): void {
    super.addRoleInfo(parent, closeParent, resources, withClose);
  }

  /** Frame and content move together. Views whose own content reaches the lower edge stretch it here. */
  protected adapterUI(): void {
    const { posRoot } = this;
    const topBar = ScreenAdapt.getTopBarH();
    const room = topBar > 0 ? ScreenInfo.height - DESIGN_HEIGHT - topBar : 0;
    if (posRoot && room > 0) posRoot.y += Math.min(room, this.max_contentY);
    if (this.place) this.showPlace(this.place);
  }

  /** From the upper edge of the screen to behind the notched corners of the paper. */
  private showPlace(place: RoomKind): void {
    const { img_top } = this.adapScene;
    const above = Math.round(this.posRoot?.y ?? 0);
    img_top.y = -above;
    img_top.height = above + this.paperY + CORNER;
    showRoom(img_top, place);
  }
}
