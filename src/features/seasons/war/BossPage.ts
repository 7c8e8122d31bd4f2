/*
 * Draws the page that tells which power holds the great city. createNode() fills in once what
 * stays the same, such as pictures, the city's name and the button, while draw() writes the owner
 * and his flag from PBsaiji2wulinboss and can be called again whenever they change. Names and
 * flags of powers come through the helper JiangHuPlusHelp, which may be absent; the page then
 * shows an empty name and no flag.
 */
import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { PageView } from '../../../kits/events/PageView';
import { BossPageUI } from './BossPage.ui';
import { goToGreatCity, greatCity } from './greatCity';
import { PBsaiji2wulinboss } from './PBsaiji2wulinboss';

/** Row of table `const`: what is said below the city. */
const CITY_TEXT = 1122;
const NOBODY = '#74746a';

/** Who holds the great city of the season. */
export class BossPage extends PageView<BossPageUI> {
  constructor() {
    super(BossPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    ui.img_ground.skin = window.art('stage.png');
    ui.img_city.skin = 'res/jianghu/city/capital_3.png';
    ui.lb_city.text = TableMng.v_s('s2lingdi', greatCity(), 'name');
    ui.lb_text.text = TableMng.v_s('const', CITY_TEXT, 'args');
    // The window's closing is handed over as a callback, so goToGreatCity decides when it happens.
    UIHelp.AddClick(ui.btn_go, this, () => goToGreatCity(() => window.close()), [], true);
  }

  draw(): void {
    const { ui } = this;
    const { bossPowerId } = PBsaiji2wulinboss;
    // null means not told yet, unlike 0 for nobody, so the page doesn't claim too early that the
    // city is free.
    if (bossPowerId === null) return;
    const help = use('JiangHuPlusHelp');
    const owner =
      bossPowerId > 0
        ? (help?.getPowerSysNameColorHtml(bossPowerId) ?? '')
        : HtmlText.font(Lang.v('jianghuplus', 'power_no'), NOBODY);
    ui.lb_owner.html = GameUtil.format(Lang.v('jianghuplus', 'power_home'), ` ${owner}`);
    // Without a holder or a flag this gives an empty skin, which also takes away the flag of an
    // earlier holder.
    ui.img_flag.skin = (bossPowerId > 0 && help?.getPowerModel(bossPowerId)?.minflag) || '';
  }
}
