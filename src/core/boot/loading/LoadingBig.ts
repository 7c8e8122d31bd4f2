import { Box, loader, platform, stage } from '../../../engine';
import { ScreenInfo } from '../../host/ScreenInfo';
import { StageLayers } from '../../host/StageLayers';
import { VexGlobal } from '../../host/VexGlobal';
import type { SafeHandler } from '../../time/SafeHandler';
import { TimerMgr } from '../../time/TimerMgr';
import { LoadingBigUI } from './LoadingBig.ui';

const DEFAULT_HIDE_DELAY = 300;
const DEFAULT_HIDE_SPEED = 5;
const DARK = '#1F323B';
/** How much of the login's picture shows between two places of the game: as at dusk. */
const DUSK = 0.3;
/** Devices whose players see the health notice during the whole login. */
const DEVICES_WITH_NOTICE = ['pc', 'pcnet'];

/** The full-screen progress view that covers the start, the log-outs and every change of scene. */
export class LoadingBig {
  static scene: LoadingBigUI | null = null;
  static status = false;
  static targetPro = 0;
  static nowPro = 0;
  static addSpeed = 1;
  static readonly max_width = 729;
  /** The bar tells that the server is awaited, instead of the per cent value. */
  static showConnectTxt = false;
  /** The game has begun. Its nights are not torn apart by the sunny picture of the login. */
  static isUnderWay = false;
  private static timeID = 0;
  private static readonly blocker = new Box();

  /** What loads while something else still does goes on with its bar. */
  static show(): void {
    if (LoadingBig.status) LoadingBig.stay();
    else LoadingBig.resetProShow();
    LoadingBig.status = true;
    if (LoadingBig.scene) LoadingBig.scene.visible = true;
    else LoadingBig.create();
    if (LoadingBig.scene) LoadingBig.light(LoadingBig.scene);
  }

  static hide(delay = DEFAULT_HIDE_DELAY, speed = DEFAULT_HIDE_SPEED): void {
    LoadingBig.addSpeed = speed;
    LoadingBig.targetPro = 100;
    TimerMgr.RemoveTimer(LoadingBig.timeID);
    LoadingBig.timeID = TimerMgr.AddTimer(delay, 1, LoadingBig, LoadingBig.resetProShow);
  }

  static setPro(percent: number): void {
    LoadingBig.targetPro = percent;
  }

  static setNowPro(percent: number): void {
    LoadingBig.nowPro = Math.max(LoadingBig.nowPro, percent);
  }

  static resetNowPro(): void {
    LoadingBig.nowPro = 1;
    LoadingBig.setFill(1);
  }

  static resetProShow(): void {
    TimerMgr.RemoveTimer(LoadingBig.timeID);
    LoadingBig.timeID = 0;
    LoadingBig.status = false;
    LoadingBig.targetPro = 0;
    LoadingBig.nowPro = 0;
    LoadingBig.addSpeed = 1;
    LoadingBig.setFill(1);
    if (!LoadingBig.scene) return;
    LoadingBig.scene.visible = false;
    LoadingBig.scene.lb_pro.text = '';
  }

  static setProStatus(shown: boolean): void {
    if (LoadingBig.scene) LoadingBig.scene.spr_pro.visible = shown;
  }

  static preCreateScene(): void {
    if (!LoadingBig.scene) LoadingBig.create();
  }

  /** The host's own logo and background. */
  static ownPictures(): string[] {
    return [VexGlobal.GAME_LOGO_PATH, VexGlobal.LOGIN_BG_PATH].filter((path) => path !== '');
  }

  static preLoadRes(handler: SafeHandler): void {
    const pictures = LoadingBig.ownPictures();
    if (pictures.length === 0) handler.run();
    else loader.load(pictures, () => handler.run(), 0);
  }

  static hideJkgg(): void {
    if (LoadingBig.scene && !DEVICES_WITH_NOTICE.includes(VexGlobal.DEV)) LoadingBig.scene.spr_jkgg.visible = false;
  }

  static setFill(width: number): void {
    const scene = LoadingBig.scene;
    if (!scene) return;
    scene.spr_jd.width = width;
    scene.img_guang.x = width;
  }

  private static stay(): void {
    TimerMgr.RemoveTimer(LoadingBig.timeID);
    LoadingBig.addSpeed = 1;
  }

  private static create(): void {
    const scene = new LoadingBigUI();
    LoadingBig.scene = scene;
    LoadingBig.dress(scene);
    scene.visible = LoadingBig.status;
    LoadingBig.blocker.mouseEnabled = true;
    scene.addChildAt(LoadingBig.blocker, 0);
    StageLayers.loadingLayer.addChild(scene);
    LoadingBig.resize();
  }

  /** The login has its picture and its notice; between two places of the game dusk lies over the picture. */
  private static light(scene: LoadingBigUI): void {
    scene.img_bg.alpha = LoadingBig.isUnderWay ? DUSK : 1;
    scene.spr_jkgg.alpha = LoadingBig.isUnderWay ? 0 : 1;
  }

  private static dress(scene: LoadingBigUI): void {
    if (VexGlobal.PLAT_YUENAN && VexGlobal.GAME_LOGO_PATH) {
      scene.img_logo.skin = VexGlobal.GAME_LOGO_PATH;
      scene.spr_logogroup.visible = true;
    }
    if (VexGlobal.PLAT_FANTI) LoadingBig.dressTraditional(scene);
    else if (VexGlobal.LOGIN_BG_PATH) scene.img_bg.skin = VexGlobal.LOGIN_BG_PATH;
    scene.lb_infobq0.text = VexGlobal.INFO_BQ[0] ?? '';
    scene.lb_infobq1.text = VexGlobal.INFO_BQ[1] ?? '';
    if (!VexGlobal.BQ_JYSHOW) {
      scene.la_jyshow.visible = false;
      scene.lb_infobq0.y -= 40;
      scene.lb_infobq1.y -= 40;
    }
    scene.spr_jkgg.visible = VexGlobal.SHOW_JIANKANYX;
  }

  private static dressTraditional(scene: LoadingBigUI): void {
    const picture = Math.floor(platform.random() * 3);
    scene.img_bg.skin = `res/loading/l_${picture}.jpg`;
    if (picture === 0) {
      scene.img_bg.anchorY = 0;
      scene.img_bg.y = (scene.height - ScreenInfo.height) / 2;
    }
    scene.spr_taiwan.visible = VexGlobal.PLAT_FANTI_SHOWQUAN;
  }

  /** Keeps the design area in the middle of the screen, and all of the screen untouchable. */
  static resize(): void {
    const { width, height } = ScreenInfo;
    LoadingBig.blocker.size(width, height).graphics.clear().drawRect(0, 0, width, height, DARK);
    const { x, y } = ScreenInfo.getUIOffset();
    LoadingBig.scene?.root.pos(x, y);
    const cover = Math.max(ScreenInfo.width / stage.designWidth, ScreenInfo.height / stage.designHeight);
    LoadingBig.scene?.img_bg.scale(cover, cover);
  }
}
