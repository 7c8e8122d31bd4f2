/*
 * The card from which war is declared on a city. It extends `fill` of the shared card: as long as
 * nobody has declared war the button shows, afterwards a line with the guild's name takes its
 * place. A press runs `declare`, which checks the city and then the player's right before it sends
 * the request; the card closes when 1523 is heard.
 */
import { use } from '../../../../core/data/registry/helpers';
import { say } from '../../../../core/data/registry/prompts';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { escapeHtml } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { JiangHuHelp } from '../JiangHuHelp';
import { PBjianghu } from '../PBjianghu';
import { CityCard } from './CityCard';
import { JiangHuWarHotTipUI } from './CityCard.ui';

const MAY_DECLARE = '10';
const INK = '#45516b';

/** A city that is free to be fought for: an officer declares war on it, or reads who has. */
export class JiangHuWarHotTip extends CityCard<JiangHuWarHotTipUI> {
  constructor(cityId: number) {
    super(JiangHuWarHotTipUI, cityId);
  }

  static create(cityId: number): void {
    new JiangHuWarHotTip(cityId).open();
  }

  override init(): void {
    super.init();
    // Hidden until the first `fill`, because before that it isn't known whether war has been
    // declared.
    this.ui.btn_ok.visible = false;
    this.hear(1523, () => this.close());
    UIHelp.AddClick(this.ui.btn_ok, this, this.declare, [], true);
  }

  protected override fill(): void {
    super.fill();
    const { xuanzhanSectId = '0', xuanzhanSectName = '' } = PBjianghu.cityInfo ?? {};
    // The id is a string, and '0' stands for no guild. With '0' the button shows and the line
    // hides; with '7' it is the other way round.
    const isDeclared = xuanzhanSectId !== '0';
    const { btn_ok, lb_war } = this.ui;
    btn_ok.visible = !isDeclared;
    lb_war.visible = isDeclared;
    // The name becomes part of HTML, so it is escaped; a `<` in it would otherwise be read as
    // markup.
    const name = HtmlText.font(escapeHtml(xuanzhanSectName), INK, 36);
    lb_war.html = GameUtil.format(JiangHuHelp.getJiangHuWarLangStr('hot_war'), name);
  }

  private declare(): void {
    if (!JiangHuHelp.getWarCityHotStatus(this.cityId)) return;
    // Whoever is called against raiders may call his guild there.
    const isRaided = PBjianghu.laiXiIcon?.cityIds.includes(this.cityId);
    // A raided city passes without the guild right. If there is no raid record, `isRaided` is
    // undefined and the right decides; if `FactionHelp` isn't registered either, the player gets
    // the tip.
    if (isRaided || use('FactionHelp')?.getMyPower(MAY_DECLARE)) use('PBjianghuwar')?.reqWarHot(this.cityId);
    else say(JiangHuHelp.getJiangHuLangStr('tip_6'));
  }
}
