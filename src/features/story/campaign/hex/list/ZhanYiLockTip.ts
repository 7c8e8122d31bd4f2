/*
 * Shows the unlock conditions of one campaign as wrapped rows, the met ones in green with a tick.
 * init takes the state from lockConditions when it builds the rows, so a condition met later
 * doesn't recolour its row.
 */
import { HtmlLabel, Image } from '../../../../../engine';
import { UILayer } from '../../../../../framework/UILayer';
import { lockConditions } from './ZhanYiLockInfo';
import { ZhanYiLockTipUI } from './ZhanYiLockTip.ui';

const MET = '#118843';
const OPEN = '#292b2f';
const GAP = 50;
const WIDTH = 520;
/**
 * The tick starts 20 beyond the 520 that a row may fill, so wrapped text doesn't run under it.
 */
const TICK = { x: 540, size: 44 };

/** Why a campaign can't be played yet. */
export class ZhanYiLockTip extends UILayer<ZhanYiLockTipUI> {
  constructor(private readonly campaignId: number) {
    super(ZhanYiLockTipUI);
  }

  static create(campaignId: number): void {
    new ZhanYiLockTip(campaignId).open();
  }

  override init(): void {
    super.init();
    let y = 0;
    for (const { canOpen, text } of lockConditions(this.campaignId)) {
      const row = this.ui.sp_list.addChild(new HtmlLabel());
      row.width = WIDTH;
      row.wordWrap = true;
      row.fontSize = 36;
      row.color = canOpen ? MET : OPEN;
      row.html = text;
      row.y = y;
      if (canOpen) {
        const tick = this.ui.sp_list.addChild(new Image('res/common/element/vq_dui_01.png'));
        tick.size(TICK.size, TICK.size).pos(TICK.x, y);
      }
      // Read after width, font size and html are set, because the height depends on the wrapping.
      // A row 80 high at y 0 puts the next one at 130.
      y += row.contentHeight + GAP;
    }
  }
}
