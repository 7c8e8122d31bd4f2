import { PBrole } from '../../core/data/PBrole';
import { TableMng } from '../../core/data/TableMng';
import { HtmlText } from '../../core/text/HtmlText';
import { ChatChannel } from '../../defs/GameEnum';
import type { TextInput } from '../../engine';
import { type ChatMsgData, type ChatPlayerData, create } from '../../proto';
import { cdTime } from './cdTime';
import { PBchat } from './PBchat';

/** Stands for the entry that leads to the friends. */
const ADD_FRIEND = -100;
const LINK = '#28619a';
const COMMA = HtmlText.font('、', '#321e19');

/** Rules of the chat that several of its views share. */
export class ChatHelp {
  static readonly cdTime = cdTime;

  /** The player enters a system that several servers share, and that has a channel of its own; with 0 he leaves it. */
  static setKuaFuChannel(openId: number): void {
    PBchat.msgShowType = ChatChannel.system;
    PBchat.chatOpenId = openId;
  }

  /**
   * The partners as they are listed, with the entry for new friends at the end. One of them is the chosen one from now
   * on, and his messages count as seen.
   */
  static showPrivateMsg(): ChatMsgData[] {
    const partners = PBchat.getPlayerList().sort((a, b) => rankOf(a) - rankOf(b) || b.timeStamp - a.timeStamp);
    const first = partners[0];
    if (first?.sender?.rid !== PBchat.targTalkRid) PBchat.choosePartner(first?.sender);
    if (PBchat.targTalkRid) ChatHelp.getPlyPriData(PBchat.targTalkRid);
    return [...partners, create('ChatMsgData', { channel: ADD_FRIEND })];
  }

  static isAddFriend({ channel }: ChatMsgData): boolean {
    return channel === ADD_FRIEND;
  }

  /** The conversation with a partner, which counts as seen from now on. */
  static getPlyPriData(rid: string): readonly ChatMsgData[] {
    PBchat.privateMsgSee(rid);
    PBchat.setMainPrivateTip(rid);
    return PBchat.getPlayerAllData(rid);
  }

  /** The server has the line, so it need not stand in the input any longer. */
  static clearInputText(input: TextInput, sent: string): void {
    if (input.text === sent) input.text = '';
  }

  /** The quality whose colour a player's name has. */
  static nameQuality({ pinzhi }: ChatPlayerData): number {
    return Math.max(pinzhi, 2);
  }

  /** During a season, names of its cities become links to the map. */
  static checkJump(markup: string): string {
    const season = PBrole.getSaiJi();
    if (season === 0) return markup;
    const cities = TableMng.getTB('liaotiantz');
    let linked = markup;
    for (const id of cities.aIds) {
      if (cities.v_n(id, 'saijiqufe') !== season) continue;
      linked = linkCity(linked, cities.v_s(id, 'xinxinr'), cities.v_n(id, 'chengcid'));
    }
    return linked;
  }
}

/** The chosen partner comes first, then those who have written something new. */
function rankOf({ sender }: ChatMsgData): number {
  const rid = sender?.rid ?? '';
  if (rid === PBchat.targTalkRid) return 0;
  return PBchat.getPlayerTipStatus(rid) ? 1 : 2;
}

/** Links the first occurrence of the name; a comma behind it gets the colour of the text again. */
function linkCity(markup: string, name: string, cityId: number): string {
  const start = name ? markup.indexOf(name) : -1;
  if (start < 0) return markup;
  const end = start + name.length;
  const hasComma = /[、，,]/.test(markup.charAt(end));
  const link = HtmlText.font(name, LINK, undefined, false, `event:chatjumpjh_${cityId}`);
  return markup.slice(0, start) + link + (hasComma ? COMMA : '') + markup.slice(hasComma ? end + 1 : end);
}
