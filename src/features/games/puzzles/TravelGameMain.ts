/*
 * Holds the page of one region's puzzle, with its chests, scores and messages, and the two windows
 * that open from it: one for a whole message, one for a reply. The page asks for the details in
 * `init`, and `show` draws them from `PBtravel.gameDetail`. Likes, messages, replies and claims
 * are sent through `PBtravel`; nothing is changed on the screen at the press itself, but when the
 * data is drawn again. The reply windows wait for command 3944 to learn that a reply has arrived.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { textsOf } from '../../../core/text/textsOf';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { PBroleSys } from '../../../login/PBroleSys';
import type { GameComment } from '../../../proto';
import { NewbieTask } from '../../../state/newbie/NewbieTask';
import { PBnewbie } from '../../../state/newbie/PBnewbie';
import { pointAt } from '../../../state/newbie/pointAt';
import { CommentBar } from '../../../ui/widgets/CommentBar';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { PBtravel } from '../travel/PBtravel';
import {
  TravelGameCommentPopUI,
  TravelGameMainUI,
  TravelGameMessageItemUI,
  TravelGameMessagePopUI,
  TravelGameRewardItemUI,
} from './hall.ui';
import {
  getGameMessages,
  getGameRewardItemDatas,
  latestReplies,
  messageOf,
  type RewardBox,
  replyHtml,
  shortMessage,
} from './messages';
import { scoreText } from './TravelGame';
import { BIG_STAR_RES, TravelGameHelp } from './TravelGameHelp';
import { TravelGamePlayMain } from './TravelGamePlayMain';
import { TravelGameRankPop } from './TravelGameRankPop';

const SHINE = 4000121;
/**
 * The height of a message without and with replies; the difference of 111 is the room for the box
 * of replies.
 */
const HEIGHT = { plain: 192, replied: 303 };
const SHOWN_REPLIES = 2;
/** Above the lower edge of a message. */
const REPLY_BUTTON = 62;
/** Row of table `const` with the most characters of a reply. */
const LONGEST_REPLY = 355;
const MESSAGE_LINES = 2;
/** The hint at the first puzzle, by its number among all hints. */
const START_HINT = { id: 2, after: 600, size: 90 };

const text = textsOf('travelgame');

/**
 * Nothing is sent for a message that is liked already; the player is only told so. The heart isn't
 * touched here, as `heartOf` picks it at the next drawing.
 */
function like(region: number, { cid, isLiked }: GameComment): void {
  if (isLiked) say(text('pop_liked'));
  else PBtravel.endorse(region, cid);
}

const heartOf = ({ isLiked }: GameComment): string => `res/travelgame/btn_xyxdz0${isLiked ? 1 : 0}.png`;

/** The chest for so many stars. */
class TravelGameRewardItem extends TravelGameRewardItemUI {
  /**
   * Null until the row is first filled; until then a press does nothing.
   */
  private row: RewardBox | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.img_box, this, this.press);
  }

  refreshData(row: RewardBox): void {
    this.row = row;
    this.img_box.skin = `res/common/element/${row.isReceive ? 'icn_bx02' : 'icn_bx01'}.png`;
    // A row can be filled more than once, so the old shine is removed first. Otherwise effects
    // would pile up, or one would stay on a chest that has been claimed.
    this.sp_effect.destroyChildren();
    // The picture only tells claimed from unclaimed. The shine marks the chests between: reached,
    // but not yet claimed.
    if (row.isFinish && !row.isReceive) EffectMng.addEffect(SHINE, this.sp_effect, { loop: true });
    TravelGameHelp.updateStars(this.box_stars, row.star, BIG_STAR_RES);
  }

  /**
   * A press has three outcomes: a claimed chest only gives a notice, a reached one is claimed, and
   * any other shows its contents. For the last, 2 stars read the field `star_rew2`.
   */
  private press(): void {
    if (!this.row) return;
    const { id, star, isFinish, isReceive } = this.row;
    if (isReceive) say(text('pop_box_already'));
    else if (isFinish) PBtravel.receiveTravelGameReward(id, star);
    else UIOpen.ToolsBoxByStrings?.(TableMng.v_s('travel_region', id, `star_rew${star as 1 | 2 | 3}`));
  }
}

