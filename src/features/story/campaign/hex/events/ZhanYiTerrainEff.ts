/*
 * Loops an event's ground effect in the parent node, and swaps it for the sinking effect when
 * playDownHouZhiEffect is called.
 */
import { TableMng } from '../../../../../core/data/TableMng';
import type { Node } from '../../../../../engine';
import { EffectMng } from '../../../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../../../gfx/effect/EffectSprite';
import { EventStatus } from '../ZhanYiConst';
import { ZhanYiHelp } from '../ZhanYiHelp';
import { EffectSlot } from './EffectSlot';

/** The ground under an event's cell, until it sinks. */
export class ZhanYiTerrainEff {
  private readonly ground: EffectSlot;
  private readonly sinking: number;

  constructor(
    private readonly parent: Node,
    eventId: number,
  ) {
    this.ground = new EffectSlot(parent);
    this.ground.show(TableMng.v_n('shijianlx', eventId, 'dkzt'));
    // This switches parent itself, so whatever else it holds is hidden too. Missing event data
    // does not count as Init and hides it.
    this.ground.visible = ZhanYiHelp.getBattleZjEvent(eventId)?.down === EventStatus.Init;
    this.sinking = TableMng.v_n('shijianlx', eventId, 'bhzt');
    // Loaded ahead, so that the effect is at hand when the ground sinks.
    EffectSprite.preloadRes(this.sinking);
  }

  playDownHouZhiEffect(): void {
    this.ground.clear();
    if (this.sinking > 0) EffectMng.addEffect(this.sinking, this.parent);
  }
}
