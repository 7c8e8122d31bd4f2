/**
 * The host page's script for the sample world: fills the client's settings and starts it.
 * A setting in the page's address wins: /?OPENID=achi&REQUEST_SL_BY_BG=true
 */
export function hostScript(): string {
  // Compiled by tsx, the function marks its inner ones with a helper that the page lacks.
  return `(() => {\nconst __name = (marked) => marked;\n(${host.toString()})();\n})();\n`;
}

interface HostWindow extends Window {
  VexGlobal: Record<string, unknown> & { LoadSumFile(): void };
  gameBegin(): void;
  loadJsEnd(): void;
  loadFontMiniGame(done: (family: string) => void): void;
}

/** Runs in the page, so it must stand on its own. */
function host(): void {
  const page = window as unknown as HostWindow;
  const settings: Record<string, unknown> = {
    LOGIN_IP: `${location.origin}/login/`,
    RES_URL: `${location.origin}/`,
    RES_VERSION: '1',
    VERSION: '1.0',
    DEV: 'pc',
    IS_PC: true,
    IS_DEBUG_LOGIN: true,
    LOGIN_BG_PATH: 'res/loading/l_0.jpg',
    GAME_LOGO_PATH: 'res/loading/logo.png',
    isLoadFontMiniGame: true,
    USERAGREE_NONEED: false,
    RES_AGREEMENT_XIEYI: `${location.origin}/login/agreement`,
    RES_AGREEMENT_YINSHI: `${location.origin}/login/privacy`,
  };
  const read = (text: string) => (text === 'true' ? true : text === 'false' ? false : text);
  page.loadJsEnd = () => {
    Object.assign(page.VexGlobal, settings);
    page.VexGlobal.LoadSumFile();
    for (const [name, value] of new URLSearchParams(location.search)) {
      if (name in page.VexGlobal) page.VexGlobal[name] = read(value);
    }
    page.gameBegin();
  };
  const styles = document.createElement('link');
  styles.rel = 'stylesheet';
  styles.href = '/fonts/fonts.css';
  document.head.append(styles);
  // Text is measured when it is set, so every character must be there before the client starts.
  page.loadFontMiniGame = (done) => {
    const load = () =>
      Promise.all([...document.fonts].map((font) => font.load())).then(
        () => done('fzlb'),
        () => done(''),
      );
    if (styles.sheet) load();
    else styles.onload = styles.onerror = load;
  };
}
