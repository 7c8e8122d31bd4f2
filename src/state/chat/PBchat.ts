import { PBrole } from '../../core/data/PBrole';
import { provide } from '../../core/data/registry/helpers';
import { say } from '../../core/data/registry/prompts';
import { Store } from '../../core/data/Store';
import { TableMng } from '../../core/data/TableMng';
import { report, request, requestEach, requestLast } from '../../core/net/request';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import { ChatChannel } from '../../defs/GameEnum';
import { SysId } from '../../defs/SysId';
import { parseHtml } from '../../engine';
import {
  type ChatMsgData,
  type ChatPlayerData,
  type ChatSetting,
  create,
  type GC_1401,
  type GC_1403,
  type GC_1404,
  type GC_1406,
  type GC_1408,
} from '../../proto';
import type { PlayerInfoVo } from '../role/PlayerInfoVo';
import { cdTime } from './cdTime';
import { hasVoice, MsgType } from './MsgType';

/** What stays of a list that was trimmed. */
const KEPT_PRIVATE = 30;
const KEPT_PUBLIC = 31;
const MOST_VOICES = 11;
const FIRST_VOICE = 1;

/** The chat of the systems that several servers share. */
const SHARED_CHANNELS: Readonly<Record<number, ChatChannel>> = {
  0: ChatChannel.kuafu,
  [SysId.WU_LIN_FENG_ZHENG]: ChatChannel.wulinfz,
  [SysId.WENDINGJH]: ChatChannel.wendingjh,
};

/** Puts a message in its place by time; equal times keep the order in which they arrived. */
function insert(list: ChatMsgData[], message: ChatMsgData): void {
  const index = list.findLastIndex(({ timeStamp }) => timeStamp <= message.timeStamp);
  list.splice(index + 1, 0, message);
}

