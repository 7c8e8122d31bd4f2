/*
 * Puts the role's skill icons on a parent node and keeps them up to date through battle events.
 * While the static switch is off, `init` does nothing. Otherwise it clears what an earlier call
 * left, builds the icons from the fight's record and then subscribes; `reset` undoes both.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import type { Node } from '../../../engine';
import { BattleSkillIcon } from './BattleSkillIcon';
import type { ShownFight } from './ShownFight';

const PLACES = 5;
const PITCH = 130;
const ABOVE = -100;

/** The role's skills over the attack queue. */
export class RoleSkillBar {
  /** The game goes without the bar for now. */
  static isUse = false;
  private icons: BattleSkillIcon[] = [];
  private round = 0;

  constructor(private readonly fight: ShownFight) {}

  init(parent: Node): void {
    if (!RoleSkillBar.isUse) return;
    // Without this a second `init` would leave the old icons on their parent and the old listeners
    // registered.
    this.reset();
    const { record, curRound } = this.fight;
    this.round = curRound;
    this.icons = Array.from({ length: PLACES }, (_, i) => {
      const icon = parent.addChildAt(new BattleSkillIcon(record.fightData?.initdata.roleSkills[i]), 0);
      // The middle place is at 0: the five stand at -260, -130, 0, 130 and 260.
      icon.pos(PITCH * (i - 2), ABOVE);
      return icon;
    });
    const events = EventMng.instance;
    events.on(EventMng.FightZhuAngryChange, this, (anger) => this.each((icon) => icon.setAnger(anger)));
    events.on(EventMng.FightUseSkill, this, (id) => this.each((icon) => icon.setUsed(id)));
    events.on(EventMng.FightUseSkillEnd, this, (id) => this.each((icon) => icon.setUseEnd(id)));
    events.on(EventMng.WarRound, this, this.checkRound);
  }

  reset(): void {
    EventMng.instance.offAllCaller(this);
    this.each((icon) => icon.destroy());
    this.icons = [];
  }

  private each(act: (icon: BattleSkillIcon) => void): void {
    for (const icon of this.icons) act(icon);
  }

  /** Every step tells its round. */
  private checkRound(): void {
    const { curRound } = this.fight;
    // The event may come several times in a round; the icons hear of a new round just when the
    // number differs from the stored one.
    if (curRound === this.round) return;
    this.round = curRound;
    this.each((icon) => icon.newRound());
  }
}
