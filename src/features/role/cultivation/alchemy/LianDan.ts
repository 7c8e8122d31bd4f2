/*
 * Runs the alchemy page, which is in one of three states: a batch on the fire, a recipe chosen, or
 * nothing chosen. `PBliandan.info` holds the batch and the grade, while the page itself keeps the
 * chosen recipe, its material option and the number of pills. Clicks change the choice or send
 * requests, and the messages that come back lead to `redraw`, which derives the whole page from
 * these two sources. `updateTime` moves the progress between messages and reports a finished batch
 * once.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { UIOpen } from '../../../../core/data/registry/openers';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { SoundMng } from '../../../../core/host/SoundMng';
import { UISound } from '../../../../core/host/UISound';
import { GameColor } from '../../../../core/text/GameColor';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { SceneMng } from '../../../../framework/SceneMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { GC_4491 } from '../../../../proto';
import { XiuLianChildPage } from '../XiuLianChildPage';
import { LianDanPzUnitUI, LianDanUI } from './LianDan.ui';
import {
  AllLianDanRed,
  canBuyMaxNum,
  getMaxDrugLV,
  getOneLianDanData,
  isMore,
  materialsOf,
  neededExp,
  type Outcome,
  outcomesOf,
  stageOfGrade,
  stageSkin,
} from './LianDanHelp';
import { LianDanPop } from './LianDanPop';
import { LianDanSel } from './LianDanSel';
import { type LianDanUnit, showMaterials } from './LianDanUnit';
import { PBliandan } from './PBliandan';

const RULES = 69;
const FIRE = 4000304;
const SECOND = 1000;
const EXP_WIDTH = 621;
const PROGRESS_WIDTH = 550;
/**
 * The distance between the centres of neighbouring outcomes.
 */
const OUTCOME_PITCH = 160;
/** How the picture of an outcome is called, by the quality of its pill. */
const OUTCOME_COLORS: Readonly<Record<number, string>> = { 2: 'green', 4: 'purple', 5: 'yellow', 6: 'yellow' };

class LianDanPzUnit extends LianDanPzUnitUI {
  constructor({ quality, percent }: Outcome) {
    super();
    this.img_icon.skin = `res/xiulian/liandan/ldicon_${OUTCOME_COLORS[quality] ?? 'blue'}.png`;
    this.lb_use.text = `${percent}%`;
  }
}

/** The alchemy page of the cultivation window: a recipe, its materials, and the batch on the fire. */
export class LianDan extends XiuLianChildPage<LianDanUI> {
  /** The chosen recipe, 0 for none, and its material option. */
  private bhId = 0;
  /**
   * Picks one of the entries of `materialsOf(bhId)`, so it has a meaning only together with
   * `bhId`; `choose` sets both.
   */
  private index = 0;
  /**
   * At least 1, even when the materials don't suffice for a single pill.
   */
  private buynum = 1;
  /**
   * The material cells of the recipe last drawn. `changNum` passes the number on to them.
   */
  private units: readonly LianDanUnit[] = [];
  /** The end of the running batch has been told to the server. */
  private isFinished = false;

  /** Shows how far the batch is, and fetches it when it is ready. */
  override updateTime(): void {
    const { scene } = this;
    const batch = this.batch;
    if (!scene || !batch || this.isFinished) return;
    const now = ServerTime.GetServerTime();
    // A pill newer than the tables takes a moment.
    const perPill = TableMng.v_n('drug', batch.id, 'time') || 1;
    const total = batch.num * perPill;
    // `endTime` is in seconds and the server's time in milliseconds. Five pills of 60 seconds make
    // a total of 300; with 130 left, 170 are done, which reads 2/5 and gives a bar of 550 * 170 /
    // 300, about 312.
    const left = Math.max(0, Math.ceil(batch.endTime - now / SECOND));
    const done = Math.min(total, total - left);
    const pills = HtmlText.font(`${Math.floor(done / perPill)}/${batch.num}`, '#45516b');
    scene.lb_pro.html = Lang.v('liandan', 'xlpro') + pills;
    scene.pn_pro.width = Math.max(1, (PROGRESS_WIDTH * done) / total);
    scene.lb_time.text = ServerTime.toClockMS(left);
    // Waits until a full second past the end before asking, so the clock may stand at zero for a
    // moment.
    if (now <= (batch.endTime + 1) * SECOND) return;
    // Set along with the request, so the next tick doesn't send it again. Any message from 4491 to
    // 4494 clears it.
    this.isFinished = true;
    PBliandan.reqFinish();
  }