/** Everything said in the chat, and what the chat window shows of it. */
export const PBchat = new (class PBchat extends Store {
  /** All public messages, ascending by time. */
  listDataUnp: ChatMsgData[] = [];
  /** How many of them belong to a channel. */
  maskCount = new Map<number, number>();
  /** Private conversations by the partner's role id, ascending by time. */
  dictDataP = new Map<string, ChatMsgData[]>();
  /** The partners: each record holds the partner as its sender, and the last message. */
  dictPlayer = new Map<string, ChatMsgData>();
  /** The partner of the open private chat. */
  targTalkRid = '';
  targTalkName = '';
  targTalkSid = 0;
  /** The length at which a list is trimmed. */
  readonly maxNum = 50;
  /** Partners whose messages wait to be read. */
  mainPrivateTips = new Set<string>();
  chatSetting = new Map<number, boolean>();
  /** When the player last spoke in a channel, in seconds. */
  lastTalkTime = new Map<number, number>();
  /** The channel that typed lines go to. */
  msgSendType = ChatChannel.world;
  /** The channel that the chat window shows, or showed last. */
  msgShowType = ChatChannel.system;
  /** The guild has said something new. */
  armyUnreadMsg = false;
  /** Voices that were heard or count as heard. */
  voiceReadMask = new Set<string>();
  downVoiceMsg: GC_1406[] = [];
  privateVoiceAutoAdd = FIRST_VOICE;
  /** Unlocked sets of emoticons. */
  emoteIds: readonly number[] = [];
  /** The next request that marks a conversation as seen is left out. */
  isSendSee = false;
  /** The system shared by several servers that the player is in, else 0. */
  chatOpenId = 0;
  private tipLine: ChatMsgData | null = null;

  // ---- requests ----

  sendChatMsg(channel: number, text: string, partnerId: string, isEmote: boolean, partnerServer: number): void {
    const wait = this.getTalkCountTime(channel);
    if (wait > 0) {
      say(GameUtil.format(Lang.v('chat', 'wait'), wait));
      return;
    }
    const isPrivate = channel === ChatChannel.private;
    if (isPrivate && !partnerId) {
      say(Lang.v('chat', 'xuezhesldx'));
      return;
    }
    // Until its echo comes the line still stands in the input, and impatient fingers would say it twice.
    const msgType = isEmote ? MsgType.emote : MsgType.text;
    const receiver = isPrivate ? { rid: partnerId, sid: partnerServer } : {};
    requestLast(1401, { channel, msg: text, msgType, ...receiver });
  }

  sendVoice(bytes: Uint8Array, seconds: number, channel: number, partnerId: string, partnerServer: number): void {
    const receiver = channel === ChatChannel.private ? { rid: partnerId, sid: partnerServer } : {};
    const voice = { voiceData: bytes, voiceLength: seconds };
    requestEach(1401, { channel, msg: '', msgType: MsgType.voice, ...voice, ...receiver });
  }

  /** Tells the server that a conversation was seen. */
  privateMsgSee(partnerId: string): void {
    if (!this.isSendSee) report(1402, { rid: partnerId });
    this.isSendSee = false;
  }

  /** The player pressed a switch; the server answers with its new value. */
  readonly sendToSet = request(1404, 'id');
  readonly getVoiceData = request(1406, 'voiceId');
  readonly deletePrivate = request(1407, 'rid');

  // ---- what the server sends ----

  NDGC_1401({ msgData }: GC_1401): void {
    if (msgData) this.receive(msgData);
  }

  /** What was said before the login. Old voices never play by themselves. */
  NDGC_1403({ msgData, setting }: GC_1403): void {
    this.updateList(msgData);
    for (const entry of setting) this.keepSetting(entry);
    for (const message of msgData) if (hasVoice(message)) this.voiceIsListenPrivate(message.voiceId);
  }

  NDGC_1404({ setting }: GC_1404): void {
    this.keepSetting(setting);
  }

  NDGC_1406(message: GC_1406): void {
    this.voiceIsListenPrivate(message.voiceId);
    this.downVoiceMsg = [...this.downVoiceMsg, message].slice(-MOST_VOICES);
  }

  NDGC_1408({ emoteIds }: GC_1408): void {
    this.emoteIds = emoteIds;
  }

  // ---- lines that the game itself says ----

  pushMsgToSystem(text: string, channel: number = ChatChannel.system): void {
    const line = create('ChatMsgData', { channel, msg: text, timeStamp: ServerTime.GetServerTimeSec() });
    this.receive(line);
    this.tipLine = line;
  }

  pushMsgToSystemKuaFu(text: string, openId: number): void {
    const channel = SHARED_CHANNELS[openId];
    if (channel) this.pushMsgToSystem(text, channel);
  }

  /** The line that the last tip brought, once; null when it brought none. */
  takeTipLine(): ChatMsgData | null {
    const line = this.tipLine;
    this.tipLine = null;
    return line;
  }

  // ---- messages ----

  /** The public messages of a channel; -1 stands for all of them. */
  getMsgUnPrivate(channel: number): readonly ChatMsgData[] {
    return channel === -1 ? this.listDataUnp : this.listDataUnp.filter((message) => message.channel === channel);
  }

  /** The newest public line as plain text, for places without room for more. */
  getNewestLine(): { name: string; text: string } | null {
    const message = this.listDataUnp.at(-1);
    if (!message) return null;
    const { sender, msg, msgType } = message;
    if (!sender)
      return {
        name: '',
        text: parseHtml(msg)
          .map(({ text }) => text)
          .join(''),
      };
    const isText = msgType !== MsgType.emote && !hasVoice(message);
    return { name: sender.name, text: isText ? msg : Lang.v('chat', msgType === MsgType.emote ? 'biaoqing' : 'yuyin') };
  }

  clearSectData(): void {
    this.listDataUnp = this.listDataUnp.filter(({ channel }) => channel !== ChatChannel.sect);
    this.maskCount.set(ChatChannel.sect, 0);
    this.armyUnreadMsg = false;
  }

  private receive(message: ChatMsgData): void {
    this.updateList([message]);
    if (message.channel === ChatChannel.private) this.trimPrivate(this.GetDictRid(message));
    else this.trimPublic(message.channel);
    if (message.channel === ChatChannel.sect) this.armyUnreadMsg = this.msgShowType !== ChatChannel.sect;
  }

  private updateList(messages: readonly ChatMsgData[]): void {
    for (const message of messages) {
      if (message.channel === ChatChannel.private) this.addPrivateMsg(message);
      else this.addUnPrivateMsg(message);
    }
  }

  private addUnPrivateMsg(message: ChatMsgData): void {
    this.maskCount.set(message.channel, (this.maskCount.get(message.channel) ?? 0) + 1);
    insert(this.listDataUnp, message);
  }

  private addPrivateMsg(message: ChatMsgData): void {
    const rid = this.GetDictRid(message);
    if (!rid) return;
    if (message.voiceData.length > 0) message.voiceId = String(++this.privateVoiceAutoAdd);
    const partner = message.sender?.rid === rid ? message.sender : message.receiver;
    if (partner) this.keepPartner(message, partner);
    if (message.sender?.rid === rid && message.read === 0) this.mainPrivateTips.add(rid);
    const conversation = this.dictDataP.get(rid) ?? [];
    insert(conversation, message);
    this.dictDataP.set(rid, conversation);
  }

  /** The role id of the other one in a private message. */
  private GetDictRid({ sender, receiver }: ChatMsgData): string {
    const isOwn = PBrole.isSelf(sender?.rid ?? '');
    return (isOwn ? receiver?.rid : sender?.rid) ?? '';
  }

  private trimPrivate(rid: string): void {
    const conversation = this.dictDataP.get(rid);
    if (conversation && conversation.length >= this.maxNum) conversation.splice(0, conversation.length - KEPT_PRIVATE);
  }

  private trimPublic(channel: number): void {
    const count = this.maskCount.get(channel) ?? 0;
    if (count < this.maxNum) return;
    let surplus = count - KEPT_PUBLIC;
    this.listDataUnp = this.listDataUnp.filter((message) => message.channel !== channel || surplus-- <= 0);
    this.maskCount.set(channel, KEPT_PUBLIC);
  }

  // ---- private partners ----

  /** Without a partner nobody is chosen. */
  choosePartner(partner?: Pick<ChatPlayerData, 'rid' | 'name' | 'svrId'> | null): void {
    this.targTalkRid = partner?.rid ?? '';
    this.targTalkName = partner?.name ?? '';
    this.targTalkSid = partner?.svrId ?? 0;
  }

  getPlayerList(): ChatMsgData[] {
    return [...this.dictPlayer.values()];
  }

  getPlayerInfo(rid: string): ChatMsgData | undefined {
    return this.dictPlayer.get(rid);
  }

  getPlayerAllData(rid: string): readonly ChatMsgData[] {
    return this.dictDataP.get(rid) ?? [];
  }

  /** Drops the partner from the list; what was said stays. */
  deletePlayerInList(rid: string): void {
    this.dictPlayer.delete(rid);
    this.mainPrivateTips.delete(rid);
    this.changed();
  }

  /** Makes somebody a partner whose card the player looked at. */
  addPlayerByInfo(card: PlayerInfoVo): void {
    if (this.dictPlayer.has(card.rid)) return;
    const { rid, name, title, touxian, headId, headBox, lv, power, factionName, isFriend, svrId } = card;
    const looks = { title, touxian, image: headId, headBox, lv, power: String(power), sect: factionName };
    const partner = create('ChatPlayerData', { rid, name, ...looks, friend: isFriend, svrId });
    this.keepPartner(create('ChatMsgData', { timeStamp: ServerTime.GetServerTimeSec() }), partner);
  }

  private keepPartner({ msg, voiceId, timeStamp }: ChatMsgData, partner: ChatPlayerData): void {
    const record = { channel: ChatChannel.private, msg, voiceId, timeStamp, sender: partner };
    this.dictPlayer.set(partner.rid, create('ChatMsgData', record));
  }

  /** Whether any partner has written something new. */
  getMainPrivateTip(): boolean {
    return this.mainPrivateTips.size > 0;
  }

  getPlayerTipStatus(rid: string): boolean {
    return this.mainPrivateTips.has(rid);
  }

  /** The player has seen what this partner wrote. */
  setMainPrivateTip(rid: string): void {
    if (this.mainPrivateTips.delete(rid)) this.changed();
  }

  // ---- switches, emoticons, cooldown ----

  /** On until the server says otherwise. */
  getSetStatus(id: number): boolean {
    return this.chatSetting.get(id) ?? true;
  }

  /** Whether the player may use a set of emoticons. */
  chatFaceUnLock(setId: number): boolean {
    return TableMng.v_n('emoticon', setId, 'open') === 0 || this.emoteIds.includes(setId);
  }

  storeTalkTime(channel: number): void {
    this.lastTalkTime.set(channel, ServerTime.GetServerTimeSec());
  }

  /** Seconds until the player may speak again in a channel. */
  getTalkCountTime(channel: number): number {
    const last = this.lastTalkTime.get(channel);
    if (last === undefined) return 0;
    return Math.max(0, cdTime(channel) - (ServerTime.GetServerTimeSec() - last));
  }

  private keepSetting({ id, set }: ChatSetting): void {
    this.chatSetting.set(id, !set);
  }

  // ---- voices ----

  voiceIsListen(voiceId: string): boolean {
    return this.voiceReadMask.has(voiceId);
  }

  /** Marks a voice as heard. */
  voiceIsListenPrivate(voiceId: string): void {
    this.voiceReadMask.add(voiceId);
  }

  getIsDownVoice(voiceId: string): GC_1406 | undefined {
    return this.downVoiceMsg.findLast((message) => message.voiceId === voiceId);
  }

  // ---- log-out and reconnection ----

  /** The connection is back, and the server sends everything again. */
  clearByBreak(): void {
    this.listDataUnp = [];
    this.maskCount.clear();
    this.dictDataP.clear();
    // The next line is still meant for the chosen partner, also when they haven't talked yet.
    const partner = this.dictPlayer.get(this.targTalkRid);
    this.dictPlayer.clear();
    if (partner) this.dictPlayer.set(this.targTalkRid, partner);
    this.mainPrivateTips.clear();
    this.chatSetting.clear();
    this.lastTalkTime.clear();
    this.emoteIds = [];
    this.armyUnreadMsg = false;
  }

  /** The number of a voice is never given twice: the next one would count as heard. */
  protected override keep(): readonly (keyof this)[] {
    return [
      'msgShowType',
      'targTalkName',
      'chatOpenId',
      'privateVoiceAutoAdd',
      'voiceReadMask',
      'downVoiceMsg',
      'isSendSee',
    ];
  }
})();

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    PBchat: typeof PBchat;
  }
}
provide('PBchat', PBchat);
