import { paper } from '../../ui/widgets/look';

/** Common paper, which is always there: nothing shines through an event's window until its own ground has been loaded. */
/* @__NO_SIDE_EFFECTS__ */
export function untilGround() {
  return { _beneath: paper({ x: -120, y: -100, width: 1140, height: 2127 }) };
}
