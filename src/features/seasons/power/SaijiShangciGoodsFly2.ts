/*
 * Shows a reward from the power's stores in two steps, an opening chest and then the goods.
 * `create` takes the waiting text from `PBsaiji2shangci.resultAward` and turns it into items;
 * `show` can also be called with items directly. The chest is handed to the animation queue, and
 * signals the queue's event when it has removed itself.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { StageLayers } from '../../../core/host/StageLayers';
import { clock } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { Item } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PBsaiji2shangci } from '../../../state/season/PBsaiji2shangci';
import { Saiji2Help } from '../../../state/season/SaijiHelp';
import { GoodsFlyMore } from '../../../ui/prompts/GoodsFlyMore';
import { PopAniQueueMng } from '../../../ui/prompts/PopAniQueueMng';
import { BestowalChestUI } from './bestowal.ui';

const TITLE = 'res/saiji2/shangci/rewardtitle_scjl.png';
const OPENS_AFTER = 2100;
const Light = { ring: 4001321, lid: 4001322, rays: 4001323 };
const RAYS_AFTER = 1000;

/** What the player has got from the stores of his power: a chest opens, and shows it. */
export class SaijiShangciGoodsFly2 {
  /** Shows what waits; nothing outside the season. */
  static create(): void {
    const { resultAward } = PBsaiji2shangci;
    // Leaves before the text is cleared, so a reward that arrives outside the season stays
    // waiting.
    if (!resultAward || !Saiji2Help.isSaijiRuning()) return;
    // Taken out before anything is shown, so that a second call doesn't show the same reward
    // again.
    PBsaiji2shangci.resultAward = '';
    SaijiShangciGoodsFly2.show(ItemCreateHelp.itemsIn(resultAward));
  }

  static show(items: readonly Item[]): void {
    if (items.length === 0) return;
    // The chest has to be pushed before the goods are shown, or it would come after what it is
    // meant to reveal.
    PopAniQueueMng.getInstance().push(openChest);
    GoodsFlyMore.show(items, null, TITLE, false);
  }
}

function openChest(): void {
  const chest = StageLayers.getTipsCh().addChild(new BestowalChestUI());
  const { sp_light } = chest;
  EffectMng.addEffect(Light.ring, sp_light, { y: 60, loop: true });
  EffectMng.addEffect(Light.lid, sp_light);
  // The rays start at 1000 ms and the chest goes at 2100 ms, so they turn for 1.1 seconds.
  clock.once(RAYS_AFTER, chest, () => EffectMng.addEffect(Light.rays, sp_light, { loop: true }));
  clock.once(OPENS_AFTER, chest, () => {
    chest.destroy();
    // Comes after the removal, so whatever the event starts doesn't share the layer with the
    // chest. Without it the queue wouldn't learn that the chest is done.
    EventMng.instance.event(EventMng.PopAniQueue);
  });
}
