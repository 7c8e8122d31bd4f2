/*
 * Lets the player stake a fixed sum on one side of a tournament match and look back at his own
 * bets. TheOneCai holds the chosen tab and asks for data through PBtheone.reqJingCai; draw then
 * reads PBtheone.jingcaiInfo and fills one list with the open matches and the other with the
 * player's bets. An open match consists of two BetSide cells, and a confirmed bet goes from there
 * to PBtheone.reqYaZhu. showTime runs once a second and shares hasEnded with draw, so that the end
 * of betting leads to one redraw and one request.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { ask } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import { ClientRedMng } from '../../../framework/ClientRedMng';
import { RedTipMng } from '../../../framework/RedTipMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { PBroleSys } from '../../../login/PBroleSys';
import type { MyBet, NowBet } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { goodsIcon } from '../../../ui/widgets/goodsTexts';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { BtnTextType, SecondBtnBar } from '../../../ui/widgets/SecondBtnBar';
import { SPLIT, TheOneBetSideUI, TheOneCaiItem2UI, TheOneCaiItemUI, TheOneCaiUI } from './bets.ui';
import { PBtheone } from './PBtheone';
import { TheOneHelp, text } from './TheOneHelp';

const CURRENCY = 272;
const STAKE = 273;
const SECOND = 1000;
const HEAD = 116;
const ICON = 34;
const GREEN = '#0b8940';
const TAB = { width: 190, now: 0, mine: 1 } as const;
const Outcome = { notStarted: -1, running: 0, won: 1, lost: 2 } as const;
const LEFT = 1;
const RIGHT = 2;

/**
 * Read from the constants at the moment of use, so loading this module needs no filled table.
 */
const currency = () => ConstHelp.getConstNumber(CURRENCY);
const stake = () => ConstHelp.getConstNumber(STAKE);
const held = () => CommonHelp.getItemOrPropNum(currency(), 0);
/**
 * Callers put the result into html, not text, because the icon stands in front of the number.
 */
const coins = (count: number | string): string => `${goodsIcon({ type: currency(), id: 0 }, ICON)} ${count}`;

class BetSide extends TheOneBetSideUI {
  private readonly head = HeadItemHelp.Create2(this.sp_head, HEAD);
  private bet: NowBet | null = null;

  constructor(private readonly side: typeof LEFT | typeof RIGHT) {
    super();
    this.sp_head.size(HEAD, HEAD);
    // The handler reads this.bet at the click, so a cell that was filled again opens the player it
    // shows now.
    UIHelp.AddClick(this.sp_head, this, () => {
      if (this.bet) PBroleSys.openPlayerInfo(this.person(this.bet).rid, 0, this.person(this.bet).sid);
    });
    UIHelp.AddClick(this.btn_bet, this, this.ask, [], true);
  }

  refreshData(bet: NowBet): void {
    this.bet = bet;
    const { name, quality, head, score, odds } = this.person(bet);
    this.head.updateIcon(head);
    TheOneHelp.setNameQuait(this.lb_name, name, quality);
    this.lb_score.text = text('zl') + GameUtil.numberShowM(Number(score));
    // Odds are cut to at most two decimals: 1.666 becomes 166.6, rounds to 167 and shows as 1.67.
    this.lb_odds.text = text('odds', Math.round(odds * 100) / 100);
    // pledge holds 0 for no bet, or the side that was backed. With pledge 1 the left cell shows
    // the stake, the right one shows nothing, and both lose their button.
    this.lb_mine.html = bet.pledge === this.side ? text('yyz') + coins(bet.stake) : '';
    this.btn_bet.visible = bet.pledge === 0;
    // Holding exactly the stake is enough. jingcaiEnd also answers true while no betting data is
    // stored, so the button is disabled then too.
    this.btn_bet.disabled = TheOneHelp.jingcaiEnd() || held() < stake();
  }

