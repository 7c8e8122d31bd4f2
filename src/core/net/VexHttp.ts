/*
 * Turns fields into an encoded form and posts it through the platform, by default to the login
 * server. `sendPost` and the two reports build address and form and end in `send`, which decides
 * whether the form travels as body or in the address. The answer comes back later through a
 * `SafeHandler`. The single instance keeps no state between requests; the addresses are read from
 * `VexGlobal` at each call.
 */
import { HTTP_PATHS } from '../../defs/Installation';
import { type HttpRequest, type Method, platform } from '../../engine';
import { hasHook } from '../host/Host';
import { VexGlobal } from '../host/VexGlobal';
import { SafeHandler } from '../time/SafeHandler';

export type FormFields = Readonly<Record<string, string | number>>;

/** Half of a character, as a cut text may end with; it can't be sent. */
const HALF_CHARACTER = /[\ud800-\udfff]/gu;

const FORM = { 'Content-Type': 'application/x-www-form-urlencoded' };

/** Requests to the login and report server, and the reports that it gets. */
export class VexHttp {
  /**
   * The paths are put behind the base address as they are, with no slash between, so the base has
   * to bring its own ending.
   */
  static readonly askLoginServer = HTTP_PATHS.askLoginServer;
  static readonly askServerListUrl = HTTP_PATHS.askServerListUrl;
  static readonly loginNotice = HTTP_PATHS.loginNotice;
  static readonly reportName = HTTP_PATHS.reportName;
  static readonly sendPointUrl = HTTP_PATHS.sendPointUrl;
  static readonly reportError = HTTP_PATHS.reportError;
  static readonly chatCheck = HTTP_PATHS.chatCheck;
  static readonly createName = HTTP_PATHS.createName;
  static readonly youjinagwj = HTTP_PATHS.youjinagwj;
  static readonly getsign = HTTP_PATHS.getsign;
  static readonly payNotice = HTTP_PATHS.payNotice;
  private static inst: VexHttp | null = null;

  static Inst(): VexHttp {
    VexHttp.inst ??= new VexHttp();
    return VexHttp.inst;
  }

  /** The success method gets the extra arguments, then the answer; the failure method gets what went wrong. */
  send(
    address: string,
    parameters: string,
    method: HttpRequest['method'],
    caller: object | null,
    success: Method | null = null,
    failure: Method | null = null,
    args: readonly unknown[] | null = null,
    responseType: HttpRequest['responseType'] = 'text',
    headers: HttpRequest['headers'] = FORM,
    quiet = false,
  ): void {
    // Only the part before `?` is logged, and the form never, because it may hold personal data.
    if (!quiet) console.log('打印请求地址==》', address.split('?')[0]);
    // The web view of some apps loses the body of a request.
    const inAddress = hasHook('webkitToNative');
    const url = inAddress ? `${address}${address.includes('?') ? '&' : '?'}${parameters}` : address;
    const body = inAddress ? null : parameters;
    platform.http({ url, method: method ?? 'POST', body, responseType, headers }, (ok, data) => {
      if (ok) SafeHandler.create(caller, success, args).runWith(data);
      else SafeHandler.create(caller, failure).runWith(data);
    });
  }

  getParaString(fields: FormFields): string {
    return Object.entries(fields)
      .map(([name, value]) => `${encode(name)}=${encode(String(value))}`)
      .join('&');
  }

  sendPost(
    path: string,
    fields: FormFields,
    caller: object | null = null,
    success: Method | null = null,
    failure: Method | null = null,
    args: readonly unknown[] | null = null,
  ): void {
    this.send(VexGlobal.LOGIN_IP + path, this.getParaString(fields), 'POST', caller, success, failure, args);
  }

  /** Tells how far a new player got. */
  sendPoint(step: number): void {
    // Without a login address the step is dropped, not kept for later.
    if (!VexGlobal.LOGIN_IP) return;
    // `step` comes last, so it wins over a field of the same name in the base information.
    const fields = { ...VexGlobal.getBaseReportInfo(), step };
    this.sendPost(VexHttp.sendPointUrl, fields, null, (answer: string) => {
      if (answer) console.log('sendPoint===>', answer);
    });
  }

  errorReport(kind: number, playerId: string, system: string, text: string): void {
    // `||` rather than `??`, because an unset address is an empty string, which has to fall back
    // to the login server.
    const base = VexGlobal.ERROR_REPORT_URL || VexGlobal.LOGIN_IP;
    if (!base) return;
    const parameters = this.getParaString({ playerId, system, error: kind, text });
    const done = () => console.log('错误上报成功');
    // The last argument keeps the address out of the log. No failure method is given, so a report
    // that fails leads to no further report.
    this.send(base + VexHttp.reportError, parameters, 'POST', null, done, null, null, 'text', FORM, true);
  }
}

/**
 * `encodeURIComponent` throws a `URIError` on an unpaired half, which would stop the whole
 * request. Thanks to the `u` flag the pattern leaves complete pairs alone.
 */
function encode(text: string): string {
  return encodeURIComponent(text.replace(HALF_CHARACTER, '\ufffd'));
}
