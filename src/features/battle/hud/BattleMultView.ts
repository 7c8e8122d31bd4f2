/*
 * Shows which members of each side are beaten, fighting or waiting, and the number of the round.
 * init fills the heads and finds each side's current member by counting its dead;
 * setCurInbattleIndex moves one side on by one. Both then hand the index to the heads, which
 * compare it with their own place.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { HEAD_INFO } from '../../../proto';
import { SideType } from '../../../state/battle/battleTypes';
import type { BattleMulHead } from './BattleMulHead';
import './BattleMulHead';
import { BattleMultViewUI } from './BattleMultView.ui';

/** Shows up to three members of each side. */
export class BattleMultView extends BattleMultViewUI {
  private atkIndex = 0;
  private defIndex = 0;

  init(attack: readonly HEAD_INFO[], defense: readonly HEAD_INFO[]): void {
    // This relies on the dead standing first: with two dead of three, the index is 2, so heads 0
    // and 1 show as beaten and head 2 fights.
    this.atkIndex = attack.filter(({ isDie }) => isDie).length;
    this.defIndex = defense.filter(({ isDie }) => isDie).length;
    for (const [heads, members] of [
      [this.leftHeads, attack],
      [this.rightHeads, defense],
    ] as const) {
      for (const [index, head] of heads.entries()) {
        const member = members[index];
        // Places without a member are hidden, and showStatus passes over them; members after the
        // third get no head.
        head.visible = member !== undefined;
        if (member) head.initData(member, index);
      }
    }
    this.showStatus();
  }

  setCurRound(round: number): void {
    this.laRound.text = GameUtil.format(Lang.v('fight', 'round'), round);
  }

  /** The next member of a side fights. */
  setCurInbattleIndex(side: SideType): void {
    if (side === SideType.ATK) this.atkIndex++;
    else this.defIndex++;
    this.showStatus();
  }

  private get leftHeads(): readonly BattleMulHead[] {
    return [this.headLeft1, this.headLeft2, this.headLeft3];
  }

  private get rightHeads(): readonly BattleMulHead[] {
    return [this.headRight1, this.headRight2, this.headRight3];
  }

  private showStatus(): void {
    for (const head of this.leftHeads) if (head.visible) head.setStatus(this.atkIndex);
    for (const head of this.rightHeads) if (head.visible) head.setStatus(this.defIndex);
  }
}
