/*
 * Takes the running game off the stage and leaves one test view there, where an effect can be
 * swapped and the loaded pictures listed. One button releases the big textures and then prints the
 * list; the other replaces the effect and releases them a moment later. The console gets the
 * atlases, the loaded files, the textures kept on purpose and the remaining ones.
 */
import { ResRelease } from '../../core/data/ResRelease';
import { clock, liveTextures, loader, stage } from '../../engine';
import { SceneMng } from '../../framework/SceneMng';
import { UIHelp } from '../../framework/UIHelp';
import { UILayerMng } from '../../framework/UILayerMng';
import { EffectMng } from '../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../gfx/effect/EffectSprite';
import { GameMain } from '../../login/session/GameMain';
import { TestRes2UI } from './TestRes2.ui';

const EFFECT = 4000320;
const OVERLAP = 100;

const rule = (text: string, left: number, right = left): string => `${'-'.repeat(left)}${text}${'-'.repeat(right)}`;
/**
 * Looks for the ending anywhere after the first character, so `a.png?v=1` counts too, while
 * capital letters do not match.
 */
const isPicture = (path: string): boolean => ['.jpg', '.png', '.ktx'].some((ending) => path.indexOf(ending) > 0);

/** Finds pictures that stay in memory though nobody shows them. The game is over afterwards: only a new start helps. */
export class TestRes2 extends TestRes2UI {
  private effect: EffectSprite;

  static create(): void {
    SceneMng.gInst().Clear();
    UILayerMng.gInst().removeAll();
    GameMain.gInst().stopAll = true;
    stage.destroyChildren();
    stage.addChild(new TestRes2());
  }

  constructor() {
    super();
    this.effect = this.addEffect();
    UIHelp.AddClick(this.btn_click, this, () => {
      ResRelease.releaseBigTexture();
      TestRes2.showLog();
    });
    UIHelp.AddClick(this.btn_click1, this, () => this.change());
  }

  private addEffect(): EffectSprite {
    const { mouseX: x, mouseY: y } = this.sp_effects;
    return EffectMng.addEffect(EFFECT, this.sp_effects, { x, y });
  }

  private change(): void {
    console.log('ssss');
    // The old effect is held in a local, since the field already points to the new one when the
    // timer runs. Textures are released only after the old effect has been removed.
    const before = this.effect;
    this.effect = this.addEffect();
    clock.once(OVERLAP, this, () => {
      EffectMng.removeEffect(before);
      ResRelease.releaseBigTexture();
    });
  }

  static showLog(): void {
    console.log(rule('输出资源日志开始', 32));
    for (const path of loader.loadedAtlases().filter(isPicture)) console.log(`泄露：atlasMap===>${path}`);
    console.log(rule('atlasMap华丽分割线', 32, 30));
    for (const path of loader.loadedFiles().filter(isPicture)) console.log(`泄露：loadedMap===>${path}`);
    console.log(rule('泄露：loadedMap分割线', 32, 27));
    // One snapshot feeds both lists below, so each entry stands in exactly one of them.
    const lines = liveTextures().map(({ url, users }) => {
      return { isKept: ResRelease.checkConstRes(url), text: `textureMap===>${url},referenceCount==${users}` };
    });
    for (const { text } of lines.filter(({ isKept }) => isKept)) console.log(`常驻或者由AltasMng管理释放：${text}`);
    console.log(rule('常驻或者由AltasMng管理华丽分割线', 32, 17));
    for (const { text } of lines.filter(({ isKept }) => !isKept)) console.log(`泄露：${text}`);
    console.log(rule('输出资源日志结束', 32));
  }
}
