import { box, textInput } from '../../engine';
import { innerPanel, quietButton } from './look';

const STEP = { width: 92, small: true } as const;
const FIELD = { width: 208, height: 66 } as const;

/** Chooses how many: a field between buttons, in the middle of a pop-up. */
/* @__NO_SIDE_EFFECTS__ */
export function countRow(y: number) {
  return box(
    { x: 52, y, width: 616, height: 66 },
    {
      btn_min: quietButton('-10', STEP),
      btn_sub1: quietButton('-1', { x: 100, ...STEP }),
      _field: innerPanel(
        { x: 204, ...FIELD },
        { ip_num: textInput({ ...FIELD, align: 'center', fontSize: 30, color: '#2b3538' }) },
      ),
      btn_add1: quietButton('+1', { x: 424, ...STEP }),
      btn_max: quietButton('+10', { x: 524, ...STEP }),
    },
  );
}
