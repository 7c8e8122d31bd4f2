/*
 * Opens the tip, asks for the attributes of a hero and writes them once answer 4366 has filled
 * PBshenbing.attrAll.
 */
import { UILayer } from '../../../framework/UILayer';
import { PBshenbing } from './PBshenbing';
import { ShenBingAttrTipUI } from './ShenBingTips.ui';
import { attributeText } from './weapons';

const ANSWER = 4366;

/** What all weapons of a hero give together; the server adds it up. */
export class ShenBingAttrTip extends UILayer<ShenBingAttrTipUI> {
  static create(heroId: string): void {
    new ShenBingAttrTip(ShenBingAttrTipUI).open();
    PBshenbing.reqAttrAllByXiaKeId(heroId);
  }

  override init(): void {
    super.init();
    this.hear(ANSWER, () => {
      const parts = PBshenbing.attrAll.map(({ key, value }) => attributeText(key, value));
      // Even indexes are followed by a gap and odd ones by a line break, so 0 and 1 share the
      // first line.
      const lines = parts.map((part, index) => part + (index % 2 ? '<br>' : '&nbsp;'.repeat(10)));
      this.ui.lb_attr.html = lines.join('');
    });
  }
}
