/*
 * Shows the icon and level of an effect on a line-up, with a tip on touch when its table row has a
 * text. The row may be missing; then the level stays empty and no click is registered.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { clock, stage } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import type { HeadBuff as Buff } from '../../../proto';
import { HeadBuffUI, ListWarAoqiTipUI } from './ListWarHead.ui';

const CLOSABLE_AFTER = 20;
const MARGIN = 36;
const BELOW = 56;

/** Something that works on a line-up of a war; a touch explains it. */
export class HeadBuff extends HeadBuffUI {
  constructor(
    private readonly buff: Buff,
    private readonly isLeft: boolean,
  ) {
    super();
    const row = TableMng.getLine('buffjh', buff.id);
    this.bufIcon.skin = `res/fightlistwar/${row?.v_s('tubiao') ?? ''}.png`;
    this.laLevel.text = row?.v_n('shifxsdj') ? `X${buff.lv}` : '';
    if (row?.v_s('name')) UIHelp.AddClick(this, this, this.explain);
  }

  private explain(): void {
    const tip = this.addChild(new ListWarAoqiTipUI());
    const text = TableMng.v_s('buffjh', this.buff.id, 'name');
    tip.laDes.html = GameUtil.format(text, this.buff.value, this.buff.lv);
    // The height follows the text, so the text has to be set before.
    tip.imgBack.height = tip.laDes.contentHeight + MARGIN;
    // On the right the tip grows leftwards: with an icon 80 wide and a tip of 300 it starts at
    // -220.
    tip.pos(this.isLeft ? 0 : this.width - tip.width, BELOW);
    // The touch that opens it doesn't close it.
    clock.once(CLOSABLE_AFTER, tip, () => stage.once('click', tip, () => tip.destroy()));
  }
}
