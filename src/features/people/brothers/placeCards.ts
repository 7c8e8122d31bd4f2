import type { Node } from '../../../engine';

const PLACES = 4;
const COLUMNS = 2;
const GAP = 20;

/** The places of a brotherhood, two in a row. */
export function placeCards<Card extends Node>(
  parent: Node,
  cardClass: new (position: number) => Card,
  places = PLACES,
): Card[] {
  return Array.from({ length: places }, (_, position) => {
    const card = parent.addChild(new cardClass(position));
    card.pos((position % COLUMNS) * (card.width + GAP), Math.floor(position / COLUMNS) * (card.height + GAP));
    return card;
  });
}
