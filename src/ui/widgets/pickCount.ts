import type { Button, LayoutView, TextInput } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import type { UILayer } from '../../framework/UILayer';
import { CountPicker } from './CountPicker';

export interface CountRow extends LayoutView {
  readonly btn_min: Button;
  readonly btn_sub1: Button;
  readonly btn_add1: Button;
  readonly btn_max: Button;
  readonly ip_num: TextInput;
}

/** Lets the player choose a count in the view's count row, as long as the view is open. The most may change meanwhile. */
export function pickCount(
  view: UILayer<CountRow>,
  most: number | (() => number),
  changed: (count: number) => void = () => {},
  least = 1,
): CountPicker {
  const { btn_min, btn_sub1, btn_add1, btn_max, ip_num } = view.ui;
  const picker = new CountPicker(ip_num, typeof most === 'number' ? () => most : most, changed, least);
  // Nothing can be chosen of nothing.
  picker.step(0);
  const steps = [
    [btn_min, -10],
    [btn_sub1, -1],
    [btn_add1, 1],
    [btn_max, 10],
  ] as const;
  for (const [button, by] of steps) UIHelp.AddClick(button, picker, picker.step, [by], 'repeats');
  view.every(CountPicker.CLEAN_TIME, () => picker.clean());
  return picker;
}