/** What somebody has left at a puzzle, with the last replies. */
class TravelGameMessageItem extends TravelGameMessageItemUI {
  /**
   * Builds the item completely and never refreshes it: the page throws all items away and makes
   * new ones when its data changes. The lower parts follow the height, so without replies the
   * ground is 186 high and the button stands at 130, with replies they are at 297 and 241.
   */
  constructor(
    private readonly region: number,
    private readonly message: GameComment,
  ) {
    super();
    const { discuss, name, avatar, likes, content, rid, cid } = message;
    const hasReplies = discuss.length > 0;
    const height = hasReplies ? HEIGHT.replied : HEIGHT.plain;
    this.height = height;
    this.img_bg.height = height - 6;
    this.btn_comment.y = height - REPLY_BUTTON;
    this.img_head.skin = HeadItemHelp.getHeadIcon(avatar, false);
    this.lb_name.text = name;
    // Only a shortened text fits here; `open` leads to the whole one.
    this.lb_message.text = shortMessage(content);
    this.lb_endorse_num.text = String(likes);
    this.btn_endorse.skin = heartOf(message);
    this.lb_look.visible = this.box_replies.visible = hasReplies;
    this.lb_look.text = text('lb_look_message', discuss.length);
    this.lb_comment_desc.html = latestReplies(message, SHOWN_REPLIES);
    const open = () => TravelGameMessagePop.create(this.message, this.region);
    UIHelp.AddClick(this.img_bg, this, open);
    UIHelp.AddClick(this.lb_look, this, open);
    UIHelp.AddClick(this.img_head, this, () => PBroleSys.openPlayerInfo(rid));
    UIHelp.AddClick(this.btn_endorse, this, () => like(this.region, this.message), [], true);
    UIHelp.AddClick(this.btn_comment, this, () => TravelGameCommentPop.create(this.region, cid), [], true);
  }
}

/** The page of a puzzle: chests, the way into it, and what people have written about it. */
export class TravelGameMain extends UILayer<TravelGameMainUI> {
  private constructor(private readonly region: number) {
    super(TravelGameMainUI);
  }

  static create(region: number): void {
    new TravelGameMain(region).open();
  }

  override init(): void {
    super.init();
    const { ui, region } = this;
    const game = TravelGameHelp.gameOf(region);
    ui.lb_title.text = TableMng.v_s('travel_region', region, 'name');
    ui.lb_story.text = TableMng.v_s('travel_game', game, 'text');
    ui.img_bg.skin = `res/travelgame/${TableMng.v_s('travel_game', game, 'Uibg')}_800x330.png`;
    UIHelp.AddClick(ui.btn_start, this, () => TravelGamePlayMain.create(region), [], true);
    UIHelp.AddClick(ui.btn_rank, this, () => TravelGameRankPop.create(region), [], true);
    UIHelp.AddClick(ui.btn_open_message, this, this.openOwn, [], true);
    // Inside the callback `text` is what the player has typed; it hides the module's `text`, which
    // looks up words by key.
    new CommentBar(ui.input_message, ui.btn_message, { send: (text) => PBtravel.message(region, text) });
    this.shows(() => this.show());
    PBtravel.lookTravelGameDetail(region);
    this.after(START_HINT.after, () => this.hint());
  }

  /** Once in the life of an account a finger shows where it begins. */
  private hint(): void {
    // When a task is under way or another window lies on top, the hint is left out. Nothing is
    // recorded then, so it gets another chance the next time the page opens.
    const isBusy = NewbieTask.isHasTask() || UILayerMng.gInst().gCLayer() !== this;
    if (isBusy || PBnewbie.weak.includes(START_HINT.id)) return;
    const go = () => TravelGamePlayMain.create(this.region);
    // Recorded only if the finger could really be shown, since a recorded hint never comes back.
    if (pointAt(this.ui.btn_start, go, { hole: START_HINT.size })) PBnewbie.sendWeakGuide(START_HINT.id);
  }

  private show(): void {
    const { gameDetail } = PBtravel;
    // The store holds the details of one region at a time. Until the answer for this one is there,
    // they may be missing or belong to a page opened before, and nothing is drawn.
    if (gameDetail?.id !== this.region) return;
    const { myTime, bestTime } = gameDetail;
    this.ui.lb_score_my.text = scoreText('lb_score_my', this.region, myTime);
    this.ui.lb_score_best.text = scoreText('lb_score_best', this.region, bestTime);
    this.showRewards();
    this.showMessages();
  }

