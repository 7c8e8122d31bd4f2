/*
 * Opens a popup that explains an event and offers one button. init fills pictures and text, and
 * otherButton picks the button from the event and the tip. A tap closes the popup and hands the
 * button's answer to the callback, so the popup itself starts nothing.
 */
import { TableMng } from '../../../../../core/data/TableMng';
import type { Image } from '../../../../../engine';
import { UIHelp } from '../../../../../framework/UIHelp';
import { UILayer } from '../../../../../framework/UILayer';
import type { EventTipType } from '../ZhanYiConst';
import { ZhanYiHelp } from '../ZhanYiHelp';
import { otherButton, showButton } from './tipButton';
import { ZhanYiEventOtherTipUI } from './ZhanYiEventOtherTip.ui';

/**
 * Shared with ZhanYiEventNpcTip. The title goes through ZhanYiHelp's plot index, whereas the icon
 * comes straight from the event's row in shijianlx.
 */
export function showEventPictures(eventId: number, title: Image, icon: Image): void {
  title.skin = `res/zhanyi/title/${ZhanYiHelp.getEventPlotIndexTitle(eventId)}.png`;
  icon.skin = `res/zhanyi/event/${TableMng.v_s('shijianlx', eventId, 'tcbt')}.png`;
}

/** What an event is, and the button that does something about it. */
export class ZhanYiEventOtherTip extends UILayer<ZhanYiEventOtherTipUI> {
  constructor(
    private readonly eventId: number,
    private readonly tip: EventTipType,
    private readonly callback: (answer: EventTipType) => void,
  ) {
    super(ZhanYiEventOtherTipUI);
  }

  static create(eventId: number, tip: EventTipType, callback: (answer: EventTipType) => void): void {
    new ZhanYiEventOtherTip(eventId, tip, callback).open();
  }

  override init(): void {
    super.init();
    const { img_title, img_icon, lb_msg, btn_ok } = this.ui;
    showEventPictures(this.eventId, img_title, img_icon);
    lb_msg.text = TableMng.v_s('shijianlx', this.eventId, 'zuoyongms');
    // Worked out once, so the look of the button and the answer it sends come from the same
    // object.
    const button = otherButton(this.eventId, this.tip);
    showButton(btn_ok, this.eventId, button);
    UIHelp.AddClick(btn_ok, this, () => {
      this.close();
      this.callback(button.answer);
    });
  }
}
