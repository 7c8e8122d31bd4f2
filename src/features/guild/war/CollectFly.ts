/*
 * Notices that the player holds more of a throwable good than at the last call, and lets its
 * effect fly from him to the button of that good. The counts of the last call are kept here, so
 * compare has to run after a change to see it.
 */
import { TableMng } from '../../../core/data/TableMng';
import { StageLayers } from '../../../core/host/StageLayers';
import { Sprite, tweens } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { PBwendingjh } from './PBwendingjh';
import { WenDingJHHelp } from './WenDingJHHelp';
import type { WenDingJHScene } from './WenDingJHScene';

const FLIGHT = 300;

/** What can be thrown flies to its button when the player has picked it up. */
export class CollectFly {
  private readonly held = new Map<number, number>();

  constructor(private readonly scene: WenDingJHScene) {}

  compare(): void {
    const own = PBwendingjh.getMyPlayerInfo();
    if (!own) return;
    for (const good of WenDingJHHelp.getCanOpBuff()) {
      const num = own.buffList.reduce((sum, one) => (one.id === good ? sum + one.num : sum), 0);
      // A good met for the first time is measured against itself, so what he already held doesn't
      // fly; a later step from 0 to 1 does.
      if (num > (this.held.get(good) ?? num)) this.fly(good);
      this.held.set(good, num);
    }
  }

  private fly(good: number): void {
    const [from, to] = [this.scene.ownPlace(), this.scene.buttonOf(good)];
    if (!from || !to || !this.scene.isactive) return;
    const thing = StageLayers.mapLayer.addChild(new Sprite()).pos(from.x, from.y);
    EffectMng.addEffect(TableMng.v_n('guildwar_goods', good, 'effect'), thing, { loop: true });
    tweens.to(thing, { x: to.x, y: to.y }, FLIGHT, null, () => thing.destroy());
  }
}
