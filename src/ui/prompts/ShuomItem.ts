import { HtmlText } from '../../core/text/HtmlText';
import { ShuomItemUI } from './Shuoming.ui';

const INDENT = HtmlText.nbsp(3);

/** One paragraph of rules. Its start and its second line are indented. */
export class ShuomItem extends ShuomItemUI {
  constructor(html: string) {
    super();
    this.laDes.html = html.replace(/&nbsp;?/, INDENT).replace('<br />', `<br />${INDENT}`);
    this.height = this.laDes.contentHeight;
  }
}
