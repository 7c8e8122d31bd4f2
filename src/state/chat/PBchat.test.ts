/*
 * Feeds server messages into the one shared PBchat store and checks what it keeps, trims, marks as
 * new and sends. Nothing reaches the network, because the socket's send method is replaced by a
 * spy. Since the store outlives each test, it is cleared before every one, but a few of its fields
 * survive that on purpose. The rules for listing partners and linking cities are tested through
 * ChatHelp on the same store.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../../core/data/PBrole';
import { UIOpen } from '../../core/data/registry/openers';
import { fillLang, fillTables } from '../../core/data/testing';
import { NetSocket } from '../../core/net/NetSocket';
import { ServerTime } from '../../core/time/ServerTime';
import { AttrId, ChatChannel } from '../../defs/GameEnum';
import { type ChatMsgData, create, type Fields } from '../../proto';
import type { PlayerInfoVo } from '../role/PlayerInfoVo';
import { ChatHelp } from './ChatHelp';
import { PBchat } from './PBchat';

const { world, sect, private: whisper, system } = ChatChannel;
const OWN = '7';
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const fly = vi.fn();

/**
 * The time doubles as the text, so a test can tell by the text which lines survived a trim. Given
 * fields come last and replace the defaults, the whole sender included.
 */
const line = (channel: number, timeStamp: number, fields: Fields<ChatMsgData> = {}) =>
  create('ChatMsgData', { channel, timeStamp, msg: String(timeStamp), sender: { rid: '9', name: '甲' }, ...fields });
const receive = (message: ChatMsgData) => PBchat.NDGC_1401(create('GC_1401', { msgData: message }));
const backlog = (msgData: ChatMsgData[]) => PBchat.NDGC_1403(create('GC_1403', { msgData }));
const texts = (channel = -1) => PBchat.getMsgUnPrivate(channel).map(({ msg }) => msg);

// The shown channel is among the fields that clearing keeps, so it is set by hand. The count of
// whispered voices is kept as well and runs on from test to test.
beforeEach(() => {
  fillTables({
    chat: ['id CD dengjqj', '2 10,5 1_39,40_200', '3 10,5,1 1_39,40_200', '4  '],
    liaotiantz: ['id saijiqufe xinxinr chengcid', '1 2 灯州 31', '2 1 雨镇 32'],
  });
  fillLang({ chat: ['xuezhesldx=请先选择私聊对象', 'wait={0}秒后可继续发言'] });
  UIOpen.FlyWordShow = fly;
  vi.spyOn(PBrole, 'isSelf').mockImplementation((rid) => rid === OWN);
  ServerTime.SetServerTime(1_700_000_000_000);
  PBchat.clear();
  PBchat.msgShowType = system;
  sent.mockClear();
  fly.mockClear();
});

it('keeps messages by time, and those of one moment as they came', () => {
  for (const [time, msg] of [
    [5, 'a'],
    [9, 'b'],
    [5, 'c'],
    [1, 'd'],
  ] as const) {
    // The second message of time 5 goes behind the first one, and the one of time 1 goes to the
    // front although it came last.
    receive(line(world, time, { msg }));
  }
  expect(texts().join('')).toBe('dacb');
});

it('trims a public channel that has grown too long, and no other', () => {
  receive(line(sect, 0, { msg: 'guild' }));
  // A backlog is never trimmed, so all 80 lines stay until the next live line makes 81. Then 81 -
  // 31 = 50 lines go, and "51" is the oldest left.
  backlog(Array.from({ length: 80 }, (_, i) => line(world, i + 1)));
  expect(texts(world)).toHaveLength(80);
  receive(line(world, 81));
  expect([texts(world).length, texts(world)[0], texts(sect)]).toEqual([31, '51', ['guild']]);
});

it('trims a long conversation to its newest thirty', () => {
  // The trim runs when the 50th line arrives and removes 20, which leaves 21 to 50.
  for (let i = 1; i <= 50; i++) receive(line(whisper, i));
  expect([PBchat.getPlayerAllData('9').length, PBchat.getPlayerAllData('9')[0]?.msg]).toEqual([30, '21']);
});

it('files whispers under the other one, and marks only what he wrote as new', () => {
  receive(line(whisper, 1, { sender: { rid: OWN }, receiver: { rid: '8', name: '乙', svrId: 3 } }));
  expect([PBchat.getMainPrivateTip(), PBchat.getPlayerInfo('8')?.sender?.svrId]).toEqual([false, 3]);
  receive(line(whisper, 2, { sender: { rid: '8', name: '乙' }, read: 1 }));
  expect(PBchat.getMainPrivateTip()).toBe(false);
  receive(line(whisper, 3, { sender: { rid: '8', name: '乙' } }));
  expect([PBchat.getPlayerTipStatus('8'), PBchat.getPlayerAllData('8').length]).toEqual([true, 3]);
  // A message that names neither side gives an empty role id and is dropped, so no second partner
  // appears.
  receive(create('ChatMsgData', { channel: whisper }));
  expect(PBchat.getPlayerList()).toHaveLength(1);
});

it('gives whispered voices ids of their own; old voices count as heard', () => {
  receive(line(whisper, 1, { voiceData: new Uint8Array([1]) }));
  // Numbering starts at 1 and is raised before use, so the first whispered voice gets "2". This
  // holds only while no earlier test receives one.
  expect([PBchat.getPlayerAllData('9')[0]?.voiceId, PBchat.voiceIsListen('2')]).toEqual(['2', false]);
  backlog([line(world, 1, { voiceId: '77' })]);
  expect(PBchat.voiceIsListen('77')).toBe(true);
});

