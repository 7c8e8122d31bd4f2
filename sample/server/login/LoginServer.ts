import { HTTP_PATHS } from '../../../src/defs/Installation';

/** A server as the client's list shows it. */
interface ServerRecord {
  id: string;
  sid: string;
  name: string;
  status: number;
  ip: string;
  pid: string;
  lv: number;
  istest: number;
}

const CLOSED = 4;
const SERVERS: readonly (readonly [sid: string, name: string, status: number])[] = [
  ['1', '一区 檐雨驿', 1],
  ['2', '二区 烟雨渡头', 2],
  ['3', '三区 雪岭关', CLOSED],
];

const NOTICE = `<font color='#b33b2b'>掌灯人告示</font><br/>各位侠客：<br/>檐雨驿的长檐又漏了，雨天请靠里坐。<br/>灯还亮着，路就还在。`;

const AGREEMENT = `<font color='#b33b2b'>一、关于这盏灯</font>
你将得到一盏灯、一个名字和一张床位。灯归你，床位先到先得。

<font color='#b33b2b'>二、行路的规矩</font>
不抢食盒，不拆别人的信，不在驿站屋檐下拔剑。
名字与言语请留三分和气，掌灯人每晚都看。

<font color='#b33b2b'>三、账号</font>
账号由你保管。借给别人的灯，灭了不赔。

<font color='#b33b2b'>四、停灯</font>
驿站修缮时会提前挂出告示。走到一半的路，回来时还在原处。`;

const PRIVACY_POLICY = `<font color='#b33b2b'>一、我们记下什么</font>
你的账号、名字、走到了哪一驿。别的不记。

<font color='#b33b2b'>二、记来做什么</font>
好让你明天推门时，灯还是你那一盏。

<font color='#b33b2b'>三、给谁看</font>
不给谁看。信使也只知道门牌，不知道信。

<font color='#b33b2b'>四、不想留了</font>
告诉任何一位驿吏，他会把那一页撕下来还你。`;

/** The login and report server: the server list, the notice, the text checks; it takes reports without keeping them. */
export class LoginServer {
  constructor(
    /** Names and chat lines with one of these words may not pass. */
    private readonly maskedWords: readonly string[],
    /** Level of an account's role, 0 without one. */
    private readonly levelOf: (account: string) => number,
    /** Rewards a role for its answers to the questions. */
    private readonly thank: (rid: string) => void,
  ) {}

  /** The answer to a request, or nothing for an unknown path. */
  answer(path: string, form: URLSearchParams, host: string): string | undefined {
    switch (path) {
      case HTTP_PATHS.askLoginServer:
      case HTTP_PATHS.askServerListUrl:
        return JSON.stringify({ client_ip: '127.0.0.1', list: this.servers(host, form.get('openid') ?? '') });
      case HTTP_PATHS.loginNotice:
        return NOTICE;
      case 'agreement':
        return AGREEMENT;
      case 'privacy':
        return PRIVACY_POLICY;
      case HTTP_PATHS.chatCheck:
      case HTTP_PATHS.createName:
        return JSON.stringify({ result: this.mayPass(form.get('content') ?? '') ? 1 : 0 });
      case HTTP_PATHS.youjinagwj:
        this.thank(form.get('rid') ?? '');
        return JSON.stringify({ result: 1 });
      case HTTP_PATHS.getsign:
        return JSON.stringify({ result: 1 });
      case HTTP_PATHS.reportName:
      case HTTP_PATHS.sendPointUrl:
      case HTTP_PATHS.reportError:
      case HTTP_PATHS.payNotice:
        return '';
      default:
        return undefined;
    }
  }

  private mayPass(text: string): boolean {
    const compact = text.replace(/\s/g, '');
    return !this.maskedWords.some((word) => compact.includes(word));
  }

  private servers(host: string, openId: string): ServerRecord[] {
    return SERVERS.map(([sid, name, status]) => {
      const lv = this.levelOf(`${sid}-${openId}`);
      return { id: sid, sid, name, status, ip: `ws://${host}`, pid: '0', lv, istest: 0 };
    });
  }
}