  override dispose(): void {
    EventMng.instance.offAllCaller(this);
    // `showFire` may have changed the music. A page that was never shown has no scene and leaves
    // the sound alone. This has to come before `super.dispose`, which sets `scene` to null.
    if (this.scene) SceneMng.gInst().SceneSoundStatus();
    super.dispose();
  }

  protected override createNode(): LianDanUI {
    // This handler and the two after it stand before the one that redraws: `redraw` does nothing
    // while `isNet` is false, and should find the number and the finished mark already reset.
    this.hear(4491, () => {
      this.isNet = true;
    });
    this.hear([4493, 4494], () => {
      this.buynum = 1;
    });
    this.hear([4491, 4492, 4493, 4494], () => {
      this.isFinished = false;
    });
    this.hear([1204, 4491, 4492, 4493, 4494], () => this.redraw());
    this.hear(4492, () => UISound.playUISound(UISound.ycpl_26));
    this.hear(4493, () => UISound.playUISound(UISound.dlpz_25));
    const scene = new LianDanUI();
    const click = (node: typeof scene.btn_min, act: () => void) => UIHelp.AddClick(node, this, act, [], true);
    // Despite their names, `btn_min` and `btn_max` move by ten and don't jump to the ends;
    // `changNum` keeps the result in range.
    const steps = [
      [scene.btn_min, -10],
      [scene.btn_reduce, -1],
      [scene.btn_add, 1],
      [scene.btn_max, 10],
    ] as const;
    for (const [button, by] of steps) {
      UIHelp.AddClick(button, this, () => this.changNum(this.buynum + by), [], 'repeats');
    }
    click(scene.btn_cut, () => this.openRecipes());
    click(scene.btn_danyao, () => this.begin());
    click(scene.btn_stop, () => PBliandan.reqStop());
    click(scene.btn_sm, () => UIOpen.WanFaShouMShow?.(RULES));
    click(scene.btn_more, () => LianDanPop.create(this.bhId, this.index));
    UIHelp.AddClick(scene.spr_btn, this, this.openRecipes);
    EventMng.instance.on(EventMng.LIAN_DAN_SELECT, this, this.choose);
    // These stay hidden until the first data arrives, because `redraw` returns before that.
    for (const part of [scene.spr_sel, scene.spr_nosel, scene.spr_lynow, scene.spr_count, scene.btn_cut])
      part.visible = false;
    return scene;
  }

  protected override updateInfo(): void {
    PBliandan.reqInfo();
  }

  /**
   * An `info` with id 0 means that nothing is on the fire; it still carries the grade and its
   * experience.
   */
  private get batch(): GC_4491 | undefined {
    return PBliandan.info && PBliandan.info.id > 0 ? PBliandan.info : undefined;
  }

  /**
   * Answers the event `LIAN_DAN_SELECT`. The number starts again at 1, so that none is carried
   * over from the previous recipe.
   */
  private choose({ id, index }: { id: number; index: number }): void {
    this.bhId = id;
    this.index = index;
    this.buynum = 1;
    this.redraw();
  }

  private redraw(): void {
    const { scene } = this;
    const { info } = PBliandan;
    if (!this.checkStatus() || !scene || !info) return;
    this.showGrade(scene, info);
    const isRunning = this.batch !== undefined;
    // A running batch hides the chosen recipe but doesn't forget it: `bhId` stays, and the recipe
    // is back once the batch has gone.
    const hasRecipe = !isRunning && this.bhId > 0;
    scene.spr_lynow.visible = isRunning;
    scene.spr_sel.visible = hasRecipe;
    scene.spr_nosel.visible = !isRunning && !hasRecipe;
    scene.spr_count.visible = scene.spr_btn.visible = !isRunning;
    scene.btn_cut.visible = hasRecipe;
    scene.img_red.visible = AllLianDanRed();
    if (hasRecipe) this.showRecipe(scene);
    else {
      scene.lb_name.text = Lang.v('liandan', 'seldangfang');
      scene.lb_name.color = '#fbf6ea';
    }
    this.showFire(scene, isRunning);
    // Draws the progress at once; otherwise a new batch would show old figures until the next
    // tick.
    this.updateTime();
  }

