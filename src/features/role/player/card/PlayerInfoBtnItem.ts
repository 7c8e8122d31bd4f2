/*
 * Draws one button of the player card and announces its id when tapped. It does not act itself:
 * `PlayerInfoPop` listens for the event and runs the action.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { CommonHelp } from '../../../../state/CommonHelp';
import type { CardButton } from '../../../../state/role/PlayerInfoVo';
import { PlayerInfoBtnItemUI } from './PlayerInfoBtnItem.ui';

const MAIN = 4;
const SECOND = 2;
const QUIET = 3;
const LABEL_SIZE = 32;
/**
 * Buttons not listed here get the quiet look.
 */
const RANKS: Partial<Record<CardButton, number>> = { btn_chat: MAIN, btn_fight: SECOND, btn_apply: SECOND };

/** A button on another player's card. */
export class PlayerInfoBtnItem extends PlayerInfoBtnItemUI {
  private id: CardButton = 'btn_chat';

  constructor() {
    super();
    // The id is read at the tap, so a cell that `refreshData` has given another button announces
    // the new one.
    UIHelp.AddClick(this.btn, this, () => EventMng.instance.event(EventMng.PlayerInfoClickBtn, this.id), [], true);
  }

  refreshData(id: CardButton): void {
    this.id = id;
    this.btn.label = Lang.v('playerinfo', id);
    CommonHelp.setBtnSkinColor(this.btn, RANKS[id] ?? QUIET, 0, true, LABEL_SIZE);
  }
}