  /**
   * The message keeps both fighters in one flat record. This picks the fields of the cell's own
   * side under common names, so the rest of the class need not ask which side it is.
   */
  private person(bet: NowBet) {
    const { leftRid, leftSid, leftName, leftQuality, leftHead, leftScore, leftOdds } = bet;
    const { rightRid, rightSid, rightName, rightQuality, rightHead, rightScore, rightOdds } = bet;
    return this.side === LEFT
      ? {
          rid: leftRid,
          sid: leftSid,
          name: leftName,
          quality: leftQuality,
          head: leftHead,
          score: leftScore,
          odds: leftOdds,
        }
      : {
          rid: rightRid,
          sid: rightSid,
          name: rightName,
          quality: rightQuality,
          head: rightHead,
          score: rightScore,
          odds: rightOdds,
        };
  }

  private ask(): void {
    const { bet } = this;
    // bet stays fixed in the closure below: if the cell is filled with another match while the
    // question is open, the confirmation still goes to the match that was asked about.
    if (!bet) return;
    const bracket = PBtheone.jingcaiInfo?.lvId ?? 0;
    // With a string as pattern, replace changes just the first [120], which gives way to the id of
    // the current currency.
    const question = text('yazhutip', stake()).replace('[120]', `[${currency()}]`);
    // This calls the imported ask, not the method of the same name. The stake is read again when
    // the player confirms.
    ask(null, question, () => PBtheone.reqYaZhu(bet.onlyId, this.side, stake(), bracket));
  }
}

class TheOneCaiItem extends TheOneCaiItemUI {
  private readonly left = this.sp_left.addChild(new BetSide(LEFT));
  private readonly right = this.sp_right.addChild(new BetSide(RIGHT));

  refreshData(bet: NowBet): void {
    const { leftNum, rightNum } = bet;
    this.left.refreshData(bet);
    this.right.refreshData(bet);
    this.lb_leftNum.text = String(leftNum);
    this.lb_rightNum.text = String(rightNum);
    // One is added to each side, so 0 against 0 gives half and half instead of a division by zero,
    // and a side without bets keeps a sliver. With 3 against 1 the left bar takes 4/6 of SPLIT.
    this.img_leftBar.width = ((leftNum + 1) / (leftNum + rightNum + 2)) * SPLIT;
    this.img_rightBar.width = SPLIT - this.img_leftBar.width;
    // The right bar starts one unit after the left one ends, so its place must be worked out after
    // the left width.
    this.img_rightBar.x = this.img_leftBar.x + this.img_leftBar.width + 1;
  }
}

class TheOneCaiItem2 extends TheOneCaiItem2UI {
  refreshData({ type, name, quality, num, state, obtain }: MyBet): void {
    const isOver = state === Outcome.won || state === Outcome.lost;
    this.lb_stage.text = TheOneHelp.getTitleTxt(type);
    TheOneHelp.setNameQuait(this.lb_name, name, quality);
    this.lb_stake.html = text('yyz') + coins(num);
    // The gain shows once the match is decided and is not 0; otherwise the line is emptied, so
    // nothing remains from an earlier filling.
    this.lb_obtain.html = isOver && obtain !== 0 ? `${text('hd')}${coins(obtain)}` : '';
    // A state that is neither won, lost nor running reads as not yet open, which covers
    // notStarted.
    this.lb_state.text = isOver ? '' : text(state === Outcome.running ? 'ingame' : 'noopen');
    this.img_result.visible = isOver;
    // The picture has a skin for won and lost; in other states it is hidden above and keeps its
    // old skin.
    if (isOver) this.img_result.skin = `res/theonenew/txdy_${state === Outcome.won ? 'shengya' : 'baiya'}.png`;
  }
}

/** Bets on the matches of the tree: what is open now, and the player's own. */
export class TheOneCai extends UILayer<TheOneCaiUI> {
  private choiceType: number = TAB.now;
  private tabs: SecondBtnBar | null = null;
  /**
   * Whether the last draw already found betting closed. It keeps showTime from drawing and asking
   * again at each tick after the end.
   */
  private hasEnded = false;

  constructor(private readonly stageId: number) {
    super(TheOneCaiUI);
  }

