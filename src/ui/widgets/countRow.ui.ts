import { box, textInput } from '../../engine';
import { innerPanel, stepButton } from './look';

const FIELD = { width: 208, height: 66 } as const;

/** Chooses how many: a field between buttons, in the middle of a pop-up. */
/* @__NO_SIDE_EFFECTS__ */
export function countRow(y: number) {
  return box(
    { x: 52, y, width: 616, height: 66 },
    {
      btn_min: stepButton('-10'),
      btn_sub1: stepButton('-1', { x: 100 }),
      _field: innerPanel(
        { x: 204, ...FIELD },
        { ip_num: textInput({ ...FIELD, align: 'center', fontSize: 30, color: '#2b3538' }) },
      ),
      btn_add1: stepButton('+1', { x: 424 }),
      btn_max: stepButton('+10', { x: 524 }),
    },
  );
}
