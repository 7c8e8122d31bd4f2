/*
 * Shows one hero of the inn with his price and lets the player recruit him. The card keeps a hero
 * record that refresh replaces by a newly computed one before the display is redrawn. Display and
 * touch follow the same status: a hero short of something leads to where it can be had, another
 * who is not ready tells his reason, and a ready one is requested after a question.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { ask, say } from '../../../../core/data/registry/prompts';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { Item } from '../../../../proto';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { showHeroCard } from './heroCard';
import { getKeZhanAu, InnStatus, type KeZhanAuVo } from './innHeroes';
import { KeZhanTabItemUI } from './KeZhan.ui';
import { PBkezhan } from './PBkezhan';

const READY = 4000648;
const ICON = 44;
const ENOUGH = '#27693c';

function priceOf(item: Item): string {
  const { nowNum, maxNum } = ConsumeHelp.getItemNow(item);
  const icon = HtmlText.img(ConsumeHelp.getItemInfo(item).iconskin, ICON, ICON);
  return icon + ConsumeHelp.getResLbShow(nowNum, maxNum, true, 0, ENOUGH);
}

/** A hero who can be recruited. */
export class KeZhanTabItem extends KeZhanTabItemUI {
  constructor(public hero: KeZhanAuVo) {
    super();
    const { id, seasonStr } = hero;
    showHeroCard(this, id);
    this.img_new.visible = PBkezhan.getXiaKeIsNew(id);
    this.img_season.visible = seasonStr !== '';
    this.fc_season.text = seasonStr;
    UIHelp.AddClick(this.btn_ok, this, this.recruit, [], true);
    this.showStatus();
  }

  /** Orders have come or gone. */
  refresh(): void {
    this.hero = getKeZhanAu(this.hero.id);
    this.showStatus();
  }

  private showStatus(): void {
    const { status, keyStr } = this.hero;
    this.img_mask.visible = keyStr !== '';
    // A leading break would leave an empty line on the mask: "<br/>S:S2" becomes "S:S2". Breaks
    // further on are kept.
    this.lb_mask.html = keyStr.replace(/^<br\/>/, '');
    this.lb_res.html = this.costs.map(priceOf).join(HtmlText.nbsp(1));
    // It can be touched all the same, and tells what is missing.
    this.btn_ok.gray = status !== InnStatus.ready;
    // The display is redrawn on each refresh; without this the effects would pile up, or stay on a
    // hero who is no longer ready.
    this.sp_eff.destroyChildren();
    if (status === InnStatus.ready) EffectMng.addEffect(READY, this.sp_eff, { loop: true });
  }

  /**
   * The seasonal item is a second price on top of the first, and is left out when the hero has
   * none.
   */
  private get costs(): Item[] {
    const { res, seasonRes } = this.hero;
    return seasonRes ? [res, seasonRes] : [res];
  }

  private recruit(): void {
    const { status, tipStr } = this.hero;
    if (status === InnStatus.short) {
      // Looks for the first price that is not covered. The amounts are read now and the status is
      // older, so all may be covered by this time; then the main item is shown.
      UIOpen.ToolsGetLocalShow?.(this.costs.find((item) => !ConsumeHelp.getItemNow(item).status) ?? this.hero.res);
      return;
    }
    if (status !== InnStatus.ready) {
      say(tipStr);
      return;
    }
    const price = this.costs.map(ConsumeHelp.getConsumeStr).join('');
    const question = `${this.lb_name.text}<br/>${GameUtil.format(Lang.v('kezhan', 'tip_zhao'), price)}`;
    ask(this, question, () => PBkezhan.reqSelXiaKe(this.hero.id));
  }
}