  private showGrade(scene: LianDanUI, { lv, exp }: GC_4491): void {
    const isTop = getMaxDrugLV(lv);
    // At the top grade there is no next step, and the 0 is never divided by. Below it, 30 of 120
    // gives a bar of 621 * 0.25 = 155.25.
    const needed = isTop ? 0 : neededExp(lv);
    scene.img_stage.skin = stageSkin(lv);
    scene.font_num.value = String(stageOfGrade(lv));
    scene.lb_bar.text = isTop ? Lang.v('liandan', 'yiman') : `${exp}/${needed}`;
    scene.pn_bar.width = isTop ? EXP_WIDTH : EXP_WIDTH * Math.min(1, exp / needed);
  }

  private showRecipe(scene: LianDanUI): void {
    const { bhId, index } = this;
    scene.lb_name.text = TableMng.v_s('drug', bhId, 'name');
    scene.lb_name.color = GameColor.getColorScene(TableMng.v_n('drug', bhId, 'quality'));
    scene.btn_more.visible = isMore(bhId);
    this.units = showMaterials(scene.list_unit, this.materials, getOneLianDanData(bhId).red);
    const outcomes = outcomesOf(bhId, index);
    scene.box_img.visible = outcomes.length > 1;
    scene.list_box.destroyChildren();
    for (const [place, outcome] of outcomes.entries()) {
      const cell = scene.list_box.addChild(new LianDanPzUnit(outcome));
      // Centres the row on x = 0: two outcomes have their centres at -80 and 80, three at -160, 0
      // and 160. Half the cell's width then leads from the centre to its left edge.
      cell.x = (place - (outcomes.length - 1) / 2) * OUTCOME_PITCH - cell.width / 2;
    }
    // Has to follow `showMaterials`: it gives the new cells their number, and lowers that number
    // if the stock has shrunk since.
    this.changNum(this.buynum);
  }

  private showFire(scene: LianDanUI, burns: boolean): void {
    // The comparison with 0 binds first, so this asks whether the fire already is as wanted. The
    // children of `spr_yao` are the only record of it, and without this line each redraw would
    // start effect, sound and music anew.
    if (burns === scene.spr_yao.children.length > 0) return;
    scene.spr_yao.destroyChildren();
    if (burns) {
      EffectMng.addEffect(FIRE, scene.spr_yao, { loop: true });
      UISound.playUISound(UISound.swzzs_27);
      SoundMng.playBgMusic(SoundMng.MUSIC_LIAND);
    } else SceneMng.gInst().SceneSoundStatus();
  }

  // ---- a new batch ----

  private get materials() {
    return materialsOf(this.bhId)[this.index] ?? [];
  }

  /**
   * The largest batch that the materials allow, and 0 without a recipe. `begin` relies on this 0,
   * as `buynum` doesn't fall below 1.
   */
  private get most(): number {
    return this.bhId > 0 ? canBuyMaxNum(this.materials) : 0;
  }

  private changNum(wanted: number): void {
    // The lower bound is applied last: with 7 possible, 11 becomes 7, but with 0 possible the
    // number is still 1.
    this.buynum = Math.max(1, Math.min(wanted, this.most));
    if (this.scene) this.scene.lb_num.text = String(this.buynum);
    // The list may have thrown away cells that `units` still holds.
    for (const unit of this.units) if (!unit.destroyed) unit.updateNum(this.buynum);
  }

  private openRecipes(): void {
    // The option is passed on only if it suffices for at least one pill.
    LianDanSel.create(this.bhId, this.most > 0 ? this.index : undefined);
  }

  private begin(): void {
    // Whoever hasn't chosen a recipe lacks that, not herbs.
    if (this.bhId === 0) this.openRecipes();
    else if (this.most > 0) PBliandan.reqLianDan(this.bhId, this.buynum, this.index);
    else say(Lang.v('liandan', 'djbz'));
  }
}
