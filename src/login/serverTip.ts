/*
 * Sends each server tip to the places its type calls for: chat, marquee, floating words or a
 * reward display. A table maps the type to a handler, and the small functions above it are shared
 * by those handlers. Rewards and floating words go through `FightNews.tell` as callbacks, while
 * chat and marquee lines are passed on directly.
 */
import { UIOpen } from '../core/data/registry/openers';
import { say } from '../core/data/registry/prompts';
import { ChatChannel } from '../defs/GameEnum';
import { UILayerMng } from '../framework/UILayerMng';
import { create, type GC_1005, type Item, TipEnum } from '../proto';
import { PBchat } from '../state/chat/PBchat';
import { GoodsFlyMore } from '../ui/prompts/GoodsFlyMore';
import { NoticeMarquee } from '../ui/prompts/NoticeMarquee';
import { FightNews } from './FightNews';

const GM_PANEL = 'GmNew';

function toItems(tip: GC_1005): Item[] {
  return tip.rewards.map(({ type, id, num }) => create('Item', { type, id, num }));
}

function toChat(text: string, channel: ChatChannel): void {
  PBchat.pushMsgToSystem(text, channel);
}

function announce(text: string): void {
  NoticeMarquee.show(text);
}

/** Lines for all servers are heard everywhere, or only in the system that they belong to. */
function acrossServers({ content, openId }: GC_1005, withMarquee: boolean): void {
  // An `openId` of 0 goes to everyone; 7, for instance, passes only while `PBchat.chatOpenId` is 7
  // too.
  if (openId !== 0 && openId !== PBchat.chatOpenId) return;
  PBchat.pushMsgToSystemKuaFu(content, openId);
  if (withMarquee) announce(content);
}

function reward(tip: GC_1005, show: (items: readonly Item[]) => void): void {
  // Nothing is shown for an empty reward, nor while the GM panel exists.
  if (tip.rewards.length === 0 || UILayerMng.gInst().checkExist(GM_PANEL)) return;
  // The items are built when the callback runs and not when the tip arrives.
  FightNews.tell(() => show(toItems(tip)));
}

function rewardPopUp(tip: GC_1005): void {
  reward(tip, (items) => {
    // This field is shared by all such popups, so it is set inside the callback, right before its
    // own popup opens. Set earlier, a second waiting tip could overwrite it.
    GoodsFlyMore.exchangeYb = tip.exchangeYb;
    UIOpen.GoodsFlyMoreShow?.(items);
  });
}

const kinds: Readonly<Record<number, (tip: GC_1005) => void>> = {
  [TipEnum.CHAT]: ({ content }) => toChat(content, ChatChannel.system),
  [TipEnum.UP]: ({ content }) => announce(content),
  // The one kind that goes to both the marquee and the system chat.
  [TipEnum.CHAT_UP]: ({ content }) => {
    announce(content);
    toChat(content, ChatChannel.system);
  },
  [TipEnum.ARMY]: ({ content }) => toChat(content, ChatChannel.sect),
  [TipEnum.FLOWORD]: ({ content }) => FightNews.tell(() => say(content)),
  [TipEnum.REWARD]: rewardPopUp,
  // Without a registered opener the optional call does nothing.
  [TipEnum.REWARD_SIMPLE]: (tip) => reward(tip, (items) => UIOpen.GoodsFlyOneShowAll?.(items)),
  [TipEnum.REWARD_TEXT]: (tip) => reward(tip, (items) => UIOpen.GoodsFlyOneWordShowAll?.(items)),
  [TipEnum.KUA_FU]: (tip) => acrossServers(tip, false),
  [TipEnum.KUA_FU_UP]: (tip) => acrossServers(tip, true),
  [TipEnum.POWER]: ({ content }) => toChat(content, ChatChannel.s2shili),
};

/** Shows a tip of the server in the way of its kind; an unknown kind shows nothing. */
export function showServerTip(tip: GC_1005): void {
  kinds[tip.type]?.(tip);
}
