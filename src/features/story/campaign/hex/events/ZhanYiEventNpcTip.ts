/*
 * Opens a popup with the text and the enemies of an event, and asks before the fight. init fills
 * pictures, text and list, and enemyButton picks the button from the event and the tip. A tap on
 * the button closes the popup and passes the button's answer to the callback, which decides what
 * follows.
 */
import { TableMng } from '../../../../../core/data/TableMng';
import { UIHelp } from '../../../../../framework/UIHelp';
import { UILayer } from '../../../../../framework/UILayer';
import type { EventTipType } from '../ZhanYiConst';
import { ZhanYiHelp } from '../ZhanYiHelp';
import { enemyButton, showButton } from './tipButton';
import { type EventEnemy, ZhanYiEventNpc } from './ZhanYiEventNpc';
import { ZhanYiEventNpcTipUI } from './ZhanYiEventNpcTip.ui';
import { showEventPictures } from './ZhanYiEventOtherTip';

/** The enemies of an event, and the button that leads to the fight. */
export class ZhanYiEventNpcTip extends UILayer<ZhanYiEventNpcTipUI> {
  constructor(
    private readonly eventId: number,
    private readonly tip: EventTipType,
    private readonly callback: (answer: EventTipType) => void,
  ) {
    super(ZhanYiEventNpcTipUI);
  }

  static create(eventId: number, tip: EventTipType, callback: (answer: EventTipType) => void): void {
    new ZhanYiEventNpcTip(eventId, tip, callback).open();
  }

  override init(): void {
    super.init();
    const { eventId } = this;
    const { img_title, img_icon, lb_msg, btn_ok, list_item } = this.ui;
    showEventPictures(eventId, img_title, img_icon);
    lb_msg.text = TableMng.v_s('shijianlx', eventId, 'zuoyongms');
    UIHelp.fillList(list_item, ZhanYiEventNpc, this.enemies());
    const button = enemyButton(eventId, this.tip);
    showButton(btn_ok, eventId, button);
    UIHelp.AddClick(btn_ok, this, () => {
      this.close();
      this.callback(button.answer);
    });
  }

  private enemies(): EventEnemy[] {
    const { eventId } = this;
    const lineUp = TableMng.v_s('battleout', ZhanYiHelp.getEventPlotIndexData(eventId), 'zdz');
    // The place is taken before the empty places are dropped, because the record of an enemy is
    // looked up by it: '0,12,0,7' gives id 12 at place 1 and id 7 at place 3.
    const places = lineUp.split(',').map((id, pos) => ({ eventId, id: Number(id), pos }));
    return places.filter(({ id }) => id > 0);
  }
}
