/*
 * Fills three rows with the name and price of a ceremony and asks a question before one is chosen.
 * Both texts come from table `jiebaiconst`, and the question's callback sends the level through
 * PBjieyi. The answer comes back as message 5391, which is heard here for as long as a choice may
 * be open.
 */
import { ask } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import type { Button, Label } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { view } from '../../../framework/view';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { Confirm } from '../../../ui/prompts/Confirm';
import { JieYiTypeUI } from './brothers.ui';
import { fly } from './fly';
import { PBjieyi } from './PBjieyi';

const PLACE_TAKEN = 2;
/** Rows of table `jiebaiconst`, from the lowest level on. */
const COST_ROW = 5;
/**
 * Level 2, for instance, takes its cost from row 5 + 2 = 7 and its name from row 19 + 2 = 21.
 */
const NAME_ROW = 19;
const LACK = '#ce5344';

/** The kinds of ceremonies and what they cost. */
export class JieYiType extends view(JieYiTypeUI) {
  override init(): void {
    super.init();
    // State 2 leaves the screen open, so another choice can follow; all other states go on to
    // `removeAll`.
    this.hear(5391, ({ state }) => {
      if (state === PLACE_TAKEN) fly('jieyicdzy');
      else UILayerMng.gInst().removeAll(false);
    });
    const { ui } = this;
    showLevel(0, ui.btn_ch0, ui.lb_ch0, ui.lb_use0);
    showLevel(1, ui.btn_ch1, ui.lb_ch1, ui.lb_use1);
    showLevel(2, ui.btn_ch2, ui.lb_ch2, ui.lb_use2);
  }
}

/** The server decides whether the player can pay. */
function showLevel(level: number, button: Button, nameLabel: Label, costLabel: Label): void {
  const [costText = ''] = TableMng.v_s('jiebaiconst', COST_ROW + level, 'args').split(',');
  // The second part is a colour number written as text. Label and question share the ink made from
  // it.
  const [name = '', colour] = TableMng.v_s('jiebaiconst', NAME_ROW + level, 'args').split(',');
  const cost = ItemCreateHelp.createItemByString(costText);
  const ink = GameColor.getColor(Number(colour));
  nameLabel.text = name;
  nameLabel.color = ink;
  costLabel.text = String(cost.num);
  // A shortfall only recolours the cost; the button keeps its click.
  if (!CommonHelp.checkPropEnough(cost)) costLabel.color = LACK;
  UIHelp.AddClick(button, button, () => {
    const number = Confirm.getNumColorStr(cost.num);
    const question = GameUtil.format(Lang.v('jieyi', 'hfqrstr'), number, HtmlText.font(name, ink));
    // The level counts from 0, like the offset into the table rows above.
    ask(button, question, () => PBjieyi.choiceLv(level));
  });
}
