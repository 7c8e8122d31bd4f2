import { SoundMng } from '../../core/host/SoundMng';
import { SceneType } from '../../defs/GameEnum';
import { SceneBase } from '../../framework/SceneBase';
import { SceneMng } from '../../framework/SceneMng';
import { BattleFlowMng } from './BattleFlowMng';
import { BattleResLoader } from './BattleResLoader';
import { BattleSceneUI } from './BattleScene.ui';
import { BattleView } from './hud/BattleView';
import { BattleViewUI } from './hud/BattleView.ui';
import { SkillMagicMng } from './skill/SkillMagicMng';

/** Where every fight is replayed. It lies over the scene that the fight interrupts. */
export class BattleScene extends SceneBase {
  override sceneType = SceneType.Battle;
  override configureName = 'BattleScene';
  override bgMusicId = SoundMng.MUSIC_FIGHT;
  readonly ui = new BattleSceneUI();
  private readonly view = new BattleView(BattleViewUI);

  override loadSceneViewBack(): void {
    this.sceneView = this.ui;
    this.ui.visible = false;
    SkillMagicMng.loadData(() => {
      if (this.isdelete) return;
      SceneMng.gInst().showLoading(28);
      this.createUI(this.view);
    });
  }

  override loadUIViewBack(): void {
    this.playLoaded();
  }

  /** The scene comes back from under another one: the fight that the model holds now plays from its start. */
  override Show(): void {
    this.playLoaded();
  }

  private playLoaded(): void {
    SceneMng.gInst().showLoading(35);
    // Its texts are painted while the files are on their way.
    this.view.setHead();
    BattleResLoader.gInst().loadFightBefore(() => {
      if (this.isdelete) return;
      super.Show();
      BattleFlowMng.gInst().begin(this, this.view);
    });
  }

  override resetSize(): void {
    super.resetSize();
    BattleFlowMng.gInst().resize();
  }

  override Destroy(): void {
    BattleFlowMng.gInst().end();
    super.Destroy();
  }
}
