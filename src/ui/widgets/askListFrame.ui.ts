import { type Children, type LayoutDef, list, type NoChildren } from '../../engine';
import type { RoomKind } from '../../framework/places/rooms';
import { hint, windowFrame } from './look';

const PAPER = { placeHeight: 268, paperY: 372, paperHeight: 1180 };

interface AskListLook<Cell extends LayoutDef> {
  readonly place: RoomKind;
  /** The layout of a row, 792 wide. */
  readonly cell: Cell;
  /** Said without rows. */
  readonly empty: string;
}

/** The window for `askList`; `more` stands before its room. */
/* @__NO_SIDE_EFFECTS__ */
export function askListFrame<Cell extends LayoutDef, More extends Children = NoChildren>(
  title: string,
  { place, cell, empty }: AskListLook<Cell>,
  more?: More,
) {
  const rows = { x: 54, y: 404, width: 792, height: 1116, elastic: true, spaceY: 4 } as const;
  return windowFrame(
    title,
    {
      ...(more as More),
      list_item: list({ ...rows, cell }),
      img_list_no: hint(empty, { y: 860, width: 900, align: 'center', fontSize: 28 }),
    },
    { place, ...PAPER },
  );
}
