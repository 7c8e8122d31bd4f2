/*
 * Shows a notice that the host passes in, or a picture and a line of the game's own when there is
 * none to show.
 */
import { callHost } from '../../../core/host/Host';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { ShangsGonggUI } from './views.ui';

const EMPTY_OFFICE = 'res/room/post_640x950.jpg';

/** A notice of the host, which opens it by name. */
export interface HostNotice {
  readonly image?: string;
  /** Anything but 0 can't be closed. */
  readonly is_force?: number;
  readonly is_skip?: boolean;
}

export class ShangsGongg extends UILayer<ShangsGonggUI> {
  private constructor(private readonly notice: HostNotice) {
    super(ShangsGonggUI);
  }

  /**
   * A null notice becomes an empty one, so the defaults in `init` apply: own picture, and a close
   * button.
   */
  static create(notice: HostNotice | null): void {
    new ShangsGongg(notice ?? {}).open();
  }

  override init(): void {
    super.init();
    const { ui, notice } = this;
    const { image = '', is_force = 0, is_skip = false } = notice;
    // Only a full web address counts as a notice; a missing image or a plain path brings up the
    // game's own picture.
    const hasNotice = /^https?:\/\//.test(image);
    ui.img_notice.skin = hasNotice ? image : EMPTY_OFFICE;
    ui.box_none.visible = !hasNotice;
    ui.lb_none.text = '今天没有告示，灯照常亮着';
    ui.btn_close.visible = is_force === 0;
    UIHelp.AddClick(ui.btn_image, this, () => {
      // The listener is added in any case, but a touch on the picture leads out only when the
      // notice says `is_skip`.
      if (is_skip) callHost('sdk_navigateToMiniProgram');
    });
  }
}
