import type { Node } from '../../../engine';

const PLACES = 4;
const GAP = 8;

/** The places of a brotherhood, side by side; fewer of them stand in the middle. */
export function placeCards<Card extends Node>(
  parent: Node,
  cardClass: new (position: number) => Card,
  places = PLACES,
): Card[] {
  return Array.from({ length: places }, (_, position) => {
    const card = parent.addChild(new cardClass(position));
    card.x = (position + (PLACES - places) / 2) * (card.width + GAP);
    return card;
  });
}
