/*
 * Shows one chat channel at a time and keeps it current while the window is open. PBchat holds the
 * state: create writes the channel into msgShowType, and the drawing methods read it from there
 * again. A message from the server passes through takeEcho, addMsg and showBtnRed, while a change
 * of channel rebuilds the rows in showAllMsg, which hands whispers on to onPrivateSelect. The
 * helpers built in init share one layout, and their order there matters.
 */
import { PBrole } from '../../../core/data/PBrole';
import { ScreenAdapt } from '../../../core/host/ScreenAdapt';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { GameColor } from '../../../core/text/GameColor';
import { ChatChannel } from '../../../defs/GameEnum';
import { stage } from '../../../engine';
import { hasMainBars } from '../../../framework/MainBars';
import { SceneMng } from '../../../framework/SceneMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import type { ChatMsgData } from '../../../proto';
import { ChatHelp } from '../../../state/chat/ChatHelp';
import { PBchat } from '../../../state/chat/PBchat';
import { RoleHelp } from '../../../state/role/RoleHelp';
import { CommonBtnHelp } from '../../../ui/widgets/CommonBtnHelp';
import { ChatButton } from './ChatButton';
import { ChatFace } from './ChatFace';
import { ChatPriPlayer } from './ChatPriPlayer';
import { ChatRows } from './ChatRows';
import { ChatSetting } from './ChatSetting';
import { ChatSysUI } from './ChatSys.ui';
import { ChatUnread } from './ChatUnread';
import { ChatVoice } from './ChatVoice';
import { ChatVoices } from './ChatVoices';

/** The inn, where nobody has said anything yet. */
const QUIET = 'res/room/inn_640x420.jpg';
const QUIET_WORDS = '茶还热着，还没有人开口';
const NO_GUILD_WORDS = '加入一个帮会，才有人听你讲帮里的话';
/** The bar with the private partner stands below the panel. */
const PARTNER_BAR = 80;
const MOST_GROWTH = 250;
const CHAT_TEXT = 2;

/** The chat window: the messages of a channel, and a line to say something. */
export class ChatSys extends UILayer<ChatSysUI> {
  /** The window lies over the current screen, which stays in sight. */
  override uihideIgnore = true;
  private chatButton!: ChatButton;
  private rows!: ChatRows;
  private unread!: ChatUnread;
  private voice!: ChatVoice;
  /**
   * Height of the message panel before the partner bar is taken off. It is 0 until the first
   * resize, which is how resize knows that there may be no rows.
   */
  private fullHeight = 0;
  /** By how much the window is larger than its layout. */
  private readonly grown = { wider: 0, taller: 0 };

  constructor() {
    super(ChatSysUI);
  }

  /** Shows a channel, in the open window if there is one. Tasks that lead here name none: the last one on view then. */
  static create(channel = PBchat.msgShowType): void {
    // Set before a window is made, because init reads it to choose the first tab.
    PBchat.msgShowType = channel;
    const open = UILayerMng.gInst().getLayerByName(ChatSysUI.path);
    if (!(open instanceof ChatSys)) {
      new ChatSys().open();
      return;
    }
    UILayerMng.gInst().romoveAfterUIByName(ChatSysUI.path);
    open.chatButton.changeChannel(channel);
  }

  /** For systems with a channel of their own; the tabs are those of the system. */
  static openByKuaFu(channel: ChatChannel): void {
    // With the old window gone, create builds a new one and with it a new ChatButton; a window
    // still open would just change its channel.
    UILayerMng.gInst().removeByName(ChatSysUI.path);
    ChatSys.create(channel);
  }

