/*
 * Runs chat lines, names and notices through `TextShield` with each kind of judge: the word list,
 * the report server and the host. The mode flags, together with a host hook, choose the judge. The
 * mocks at the end of the path show the outcome: a passed text reaches `sendChatMsg` or `accept`,
 * a refusal reaches `FlyWordShow`, and reports reach `sendPost`.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../data/PBrole';
import { provide } from '../data/registry/helpers';
import { addOpeners } from '../data/registry/openers';
import { fillLang, fillTables, stub } from '../data/testing';
import { VexGlobal } from '../host/VexGlobal';
import { VexHttp } from '../net/VexHttp';
import { TextShield } from './TextShield';

const FlyWordShow = vi.fn();
const sendChatMsg = vi.fn();
const accept = vi.fn();
addOpeners({ FlyWordShow });
provide('PBchat', { sendChatMsg, targTalkName: '顾三' } as never);
stub(PBrole, { getRid: () => 'r1', getName: () => '燕七' });

let serverSays: number | null = null;
/**
 * Answers within the call itself, so a verdict is settled before the tested method returns. The
 * success callback is null when the report is sent for information only.
 */
const sendPost = vi.spyOn(VexHttp.Inst(), 'sendPost').mockImplementation((_path, _fields, _caller, success) => {
  (success as ((json: string) => void) | null)?.(JSON.stringify({ result: serverSays }));
});
/**
 * A `ret` of 0 lets the text pass; other numbers refuse it.
 */
const hostSays = (ret: number) =>
  vi.stubGlobal('sdk_msgCheck', (_text: string, caller: object, answer: (result: object) => void) =>
    answer.call(caller, { ret, msg: 'no' }),
  );
const modes = (local: boolean, php: boolean, reports: boolean, star = true) =>
  Object.assign(VexGlobal, {
    SHIELD_BY_LOCAL: local,
    SHIELD_BY_PHP: php,
    SHIELD_USE_STAR: star,
    UPLOAD_INFO: reports,
    UP_INFO_SED_CHAT: reports,
  });

beforeEach(() => {
  // The first row names the columns. The dot in "a.c" shows that words are taken literally and not
  // as patterns.
  fillTables({ maskword: ['id word', '1 代充', '2 a.c', '3 ab'] });
  fillLang({ serverinfo: ['hyfeifazf=不可以'] });
  vi.spyOn(console, 'log').mockImplementation(() => {});
  modes(true, false, true);
  for (const mock of [FlyWordShow, sendChatMsg, accept, sendPost]) mock.mockClear();
});

// A hook left behind would make the host the judge in later tests that switch both modes off.
afterEach(() => vi.unstubAllGlobals());

// Words are sought in the text without blanks. If none is found, the original comes back with its
// blanks; otherwise the blanks are gone. A "+" next to a forbidden word turns the whole text into
// stars. In "a.cabc" first "a.c" gives "***abc", then "ab" gives "*****c".
it.each([
  ['你好 侠客', '你好 侠客'],
  ['找我 代充 吧', '找我**吧'],
  ['代 充', '**'],
  ['代充+1', '****'],
  ['a.c abc', '*****c'],
  ['', ''],
])('masks "%s" as "%s"', (text, masked) => {
  expect(TextShield.ShieldedFilter2(text)).toBe(masked);
});

// The list decides here, so the line goes out at once and the report carries the masked text, not
// what was typed.
it('sends a masked chat line and reports it', () => {
  TextShield.chatShield(3, '代充吗', 'r2', false, 1);
  expect(sendChatMsg.mock.calls).toEqual([[3, '**吗', 'r2', false, 1]]);
  expect(TextShield.sendStr).toBe('**吗');
  const [path, fields] = sendPost.mock.lastCall!;
  expect(path).toBe(VexHttp.chatCheck);
  expect(fields).toMatchObject({
    content: '**吗',
    channel: '3',
    rid: 'r1',
    name: '燕七',
    to_rid: 'r2',
    to_name: '顾三',
  });
});

// Names can't be masked, so a forbidden word refuses them outright. The report still goes out
// because the list is the judge; with the server as judge, a refusal by the list would end the
// check before it.
it('refuses a name with a forbidden word, but reports it', () => {
  TextShield.nameTextShield('代充侠', null, accept, 1);
  TextShield.nameTextShield('燕七', null, accept, 1);
  expect([accept.mock.calls, FlyWordShow.mock.calls]).toEqual([[['燕七']], [['不可以']]]);
  expect(sendPost).toHaveBeenCalledTimes(2);
});

// The last number tells how often the text is accepted; the refusals must make up the rest to one.
// The server is the judge only when texts are reported, so the server mode without reports falls
// back on the list, which has nothing against this notice.
it.each([
  ['the server', { local: false, php: true, reports: true, server: 1 }, 1],
  ['the server', { local: false, php: true, reports: true, server: 0 }, 0],
  ['the server alone, with both modes on', { local: true, php: true, reports: true, server: 1 }, 1],
  ['the server alone, with both modes on', { local: true, php: true, reports: true, server: 0 }, 0],
  ['our list, when the server is never asked', { local: false, php: true, reports: false }, 1],
  ['our list, when there is no host either', { local: false, php: false, reports: false }, 1],
  ['the server, when there is no host', { local: false, php: false, reports: true, server: 0 }, 0],
  ['the host', { local: false, php: false, reports: true, host: 0 }, 1],
  ['the host', { local: false, php: false, reports: false, host: 1 }, 0],
])('lets %s decide: %o', (_who, { local, php, reports, server, host }: Record<string, unknown>, sent) => {
  modes(Boolean(local), Boolean(php), Boolean(reports));
  serverSays = (server as number) ?? null;
  if (host !== undefined) hostSays(host as number);
  // The same notice is used in each case. That works because a verdict clears the remembered text;
  // otherwise the next case would be dropped as a repeat.
  TextShield.noticeTextShield('今晚练功', null, accept);
  expect([accept.mock.calls.length, FlyWordShow.mock.calls.length]).toEqual([sent, 1 - sent]);
});

// The server's answers are held back here. The second call repeats a text that is still being
// judged and is dropped, so three calls make two posts.
it('says a line once, however often it was sent until the answer, and never as somebody else', () => {
  modes(false, true, true);
  const answers: ((json: string) => void)[] = [];
  const slow: VexHttp['sendPost'] = (_path, _fields, _caller, success) =>
    void answers.push(success as (json: string) => void);
  const say = (line: string) => TextShield.chatShield(1, line, '', false, 0);
  sendPost.mockImplementationOnce(slow).mockImplementationOnce(slow);
  say('谁借我一把伞');
  say('谁借我一把伞');
  say('雨停了');
  // The role is noted when the line is written and compared when the answer comes. This line was
  // written as r1, so its approval is ignored while r2 plays.
  const other = vi.spyOn(PBrole, 'getRid').mockReturnValue('r2');
  answers[1]?.('{"result":1}');
  other.mockReturnValue('r1');
  answers[0]?.('{"result":1}');
  expect(answers).toHaveLength(2);
  expect(sendChatMsg.mock.calls.map(([, line]) => line)).toEqual(['谁借我一把伞']);
});

// The host's refusal is overruled for an emote. In the second part stars are off, so "ab" would be
// refused as a listed word if it were a text.
it('never refuses an emote', () => {
  modes(false, false, false);
  hostSays(1);
  TextShield.chatShield(1, '1_7', '', true, 0);
  modes(true, false, false, false);
  TextShield.chatShield(1, 'ab', '', true, 0);
  expect(sendChatMsg).toHaveBeenCalledTimes(2);
});
