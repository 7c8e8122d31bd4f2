import { TableMng } from '../../../core/data/TableMng';
import type { Node } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { showHeroCard } from '../heroes/inn/heroCard';
import { WishCardUI } from './XinYuanLianChou.ui';

const CARDS = 5;
/** Three above, two below. */
const UPPER = 3;
const PITCH = { x: 272, y: 340 };
/** Backs lie like a hand of cards: each is turned by so many degrees more than its neighbour, round a point far below. */
const HAND = { turn: 8, radius: 1060, top: 120, scale: 0.82 };
/** The light of a rare hero's card, by quality. */
const GLOWS: Readonly<Record<number, number>> = { 4: 4000270, 5: 4000269, 6: 4000268 };

/** Shows five cards around the middle of a place; without anybody on them their backs. */
export function showWishCards(place: Node, kinds: readonly number[]): void {
  place.destroyChildren();
  if (kinds.length === 0) {
    showBacks(place);
    return;
  }
  for (let index = 0; index < CARDS; index++) {
    const card = place.addChild(new WishCardUI());
    const isUpper = index < UPPER;
    const column = isUpper ? index - 1 : index - UPPER - 0.5;
    card.pos(column * PITCH.x - card.width / 2, isUpper ? 0 : PITCH.y);
    const kind = kinds[index];
    card.box_face.visible = kind !== undefined;
    card.img_back.visible = kind === undefined;
    if (kind === undefined) continue;
    showHeroCard(card, kind);
    const glow = GLOWS[TableMng.v_n('xiake', kind, 'pinzhi')];
    if (glow) EffectMng.addEffect(glow, card.spr_eff, { loop: true });
  }
}

function showBacks(place: Node): void {
  for (let index = 0; index < CARDS; index++) {
    const card = place.addChild(new WishCardUI());
    const turn = (index - (CARDS - 1) / 2) * HAND.turn;
    const angle = (turn * Math.PI) / 180;
    card.box_face.visible = false;
    card.anchorX = card.anchorY = 0.5;
    card.rotation = turn;
    card.scale(HAND.scale, HAND.scale);
    card.pos(Math.sin(angle) * HAND.radius, HAND.top + card.height / 2 + (1 - Math.cos(angle)) * HAND.radius);
  }
}
