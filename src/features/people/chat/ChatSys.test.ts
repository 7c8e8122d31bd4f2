/*
 * Tests the chat window as a whole, on a started engine with small tables and a stubbed
 * connection. Messages enter as the server's would: into the PBchat store first, then to the open
 * views. The tests read the texts on the panel, the commands given to NetSocket and the tips
 * shown. Store, tables and spies are shared by the whole file, so beforeEach puts them back; each
 * test then opens its own window.
 */
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../core/data/testing';
import { StageLayers } from '../../../core/host/StageLayers';
import { NetSocket } from '../../../core/net/NetSocket';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId, ChatChannel } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { clock, HtmlLabel, Label, type Node, pointer, sound, startEngine } from '../../../engine';
import { UILayerMng } from '../../../framework/UILayerMng';
import { type ChatMsgData, create, type Fields } from '../../../proto';
import type { ChatChanBtn } from './ChatChanBtn';
import type { ChatSys } from './ChatSys';
import './index';
import { PBchat } from '../../../state/chat/PBchat';
import { openChatLink } from './openChatLink';

const { world, sect, system, private: whisper, kuafu, s2shili, wendingjh } = ChatChannel;
const OWN = '7';
/**
 * Nothing reaches a network; the recorded calls show which commands the chat would have sent.
 */
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const played = vi.spyOn(sound, 'playBytes').mockReturnValue(undefined);
const fly = vi.fn();

let chat: ChatSys;

/**
 * The text repeats the time, so line(26) reads "m26" and a test can tell messages apart by what is
 * on the panel.
 */
const line = (timeStamp: number, fields: Fields<ChatMsgData> = {}) =>
  create('ChatMsgData', {
    channel: world,
    timeStamp,
    msg: `m${timeStamp}`,
    sender: { rid: '9', name: '甲' },
    ...fields,
  });

/** The server says something to the store and then to the open views. */
function receive(msgData: ChatMsgData): void {
  // The store has to know the message before the views are updated, and currProto must hold it by
  // then, as in a real arrival.
  const message = create('GC_1401', { msgData });
  PBchat.NDGC_1401(message);
  NetSocket.currProto = message;
  UILayerMng.gInst().update(1401);
  clock.step(16);
}

/**
 * Delivers the history before the window opens, then lets enough time pass for it to be up.
 * Without a channel the window picks one itself.
 */
function open(channel?: ChatChannel, messages: readonly ChatMsgData[] = []): void {
  PBchat.NDGC_1403(create('GC_1403', { msgData: [...messages], setting: [{ id: 3, set: true }] }));
  UIOpen.ChatShow?.(channel);
  chat = UILayerMng.gInst().gCLayer() as ChatSys;
  clock.step(400);
}

const textsIn = (node: Node): string[] =>
  node.children.flatMap((child) => {
    // A hidden node is left out with everything below it, so the result is what a player could
    // see.
    if (!child.visible) return [];
    const own = child instanceof HtmlLabel ? [child.html] : child instanceof Label ? [child.text] : [];
    return [...own, ...textsIn(child)];
  });
/**
 * Keeps the texts made by line() and leaves out names and times.
 */
const shown = () => textsIn(chat.ui.pn_chat).filter((text) => /^m\d+$/.test(text));
const tabs = () => (chat.ui.spr_tabs.children as readonly ChatChanBtn[]).map(({ channel }) => channel);

