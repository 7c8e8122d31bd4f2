import { EventMng } from '../../core/data/registry/EventMng';
import { UISound } from '../../core/host/UISound';
import { NewbieLoadUIType } from '../../defs/NewbieLoadUIType';
import { ease, tweens } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { GeomUtil } from '../../gfx/GeomUtil';
import { CityBtn, CityPanelUI } from './CityPanel.ui';

const RADIUS = 200;
const OPEN_TIME = 200;

/** One of the round buttons that open over a city. */
export interface CityButton {
  /** "type_id". */
  readonly uid: string;
  readonly skin: string;
  /** Words on the button, such as why it does nothing now; "" for none. They are asked anew each second. */
  badge?(): string;
  /** The panel stays open after a touch on it. */
  readonly isLasting?: boolean;
  press(): void;
}

/** What can be done in a city. A touch on most buttons or beside them closes the panel. */
export class CityPanel extends CityPanelUI {
  /** By the `uid` of their records. */
  readonly cityBtns = new Map<string, CityBtn>();
  private buttons: readonly CityButton[] = [];

  constructor(
    readonly cityId: number,
    private readonly radius = RADIUS,
  ) {
    super();
    // A touch on a button gets here too; it comes too soon after the first to count.
    UIHelp.AddClick(this.box_btns, this, this.close);
  }

  show(buttons: readonly CityButton[], withSound = true): void {
    if (withSound) UISound.playUISound(UISound.tytc_5);
    this.buttons = buttons;
    this.addButtons();
    this.tick();
    const opened = () => EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.JiangHuCityTipList);
    this.box_main.scale(0.1, 0.1);
    tweens.to(this.box_main, { scaleX: 1, scaleY: 1 }, OPEN_TIME, ease.backOut, opened);
  }

  /** Once a second while it is open. */
  tick(): void {
    for (const { uid, badge } of this.buttons) {
      const words = badge?.() ?? '';
      const { lb_status, img_status } = this.cityBtns.get(uid)!;
      lb_status.text = words;
      img_status.visible = words !== '';
    }
  }

  private addButtons(): void {
    const { buttons } = this;
    const { width, height } = this.box_btns;
    const points = GeomUtil.getPiePointList(width / 2, height, this.radius, buttons.length);
    for (const [index, { uid, skin, isLasting, press }] of buttons.entries()) {
      const { x, y } = points[index]!;
      const button = this.box_btns.addChild(new CityBtn());
      button.pivot(button.width / 2, button.height / 2).pos(x, y);
      button.btn_ok.skin = skin;
      UIHelp.AddClick(button, this, () => {
        press();
        if (!isLasting) this.close();
      });
      this.cityBtns.set(uid, button);
    }
  }

  private close(): void {
    EventMng.instance.event(EventMng.JiangHuCityPanelClose);
  }
}
