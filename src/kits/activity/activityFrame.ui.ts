import { box, type Children, list, type NoChildren } from '../../engine';
import type { RoomKind } from '../../framework/places/rooms';
import { paper, pictureTitle, windowFrame } from '../../ui/widgets/look';
import type { ActivityTab } from './ActivityTab';
import tabCell from './ActivityTab.ui';

/** How far pages begin below the title bar when nobody stands in the room above them. */
const LOWER = 200;
const PAPER_Y = 256;
const PAPER_HEIGHT = 1110;
/** Where the paper ends at the latest. */
const BOTTOM = 1584;

/**
 * An activity window: title bar, a room, a row of tabs and room for their pages. `text` is the title of pages that
 * bring no title picture. A window may have more of its room in sight when it moves its pages `lower`.
 */
/* @__NO_SIDE_EFFECTS__ */
export function activityFrame<C extends Children = NoChildren>(
  text: string,
  place: RoomKind = 'counting',
  lower = LOWER,
  people?: C,
) {
  const paperY = PAPER_Y + lower;
  return windowFrame(
    text,
    {
      ...(people as C),
      _titlePicture: pictureTitle(),
      sp_main: box({ y: lower, width: 900, height: 1600, mouseThrough: true }),
      list_tab: list<ActivityTab>({ x: 50, y: 180 + lower, height: 80, cell: tabCell }),
    },
    { paperY, paperHeight: Math.min(PAPER_HEIGHT, BOTTOM - paperY), place, placeHeight: paperY - 80, short: true },
  );
}

/** The ground of a page. It is opaque: the page shown before stays visible until the new one has its pictures. */
/* @__NO_SIDE_EFFECTS__ */
export function activityPage<C extends Children>(children: C, height = PAPER_HEIGHT) {
  return paper({ x: 16, y: PAPER_Y, width: 868, height, fitAs: 'paper' }, children);
}
