import { PreLoadMng } from '../../core/boot/loading/PreLoadMng';
import { checkSup } from '../../core/boot/TextureSupport';
import { versionedName } from '../../core/boot/versionedName';
import { ResLoader } from '../../core/data/ResLoader';
import { DebugPanel } from '../../core/host/DebugPanel';
import { FailureReport } from '../../core/host/FailureReport';
import { callHost, hasHook, hostFlag } from '../../core/host/Host';
import { VexGlobal } from '../../core/host/VexGlobal';
import { tellOfNoGraphics, watchGraphics } from '../../core/host/watchGraphics';
import { LangVerSel } from '../../core/text/LangVerSel';
import { type AtlasIndex, clock, fonts, loader, platform, stage, startEngine } from '../../engine';
import { GameMain } from './GameMain';

const DESIGN_WIDTH = 900;
const DESIGN_HEIGHT = 1600;
const FONT_FILE = 'fzlb.ttf';
const TICK = 16;
/** A font that takes longer comes into use when it is there; nobody waits for it. */
const LONGEST_FONT_WAIT = 10_000;

/** Atlas path → the folder of its pictures and their file names. */
type AtlasIndexFile = Readonly<Record<string, readonly [folder: string, images: readonly string[]]>>;

/** Starts the engine when the code is loaded, and the client when the host calls `gameBegin`. */
export class Main {
  static readonly fileconfig = 'fileconfig.json';
  private initSuc = false;
  private isStarted = false;

  constructor() {
    void this.startEngine();
  }

  /** The host's entry: the first call starts the client, one after the start logs in again. */
  gameBegin(): void {
    VexGlobal.completeAddresses();
    if (this.initSuc) {
      // A start that is still under way reaches the login by itself, and takes the settings as they are then.
      if (VexGlobal.ENTER_LOGINUI) GameMain.gInst().LoginOutEnterGame();
      return;
    }
    this.initSuc = true;
    // The files come while the engine starts; what follows them waits for its first frame.
    this.init();
    if (VexGlobal.ENGINE_LOG) DebugPanel.openLog();
    callHost('vexs_crtforceUCTimer');
  }

  private async startEngine(): Promise<void> {
    try {
      await startEngine({ width: DESIGN_WIDTH, height: DESIGN_HEIGHT, background: '#1F323B' });
    } catch (error) {
      tellOfNoGraphics();
      throw error;
    }
    this.chooseScale();
    stage.on('resize', this, this.chooseScale);
    watchGraphics();
  }

  private chooseScale(): void {
    stage.scaleMode = VexGlobal.checkScreenType(DESIGN_WIDTH, DESIGN_HEIGHT) ? 'wide' : 'normal';
  }

  private init(): void {
    if (VexGlobal.FONT_DEFAULT_SET) fonts.default = VexGlobal.FONT;
    if (hostFlag('useFirefoxOpen')) loader.basePath = `file:///${loader.basePath}`;
    else if (VexGlobal.RES_URL) loader.basePath = VexGlobal.RES_URL;
    if (VexGlobal.SHOW_GAME_STAT) DebugPanel.showStats();
    checkSup();
    const version = VexGlobal.RES_VERSION;
    if (version === '' || Number(version) === 0) {
      VexGlobal.RES_VERSION_URL = 'version.json';
      // An installation whose files keep their names has nothing to list.
      ResLoader.test(VexGlobal.RES_VERSION_URL, (versions) => versions instanceof Object);
      ResLoader.loadSuc(VexGlobal.RES_VERSION_URL, this, this.plainVersionsLoaded);
      return;
    }
    callHost('sdkSetLoadPro', 52);
    VexGlobal.RES_VERSION_URL = `version${version}.json`;
    ResLoader.loadSuc(VexGlobal.RES_VERSION_URL, this, this.versionsLoaded);
  }

  /** The file names stand in the map as they are. */
  private plainVersionsLoaded(): void {
    this.useVersions(loader.get(VexGlobal.RES_VERSION_URL) as Record<string, string>);
  }

  private versionsLoaded(): void {
    callHost('sdkSetLoadPro', 53);
    const versions = loader.get(VexGlobal.RES_VERSION_URL) as Record<string, string | number>;
    const files = Object.fromEntries(
      Object.entries(versions).map(([path, version]) => [path, versionedName(path, version)]),
    );
    for (const [path, file] of Object.entries(files)) VexGlobal.StoreVersionRes(file, path);
    if (VexGlobal.PLAT_FANTI_LGG_SEL) LangVerSel.initData(files);
    this.useVersions(files);
  }

  private useVersions(files: Readonly<Record<string, string>>): void {
    const names = new Map(Object.entries(files));
    loader.versions = (path) => names.get(path) ?? path;
    loader.onMissing = FailureReport.fileLacks;
    PreLoadMng.instance.loadDataAhead();
    callHost('sdkSetLoadPro', 54);
    // An installation may ship all its pictures singly.
    ResLoader.test(Main.fileconfig, (index) => index instanceof Object);
    ResLoader.loadSuc(Main.fileconfig, this, this.atlasIndexLoaded);
  }

  private atlasIndexLoaded(): void {
    callHost('sdkSetLoadPro', 55);
    const file = loader.get(Main.fileconfig) as AtlasIndexFile;
    const known = VexGlobal.PLAT_FANTI ? LangVerSel.deleteErrorInfo(file) : file;
    const index: AtlasIndex = Object.fromEntries(
      Object.entries(known).map(([atlas, [folder, images]]) => [atlas, { folder, images }]),
    );
    loader.setAtlasIndex(index);
    VexGlobal.StoreUIAtlas(index);
    callHost('sdkSetLoadPro', 56);
    this.loadFont();
  }

  private loadFont(): void {
    PreLoadMng.instance.loadPicturesAhead();
    clock.once(LONGEST_FONT_WAIT, this, this.doStart);
    if (VexGlobal.isLoadFont) {
      loader.load(FONT_FILE, () => this.useFont(loader.get(FONT_FILE)));
    } else if (VexGlobal.isLoadFontMiniGame && hasHook('loadFontMiniGame')) {
      callHost('loadFontMiniGame', (family: unknown) => this.useFont(family));
    } else {
      this.doStart();
    }
  }

  private useFont(family: unknown): void {
    console.log('loadfont', family);
    if (typeof family === 'string' && family) {
      VexGlobal.FONT = family;
      fonts.default = family;
    }
    this.doStart();
  }

  private doStart(): void {
    if (this.isStarted) return;
    this.isStarted = true;
    const game = GameMain.gInst();
    game.gameInit();
    game.gameStart();
    platform.startInterval(TICK, () => game.onUpdate());
  }
}
