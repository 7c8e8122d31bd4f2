/*
 * Gives views a shared way to show the role's block and a row of resources. Nothing is added by
 * itself: a subclass calls addRoleInfo once its scene exists, and resize and updateAdap1 then keep
 * the block in place and up to date. Before that call, and after dispose, both fields are null and
 * those methods pass the block over.
 */
import { ScreenAdapt } from '../../core/host/ScreenAdapt';
import { AttrId, ResPos } from '../../defs/GameEnum';
import type { LayoutView, Node } from '../../engine';
import { UILayer } from '../../framework/UILayer';
import { CommonBtnHelp } from './CommonBtnHelp';
import { MainRoleInfo } from './MainRoleInfo';
import { TopResShow } from './TopResShow';

/** In the corner of the screen, below what the host shows there. */
const PLACE = { x: 12, y: 14 };
/**
 * Shown when a view names no resources of its own.
 */
const RESOURCES = [AttrId.TiLi, AttrId.TongBi, AttrId.YuanBao];

/** A view with the role's block and the resources above its own content. */
export abstract class RoleInfoLayer<UI extends LayoutView = LayoutView> extends UILayer<UI> {
  protected roleInfo: MainRoleInfo | null = null;
  protected topRes: TopResShow | null = null;

  /**
   * Drops the references first, so a late update finds no block to write to.
   */
  override dispose(): void {
    this.roleInfo = null;
    this.topRes = null;
    super.dispose();
  }

  override resize(): void {
    super.resize();
    // The height of the host's bar is asked for again, since it may differ after a change of the
    // screen.
    this.roleInfo?.node.pos(PLACE.x, PLACE.y + ScreenAdapt.getTopBarH());
  }

  updateAdap1(): void {
    this.roleInfo?.updateInfo();
  }

  /**
   * Both parents fall back to the scene, each by itself. Without a scene nothing is added and the
   * fields stay null.
   */
  protected addRoleInfo(
    parent?: Node | null,
    closeParent?: Node | null,
    resources: readonly number[] = RESOURCES,
    withClose = true,
  ): void {
    const { scene } = this;
    if (!scene) return;
    this.roleInfo = new MainRoleInfo();
    (parent ?? scene).addChild(this.roleInfo.node).pos(PLACE.x, PLACE.y + ScreenAdapt.getTopBarH());
    this.topRes = TopResShow.create(this, resources, ResPos.MainInfo);
    if (withClose) CommonBtnHelp.close(closeParent ?? scene);
  }
}
