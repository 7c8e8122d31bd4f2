import { hostFlag } from '../../../core/host/Host';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { type FormFields, VexHttp } from '../../../core/net/VexHttp';

type Method = 'get_mobile' | 'send_mobile_code' | 'bind_mobile';
type Reply = Readonly<Record<string, unknown>>;

/** Shorter ones are no phone numbers. */
const SHORTEST = 9;
export const isPhone = (text: string): boolean => text.length > SHORTEST;

function parse(text: string): Reply | null {
  try {
    return JSON.parse(text) as Reply;
  } catch {
    return null;
  }
}

/**
 * Asks the login server for a signature, and hands it to the host. Numbers, codes and signatures are never written into
 * the log.
 */
export function askHost(
  method: Method,
  fields: FormFields,
  success: (answer: Reply) => void,
  failure: () => void = () => undefined,
): void {
  const form = { method, openid: VexGlobal.OPENID, ...fields };
  const signed = (text: string): void => {
    const reply = parse(text);
    const sdk = hostFlag('halden_opensdk') as Readonly<Record<string, unknown>> | undefined;
    const call = sdk?.[method];
    if (reply?.result !== 1 || typeof call !== 'function') {
      failure();
      return;
    }
    const obj = { openid: VexGlobal.OPENID, ...fields, sign: reply.data ?? '' };
    call.call(sdk, { obj, success: (answer: unknown) => success((answer ?? {}) as Reply), fail: failure });
  };
  VexHttp.Inst().sendPost(VexHttp.getsign, form, null, signed, failure);
}

/** The number that the host knows, or "". */
export function phoneIn({ data }: Reply): string {
  const inner = (data as Reply | undefined)?.data as Reply | undefined;
  return String(inner?.mobile ?? (data as Reply | undefined)?.mobile ?? '');
}
