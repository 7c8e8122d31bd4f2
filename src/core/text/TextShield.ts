import { clock, type Method } from '../../engine';
import { PBrole } from '../data/PBrole';
import { use } from '../data/registry/helpers';
import { say } from '../data/registry/prompts';
import { TableMng } from '../data/TableMng';
import { callHost, hasHook } from '../host/Host';
import { VexGlobal } from '../host/VexGlobal';
import { VexHttp } from '../net/VexHttp';
import { SafeHandler } from '../time/SafeHandler';
import { Lang } from './Lang';

const FREE_TEXT_CHANNEL = 100;

/** Who decides whether a text may go out: our word list, the report server or the host. */
type Judge = 'list' | 'server' | 'host';

interface Check {
  readonly text: string;
  readonly canMask: boolean;
  readonly isEmote?: boolean;
  /** The texts of this kind are reported to the server. */
  readonly isReported: boolean;
  readonly path: string;
  readonly fields: Record<string, string>;
  readonly onMasked?: (text: string) => void;
  readonly accept: (text: string) => void;
}

/** Checks what players write before others see it, and masks forbidden words. */
export class TextShield {
  /** The last chat line as it was masked; the chat view shows it in its input. */
  static sendStr = '';

  /** Whether the text is refused; the player is told. */
  static ShieldedFilter(text: string): boolean {
    const compact = withoutBlanks(text);
    const isRefused = maskWords().some((word) => text.includes(word) || compact.includes(word));
    if (isRefused) showRefusal();
    return isRefused;
  }

  /** The text with stars in place of forbidden words. */
  static ShieldedFilter2(text: string): string {
    const words = maskWords();
    const compact = withoutBlanks(text);
    if (words.includes(compact)) return TextShield.starNum(compact.length);
    let masked = compact;
    for (const word of words) {
      if (!masked.includes(word)) continue;
      masked = masked.includes('+')
        ? TextShield.starNum(masked.length)
        : masked.replaceAll(word, TextShield.starNum(word.length));
    }
    return masked === compact ? text : masked;
  }

  static starNum(count: number): string {
    return '*'.repeat(count);
  }

  /** Sends a chat line if it may go. An emote is a code, not a text, and always may. */
  static chatShield(channel: number, text: string, targetId: string, isEmote: boolean, targetServer: number): void {
    TextShield.sendStr = '';
    const chat = use('PBchat');
    const fields: Record<string, string> = {
      channel: String(channel),
      rid: PBrole.getRid(),
      name: PBrole.getName(),
    };
    if (targetId) Object.assign(fields, { to_rid: targetId, to_name: chat?.targTalkName ?? '' });
    check({
      text,
      canMask: true,
      isEmote,
      isReported: VexGlobal.UPLOAD_INFO && VexGlobal.UP_INFO_SED_CHAT,
      path: VexHttp.chatCheck,
      fields,
      onMasked: (masked) => {
        TextShield.sendStr = masked;
      },
      accept: (line) => {
        // The answer may come when somebody else plays here.
        if (PBrole.getRid() === fields.rid) chat?.sendChatMsg(channel, line, targetId, isEmote, targetServer);
      },
    });
  }

  /** Calls the method with the name if it may be used. */
  static nameTextShield(name: string, caller: object | null, method: Method, channel: number): void {
    check({
      text: name,
      canMask: false,
      isReported: VexGlobal.UPLOAD_INFO,
      path: VexHttp.createName,
      fields: { channel: String(channel) },
      accept: (text) => SafeHandler.create(caller, method).runWith(text),
    });
  }

  /** Calls the method with a notice, mail or other free text, masked where needed, if it may go. */
  static noticeTextShield(text: string, caller: object | null, method: Method): void {
    check({
      text,
      canMask: true,
      isReported: VexGlobal.UPLOAD_INFO,
      path: VexHttp.chatCheck,
      fields: { channel: String(FREE_TEXT_CHANNEL) },
      accept: (line) => SafeHandler.create(caller, method).runWith(line),
    });
  }
}

/** The server decides alone where it is asked; where nobody else can decide, our list does. */
function judgeOf(isReported: boolean): Judge {
  if (VexGlobal.SHIELD_BY_PHP && isReported) return 'server';
  if (VexGlobal.SHIELD_BY_LOCAL || VexGlobal.SHIELD_BY_PHP) return 'list';
  if (hasHook('sdk_msgCheck')) return 'host';
  return isReported ? 'server' : 'list';
}

/** A judge who hasn't answered by then can be asked again. In milliseconds. */
const PATIENCE = 10_000;
/** What lies before a judge: who touches the button again meanwhile has said it once. */
let judged = { text: '', since: 0 };

function isJudged(text: string): boolean {
  if (judged.text === text && clock.now - judged.since < PATIENCE) return true;
  judged = { text, since: clock.now };
  return false;
}

function check(request: Check): void {
  const judge = judgeOf(request.isReported);
  // With both modes off and no hook the server sees the text as it was written.
  const usesList = judge !== 'server' || VexGlobal.SHIELD_BY_PHP;
  const isMasked = usesList && request.canMask && (VexGlobal.SHIELD_USE_STAR || judge === 'host');
  const text = isMasked ? TextShield.ShieldedFilter2(request.text) : request.text;
  if (isMasked) request.onMasked?.(text);
  const isRefused = usesList && !isMasked && !request.isEmote && TextShield.ShieldedFilter(text);
  if (isRefused && judge === 'server') return;
  if (judge !== 'list' && !isRefused && isJudged(text)) return;
  if (judge === 'list' && !isRefused) request.accept(text);
  if (judge === 'host' && !isRefused) askHost(request, text);
  if (request.isReported) report(request, text, judge === 'server');
}

function askHost(request: Check, text: string): void {
  const answer = (result: { ret: number; msg?: string }) => {
    if (result.ret !== 0 && !request.isEmote) console.log(result.msg);
    settle(request, text, result.ret === 0);
  };
  callHost('sdk_msgCheck', text, TextShield, answer, []);
}

function report(request: Check, text: string, decides: boolean): void {
  const fields = { ...VexGlobal.getBaseReportInfo(), content: text, ...request.fields };
  callHost('shildAddMorePara', fields);
  const answer = (json: string) => {
    const verdict = verdictOf(json);
    if (verdict === undefined) noVerdict();
    else settle(request, text, verdict === 1);
  };
  VexHttp.Inst().sendPost(request.path, fields, null, decides ? answer : null, decides ? noVerdict : null);
}

/** Nobody has refused the text, so the player may send it again. */
function noVerdict(): void {
  judged.text = '';
  say(Lang.v('serverinfo', 'checkfail'));
}

/** Nothing when the answer is none: an error page, or no answer at all. */
function verdictOf(json: string): number | undefined {
  try {
    return (JSON.parse(json) as { result?: number } | null)?.result;
  } catch {
    return undefined;
  }
}

function settle(request: Check, text: string, mayPass: boolean): void {
  judged.text = '';
  if (mayPass || request.isEmote) request.accept(text);
  else showRefusal();
}

function maskWords(): string[] {
  const rows = TableMng.getTB('maskword')?.aIds ?? [];
  const words = rows.map((id) => TableMng.v_s('maskword', id, 'word'));
  return (VexGlobal.PLAT_YUENAN ? words.map(withoutBlanks) : words).filter((word) => word !== '');
}

function withoutBlanks(text: string): string {
  return text.replace(/\s/g, '');
}

function showRefusal(): void {
  say(Lang.v('serverinfo', 'hyfeifazf'));
}