  override init(): void {
    super.init();
    // After a break the server tells everything again, with what was said meanwhile.
    this.hear(1403, () => this.showAllMsg());
    this.hear(2586, () => this.chatButton.followGuild());
    this.hear(1406, (message) => ChatVoices.playMsgVoice(message));
    this.hear(1401, ({ msgData }) => {
      if (!msgData) return;
      this.takeEcho(msgData);
      this.addMsg(msgData);
      this.showBtnRed();
    });
    this.hear(1005, () => {
      const line = PBchat.takeTipLine();
      if (!line) return;
      this.addMsg(line);
      this.showBtnRed();
    });
    const { ui } = this;
    RoleHelp.setInputMaxChar(ui.inp_chat, CHAT_TEXT);
    CommonBtnHelp.close(ui);
    if (VexGlobal.PLAT_YUENAN) {
      ui.btn_face.visible = false;
      ui.btn_send.x -= 50;
    }
    this.unread = new ChatUnread(ui);
    this.rows = new ChatRows(ui.pn_chat, (height) => this.unread.shift(height));
    UIHelp.AddClick(ui.btn_face, this, ChatFace.create, [], true);
    UIHelp.AddClick(ui.btn_set, this, ChatSetting.create, [], true);
    UIHelp.AddClick(ui.btn_playerchoice, this, () => ChatPriPlayer.create(this), [], true);
    this.voice = new ChatVoice(ui);
    ChatVoices.listener = this.rows;
    PBchat.takeTipLine();
    // The channel is changed in a step of its own: showAllMsg ends in showBtnRed, which reads
    // this.chatButton, so the callback must not run before the field is set. The rows and the
    // unread count must exist by then too.
    this.chatButton = new ChatButton(ui, () => this.showAllMsg());
    this.chatButton.changeChannel(PBchat.msgShowType);
  }

  override dispose(): void {
    // The listener is static, so a repeated dispose must not clear it for a window opened since.
    if (!this.isdelete) {
      this.voice.dispose();
      ChatVoices.listener = null;
    }
    super.dispose();
  }

  /** Shows the conversation with the chosen partner. */
  onPrivateSelect(): void {
    const { targTalkRid } = PBchat;
    this.unread.reset();
    this.rows.showByArrMsg(targTalkRid ? ChatHelp.getPlyPriData(targTalkRid) : []);
    const partner = PBchat.getPlayerInfo(targTalkRid)?.sender;
    this.ui.lb_to.text = partner ? '说给' : '还没选人，选一位再开口';
    this.ui.lb_priname.text = partner?.name ?? '';
    if (partner) GameColor.setColorScene(this.ui.lb_priname, ChatHelp.nameQuality(partner));
    this.showBtnRed();
  }

  override resize(): void {
    super.resize();
    // The first time there are no rows yet.
    const follows = this.fullHeight > 0 && this.rows.isNearEnd;
    // Whether the rows stand at the end has to be asked before this call, which changes the height
    // of the panel and so moves the end.
    this.fitToScreen();
    if (follows) this.rows.toEnd();
  }

  /** On tall screens the paper grows upwards, on wide ones the input grows. */
  private fitToScreen(): void {
    const { img_bg, img_pnbg, pn_chat, spr_top, inp_chat, btn_face, btn_send } = this.ui;
    // The nodes move by differences, so repeated resizes do not add up. If the extra width goes
    // from 0 to 200, inp_chat grows from 378 to 578; if it then falls to 120, the difference is
    // -80 and the input ends at 498.
    const grown = { ...this.grown };
    this.grown.wider = Math.max(0, ScreenInfo.width - stage.designWidth);
    const wider = this.grown.wider - grown.wider;
    img_bg.width += wider;
    inp_chat.width += wider;
    btn_face.x += wider;
    btn_send.x += wider;
    const topBar = ScreenAdapt.getTopBarH();
    const room = topBar > 0 ? ScreenInfo.height - stage.designHeight - topBar : 0;
    // With 300 to spare the growth is 250: spr_top moves from y 236 to -14 and pn_chat grows from
    // 1054 to 1304, so the lower edge stays in place.
    this.grown.taller = Math.min(Math.max(0, room), MOST_GROWTH);
    const taller = this.grown.taller - grown.taller;
    spr_top.y -= taller;
    // Has to come before the loop changes pn_chat, or the first growth would count twice.
    this.fullHeight = (this.fullHeight || pn_chat.height) + taller;
    for (const node of [img_bg, img_pnbg, pn_chat]) node.height += taller;
  }