it('knows no voice of a new session before it was heard', () => {
  const voice = () => line(whisper, 1, { voiceData: new Uint8Array([1]) });
  // The backlog marks this voice as heard, and that mark outlives the clearing. If the numbering
  // began anew, the next voice would get the same id and count as heard, too.
  backlog([voice()]);
  PBchat.clear();
  receive(voice());
  expect(PBchat.voiceIsListen(PBchat.getPlayerAllData('9')[0]!.voiceId)).toBe(false);
});

it('keeps the eleven voices fetched last', () => {
  for (let i = 1; i <= 12; i++) PBchat.NDGC_1406(create('GC_1406', { voiceId: String(i) }));
  expect([PBchat.getIsDownVoice('1'), PBchat.getIsDownVoice('2')?.voiceId]).toEqual([undefined, '2']);
});

it('reads a switch as the opposite of what the server sends, and as on before that', () => {
  PBchat.NDGC_1404(create('GC_1404', { setting: { id: 2, set: true } }));
  // Switch 3 was never sent, so it shows the default.
  expect([PBchat.getSetStatus(2), PBchat.getSetStatus(3)]).toEqual([false, true]);
});

it.each([
  { channel: world, level: 12, wait: 10 },
  { channel: world, level: 40, wait: 5 },
  { channel: sect, level: 40, wait: 10 },
  { channel: whisper, level: 40, wait: 0 },
])('lets a player of level $level speak in channel $channel every $wait s', ({ channel, level, wait }) => {
  PBrole.attrs.set(AttrId.Lv, String(level));
  PBchat.storeTalkTime(channel);
  // The time was stored just before, so the whole cooldown is still left.
  expect(PBchat.getTalkCountTime(channel)).toBe(wait);
});

it('says why it does not send', () => {
  PBchat.storeTalkTime(world);
  PBchat.sendChatMsg(world, '在吗', '', false, 0);
  PBchat.sendChatMsg(whisper, '在吗', '', false, 0);
  // The number of seconds is left open because it depends on the player's level, which this test
  // doesn't set.
  expect(fly.mock.calls.flat()).toEqual([expect.stringMatching(/^\d+秒后可继续发言$/), '请先选择私聊对象']);
  expect(sent).not.toHaveBeenCalled();
  // The second time its echo is still on its way.
  for (let touch = 0; touch < 2; touch++) PBchat.sendChatMsg(whisper, '0_3', '9', true, 2);
  expect(sent).toHaveBeenCalledExactlyOnceWith(1401, { channel: whisper, msg: '0_3', msgType: 3, rid: '9', sid: 2 });
});

it('finds a partner on another server with voices, too', () => {
  PBchat.sendVoice(new Uint8Array([1]), 3, whisper, '9', 2);
  expect(sent).toHaveBeenCalledWith(1401, expect.objectContaining({ msgType: 2, rid: '9', sid: 2 }));
});

it('goes on with the chosen partner after the line broke, also when they have not talked yet', () => {
  // Looking at a card makes a partner without any conversation, so the backlog can't bring him
  // back. Only the record kept over the break lets him be listed first; otherwise partner 9 would
  // be chosen in his place.
  PBchat.addPlayerByInfo({ rid: '12', name: '丙' } as PlayerInfoVo);
  PBchat.choosePartner({ rid: '12', name: '丙', svrId: 1 });
  PBchat.clearByBreak();
  backlog([line(whisper, 5)]);
  ChatHelp.showPrivateMsg();
  expect(PBchat.targTalkName).toBe('丙');
});

it('lists the chosen partner first, then who wrote something new, then the others by time', () => {
  backlog([
    line(whisper, 1, { sender: { rid: 'old' }, read: 1 }),
    line(whisper, 2, { sender: { rid: 'chosen' }, read: 1 }),
    line(whisper, 3, { sender: { rid: 'late' }, read: 1 }),
    line(whisper, 1, { sender: { rid: 'new' } }),
  ]);
  PBchat.targTalkRid = 'chosen';
  const listed = ChatHelp.showPrivateMsg();
  // "late" comes before "old" because its time is 3 against 1, while "new" precedes both despite
  // its time of 1. The plus sign stands for the last entry, which has no sender.
  expect(listed.map((record) => record.sender?.rid ?? '+')).toEqual(['chosen', 'new', 'late', 'old', '+']);
  PBchat.deletePlayerInList('chosen');
  // The deleted partner is still the chosen one until the list is shown again. Then "new" comes
  // first, is chosen and loses its mark.
  ChatHelp.showPrivateMsg();
  expect([PBchat.targTalkRid, PBchat.getPlayerTipStatus('new')]).toEqual(['new', false]);
});

it.each([
  { season: 0, text: '灯州见', linked: '灯州见' },
  {
    season: 2,
    text: '灯州，雨镇，灯州',
    linked: `<font style='color:#28619a;' href='event:chatjumpjh_31'>灯州</font><font style='color:#321e19;'>、</font>雨镇，灯州`,
  },
])('links the cities of season $season', ({ season, text, linked }) => {
  vi.spyOn(PBrole, 'getSaiJi').mockReturnValue(season);
  expect(ChatHelp.checkJump(text)).toBe(linked);
});
