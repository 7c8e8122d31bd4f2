import { Image, type Point, tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { GeomHelp } from '../../../gfx/GeomHelp';
import { FuncBtnHelp } from '../../../state/FuncBtnHelp';
import { SysOpenTipUI } from './SysOpenTip.ui';

const POP_IN = 200;
const ICON = 200;
const ARRIVAL_SCALE = 0.8;
const ON_TOP = 1000;

/** Shows the icon of something new, which flies to the place where the player finds it from now on. */
export abstract class OpenTipLayer extends UILayer<SysOpenTipUI> {
  override uihideIgnore = true;
  override unPreLoadImg = true;
  /** Flight time for each 100 points. */
  protected readonly animTime = 80;
  protected canClickNext = true;
  protected tagFlyImg: Image | null = null;

  constructor() {
    super(SysOpenTipUI);
  }

  /** The player has seen it. */
  protected abstract next(): void;

  override init(): void {
    super.init();
    this.ui.spr_animicon.zOrder = ON_TOP;
    UIHelp.AddClick(this.ui.btn_next, this, () => {
      if (this.canClickNext) this.next();
    });
  }

  /** Names the new thing and lets it appear. */
  protected present(icon: string, name: string): void {
    const { img_sys, img_name, spr_root } = this.ui;
    img_sys.skin = icon;
    img_name.skin = name;
    spr_root.visible = true;
    spr_root.scale(0.01, 0.01);
    tweens.to(spr_root, { scaleX: 1, scaleY: 1 }, POP_IN);
  }

  /** Lets a copy of the icon fly to a point of the stage; answers how long that takes. */
  protected fly(target: Point, arrived: () => void): number {
    const { img_sys, spr_animicon } = this.ui;
    const icon = spr_animicon.addChild(new Image(img_sys.skin));
    const from = spr_animicon.globalToLocal(FuncBtnHelp.getGlobalPos(img_sys));
    const to = spr_animicon.globalToLocal(target);
    const time = (this.animTime * GeomHelp.apart(to, from)) / 100;
    icon.anchorX = icon.anchorY = 0.5;
    icon.size(ICON, ICON).pos(from.x, from.y);
    this.tagFlyImg = icon;
    this.canClickNext = false;
    tweens.to(icon, { ...to, scaleX: ARRIVAL_SCALE, scaleY: ARRIVAL_SCALE }, time);
    this.after(time, () => {
      icon.destroy();
      this.tagFlyImg = null;
      arrived();
    });
    return time;
  }
}
