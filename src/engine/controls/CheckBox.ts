import { Button } from './Button';

/** A button that each click selects or clears. Event: `change`. */
export class CheckBox extends Button {
  override event(type: string, data?: unknown): boolean {
    if (type !== 'click') return super.event(type, data);
    this.selected = !this.selected;
    const heard = super.event(type, data);
    return super.event('change') || heard;
  }
}
