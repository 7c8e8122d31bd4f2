/*
 * Keeps a short column of cards in step with the war's queue. Each call of show compares the new
 * queue with the cards kept from the last one: a unit still waiting keeps its card, which slides
 * to its new place, a new one gets a card, and the rest are destroyed. The map of shown cards is
 * the only memory between calls.
 */
import { PBrole } from '../../../core/data/PBrole';
import { type Sprite, tweens } from '../../../engine';
import type { BattleQueueUnit } from '../../../proto';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { queueFace } from './JiangHuWarBattleTeamItem';
import { CARD_PITCH, WarQueueCardUI } from './ListWarHead.ui';

const SHOWN = 4;
const FIGHTS = 1;
const MOVE = 300;

/** The next of a queue, the first one on top. */
export class WarQueueColumn {
  private shown = new Map<string, WarQueueCardUI>();

  constructor(private readonly parent: Sprite) {}

  show(queue: readonly BattleQueueUnit[]): void {
    // Those who fight are dropped before the cut, so they take none of the four places.
    const waiting = queue.filter(({ status }) => status !== FIGHTS).slice(0, SHOWN);
    const before = this.shown;
    this.shown = new Map();
    const count = new Map<string, number>();
    for (const [index, unit] of waiting.entries()) {
      // One player may stand there with several line-ups.
      const who = `${unit.rid} ${unit.npcId} ${unit.name}`;
      // Numbering makes the keys unique: a player's second line-up ends in 2. When the first
      // leaves, the second becomes 1 and takes over that card.
      const nth = (count.get(who) ?? 0) + 1;
      count.set(who, nth);
      const key = `${who} ${nth}`;
      const card = before.get(key) ?? this.add(unit);
      before.delete(key);
      this.shown.set(key, card);
      // Your own line-up is marked as own even at the top, where another would be next.
      const state = unit.rid === PBrole.getRid() ? 'own' : index === 0 ? 'next' : 'waiting';
      card.img_card.skin = `res/war/queue_${state}_night.png`;
      if (card.y !== index * CARD_PITCH) tweens.to(card, { y: index * CARD_PITCH }, MOVE, null, null, 0, true);
    }
    for (const card of before.values()) card.destroy();
  }

  private add(unit: BattleQueueUnit): WarQueueCardUI {
    const card = this.parent.addChild(new WarQueueCardUI());
    // The new map holds just the cards above this one, so its size is the index: with two placed,
    // this card starts at 2 * CARD_PITCH and needs no tween.
    card.y = this.shown.size * CARD_PITCH;
    card.lb_name.text = unit.name;
    card.img_head.skin = HeadItemHelp.getHeadIcon(queueFace(unit), false, true);
    return card;
  }
}
