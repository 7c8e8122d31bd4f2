import { use } from '../../core/data/registry/helpers';
import { Node, type Point } from '../../engine';
import { GeomHelp } from '../../gfx/GeomHelp';

interface Pointing {
  /** Half the side of the place that takes the touch. */
  readonly hole?: number;
  /** What is said to it, by its id. */
  readonly talk?: string;
  /** A touch elsewhere ends the guide unless it is forced. */
  readonly isForced?: boolean;
}

/** The guide's finger points at a node, or at a place on the screen. False where there are no guides. */
export function pointAt(
  target: Node | Point,
  touched: () => void,
  { hole = 60, talk = '', isForced = false }: Pointing = {},
): boolean {
  const mask = use('NewbieMask')?.gInst();
  const place = target instanceof Node ? GeomHelp.middleOf(target) : target;
  mask?.showMaskDir(place, null, touched, hole, talk, false, isForced);
  return mask !== undefined;
}
