import { image, type NodeProps } from '../../engine';
import type { RoomKind } from './rooms';

/** Rooms begin behind the lower edge of the title bar. */
const TOP = 108;

/**
 * The room behind a window, from the title bar down. Without a height it reaches the lower edge of the screen. Its
 * picture comes after the window has opened. One that rises reaches up by what a tall screen has to spare; one that
 * deepens reaches down by it, and the window's paper with all that stands on it moves along.
 */
/* @__NO_SIDE_EFFECTS__ */
export function room(kind: RoomKind, props: NodeProps = {}, { rises = 'false', deepens = 'false' } = {}) {
  return image('', {
    y: TOP,
    width: 900,
    fitAs: 'room',
    ...props,
    scripts: { 'script/places/RoomPicture': { kind, rises, deepens } },
  });
}
