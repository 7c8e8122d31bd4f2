/*
 * Asks the server for the honours of the player's power and shows them as a horizontal list, one
 * per page. The answer refills the list and returns to the first page; a new login asks again. The
 * arrows then move a page counter that starts at 1, and the list follows it.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { LOGIN } from '../../../../core/net/commands';
import { HtmlText } from '../../../../core/text/HtmlText';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { JiangHuPlusHelp, type JiangHuPlusHonourModel } from '../JiangHuPlusHelp';
import { PBjianghuplus } from '../PBjianghuplus';
import { JiangHuPlusPowerHonourUI, PowerHonourUI } from './power.ui';

const COUNT = '#2ded55';
const SLIDE = 300;
/** What the titles of the seasons look like, by their rows. */
const TOKENS: Readonly<Record<number, string>> = { 101: 'relic_13', 102: 'relic_23' };

class HonourPage extends PowerHonourUI {
  private effect = 0;

  refreshData({ id, num, imgTitle, effId }: JiangHuPlusHonourModel): void {
    this.img_title.skin = imgTitle;
    this.img_token.skin = `res/zhanyi/canjuan/${TOKENS[id]}.png`;
    this.lb_num.html = JiangHuPlusHelp.getLangStr('honour_num', `&nbsp;${HtmlText.font(num, COUNT)}`);
    this.lb_text.html = TableMng.v_s('saijzhizl', id, 'miaos').split('|').join('<br />');
    // The effect loops on its own, so a cell filled again with the same one keeps it running
    // instead of starting it over. A different one first clears the old children, or both would
    // play together.
    if (effId === this.effect) return;
    this.effect = effId;
    this.sp_icon.destroyChildren();
    EffectMng.addEffect(effId, this.sp_icon, { loop: true });
  }
}

/** What the player's power has earned, one honour a page. */
export class JiangHuPlusPowerHonour extends view(JiangHuPlusPowerHonourUI) {
  private page = 1;

  override init(): void {
    super.init();
    this.hear(LOGIN, () => PBjianghuplus.reqHonour());
    this.hear(4826, () => this.showHonours());
    UIHelp.AddClick(this.ui.btn_up, this, this.turn, [-1], true);
    UIHelp.AddClick(this.ui.btn_next, this, this.turn, [1], true);
    PBjianghuplus.reqHonour();
  }

  private showHonours(): void {
    const { list_item, img_list_no } = this.ui;
    const honours = JiangHuPlusHelp.getHonourList();
    UIHelp.fillList(list_item, HonourPage, honours);
    list_item.scrollTo(0);
    img_list_no.visible = honours.length === 0;
    this.page = 1;
    this.showArrows();
  }

  private turn(by: number): void {
    this.page += by;
    // `page` counts from 1 and the list from 0, so page 3 scrolls to index 2.
    this.ui.list_item.tweenTo(this.page - 1, SLIDE);
    this.showArrows();
  }

  /**
   * These two conditions are what keep `page` in range, since `turn` doesn't check it. With three
   * honours, page 1 shows just the right arrow and page 3 just the left; an empty list shows
   * neither.
   */
  private showArrows(): void {
    this.ui.btn_up.visible = this.page > 1;
    this.ui.btn_next.visible = this.page < this.ui.list_item.array.length;
  }
}
