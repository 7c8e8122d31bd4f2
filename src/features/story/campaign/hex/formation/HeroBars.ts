/*
 * Shows a hero's health and anger as bar widths; without a record he counts as unhurt and without
 * anger.
 */
import { PBzhanyi } from '../PBzhanyi';
import { HeroBarsUI } from './HeroBars.ui';

const FULL = 100;

/** What earlier fights have left of a hero. */
export class HeroBars extends HeroBarsUI {
  /**
   * Taken before show first narrows the panels, so later calls scale from the full widths.
   */
  private readonly widths = { hp: this.pl_hp.width, anger: this.pl_anger.width };

  show(heroId: string): void {
    this.visible = heroId !== '';
    const { hp, anger } = PBzhanyi.getXiaKeInfo(heroId) ?? { hp: FULL, anger: 0 };
    // Health 50 gives 41 of 82 pixels.
    this.pl_hp.width = Math.floor((Math.min(FULL, hp) / FULL) * this.widths.hp);
    this.pl_anger.width = Math.floor((Math.min(FULL, anger) / FULL) * this.widths.anger);
  }
}
