/*
 * Runs the start as a chain of callbacks: layouts, optional layout texts, the loading view's own
 * pictures, tables, language texts and at last the common atlas. Each step starts the next, since
 * later ones use what earlier ones have stored. Progress goes two ways: to the host's start
 * picture through setLogoSplashPro and to the game's own bar through LoadingBig. The methods that
 * load ahead only send requests, and the chain asks for the same files again. Apart from the
 * chain, the class loads the pictures of city and campaign maps, which it finds in the tables.
 */
import { clock, type FileRequest, loader, setLayouts, setLayoutTexts } from '../../../engine';
import { ResLoader } from '../../data/ResLoader';
import { use } from '../../data/registry/helpers';
import { TableMng } from '../../data/TableMng';
import { callHost, callNative } from '../../host/Host';
import { VexGlobal } from '../../host/VexGlobal';
import { Lang } from '../../text/Lang';
import { LangVerSel } from '../../text/LangVerSel';
import { SafeHandler } from '../../time/SafeHandler';
import { LAYOUT_FILE } from '../layoutFile';
import { LoadingBig } from './LoadingBig';
import './PlugLoadingBar';

const BUTTON_ATLAS = 'res/atlas/res/common/button.atlas';
const ELEMENT_ATLAS = 'res/atlas/res/common/element.atlas';
/** Wanted soon after the start, but nothing waits for them. */
const SOON = ['res/atlas/res/tips.atlas', 'res/tips/tipsbg_01.png', 'res/newbie/GG_2002.png'];
/** The loading screen's own pictures may also come later. */
const LONGEST_PICTURE_WAIT = 10_000;
/**
 * Value of `type` in mainscene_assembly for the rows that are taken as pictures.
 */
const CITY_PICTURE = 1;
/**
 * The same for `eff` in trunk_map.
 */
const CAMPAIGN_PICTURE = 2;

/** Loads, in a fixed order, what must be there before anything can be shown. */
export class PreLoadMng {
  private static inst: PreLoadMng | null = null;
  /**
   * Set at the end of the chain; the files in SOON may still be on their way then.
   */
  loadEnd = false;
  /**
   * Set by preLoad and not taken back, so the tables are asked for once, and a late call of
   * startPicturesLoaded does nothing.
   */
  private iscall = false;

  static get instance(): PreLoadMng {
    PreLoadMng.inst ??= new PreLoadMng();
    return PreLoadMng.inst;
  }

  /** Sends at once for what is waited for later, one after the other. */
  loadDataAhead(): void {
    loader.load([LAYOUT_FILE, { url: TableMng.alldataName, type: 'packed' }]);
    if (Lang.loadSumFile) loader.load(Lang.sumFileName);
  }

  /** Where pictures stand is known a little later: many are packed together. */
  loadPicturesAhead(): void {
    loader.load(LoadingBig.ownPictures());
    for (const atlas of [ELEMENT_ATLAS, BUTTON_ATLAS]) this.loadKnownAtlas(atlas, null, 1);
  }

  initGameFirstRes(): void {
    this.setLogoSplashPro(60);
    ResLoader.loadSuc(LAYOUT_FILE, this, this.layoutsLoaded);
  }

  preLoad(): void {
    if (this.loadEnd || this.iscall) return;
    this.iscall = true;
    this.setLogoSplashPro(75);
    // The checks are handed over before loadSuc asks for the bundles below.
    for (const bundle of [TableMng.alldataName, LangVerSel.jiantiTableURL]) ResLoader.test(bundle, TableMng.isSound);
    if (Lang.loadSumFile) ResLoader.test(Lang.sumFileName, Lang.isSound);
    ResLoader.test(LangVerSel.sumFileName_jt, Lang.isSound);
    const bundles: FileRequest[] = [{ url: TableMng.alldataName, type: 'packed' }];
    if (VexGlobal.PLAT_FANTI_LGG_SEL) {
      LangVerSel.fantiTableURL = TableMng.alldataName;
      bundles.push({ url: LangVerSel.jiantiTableURL, type: 'packed' });
    }
    ResLoader.loadSuc(bundles, this, this.tablesLoaded);
  }

  showLoading(): void {
    LoadingBig.show();
    // The host's own start picture goes once ours has been drawn.
    clock.afterFrames(1, this, deleteWaitUI);
  }

  setLogoSplashPro(percent: number): void {
    callHost('sdkSetLoadPro', percent);
  }

  /** Loads the pictures of a main-city map. */
  loadFuncSceneRes(mapId: number | string, prefix: string, handler: SafeHandler): void {
    loadPictures(cityPictures(mapId), prefix, handler);
  }

  /** Loads the pictures of a campaign map. */
  loadFuBenRes(dungeonId: number | string, prefix: string, handler: SafeHandler): void {
    // The map rows are found by chapter, so the dungeon is first turned into one; the helper may
    // be absent, hence the fallback.
    const chapter = use('FuBenHelp')?.getSelMapId(String(dungeonId)) ?? '';
    const rows = rowsOf('trunk_map', 'chapter_id', chapter);
    const pictures = rows
      .filter((id) => TableMng.v_n('trunk_map', id, 'eff') === CAMPAIGN_PICTURE)
      .map((id) => TableMng.v_s('trunk_map', id, 'bg'));
    loadPictures(pictures, prefix, handler);
  }

