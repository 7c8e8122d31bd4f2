/*
 * Decides which channels have a tab, switches between them and checks a typed line before it is
 * sent. The list of tabs is settled once, when the object is built. changeChannel writes the shown
 * and the sending channel into PBchat, and send and whyNot read them from there, so a channel has
 * to be chosen before canSend and the limits fit the view.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { TextShield } from '../../../core/text/TextShield';
import { ServerTime } from '../../../core/time/ServerTime';
import { ChatChannel } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { PBchat } from '../../../state/chat/PBchat';
import { ChatChanBtn } from './ChatChanBtn';
import type { ChatSysUI } from './ChatSys.ui';

const PITCH = 150;

/** The channels that have a tab now. */
function openChannels(): ChatChannel[] {
  const { chatOpenId, msgShowType } = PBchat;
  if (chatOpenId === SysId.WU_LIN_FENG_ZHENG) return [msgShowType];
  // The Set drops the double when the channel on view is sect itself; otherwise it would get two
  // tabs.
  if (chatOpenId === SysId.WENDINGJH) return [...new Set([msgShowType, ChatChannel.sect])];
  const { system, world, sect, s2shili, kuafu } = ChatChannel;
  const channels = PBrole.getSaiJi() === 2 ? [system, sect, s2shili] : [system, world, sect];
  // kuafu goes in second, right after system, from its day on: with 5 in the table it is absent on
  // day 4 and present on day 5.
  if (ServerTime.getKaifuDay() >= TableMng.v_n('chat', kuafu, 'kaifts')) channels.splice(1, 0, kuafu);
  return [...channels, ChatChannel.private];
}

/** The tabs of the chat window, and the checks before a typed line goes out. */
export class ChatButton {
  readonly showChannels = openChannels();
  /** The player may speak in the channel on view. */
  canSend = true;
  private readonly tabs: readonly ChatChanBtn[];

  constructor(
    private readonly ui: ChatSysUI,
    private readonly onChange: () => void,
  ) {
    this.tabs = this.showChannels.map((channel) => new ChatChanBtn(channel));
    for (const [index, tab] of this.tabs.entries()) {
      ui.spr_tabs.addChild(tab).x = index * PITCH;
      UIHelp.AddClick(tab.btn_chan, this, this.changeChannel, [tab.channel]);
    }
    UIHelp.AddClick(ui.btn_send, this, this.send, [], true);
    UIHelp.AddClick(ui.btn_addsect, this, () => SysOpenMng.gInst().OpenSys(SysId.FACTION), [], true);
  }

  /** Shows a channel; one without a tab gives way to the first. */
  changeChannel(wanted: ChatChannel): void {
    // The first channel exists on every path of openChannels, which is why the assertion holds.
    const channel = this.showChannels.includes(wanted) ? wanted : this.showChannels[0]!;
    PBchat.msgShowType = channel;
    // Nobody speaks in the system channel: what is typed there goes to world, under world's
    // limits.
    PBchat.msgSendType = channel === ChatChannel.system ? ChatChannel.world : channel;
    for (const tab of this.tabs) tab.setSelect(tab.channel === channel);
    // The length limit belongs to the sending channel, so msgSendType has to be set before this.
    if (!VexGlobal.PLAT_YUENAN) this.ui.inp_chat.maxChars = TableMng.v_n('chat', PBchat.msgSendType, 'wenzsx');
    this.canSend = channel !== ChatChannel.sect || PBrole.getSect() !== '';
    this.ui.nosect.visible = !this.canSend;
    this.onChange();
  }

  /** Whoever joins a guild while its tab is open, or leaves it, finds what belongs there now. */
  followGuild(): void {
    const isMember = PBrole.getSect() !== '';
    // canSend still holds the membership found when the tab was last shown. Comparing with it
    // avoids a redraw when nothing has changed.
    if (PBchat.msgShowType === ChatChannel.sect && isMember !== this.canSend) this.changeChannel(ChatChannel.sect);
  }

  setRed(channel: ChatChannel, on: boolean): void {
    this.tabs.find((tab) => tab.channel === channel)?.setRed(on);
  }

  /** The line stays in the input until the server has sent it back. */
  private send(): void {
    const refusal = this.whyNot();
    if (refusal) {
      say(refusal);
      return;
    }
    const { msgSendType, targTalkRid, targTalkSid } = PBchat;
    TextShield.chatShield(msgSendType, this.ui.inp_chat.text, targTalkRid, false, targTalkSid);
    if (TextShield.sendStr) this.ui.inp_chat.text = TextShield.sendStr;
  }

  /**
   * An empty string lets the line go. The first reason found is the one told, so somebody without
   * a guild hears of that even when nothing is typed.
   */
  private whyNot(): string {
    if (VexGlobal.UNEDITE_TEXT) return Lang.v('chat', 'pingbiliaot');
    if (!this.canSend) return Lang.v('chat', 'qxjrjt');
    if (!this.ui.inp_chat.text) return Lang.v('chat', 'mysrnr');
    const level = TableMng.v_n('chat', PBchat.msgSendType, 'lv');
    // The level itself is enough: with 8 in the table, level 7 is refused and level 8 may speak.
    return level > PBrole.getLV() ? GameUtil.format(Lang.v('chat', 'dsjkfs'), level) : '';
  }
}
