/*
 * Fills the plate over a figure on the campaign map with the player's name, or with a bar and
 * percentage for the boat's wood. Both halves are filled whatever the kind, and updateHpExp
 * decides which one shows. The wood is read from PBzhanyi at each update, so a caller passes no
 * amount.
 */
import { PBrole } from '../../../../../core/data/PBrole';
import { type Label, type Node, tweens } from '../../../../../engine';
import { XiakeHelp } from '../../../../../ui/heroes/XiakeHelp';
import { PBzhanyi } from '../PBzhanyi';
import { HorseType } from '../ZhanYiConst';
import { ZhanYiHorseNameUI } from './ZhanYiHorseName.ui';

const FULL = 100;
const PULSE = { size: 1.5, time: 20 };

/** Shows how much wood the boat has left. */
export function showWood(bar: Node, text: Label, width: number): void {
  // With 50 wood a bar of 162 becomes 81 wide. Above 100 the bar stays full, while the text still
  // shows the real number.
  const wood = PBzhanyi.getHorseChuanResNum();
  bar.width = Math.min(width, Math.floor((wood / FULL) * width));
  text.text = `${wood}%`;
}

/** A number that has changed jumps once. */
export function pulse(text: Node): void {
  const { size, time } = PULSE;
  const back = () => tweens.to(text, { scaleX: 1, scaleY: 1 }, time);
  tweens.to(text, { scaleX: size, scaleY: size }, time, null, back, 0, true);
}

/** The name over the player's figure, or the wood of a boat. */
export class ZhanYiHorseName extends ZhanYiHorseNameUI {
  /**
   * Read before the first showWood narrows the bar; measured later, the full width would be lost.
   */
  private readonly barWidth = this.pl_hp.width;

  constructor(private readonly kind: HorseType) {
    super();
    this.lb_name.text = PBrole.getName();
    this.lb_name.color = XiakeHelp.getShowPinzColor(XiakeHelp.getRolePinz(), true);
    this.updateHpExp();
  }

  updateHpExp(): void {
    const isRole = this.kind === HorseType.Role;
    this.lb_name.visible = isRole;
    this.img_hp.visible = !isRole && PBzhanyi.getHorseType() === this.kind;
    showWood(this.pl_hp, this.lb_hp, this.barWidth);
  }

  updateHpExpCmd(): void {
    pulse(this.lb_hp);
    this.updateHpExp();
  }

  setNameShow(shown: boolean): void {
    this.lb_name.visible = shown;
  }
}