  private layoutsLoaded(): void {
    this.setLogoSplashPro(65);
    setLayouts(loader.get(LAYOUT_FILE));
    // These texts must be set before the loading view is created in startPicturesLoaded, so the
    // pictures wait for them.
    if (VexGlobal.LOAD_LANG_FILE) ResLoader.loadSuc(VexGlobal.LOAD_LANG_FILE, this, this.layoutTextsLoaded);
    else this.loadStartPictures();
  }

  private layoutTextsLoaded(): void {
    const texts = loader.get(VexGlobal.LOAD_LANG_FILE) as Record<string, string>;
    LangVerSel.langPacksUI = texts;
    setLayoutTexts(texts);
    this.loadStartPictures();
  }

  private loadStartPictures(): void {
    // The timer comes first: without own pictures preLoadRes runs its handler at once, and that
    // handler clears the timer.
    clock.once(LONGEST_PICTURE_WAIT, this, this.startPicturesLoaded);
    LoadingBig.preLoadRes(SafeHandler.create(this, this.startPicturesLoaded));
  }

  private startPicturesLoaded(): void {
    // Both the timer and the loader lead here, and whichever comes second must not start the chain
    // again.
    if (this.iscall) return;
    clock.clear(this, this.startPicturesLoaded);
    this.setLogoSplashPro(70);
    LoadingBig.preCreateScene();
    this.preLoad();
  }

  private tablesLoaded(): void {
    this.setLogoSplashPro(80);
    console.log('加载数据表结束');
    LoadingBig.setPro(40);
    TableMng.loadAllData();
    if (!VexGlobal.PLAT_FANTI_LGG_SEL) {
      this.loadTexts();
      return;
    }
    LangVerSel.sumFileName = Lang.sumFileName;
    // With the choice of language one more file has to be there before the texts, so loadTexts
    // becomes its callback.
    ResLoader.loadSuc(LangVerSel.sumFileName_jt, this, this.loadTexts);
  }

  private loadTexts(): void {
    Lang.LoadAll(this, this.textsLoaded);
  }

  private textsLoaded(): void {
    this.setLogoSplashPro(90);
    console.log('加载语言文件结束');
    Lang.StoreToLgg();
    LoadingBig.setPro(60);
    // Only one atlas holds up the end: the buttons with the choice of language, else the elements,
    // while the buttons load alongside.
    const isLean = VexGlobal.PLAT_FANTI_LGG_SEL;
    loader.load('res/common/element/vq_panel_10.png', null, 3);
    if (!isLean) this.loadKnownAtlas(BUTTON_ATLAS, null, 3);
    this.loadKnownAtlas(isLean ? BUTTON_ATLAS : ELEMENT_ATLAS, () => this.end(), 4);
  }

  /** An installation may ship its pictures singly; then the atlas index doesn't know the atlas. */
  private loadKnownAtlas(atlas: string, done: (() => void) | null, priority: number): void {
    if (VexGlobal.CheckAtlasExits(atlas)) loader.load(atlas, done, priority);
    else done?.();
  }

  private end(): void {
    this.setLogoSplashPro(95);
    // The rest is left to LoadingBig.hide, which sets the target to 100.
    LoadingBig.setPro(90);
    for (const file of SOON) {
      if (!file.endsWith('.atlas') || VexGlobal.CheckAtlasExits(file)) loader.load(file, null, 4);
    }
    this.loadEnd = true;
  }
}

export function deleteWaitUI(): void {
  console.log('deleteWaitUI');
  if (VexGlobal.IS_APP) callNative('deleteWaitUI');
  callHost('addStartGameBg', false);
}

function rowsOf(table: string, field: string, value: number | string): readonly string[] {
  // Compares as text, so 12 and '12' find the same rows; a table that isn't there gives none.
  return (TableMng.getTB(table)?.aIds ?? []).filter((id) => TableMng.v_s(table, id, field) === String(value));
}

/** File names of what a main-city map is made of. */
export function cityPictures(mapId: number | string): string[] {
  // Names of fewer than two characters are dropped: '0' goes, 'ab' stays.
  return rowsOf('mainscene_assembly', 'main', mapId)
    .filter((id) => TableMng.v_n('mainscene_assembly', id, 'type') === CITY_PICTURE)
    .map((id) => TableMng.v_s('mainscene_assembly', id, 'ziyuan'))
    .filter((name) => name.length > 1);
}

function loadPictures(names: readonly string[], prefix: string, handler: SafeHandler): void {
  // Nothing is put between the two parts, so the prefix brings its own slash: 'a/' and 'b.jpg'
  // give 'a/b.jpg'.
  const files = names.map((name) => ({ url: prefix + name, type: 'image' as const }));
  // With nothing to load the handler runs before this call returns, so callers must be ready for
  // it.
  if (files.length === 0) handler.run();
  else loader.load(files, () => handler.run(), 2);
}
