import { clock, layoutText, registerScript, Script } from '../../../engine';
import { VexGlobal } from '../../host/VexGlobal';
import { GameUtil } from '../../text/GameUtil';
import { Lang } from '../../text/Lang';
import { LoadingBig } from './LoadingBig';

const DOT_EVERY = 300;
const MOST_DOTS = 3;
/** Painting a text for each per cent would take a part of every frame in which the next view is built. */
const TEXT_EVERY = 100;

/** The language files are still on their way; the pack of the layouts is there. */
function progressText(): string {
  if (VexGlobal.PLAT_FANTI) return '載入中...({0})';
  if (VexGlobal.PLAT_YUENAN) return 'Đang tải...({0})';
  return layoutText('载入中...({0})');
}

/** Moves the bar of the loading view towards its target, fast at first and slower near the end. */
export class PlugLoadingBar extends Script {
  private moving = false;
  private lastTime = 0;
  private textTime = 0;
  private showcccTime = 0;
  private pointIndex = 0;

  override update(): void {
    const scene = LoadingBig.scene;
    if (!scene) return;
    const moves = LoadingBig.targetPro > LoadingBig.nowPro;
    const stops = this.moving && !moves;
    if (moves) this.move();
    this.moving = moves;
    const isDue = moves && clock.now - this.textTime >= TEXT_EVERY;
    // The bar stands still while the server is awaited.
    if (!isDue && !stops && !LoadingBig.showConnectTxt) return;
    this.textTime = clock.now;
    scene.lb_pro.text = this.text();
  }

  private move(): void {
    if (!this.moving) this.lastTime = clock.now;
    this.step();
    LoadingBig.setFill(Math.max(1, Math.floor((LoadingBig.nowPro / 100) * LoadingBig.max_width)));
    this.lastTime = clock.now;
  }

  private step(): void {
    const gap = LoadingBig.targetPro - LoadingBig.nowPro;
    const moved = LoadingBig.nowPro + (LoadingBig.addSpeed * gap * (clock.now - this.lastTime)) / 1000;
    LoadingBig.nowPro = Math.min(Math.max(moved, 1), LoadingBig.targetPro);
  }

  private text(): string {
    if (VexGlobal.TISHEN_TAG || VexGlobal.TISHEN_RECHANGE_TAG) return '';
    if (LoadingBig.showConnectTxt) return this.connectText();
    return GameUtil.format(progressText(), `${Math.floor(LoadingBig.nowPro)}%`);
  }

  private connectText(): string {
    if (this.showcccTime === 0) this.showcccTime = clock.now;
    if (clock.now - this.showcccTime > DOT_EVERY) {
      this.pointIndex = (this.pointIndex + 1) % (MOST_DOTS + 1);
      this.showcccTime = clock.now;
    }
    return Lang.v('loadx', 'svrlink') + '.'.repeat(this.pointIndex);
  }
}

registerScript('script/plugins/PlugLoadingBar', PlugLoadingBar);
