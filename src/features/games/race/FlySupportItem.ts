/*
 * Fills the row of one runner and turns a tap on its button into a bet. The button is wired once
 * in the constructor, while refreshData swaps the info it works on, so a row can be filled again
 * and again. On a tap, support looks at what the player can pay: nothing brings a message, a
 * single bet is sent at once, and more opens FlySupportBuyPop to ask for the number.
 */
import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import type { BetInfo } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { FlySupportItemUI } from './bets.ui';
import { FlyRaceHelp, runnerHead, runnerText } from './FlyRaceHelp';
import { FlySupportBuyPop } from './FlySupportBuyPop';
import { PBflyrace } from './PBflyrace';

/**
 * The labels here are keys for Lang.v, not the words that are shown.
 */
const More = { skin: 'res/common/button/vq_smallbtn_04.png', label: 'zhuijia' } as const;
const First = { skin: 'res/common/button/vq_smallbtn_02.png', label: 'support' } as const;

interface Row {
  readonly info: BetInfo;
  /** Nobody else can be backed. */
  readonly isFull: boolean;
}

/** How many bets the player can pay. */
export const stock = (): number => CommonHelp.timesPayable(ItemCreateHelp.createItemByString(FlyRaceHelp.price));

/** A runner, and what one can win with him. */
export class FlySupportItem extends FlySupportItemUI {
  /**
   * Null until the first refreshData; a tap before that places no bet.
   */
  private info: BetInfo | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_support, this, this.support, [], true);
  }

  refreshData({ info, isFull }: Row): void {
    this.info = info;
    const { npcId, betRate, voteRate, betCnt } = info;
    const { type, id } = ItemCreateHelp.createItemByString(FlyRaceHelp.price);
    this.img_head.skin = runnerHead(npcId);
    this.lbl_name.text = runnerText(npcId, 'name');
    this.lb_epithet.text = runnerText(npcId, 'epithet');
    this.lb_text.text = runnerText(npcId, 'text');
    this.lbl_odds.text = String(betRate);
    this.lbl_support.text = `${voteRate}%`;
    this.img_cost.skin = GoodsInfoHelp.getNIQInfo(id, type).iconskin;
    this.lbl_cost.text = String(betCnt);
    const { skin, label } = betCnt > 0 ? More : First;
    this.btn_support.skin = skin;
    this.btn_support.label = Lang.v('flyrace', label);
    // Once the betting is over, all rows close. When enough runners are backed, only those without
    // a bet close: with a limit of 2 and bets on A and B, C is shut while A and B can still get
    // more.
    const isClosed = !FlyRaceHelp.isBetting() || (isFull && betCnt <= 0);
    // A runner who has reached his own limit is closed too, even while others are open.
    this.btn_support.disabled = isClosed || betCnt >= FlyRaceHelp.mostOnOne;
  }

  private support(): void {
    // Taken at the tap and kept by the callback below, so the bet goes to this runner even if the
    // row is filled with another one meanwhile.
    const { info } = this;
    // Counted anew at each tap, since the player may have spent something after the row was
    // filled.
    const most = stock();
    if (!info) return;
    if (most <= 0) say(Lang.v('flyrace', 'tip6'));
    else if (most === 1) PBflyrace.bet(info.npcId, 1);
    else if (info.betCnt < FlyRaceHelp.mostOnOne)
      FlySupportBuyPop.create(info, most, (count) => PBflyrace.bet(info.npcId, count));
  }
}
