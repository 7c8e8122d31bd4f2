/*
 * Opens a tip beside a given point, with the text of one privilege bag and either a stamp or a
 * button. `create` is the way in, as the constructor is private; `init` fills the view, then
 * `place` sets the box from the point and side it was given. The button leads through `go` to the
 * system named in the bag's table row.
 */
import { TableMng } from '../../../../core/data/TableMng';
import type { Point } from '../../../../engine';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { PrivilegeHelp } from '../../../../state/recharge/PrivilegeHelp';
import { PrivilegeTipUI } from './PrivilegeTip.ui';

/** Sides of the point on which the tip may stand. */
const RIGHT = 1;
const LEFT = 3;
const GAP = 100;
const RISE = 50;

/** What a privilege bag brings, beside the button that asked. */
export class PrivilegeTip extends UILayer<PrivilegeTipUI> {
  override uihideIgnore = true;
  override clickAnyClose = true;

  private constructor(
    private readonly bag: number,
    private readonly side: number,
    private readonly point: Point,
  ) {
    super(PrivilegeTipUI);
  }

  static create(bag: number, side: number, point: Point): void {
    new PrivilegeTip(bag, side, point).open();
  }

  override init(): void {
    super.init();
    const { ui, bag } = this;
    const isActive = PrivilegeHelp.isActivePrivilegeBag(bag);
    ui.lb_text.text = PrivilegeHelp.getPrivilegeBagStrs(bag);
    ui.img_act.visible = isActive;
    ui.btn_go.visible = !isActive;
    UIHelp.AddClick(ui.btn_go, this, this.go, [], true);
    this.place();
  }

  private place(): void {
    const { box_content, img_arrow } = this.ui;
    const { x, y } = this.point;
    if (this.side === LEFT) {
      // The box ends GAP before the point: x 700 gives 700 - 470 - 100 = 130. The arrow's centre
      // lies 13 past the right edge.
      box_content.pos(x - box_content.width - GAP, y - RISE);
      img_arrow.pos(483, 42);
    } else if (this.side === RIGHT) {
      // Here the box begins GAP after the point, and the arrow is turned half round at the left
      // edge. Its anchor is its middle, so the turn does not shift it.
      box_content.pos(x + GAP, y - RISE);
      img_arrow.pos(-10, 42).rotation = 180;
    } else {
      box_content.pos(x, y);
    }
  }

  private go(): void {
    SysOpenMng.gInst().OpenSys(TableMng.v_n('jianghutq', this.bag, 'jump'));
    this.close();
  }
}
