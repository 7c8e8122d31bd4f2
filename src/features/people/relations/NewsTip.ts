import type { Box, Image, Label, LayoutView, Point } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { TweenHelp } from '../../../gfx/tween/TweenHelp';
import { JiangHuGuanXiFly } from './JiangHuGuanXiFly';
import type { JiangHuGuanXiSkillLv } from './JiangHuGuanXiSkillLv';

interface NewsNodes {
  readonly img_bg: Image;
  readonly lb_close: Label;
  readonly btn_box: Box;
}

/** Something good has happened; a touch anywhere goes on. */
export abstract class NewsTip<UI extends LayoutView & NewsNodes> extends UILayer<UI> {
  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_box, this, this.close);
  }

  override HalfUIShowEnd(): void {
    super.HalfUIShowEnd();
    TweenHelp.ContinueFlicker(this, this.ui.lb_close);
  }

  /** Long descriptions make the ground grow. */
  protected growFor(skills: readonly JiangHuGuanXiSkillLv[]): void {
    const more = Math.max(0, ...skills.map(({ overflow }) => overflow));
    this.ui.img_bg.height += more;
    this.ui.lb_close.y += more;
  }

  /** The skill's picture flies to its place on the window below. */
  protected flyTo(skill: JiangHuGuanXiSkillLv | null, target: Readonly<Point> | null | undefined, shift: Point): void {
    if (skill && target) JiangHuGuanXiFly.addFly([skill.img_icon], { x: target.x + shift.x, y: target.y + shift.y });
  }
}
