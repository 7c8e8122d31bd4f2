import { UIOpen } from '../../../../core/data/registry/openers';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { clock } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { guajiNews } from '../../idlehunt/guajiNews';
import { JiangHuPlusHelp } from '../../season/JiangHuPlusHelp';
import { JiangHuHelp } from '../JiangHuHelp';
import type { MainViewJiangHuUI } from './MainViewJiangHu.ui';

const RUNS = 4000982;
const TOLD = 2000;

/** The hunt that goes on without the player: what it does, and the way to its window. */
export class GuajiRow {
  private effect: EffectSprite | null = null;

  constructor(private readonly ui: MainViewJiangHuUI) {
    UIHelp.AddClick(ui.btn_guaji, this, this.open);
  }

  /** Hosts that take no payments don't offer it. */
  update(): void {
    const { btn_guaji, sp_guaji_eff, lb_guaji } = this.ui;
    btn_guaji.visible = !VexGlobal.iosNoChongzhi && JiangHuHelp.isWarOpen();
    if (!btn_guaji.visible) return;
    const { isRunning, isLack, str } = guajiNews();
    if (isRunning !== (this.effect !== null)) {
      EffectMng.removeEffect(this.effect);
      this.effect = isRunning ? EffectMng.addEffect(RUNS, sp_guaji_eff, { loop: true }) : null;
    }
    lb_guaji.html = str;
    if (isLack) clock.once(TOLD, lb_guaji, this.hideNews, [lb_guaji], true);
  }

  /** On the seasons' map it fights for the player's power. */
  private open(): void {
    if (!JiangHuHelp.isJiangHuPlus() || JiangHuPlusHelp.isPowerId()) UIOpen.JianghuGuajiShow?.();
  }

  private hideNews(label: { html: string }): void {
    label.html = '';
  }
}
