/**
 * The host page's script for the sample world: fills the client's settings and starts it. Some settings may be given in
 * the page's address: /?SHOW_GAME_STAT=true. On /dev.html, which is the same page, the test tools are on, and the address
 * may give every switch, number and plain word, the account among them.
 */
export function hostScript(): string {
  // Compiled by tsx, the function marks its inner ones with a helper that the page lacks.
  return `(() => {\nconst __name = (marked) => marked;\n(${host.toString()})();\n})();\n`;
}

interface HostWindow extends Window {
  VexGlobal: Record<string, unknown> & {
    LoadSumFile(): void;
    sendMsg(command: number, fields: object): void;
    AppCommonCall(opener: string, json: string): void;
  };
  /** The client puts these there when it waits for an answer. */
  sdk_share_comp?(type: string, detail: string, shared: boolean): void;
  meituanToDesktopSuc?(): void;
  hostRefuses?: boolean;
  gameBegin(): void;
  callPfCharge(productId: number): void;
  loadJsEnd(): void;
  /** The client's own start picture has taken over when `shown` is false. */
  addStartGameBg(shown: boolean): void;
}

/** Runs in the page, so it must stand on its own. */
function host(): void {
  const page = window as unknown as HostWindow;
  const isDeveloper = location.pathname === '/dev.html';
  /** No link leads into another's account or past the consent: whatever else a player's page has, stays as it is. */
  const fromLinks = [
    'ENGINE_LOG',
    'REQUEST_SL_BY_BG',
    'SHOW_GAME_STAT',
    'UNPLAY_VIDEO',
    'UN_PLAY_MUSI',
    'USE_NEW_CRTROLE',
    'isHighQuality',
  ];
  const ACCOUNT = 'sampleAccount';
  const known = knownAccount();
  const settings: Record<string, unknown> = {
    LOGIN_IP: `${location.origin}/login/`,
    RES_URL: `${location.origin}/`,
    RES_VERSION: '1',
    WEBP_SUPPORT: true,
    VERSION: '1.0',
    DEV: 'pc',
    isShowSubscribe: true,
    isSetShareCompDynamic: true,
    IS_PC: true,
    IS_DEBUG_LOGIN: isDeveloper,
    SHOW_GM_BTN: isDeveloper,
    OPENID: known ?? newAccount(),
    // A page can't tell its bookmark from any other way back.
    IS_ACCESS_AGAIN: known !== null,
    LOGIN_BG_PATH: 'res/loading/l_0.jpg',
    GAME_LOGO_PATH: 'res/loading/logo.png',
    USERAGREE_NONEED: false,
    RES_AGREEMENT_XIEYI: `${location.origin}/login/agreement`,
    RES_AGREEMENT_YINSHI: `${location.origin}/login/privacy`,
  };

  /** Each browser is a player of its own; without storage he is somebody new at each visit. */
  function knownAccount(): string | null {
    try {
      return localStorage.getItem(ACCOUNT);
    } catch {
      return null;
    }
  }

  function newAccount(): string {
    const account = crypto.getRandomValues(new Uint32Array(3)).join('');
    try {
      localStorage.setItem(ACCOUNT, account);
    } catch {}
    return account;
  }

  /** Addresses and markup are left out: a link must not lead a player to another server. */
  function takeFromAddress(name: string, text: string): void {
    const present = page.VexGlobal[name];
    if (!isDeveloper && !fromLinks.includes(name)) return;
    if (typeof present === 'boolean') page.VexGlobal[name] = text === 'true';
    else if (typeof present === 'number') page.VexGlobal[name] = Number(text) || 0;
    else if (typeof present === 'string' && /^[\w-]*(\.json)?$/.test(text)) page.VexGlobal[name] = text;
  }

  page.loadJsEnd = () => {
    Object.assign(page.VexGlobal, settings);
    page.VexGlobal.LoadSumFile();
    for (const [name, value] of new URLSearchParams(location.search)) takeFromAddress(name, value);
    page.gameBegin();
  };
  // There is no cashier: the sample server takes every purchase as paid.
  page.callPfCharge = (productId) => page.VexGlobal.sendMsg(1, { gmStr: `cz ${productId}` });
  Object.assign(page, platform());

  /**
   * What a phone offers beside the game, answered after half a second. With `hostRefuses = true` in the console the
   * player changes his mind each time.
   */
  function platform(): object {
    const later = (answer: (agrees: boolean) => void) => setTimeout(() => answer(!page.hostRefuses), 500);
    const praise = (praiseFunc: string, more = {}) =>
      later((agrees) => {
        const answer = { praiseFunc, ...(agrees ? more : { onFail: 1 }) };
        page.VexGlobal.AppCommonCall('appCallBack', JSON.stringify(answer));
      });
    interface PhoneCall {
      success(answer: object): void;
      fail(): void;
    }
    const phone = (answer: object) => (call: PhoneCall) =>
      later((agrees) => (agrees ? call.success({ data: answer }) : call.fail()));
    let club: HTMLButtonElement | undefined;
    const showClub = (shown: boolean) => {
      if (club) club.hidden = !shown;
    };
    return {
      sdk_share: () =>
        later((agrees) => {
          page.sdk_share_comp?.('', '', agrees);
          if (agrees) page.VexGlobal.sendMsg(1, { gmStr: 'friend' });
        }),
      showSubscribe: () =>
        later((agrees) => {
          page.VexGlobal.isSubscribe = agrees;
        }),
      sdk_subscribe: (templates: readonly string[], answer: (result: object) => void) =>
        later((agrees) => {
          const accepted = templates.map((template) => [template, agrees ? 'accept' : 'reject']);
          answer({ errMsg: 'requestSubscribeMessage:ok', ...Object.fromEntries(accepted) });
        }),
      meituanToDesktop: () =>
        later((agrees) => {
          if (agrees) page.meituanToDesktopSuc?.();
        }),
      native: {
        getPraiseStatus: () => praise('getPraiseStatus'),
        getPraiseLinkUrl: () => praise('getPraiseLinkUrl'),
        submitPraiseImage: () => praise('submitPraiseImage'),
        getPraiseGift: () => praise('getPraiseGift'),
      },
      halden_opensdk: { get_mobile: phone({}), send_mobile_code: phone({}), bind_mobile: phone({}) },
      sdk_createGameClubButton: (x: number, y: number, back: () => void) => {
        club = document.createElement('button');
        club.textContent = '去逛逛';
        club.style.cssText = `position:fixed;left:${x * 100}%;top:${y * 100}%;transform:translate(-50%,-50%);width:min(31.1vw,17.5vh);height:min(9.3vw,5.25vh);padding:0 0 0.4vh;border:0;background:url(${location.origin}/res/common/button/vq_mainbtn_04.png) 0 0/100% 100%;color:#fff6e2;font:700 min(4vw,2.25vh) 'Noto Serif SC',serif;letter-spacing:1px`;
        club.onclick = () => later(back);
        document.body.append(club);
      },
      sdk_showGameClubButton: () => showClub(true),
      sdk_hideGameClubButton: () => showClub(false),
      sdk_destroyGameClubButton: () => club?.remove(),
    };
  }

  /**
   * A device without Chinese characters draws the same box for any two of them; a larger one would hold the character's
   * number in Firefox.
   */
  function hasChineseFont(): boolean {
    const [one, other] = ['灯', '驿'].map((character) => {
      const canvas = document.createElement('canvas');
      canvas.width = canvas.height = 12;
      const pen = canvas.getContext('2d');
      if (pen) pen.font = '8px sans-serif';
      pen?.fillText(character, 2, 10);
      return canvas.toDataURL();
    });
    return one !== other;
  }

  function addStyles(name: string): void {
    const styles = document.createElement('link');
    styles.rel = 'stylesheet';
    styles.href = `/fonts/${name}.css`;
    document.head.append(styles);
  }

  /** A lamp glows on the empty page until the game has something to show. */
  function addLamp(): HTMLElement {
    const lamp = document.createElement('div');
    lamp.style.cssText =
      'position:fixed;z-index:1;left:50%;top:50%;width:16px;height:16px;margin:-8px;border-radius:50%;background:#f0ddac;box-shadow:0 0 28px 10px #d9a441;pointer-events:none';
    const dim = { opacity: 0.25, transform: 'scale(0.7)' };
    lamp.animate([dim, { opacity: 1 }], {
      duration: 900,
      iterations: Number.POSITIVE_INFINITY,
      direction: 'alternate',
    });
    document.documentElement.append(lamp);
    return lamp;
  }

  /** Beside the game a wide window shows its country, out of focus. */
  function addLandscape(): void {
    const land = document.createElement('div');
    land.style.cssText =
      'position:fixed;z-index:0;inset:-40px;background:#1f323b url(/res/loading/l_0.jpg) center 30%/cover;filter:blur(12px) brightness(0.62) saturate(0.85)';
    document.body.prepend(land);
  }

  const lamp = addLamp();
  addEventListener('DOMContentLoaded', () => innerWidth > innerHeight * 0.6 && addLandscape());
  // Nothing waits for a font: texts are drawn again when theirs has come.
  addStyles('login');
  if (!hasChineseFont()) addStyles('sans');
  page.addStartGameBg = (shown) => {
    if (shown) return;
    lamp.remove();
    page.addStartGameBg = () => undefined;
    addStyles('titles');
  };
}
