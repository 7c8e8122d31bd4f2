import type { ActivityTabData } from '../activity/ActivityTab';
import { EventTabUI } from './EventTab.ui';

/** What a tab of an event shows beside its number and dot. */
export interface EventTabData extends ActivityTabData {
  readonly text: string;
  readonly sign: string;
  readonly isBlank: () => boolean;
}

/** Longer names stand in smaller letters beside the sign. */
const SHORT = 3;
const USUAL = 28;
const SMALL = 26;
/** The sign, and beside a longer name. The name has the room beside it. */
const SIGN = {
  usual: { x: 12, y: 18, size: 54, padding: '8,16,0,66' },
  small: { x: 8, y: 23, size: 44, padding: '8,2,0,52' },
};

export class EventTab extends EventTabUI {
  setData(data: ActivityTabData, current: number): void {
    const { funId, tabSkin, text, sign, isRed, isBlank } = data as EventTabData;
    const blank = isBlank();
    const isCurrent = funId === current;
    this.btn_ok.skin = tabSkin;
    this.btn_ok.selected = isCurrent;
    this.btn_ok.label = blank ? '' : text;
    const isLong = text.length > SHORT;
    this.btn_ok.labelSize = isLong ? SMALL : USUAL;
    const { x, y, size, padding } = isLong ? SIGN.small : SIGN.usual;
    this.btn_ok.labelPadding = padding;
    this.btn_sign.size(size, size).pos(x, y);
    this.btn_sign.visible = !blank;
    this.btn_sign.skin = sign;
    this.btn_sign.selected = isCurrent;
    this.img_red.visible = !blank && (isRed?.() ?? false);
  }
}

/** Where an event has many pages, words alone tell them apart, so that all tabs are in sight. */
export class NarrowEventTab extends EventTab {
  static readonly width = 121;

  constructor() {
    super();
    this.img_red.x -= this.width - NarrowEventTab.width;
    this.width = this.btn_ok.width = NarrowEventTab.width;
  }

  override setData(data: ActivityTabData, current: number): void {
    super.setData(data, current);
    this.btn_ok.labelPadding = '8,0,0,0';
    this.btn_sign.visible = false;
  }
}
