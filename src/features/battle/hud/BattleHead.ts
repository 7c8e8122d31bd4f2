/*
 * Draws one unit's head in the attack queue: picture and name come from the unit on the field,
 * place and size from its index, and a looping glow marks full anger. The unit is looked up by id
 * at each use, so a head can be made before its unit exists and showUnit fills it in later. Buff
 * effects and the glow share sprHead, and angryEff keeps the glow so that it can be removed.
 */
import { tweens } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { SideType } from '../../../state/battle/battleTypes';
import { BattleSpeed } from '../fight/BattleSpeed';
import { fullAnger } from '../unit/BattleHpBar';
import { BattleHeadUI } from './BattleHead.ui';
import { moveInQueue } from './QueueMember';
import type { ShownFight } from './ShownFight';

const MOVE = 200;
const FULL_GLOW = 4000601;
const DEATH = 4000055;

/** A unit in the attack queue. */
export class BattleHead extends BattleHeadUI {
  private curIndex = 0;
  private angryEff: EffectSprite | null = null;

  constructor(
    readonly unitId: string,
    private readonly fight: ShownFight,
  ) {
    super();
    this.showUnit();
  }

  /** Units come one after the other; some are in the queue before they are on the field. */
  showUnit(): void {
    const { info } = this;
    if (!info) return;
    this.imgType.skin = `res/fight/${info.direct === SideType.ATK ? 'btn_role01' : 'btn_role02'}.png`;
    this.imgHead.skin = `res/icon/head/round/${info.head}.png`;
    this.laName.text = info.name;
    this.laName.paintAhead();
    this.updateAngry();
  }

  setIndex(index: number, immediate = false): void {
    moveInQueue(this, this.curIndex, index, immediate ? 0 : BattleSpeed.getTime(MOVE));
    this.curIndex = index;
    // Side by side they would run into each other.
    this.laName.visible = index === 0;
    // Ends the growth begun by an earlier turn, so that a head leaving the middle goes back to
    // size 1 and doesn't go on growing.
    tweens.clearAll(this.sprHead);
    this.sprHead.scale(1, 1);
    if (index === 0 && !immediate) {
      tweens.to(this.sprHead, { scaleX: 1.8, scaleY: 1.8 }, 400, null, () =>
        tweens.to(this.sprHead, { scaleX: 1.5, scaleY: 1.5 }, 200),
      );
    }
    this.imgLock.visible = this.unit?.buffmng.isStopAttack() ?? false;
  }

  setDie(): void {
    EffectMng.addEffect(DEATH, this.sprHead);
    // The head destroys itself once it has faded; the queue only has to drop it from its list.
    tweens.to(this, { alpha: 0.1 }, 100, null, () => this.destroy(), 250);
  }

  /** A buff that shows on the head; the glow of full anger makes room for it. */
  addEff(effId: number, time: number): void {
    this.endGlow();
    // When the effect is over, updateAngry brings the glow back if the anger is still full.
    EffectMng.addEffect(effId, this.sprHead, { time, complete: () => this.updateAngry() });
  }

  updateAngry(): void {
    this.endGlow();
    // An effect can complete after the head is destroyed, and then no glow may start. A unit not
    // yet on the field counts as having no anger.
    if ((this.info?.angry ?? 0) >= fullAnger() && !this.destroyed) {
      this.angryEff = EffectMng.addEffect(FULL_GLOW, this.sprHead, { loop: true });
    }
  }

  private get unit() {
    return this.fight.units.get(this.unitId);
  }

  private get info() {
    return this.unit?.fightObjVo;
  }

  private endGlow(): void {
    EffectMng.removeEffect(this.angryEff);
    this.angryEff = null;
  }
}