  private showRewards(): void {
    UIHelp.fillList(this.ui.list_rewards, TravelGameRewardItem, getGameRewardItemDatas(this.region));
  }

  private showMessages(): void {
    const { ui } = this;
    // A player who has written here already gets a button to the own message in place of the
    // input.
    const isNew = !PBtravel.gameDetail?.hasComment;
    ui.img_message.visible = ui.input_message.visible = ui.btn_message.visible = isNew;
    ui.btn_open_message.visible = !isNew;
    // All items are made anew, so changed likes and replies need no handling of their own.
    ui.box_messages.destroyChildren();
    for (const message of getGameMessages()) ui.box_messages.addChild(new TravelGameMessageItem(this.region, message));
    ui.box_messages.refresh();
    ui.pl_messages.refresh();
  }

  private openOwn(): void {
    // Looked up by the writer's role id. If the message isn't among those in the store, the press
    // does nothing.
    const own = messageOf(PBrole.getRid());
    if (own) TravelGameMessagePop.create(own, this.region);
  }
}

/** A whole message with all that was answered. */
class TravelGameMessagePop extends UILayer<TravelGameMessagePopUI> {
  private constructor(
    private message: GameComment,
    private readonly region: number,
  ) {
    super(TravelGameMessagePopUI);
  }

  static create(message: GameComment, region: number): void {
    new TravelGameMessagePop(message, region).open();
  }

  override init(): void {
    super.init();
    const { ui, region, message } = this;
    UIHelp.AddClick(ui.img_head, this, () => PBroleSys.openPlayerInfo(message.rid));
    // Takes the field at the moment of the press, not the constant above. After a like `show` may
    // have put in a newer message, while the constant would still count as not liked.
    UIHelp.AddClick(ui.btn_endorse, this, () => like(region, this.message), [], true);
    new CommentBar(ui.input_comment, ui.btn_comment, { send: (text) => PBtravel.comment(region, message.cid, text) });
    ui.input_comment.maxChars = ConstHelp.getConstNumber(LONGEST_REPLY);
    // The order matters: `show` first lays out the text with the new reply, and only then does
    // `maxScrollY` reach down to it.
    this.hear(3944, () => {
      this.show();
      say(text('pop_comment_suc'));
      ui.pl_comment.scrollTo(0, ui.pl_comment.maxScrollY);
    });
    this.shows(() => this.show());
  }

  private show(): void {
    const { ui } = this;
    // Found again by its writer. If the store no longer has it, the window goes on showing the
    // message it was opened with.
    this.message = messageOf(this.message.rid) ?? this.message;
    const { avatar, name, likes, content, discuss } = this.message;
    ui.img_head.skin = HeadItemHelp.getHeadIcon(avatar, false);
    ui.lb_name.text = name;
    ui.lb_endorse_num.text = String(likes);
    ui.btn_endorse.skin = heartOf(this.message);
    ui.lb_message.text = content;
    // Measured after the text is set. A short message still takes two lines' height, so at font
    // size 26 it is at least 52.
    ui.lb_message.height = Math.max(ui.lb_message.textHeight, ui.lb_message.fontSize * MESSAGE_LINES);
    ui.lb_comment_desc.html = discuss.map((reply) => replyHtml(reply)).join('<br />');
    // The label grows to its content before the panel is refreshed, so that the panel can scroll
    // to the last reply.
    ui.lb_comment_desc.height = ui.lb_comment_desc.contentHeight;
    ui.pl_comment.refresh();
  }
}

/** One line in answer to a message. */
class TravelGameCommentPop extends UILayer<TravelGameCommentPopUI> {
  private constructor(
    private readonly region: number,
    private readonly cid: string,
  ) {
    super(TravelGameCommentPopUI);
  }

  static create(region: number, cid: string): void {
    new TravelGameCommentPop(region, cid).open();
  }

  override init(): void {
    super.init();
    const { ui, region, cid } = this;
    ui.input_comment.maxChars = ConstHelp.getConstNumber(LONGEST_REPLY);
    new CommentBar(ui.input_comment, ui.btn_comment, { send: (text) => PBtravel.comment(region, cid, text) });
    // The window closes when the server's answer arrives, not at sending, so it stays open as long
    // as none has come.
    this.hear(3944, () => {
      say(text('pop_comment_suc'));
      this.close();
    });
  }
}
