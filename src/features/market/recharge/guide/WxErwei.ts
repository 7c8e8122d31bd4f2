/*
 * Opens a window with a picture to scan and two lines that explain how.
 */
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { UILayer } from '../../../../framework/UILayer';
import { WxErweiUI } from './guides.ui';

const STRESSED = '#a05032';

/** Shows a code that leads to a payment page when it is scanned. */
export class WxErwei extends UILayer<WxErweiUI> {
  /**
   * Private, so that a window is made through create, which also opens it.
   */
  private constructor(private readonly address: string) {
    super(WxErweiUI);
  }

  static create(address: string): void {
    new WxErwei(address).open();
  }

  override init(): void {
    super.init();
    this.ui.lb_step1.html = step('wxstep1', 'jietu');
    this.ui.lb_step2.html = step('wxstep2', 'shao');
    // The address is used as the path of an image, so it has to lead to the picture itself.
    this.ui.img_code.skin = this.address;
  }
}

/**
 * Puts the second text, coloured, into the place that the first leaves for it.
 */
function step(sentence: string, stressed: string): string {
  const text = (key: string) => Lang.v('rechargeguide', key);
  return GameUtil.format(text(sentence), HtmlText.font(text(stressed), STRESSED));
}
