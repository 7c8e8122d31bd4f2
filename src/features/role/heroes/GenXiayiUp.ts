/*
 * Shows the chivalry level with its progress and the attributes it gives, and asks the server for
 * the next one. gainsAt compares two neighbouring table rows. The list uses it for the step ahead,
 * and tellGain uses it for the step just taken once the answer to 1180 arrives.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { request } from '../../../core/net/request';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { AttrStep, type Step } from './AttrStep';
import { GenXiayiUpUI } from './GenXiayiUp.ui';
import { GeneralArrtPop } from './tip/GeneralArrtPop';

/**
 * The width of the full bar.
 */
const BAR_WIDTH = 536;
/**
 * The height between two of the flying lines.
 */
const LINE = 80;

const raiseLevel = request(1180);

interface Gain {
  readonly name: string;
  readonly now: number;
  /** 0 at the highest level. */
  readonly gain: number;
}

/** What a chivalry level gives to all heroes, and what the next one adds. */
function gainsAt(level: number): Gain[] {
  // A row lists its attributes as id_value, split by commas: "1_5,2_3" becomes [1, 5] and [2, 3].
  // Empty parts are dropped, so a row without attributes gives an empty list and not a broken
  // pair.
  const valuesAt = (row: number) =>
    TableMng.v_s('xiayidengji', row, 'sx')
      .split(',')
      .filter(Boolean)
      .map((entry) => entry.split('_').map(Number) as [number, number]);
  const next = new Map(valuesAt(level + 1));
  const now = new Map(valuesAt(level));
  // When the present level gives nothing yet, the attributes of the next one are listed, each
  // starting from 0.
  return [...(now.size ? now : next).keys()].map((id) => {
    const value = now.get(id) ?? 0;
    // Without a value in the next row the present one stands in, so the gain is 0. From 5 now to 8
    // next the gain is 3.
    return { name: TableMng.v_s('attrdefine', id, 'namexs'), now: value, gain: (next.get(id) ?? value) - value };
  });
}

/**
 * A value of 5 with a gain of 3 reads "5%" and then "8%". Without a gain the second text stays
 * empty, which also hides the arrow of AttrStep.
 */
const toStep = ({ name, now, gain }: Gain): Step => ({
  name,
  now: `${now}%`,
  next: gain > 0 ? `${now + gain}%` : '',
});

/** Raises the chivalry level, which good deeds pay for. */
export class GenXiayiUp extends view(GenXiayiUpUI) {
  override init(): void {
    super.init();
    this.hear(1180, () => this.tellGain());
    UIHelp.AddClick(this.ui.btn_up, this, this.raise, [], true);
  }

  override refByNetData(): void {
    const { ui } = this;
    const level = PBxiake.xiayiLv;
    const isFull = XiakeHelp.isFullXiayi();
    // The row of the next level holds what it needs. At the highest level there is none, so the
    // row of the present level is used.
    const need = TableMng.v_n('xiayidengji', isFull ? level : level + 1, 'xiayiz');
    const value = PBrole.getXiayiValue();
    ui.lb_lv.text = GameUtil.format(Lang.v('xiake', 'xiayiLv'), level);
    ui.lb_des.text = Lang.v('xiake', 'xiayiDes');
    ui.lb_bar.text = `${value}/${need}`;
    // With 30 of 120 the bar is 134 wide. More than is needed still stops at the full width.
    ui.pn_bar.width = BAR_WIDTH * (isFull ? 1 : Math.min(1, value / need));
    ui.lb_need.text = isFull ? Lang.v('xiake', 'xiayiFull') : '';
    ui.btn_up.visible = !isFull;
    ui.img_red.visible = XiakeHelp.isEngoughXiayi();
    UIHelp.fillList(ui.list_attr, AttrStep, gainsAt(level).map(toStep));
  }

  /** What the new level adds flies up, one line above the other. */
  private tellGain(): void {
    // The level has already risen when this runs, so the step just taken starts one level lower.
    for (const [index, { name, gain }] of gainsAt(PBxiake.xiayiLv - 1).entries()) {
      GeneralArrtPop.show(`${name} +${gain}%`, ScreenInfo.height / 2 - index * LINE);
    }
  }

  private raise(): void {
    // Without enough chivalry no request is sent; the player is shown where to get it instead.
    if (XiakeHelp.isEngoughXiayi()) raiseLevel();
    else UIOpen.ToolsGetLocalShow?.(ItemCreateHelp.createItem(AttrId.Xiayi, 0));
  }
}