  private showAllMsg(): void {
    const { pn_chat, spr_pri } = this.ui;
    const { msgShowType } = PBchat;
    const isPrivate = msgShowType === ChatChannel.private;
    spr_pri.visible = isPrivate;
    // In the layout the panel ends at 236 + 146 + 1054 = 1436. With 80 less it ends at 1356, 8
    // above the partner bar at 1364. Starting from fullHeight keeps repeated changes of tab from
    // shrinking it further.
    pn_chat.height = this.fullHeight - (isPrivate ? PARTNER_BAR : 0);
    if (isPrivate) {
      ChatHelp.showPrivateMsg();
      // The list has just marked the conversation as seen.
      PBchat.isSendSee = PBchat.targTalkRid !== '';
      this.onPrivateSelect();
      return;
    }
    this.unread.reset();
    // On the system tab isOnView accepts messages of every channel, so the stored ones are asked
    // for with -1 and not with that channel's own number.
    this.rows.showByArrMsg(PBchat.getMsgUnPrivate(msgShowType === ChatChannel.system ? -1 : msgShowType));
    this.showBtnRed();
  }

  /** The player's own line has come back from the server. */
  private takeEcho({ sender, channel, msg }: ChatMsgData): void {
    if (!PBrole.isSelf(sender?.rid ?? '')) return;
    PBchat.storeTalkTime(channel);
    ChatHelp.clearInputText(this.ui.inp_chat, msg);
  }

  private addMsg(message: ChatMsgData): void {
    if (this.isOnView(message)) {
      this.rows.add(message, PBrole.isSelf(message.sender?.rid ?? ''));
      this.unread.count();
    }
    const { msgShowType, targTalkRid } = PBchat;
    if (msgShowType !== ChatChannel.private || !targTalkRid) return;
    PBchat.setMainPrivateTip(targTalkRid);
    // Own lines carry the player as sender, so just a line from the partner marks the conversation
    // as seen.
    if (message.channel === ChatChannel.private && message.sender?.rid === targTalkRid)
      PBchat.privateMsgSee(targTalkRid);
  }

  private isOnView({ channel, sender, receiver }: ChatMsgData): boolean {
    const { msgShowType, targTalkRid } = PBchat;
    if (msgShowType === ChatChannel.system) return true;
    if (msgShowType !== channel) return false;
    // The partner is the sender of his own lines and the receiver of the player's, so either id
    // will do.
    return channel !== ChatChannel.private || !targTalkRid || [sender?.rid, receiver?.rid].includes(targTalkRid);
  }

  private showBtnRed(): void {
    const { msgShowType } = PBchat;
    this.ui.lb_quiet.visible = this.rows.isEmpty;
    this.ui.lb_quiet.text = this.chatButton.canSend ? QUIET_WORDS : NO_GUILD_WORDS;
    this.ui.img_quiet.skin = this.rows.isEmpty ? QUIET : '';
    const isPrivate = msgShowType === ChatChannel.private;
    // Cleared before the dots are set, so the tab on view gets none.
    if (msgShowType === ChatChannel.sect) PBchat.armyUnreadMsg = false;
    const hasPrivate = PBchat.getMainPrivateTip();
    this.chatButton.setRed(ChatChannel.sect, PBchat.armyUnreadMsg);
    this.chatButton.setRed(ChatChannel.private, hasPrivate && !isPrivate);
    this.ui.red_prilist.visible = isPrivate && hasPrivate;
    if (!isPrivate && msgShowType !== ChatChannel.sect) return;
    const view = SceneMng.gInst().activityScene?.uiLayer;
    if (hasMainBars(view)) view.chatRedTip();
  }
}
