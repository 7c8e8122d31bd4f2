import { box } from '../engine';
import { inputField, quietButton } from '../ui/widgets/look';

const STEP = { width: 92, small: true } as const;

/** Chooses how many: a field between buttons, in the middle of a pop-up. */
/* @__NO_SIDE_EFFECTS__ */
export function countRow(y: number) {
  return box(
    { x: 52, y, width: 616, height: 66 },
    {
      btn_min: quietButton('-10', STEP),
      btn_sub1: quietButton('-1', { x: 100, ...STEP }),
      _count: inputField('', { x: 204, width: 208, height: 66 }),
      btn_add1: quietButton('+1', { x: 424, ...STEP }),
      btn_max: quietButton('+10', { x: 524, ...STEP }),
    },
  );
}
