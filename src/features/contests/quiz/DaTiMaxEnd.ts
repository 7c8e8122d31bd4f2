/*
 * Shows the player's result after the palace exam: portrait, name, score, rank and the examiners'
 * verdict. The settlement is taken from PBdati when the popup is created and kept, so init draws
 * from that one record. When the popup is disposed of, it calls back its opener.
 */
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { escapeHtml } from '../../../engine';
import { UILayer } from '../../../framework/UILayer';
import type { AnswerSettle } from '../../../proto';
import { PBdati } from '../../../state/quiz/PBdati';
import { HeadItem, HeadType } from '../../../ui/widgets/HeadItem';
import { DaTiHelp } from './DaTiHelp';
import { DaTiMaxEndUI } from './DaTiMax.ui';

const GREEN = '#0b8940';

/** How the player has done in the palace exam. */
export class DaTiMaxEnd extends UILayer<DaTiMaxEndUI> {
  private constructor(
    private readonly settle: AnswerSettle,
    private readonly done: () => void,
  ) {
    super(DaTiMaxEndUI);
  }

  static create(done: () => void): void {
    // Without a settlement nothing opens, and done is then never called.
    if (PBdati.maxSettle) new DaTiMaxEnd(PBdati.maxSettle, done).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    const { head, name, quality, finish, trueNum, time, rank } = this.settle;
    const portrait = new HeadItem(HeadType.round);
    const { text, icon } = DaTiHelp.getMaxEndDianPingInfo(trueNum);
    ui.sp_head.addChild(portrait.body);
    portrait.updateIcon(head);
    // The name goes into an HTML label, so it is escaped before the colour is wrapped around it;
    // otherwise its characters could be read as markup.
    const who = HtmlText.font(escapeHtml(name), GameColor.getColor(quality));
    ui.lb_name.html = GameUtil.format(Lang.v('dati', 'max_end_name'), who);
    ui.lb_score.html = GameUtil.format(Lang.v('dati', 'max_end_score'), HtmlText.font(finish, GREEN));
    ui.lb_yes.text = String(trueNum);
    ui.lb_time.text = String(time);
    ui.lb_rank.text = String(rank);
    ui.lb_tip.text = text;
    // No matching verdict gives an empty icon. The plate is hidden then, and no skin path is built
    // from the empty name.
    ui.box_flag.visible = icon !== '';
    if (icon) ui.img_flag.skin = `res/dati/${icon}.png`;
  }

  override dispose(): void {
    super.dispose();
    // Called last, once this popup has been taken down, since the callback closes the view that
    // opened it.
    this.done();
  }
}
