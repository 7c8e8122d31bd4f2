/*
 * Asks what to do with one hero of the formation: a line with his name in the colour of his
 * quality, above two buttons. `create` keeps the hero and opens the layer, `init` fills in the
 * text and binds the buttons, and either button closes the layer again.
 */
import { UIOpen } from '../../core/data/registry/openers';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { escapeHtml } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import type { XiaKeInfo } from '../../proto';
import { PBxiake } from '../../state/heroes/PBxiake';
import { XiakeHelp } from '../../ui/heroes/XiakeHelp';
import { ZhengGenOperUI } from './ZhengGenOper.ui';

/** What can be done with a hero who stands in the formation. */
export class ZhengGenOper extends UILayer<ZhengGenOperUI> {
  private constructor(private readonly hero: XiaKeInfo) {
    super(ZhengGenOperUI);
  }

  static create(hero: XiaKeInfo): void {
    new ZhengGenOper(hero).open();
  }

  override init(): void {
    super.init();
    // Escaped before the font tag goes round it: the label reads HTML, and escaping afterwards
    // would turn the tag into visible text.
    const name = escapeHtml(XiakeHelp.getGenNameText(this.hero.sysId));
    const colored = HtmlText.font(name, XiakeHelp.getShowPinzColor(this.hero.quality));
    this.ui.lb_des.html = GameUtil.format(Lang.v('zhen', 'zhenopertip'), colored);
    UIHelp.AddClick(this.ui.btn_chuan, this, this.teach, [], true);
    UIHelp.AddClick(this.ui.btn_xia, this, this.takeOut, [], true);
  }

  private teach(): void {
    this.close();
    // With no opener registered, the press only closes this layer.
    UIOpen.ZhengChuanGShow?.(this.hero);
  }

  private takeOut(): void {
    // The layer closes without waiting for an answer.
    PBxiake.reqXiaZhen(this.hero.id);
    this.close();
  }
}