  static create(bracket: number): void {
    new TheOneCai(bracket).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    const bracket = TheOneHelp.getBracketName(this.stageId);
    // The bracket name goes in front of the text that the layout brought, so this must run once
    // per layer; a second run would put the name there twice.
    ui.lb_title.text = bracket + ui.lb_title.text;
    this.hear(3887, () => this.toTop());
    // Another round has begun meanwhile, with other matches.
    this.hear([3881, 3903], () => {
      // Without stored data the left side is compared with undefined, so a request goes out then
      // as well.
      if (PBtheone.mineType !== PBtheone.jingcaiInfo?.type) PBtheone.reqJingCai(this.stageId);
    });
    // A bet may have been taken while its answer was lost.
    this.hear(1001, () => PBtheone.reqJingCai(this.stageId));
    this.every(SECOND, () => this.showTime());
    this.tabs = SecondBtnBar.create(ui.sp_tabs);
    this.tabs.setBtnNameType(BtnTextType.text, [text('dqjc'), text('wdjc')]);
    this.tabs.setCallFunc(this, this.choose).setBtnWidth(TAB.width).setOffX(40).setOffY(100).build();
    this.shows(() => this.draw());
  }

  /** Results that come while the player looks at his bets show there at once. */
  override refreshRedTip(): void {
    const hasResults = RedTipMng.getRedStatus(SysId.ARENA_THEONE_JC);
    // The bar is built in init, and the ?. lets a call before that pass. The first tab has no mark
    // of its own.
    this.tabs?.refreshRedTip([false, hasResults]);
    // On the other tab the mark stays lit until the player changes over, when choose calls this
    // again and the lines below put it out.
    if (!hasResults || this.choiceType !== TAB.mine) return;
    ClientRedMng.updataSomeSys(SysId.ARENA_THEONE_JC, 0);
    PBtheone.reqJingCai(this.stageId);
  }

  private choose(tab: number): void {
    // Must be set first, since refreshRedTip, draw and toTop all read it. The stored data is drawn
    // at once, and newer data is asked for last.
    this.choiceType = tab;
    this.refreshRedTip();
    this.draw();
    this.toTop();
    PBtheone.reqJingCai(this.stageId);
  }

  private toTop(): void {
    const { lst_mine, lst_pairs } = this.ui;
    (this.choiceType === TAB.mine ? lst_mine : lst_pairs).scrollTo(0);
  }

  private draw(): void {
    const { ui } = this;
    const isMine = this.choiceType === TAB.mine;
    // The player's money does not depend on the betting data, so it is drawn before the return
    // below.
    ui.lb_money.html = `${text('minjcb')}${GoodsInfoHelp.getNIQInfo(0, currency()).name} ${coins(GameUtil.numberShowM(held()))}`;
    ui.lst_pairs.visible = !isMine;
    ui.lst_mine.visible = isMine;
    // Until the server has told them nobody knows whether there are any.
    if (!PBtheone.jingcaiInfo) return;
    const { nowBets, myBets } = PBtheone.jingcaiInfo;
    UIHelp.fillList(ui.lst_pairs, TheOneCaiItem, nowBets);
    // sort works in place, so a copy is sorted and the store keeps its order. The highest type
    // comes first.
    UIHelp.fillList(
      ui.lst_mine,
      TheOneCaiItem2,
      [...myBets].sort((a, b) => b.type - a.type),
    );
    const count = isMine ? myBets.length : nowBets.length;
    ui.lb_empty.text = count > 0 ? '' : isMine ? '你还没押过谁' : '眼下没有可押的对局';
    // Must come before showTime. Once betting is over, showTime calls draw while hasEnded is
    // false, and the two would call each other without end.
    this.hasEnded = TheOneHelp.jingcaiEnd();
    this.showTime();
  }

  private showTime(): void {
    const { jingcaiInfo, mineType } = PBtheone;
    const { lb_time } = this.ui;
    // A stage of 0, missing data or a time of 0 leaves no countdown to show.
    if (!mineType || !jingcaiInfo?.time) {
      lb_time.html = '';
      return;
    }
    if (!TheOneHelp.jingcaiEnd()) {
      const left = HtmlText.font(ServerTime.distServerTimeStr(jingcaiInfo.time), GREEN);
      lb_time.html = `${TheOneHelp.getTitleTxt(mineType)}${text('yz')}${left}${text('hjz')}`;
      return;
    }
    lb_time.html = text('tzyz');
    if (this.hasEnded) return;
    // Drawing again disables the bet buttons and sets hasEnded. The showTime inside that draw
    // returns at the check above, so the request below goes out once.
    this.draw();
    // The matches begin.
    PBtheone.reqJingCai(this.stageId);
  }
}