function pullDown(): void {
  const { pn_chat } = chat.ui;
  // ChatRows takes a pull as a wish for older messages just at the top, and after more than 10;
  // the 40 below is well past that.
  pn_chat.scrollTo(0, 0);
  const { x, y } = pn_chat.localToGlobal({ x: 50, y: 50 });
  pointer.down(x, y);
  pointer.move(x, y + 40);
  pointer.up(x, y + 40);
  clock.step(16);
}

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  // The 8 in the first row is the level that the refusal for world names further down. The 99999
  // under kaifts keeps a channel shut on any day these tests run on.
  fillTables({
    chat: ['id lv wenzsx CD dengjqj kaifts', '2 8 40 5 1_99 0', '3 1 60 5 1_99 0', '5 1 40 5 1_99 99999'],
    open: ['id lv func'],
  });
  fillLang({
    chat: ['qxjrjt=先入帮', 'mysrnr=没有内容', 'dsjkfs={0}级可发送', 'weidumsg=新信息{0}'],
    common: ['xitwkf=没开放'],
  });
  UILayerMng.gInst().removeAll();
  // Tips end up in this spy, where the refusals can be read.
  UIOpen.FlyWordShow = fly;
  PBrole.attrs.set(AttrId.Lv, '20');
  vi.spyOn(PBrole, 'isSelf').mockImplementation((rid) => rid === OWN);
  // A spy's return value outlasts the test that set it, and the season test sets another one.
  vi.spyOn(PBrole, 'getSaiJi').mockReturnValue(0);
  ServerTime.SetServerTime(1_700_000_000_000);
  PBchat.clear();
  PBchat.chatOpenId = 0;
  for (const spy of [sent, played, fly]) spy.mockClear();
});

it('shows the newest twenty messages, and older ones when the player pulls the top down', () => {
  open(
    world,
    Array.from({ length: 45 }, (_, i) => line(i + 1)),
  );
  // Of 45 messages the newest twenty are 26 to 45.
  expect([shown().length, shown()[0]]).toEqual([20, 'm26']);
  // The first pull adds twenty, the second the remaining five, and the third finds nothing left.
  const counts = [1, 2, 3].map(() => {
    pullDown();
    return shown().length;
  });
  expect([counts, shown()[0], shown().at(-1)]).toEqual([[40, 45, 45], 'm1', 'm45']);
});

it('opens on the channel last on view when nobody names one, also where a war has its own', () => {
  PBchat.chatOpenId = SysId.WENDINGJH;
  open(wendingjh);
  UILayerMng.gInst().removeAll();
  // Opened without a channel, the window has to fall back on what PBchat still holds from the
  // first opening.
  open();
  expect([PBchat.msgShowType, tabs()]).toEqual([wendingjh, [wendingjh, sect]]);
});

it('puts a time over the first message and after more than five minutes of silence', () => {
  // The first message gets a time. The second comes exactly 300 seconds later, which isn't more
  // than the pause, and the third after 301, so two times are expected.
  open(world, [line(1000), line(1300), line(1601)]);
  expect(textsIn(chat.ui.pn_chat).filter((text) => /^\d+-\d+-\d+ /.test(text))).toHaveLength(2);
});

it('shows what players type as they typed it', () => {
  open(world, [line(1, { msg: `<a href='event:34'>&</a>` })]);
  // The panel's html holds the markup escaped, so it reads as text and doesn't become a link.
  expect(textsIn(chat.ui.pn_chat)).toContain('&lt;a href=&#39;event:34&#39;&gt;&amp;&lt;/a&gt;');
});

it('counts what comes while the player reads further up, and follows his own words', () => {
  open(
    world,
    Array.from({ length: 20 }, (_, i) => line(i + 1)),
  );
  const { pn_chat, img_unread, lb_unread } = chat.ui;
  // Away from the end the view must stay put. Of the next three messages the one for the guild
  // doesn't count here, which leaves two unread.
  pn_chat.scrollTo(0, 0);
  receive(line(30));
  receive(line(30, { channel: sect }));
  receive(line(31));
  expect([pn_chat.scrollY, img_unread.visible, lb_unread.text]).toEqual([0, true, '新信息2']);
  chat.ui.inp_chat.text = 'm32';
  // His own message comes back from the server: the view jumps to the end, the input is emptied
  // and the waiting time of 5 from the CD column begins.
  receive(line(32, { sender: { rid: OWN } }));
  expect([pn_chat.scrollY, chat.ui.inp_chat.text, PBchat.getTalkCountTime(world)]).toEqual([pn_chat.maxScrollY, '', 5]);
});

it.each([
  { season: 0, openId: 0, channel: system, channels: [system, world, sect, whisper] },
  { season: 2, openId: 0, channel: system, channels: [system, sect, s2shili, whisper] },
  { season: 0, openId: SysId.WENDINGJH, channel: wendingjh, channels: [wendingjh, sect] },
])('has the tabs of season $season in system $openId', ({ season, openId, channel, channels }) => {
  vi.spyOn(PBrole, 'getSaiJi').mockReturnValue(season);
  PBchat.chatOpenId = openId;
  open(channel);
  expect(tabs()).toEqual(channels);
  expect(tabs()).not.toContain(kuafu);
});

