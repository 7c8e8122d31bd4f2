import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UILayer } from '../../../framework/UILayer';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import type { SkeletonPlayer } from '../../../gfx/skeleton/SkeletonPlayer';
import { CommonBtnHelp } from '../../../ui/widgets/CommonBtnHelp';
import { MainFuncMoreUI, RACK } from './MainFuncMore.ui';
import { MainMoreItem } from './MainMoreItem';

const HOST = 5000309;

/** All systems that have no button of their own on the home screen. */
export class MainFuncMore extends UILayer<MainFuncMoreUI> {
  /** The guide looks for its entry here. */
  readonly items: MainMoreItem[] = [];
  private figure: SkeletonPlayer | null = null;

  static create(): void {
    if (SysOpenMng.gInst().checkOpenSys(SysId.MORE)) new MainFuncMore(MainFuncMoreUI).open();
  }

  override init(): void {
    super.init();
    for (const _row of TableMng.getTB('gengd').aIds) this.items.push(this.ui.spr_rack.addChild(new MainMoreItem()));
    this.figure = SkeletonMng.addXiaKeZS(HOST, this.ui.spr_xiake, 0, 0, 1);
    CommonBtnHelp.close(this.ui.sp_close);
  }

  override onEnter(): void {
    super.onEnter();
    const menu = TableMng.getTB('gengd');
    for (const [index, item] of this.items.entries()) item.updateData(menu.aIds[index]!);
    // What isn't open yet leaves no hole: the next ones stand in its place.
    const shown = this.items.filter(({ grp_box }) => grp_box.visible);
    for (const [index, item] of shown.entries()) {
      const [x = 0, y = 0] = menu.v_s(menu.aIds[index]!, 'position').split('_').map(Number);
      item.pos(x, y);
    }
    this.fitRack(Math.max(0, ...shown.map(({ x }) => x)), Math.max(0, ...shown.map(({ y }) => y)));
  }

  /** The rack is as large as what hangs from it, up to its last plate, and stands on the same ground. */
  private fitRack(lastX: number, lastY: number): void {
    const { spr_rack, post_left, post_right, box_rails } = this.ui;
    const width = lastX + RACK.plate + 2 * (RACK.wood + RACK.over);
    const height = lastY + RACK.height - 2 * RACK.row;
    post_right.x = lastX + RACK.plate;
    for (const post of [post_left, post_right]) post.height = height;
    for (const rail of box_rails.children) {
      rail.width = width;
      rail.visible = rail.y < lastY + RACK.row / 2;
    }
    const scale = Math.min(1, RACK.width / width, RACK.highest / height);
    spr_rack.scale(scale, scale);
    const left = RACK.left - RACK.over;
    spr_rack.pos(
      left + (RACK.width - width * scale) / 2 - left * scale,
      RACK.height - height * scale + RACK.top * (1 - scale),
    );
  }

  override refreshRedTip(): void {
    for (const item of this.items) item.refreshRedTip();
  }

  override dispose(): void {
    if (this.figure) SkeletonMng.remove(this.figure);
    this.figure = null;
    super.dispose();
  }
}