it.each([
  { channel: world, level: 7, text: '在吗', tip: '8级可发送' },
  { channel: world, level: 20, text: '', tip: '没有内容' },
  { channel: sect, level: 20, text: '在吗', tip: '先入帮' },
])('says "$tip" instead of sending', ({ channel, level, text, tip }) => {
  PBrole.attrs.set(AttrId.Lv, String(level));
  open(channel);
  chat.ui.inp_chat.text = text;
  // Opening the window may send something itself; what counts is what the click sends.
  sent.mockClear();
  chat.ui.btn_send.event('click');
  expect([fly.mock.calls, sent.mock.calls]).toEqual([[[tip]], []]);
});

it('lets somebody speak who joins a guild while its tab is open', () => {
  open(sect);
  expect(chat.ui.nosect.visible).toBe(true);
  vi.spyOn(PBrole, 'getSect').mockReturnValue('听雨楼');
  // The update carries no guild data, so the window has to ask PBrole again to notice the change.
  UILayerMng.gInst().update(2586);
  expect(chat.ui.nosect.visible).toBe(false);
  chat.ui.inp_chat.text = '在吗';
  sent.mockClear();
  chat.ui.btn_send.event('click');
  expect(sent.mock.calls).toHaveLength(1);
});

it('tells the server at once what is read as it comes, and leaves unread what another partner writes', () => {
  const letter = (timeStamp: number, rid: string) => line(timeStamp, { channel: whisper, sender: { rid, name: rid } });
  open(whisper, [letter(1, '9'), letter(2, '8')]);
  sent.mockClear();
  receive(letter(3, '9'));
  receive(letter(4, '8'));
  const seen = sent.mock.calls.filter(([command]) => command === 1402).map(([, fields]) => fields);
  // Which partner the window chose is read from the store, so the test holds for either: his
  // letter is reported as read, and the other one keeps his mark.
  const chosen = PBchat.targTalkRid;
  expect(seen).toEqual([{ rid: chosen }]);
  expect(['8', '9'].filter((rid) => PBchat.getPlayerTipStatus(rid))).toEqual(chosen === '9' ? ['8'] : ['9']);
});

it('plays the unheard voices of others one after the other', () => {
  open(world);
  const voice = (voiceId: string, rid = '9') => line(Number(voiceId), { voiceId, sender: { rid }, msg: '' });
  const arrives = (voiceId: string) => {
    const message = create('GC_1406', { voiceId, voiceData: new Uint8Array([1]) });
    PBchat.NDGC_1406(message);
    NetSocket.currProto = message;
    UILayerMng.gInst().update(1406);
  };
  const asked = () => sent.mock.calls.filter(([command]) => command === 1406).map(([, fields]) => fields);
  // Voices 11 and 13 are the player's own and aren't asked for. Voice 14 has to wait, because 12
  // is still on its way or playing.
  for (const message of [voice('11', OWN), voice('12'), voice('13', OWN), voice('14')]) receive(message);
  expect(asked()).toEqual([{ voiceId: '12' }]);
  arrives('12');
  // The second argument of playBytes is the callback for the end of the sound. Calling it by hand
  // lets the next voice follow: 13 is passed over and 14 asked for.
  const ended = played.mock.calls[0]?.[1] as () => void;
  ended();
  expect(asked()).toEqual([{ voiceId: '12' }, { voiceId: '14' }]);
});

it.each([
  { href: 'event:armyinvite_42', opener: '' },
  { href: 'https://x', opener: '' },
  { href: 'event:34', opener: 'OpenSys' },
  { href: 'event:chatjumpjh_31', opener: 'JiangHuSysShow' },
])('follows $href to "$opener"', ({ href, opener }) => {
  const openers = { OpenSys: vi.fn(), JiangHuSysShow: vi.fn() };
  Object.assign(UIOpen, openers);
  openChatLink(href);
  // Joins the names of the openers that were called, so an empty string means the link opened
  // neither.
  const called = Object.entries(openers).filter(([, spy]) => spy.mock.calls.length > 0);
  expect(called.map(([name]) => name).join()).toBe(opener);
});
