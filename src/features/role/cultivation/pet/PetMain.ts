/*
 * Draws the pet page and turns its touches into windows or requests. init builds the scene, its
 * skill items and click handlers; after that enterInit, onEnter and netResponse redraw it from
 * petGrowth and the other pet helpers, so the page keeps little state of its own. A request
 * changes nothing here by itself: the view follows the answer, picked by command number. Figure,
 * red dots and the rest have separate methods, since different answers touch them. dispose drops
 * the scene and the timers, and redraws without a scene return early.
 */
import { provide } from '../../../../core/data/registry/helpers';
import { say } from '../../../../core/data/registry/prompts';
import { ScreenAdapt } from '../../../../core/host/ScreenAdapt';
import { Lang } from '../../../../core/text/Lang';
import { clock, type Node } from '../../../../engine';
import { Spare } from '../../../../framework/places/Spare';
import { spareHeight } from '../../../../framework/places/spareHeight';
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import type { PeiyangPage } from '../../../../kits/PeiyangPage';
import { PBpet, type PetInfo } from '../../../../state/cultivation/PBpet';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { PetFlyExpWord } from './PetFlyExpWord';
import { NAME, PAPER_Y, PetAttrItemUI, PetMainUI, PetNextItemUI } from './PetMain.ui';
import { PetSkill } from './PetSkill';
import { PetSkillItem } from './PetSkillItem';
import { PetSkin } from './PetSkin';
import { PetUnit } from './PetUnit';
import { PetXiLian } from './PetXiLian';
import {
  type AttributeTexts,
  besideNext,
  getAttrMap,
  getCurInfo,
  getcurPetid,
  getJueXing,
  getPetEffId,
  getPetName,
  getPetSkinID,
  getStageState,
  isMaxStage,
  itemEnough,
  nextCost,
  nextStageLevel,
  petAttrstr,
  petGrowths,
  stageExp,
  transformAttrMapToArray,
  UpStagebool,
} from './petGrowth';
import { getSkillData } from './petSkills';
import { skinRed } from './petSkins';
import { PetLingZhi } from './spirit/PetLingZhi';
import { calIsLingzhiOpen, showRed } from './spirit/PetLingZhiHelp';
import { PetLZAttShow } from './spirit/PetLZAttShow';
import { spiritText } from './spirit/spiritTexts';

const RULES = 77;
/**
 * Width of the filling when the bar is full, 4 less than the 724 of the bar in the layout.
 */
const BAR_WIDTH = 720;
const STAGE_UP = { effect: 4000810, time: 1000 };
/** What the next step costs stands between the paper's edge and the button. */
const COST_WIDTH = 440;
/** Where the attributes stand: beside the next ones, or alone. */
const ATTRIBUTES_X = { beside: 28, alone: 259 };
const SHORT_SCREEN_SCALE = 0.88;
/** Answers after which everything may look different, and changes of what the player owns. */
const UPDATES = new Set([1001, 1002, 1204, 4100, 4101, 4103, 4106, 4107, 4108]);

class PetAttrItem extends PetAttrItemUI {
  refreshData([name, value]: AttributeTexts): void {
    this.lbl_des.html = name;
    this.lbl_val.html = value;
  }
}

class PetNextItem extends PetNextItemUI {
  refreshData([value, more]: readonly [value: string, more: string]): void {
    this.lbl_val.html = value;
    this.lbl_more.html = more;
  }
}

/** The pet page of the cultivation hub, which shows it, wakes it and passes messages on. */
export class PetMain implements PeiyangPage {
  scene: PetMainUI | null = null;
  /**
   * In slot order, so that an index from getSkillData finds its item.
   */
  private skillItems: readonly PetSkillItem[] = [];
  /**
   * Experience as last drawn; showGain subtracts it from the current value.
   */
  private shownExp = 0;

  /**
   * The spare height is added at each reading, so the result follows the scene and should not be
   * kept.
   */
  get paperY(): number {
    return PAPER_Y + spareHeight(this.scene);
  }

  init(): void {
    const scene = new PetMainUI();
    this.scene = scene;
    scene.addScript(new Spare(), { sinks: '1' });
    // It stands in the title bar.
    scene.btn_sm.addScript(new Spare(), { sinks: '-1' });
    tellRules(scene.btn_sm, RULES);
    UIHelp.AddClick(scene.btn_yulang, this, PetSkill.create, [], true);
    UIHelp.AddClick(scene.btn_skin, this, PetSkin.create, [], true);
    UIHelp.AddClick(scene.btn_yulan, this, this.openSpirit, [], true);
    UIHelp.AddClick(scene.btn_attShow, this, PetLZAttShow.create, [], true);
    UIHelp.AddClick(scene.btn_peiyang, this, this.onPeiYangClick, [], true);
    const { spr_skill0, spr_skill1, spr_skill2, spr_skill3, spr_skill4, spr_skill5 } = scene;
    const places = [spr_skill0, spr_skill1, spr_skill2, spr_skill3, spr_skill4, spr_skill5];
    this.skillItems = places.map((place) => place.addChild(new PetSkillItem()));
    for (const { btn_xl } of this.skillItems) UIHelp.AddClick(btn_xl, this, PetXiLian.create, [], true);
    this.changView();
    this.showRedDots();
  }

  enterInit(): void {
    this.updateView();
  }

  onEnter(): void {
    this.updateView();
  }

  onExit(): void {}

  netResponse(cmd: number): void {
    // This has to come before updateView, which overwrites shownExp. With 120 shown and 150 now,
    // the word says +30; the other way round the difference would be 0 and no word would come.
    if (cmd === 4106) this.showGain();
    if (UPDATES.has(cmd)) this.updateView();
    if (cmd === 4109 || cmd === 4110) this.changView();
    // 4104 is not in UPDATES: its redraw is left to celebrateStage, which does it once the effect
    // has had its time.
    if (cmd === 4104 && getJueXing()) this.celebrateStage();
    this.showRedDots();
  }

  dispose(): void {
    // Otherwise a celebration under way would still call back after the page is gone.
    clock.clearAll(this);
    this.scene = null;
  }

  // ---- showing ----

  private updateView(): void {
    const { scene } = this;
    const pet = getCurInfo();
    // Without a pet nothing is redrawn, and shownExp keeps its value too.
    if (!scene || !pet) return;
    const isAwake = getJueXing();
    scene.spr_act.visible = isAwake;
    scene.spr_noact.visible = !isAwake;
    scene.lb_name.text = getPetName(pet.id);
    // Sets x and width only. Awake, the name narrows from 300 to 180 and leaves room for the
    // stage.
    Object.assign(scene.lb_name, isAwake ? NAME.awake : NAME.asleep);
    scene.lb_jie.text = String(pet.step);
    this.showExp(scene, pet);
    this.showAttributes(scene);
    this.showStep(scene, isAwake);
    scene.btn_yulan.gray = !isSpiritOpen(pet);
    for (const [index, slot] of getSkillData().entries()) this.skillItems[index]?.setData(slot);
  }

  private showExp({ pn_bar, lb_bar }: PetMainUI, { exp }: PetInfo): void {
    const needed = stageExp();
    this.shownExp = exp;
    // 150 of 600 gives 180 of 720. More than is needed stops at the full width, and a need of 0
    // counts as full instead of dividing by zero.
    pn_bar.width = needed > 0 ? BAR_WIDTH * Math.min(1, exp / needed) : BAR_WIDTH;
    // At the last stage the label reads needed/needed, whatever experience the pet still holds.
    lb_bar.text = `${isMaxStage() ? needed : exp}/${needed}`;
  }

  private showGain(): void {
    // Unchanged or lower experience brings no word, and neither does a missing pet, which counts
    // as 0.
    const exp = (getCurInfo()?.exp ?? 0) - this.shownExp;
    if (exp > 0) PetFlyExpWord.showAll([{ exp, num: 1 }]);
  }

  private showAttributes({ list_attr0, list_attr1, img_row0, img_row1, img_row2 }: PetMainUI): void {
    const isMax = isMaxStage();
    const isFull = getStageState();
    const now = transformAttrMapToArray(getAttrMap());
    // At most one flag is true: the first while the stage is not full, the second once it is full
    // and another follows. At a full last stage both are false, as nothing lies ahead.
    const next = transformAttrMapToArray(getAttrMap(!isFull, isFull && !isMax));
    UIHelp.fillList(list_attr0, PetAttrItem, petAttrstr(besideNext(now, next)));
    UIHelp.fillList(list_attr1, PetNextItem, petGrowths(now, next));
    list_attr0.x = isMax ? ATTRIBUTES_X.alone : ATTRIBUTES_X.beside;
    list_attr1.visible = !isMax;
    for (const [index, row] of [img_row0, img_row1, img_row2].entries()) row.visible = index < next.length;
  }

  /** The next step: what it costs, and the button that takes it. */
  private showStep({ btn_peiyang, img_max, img_red, spr_expend }: PetMainUI, isAwake: boolean): void {
    const isFull = getStageState();
    // The stage is full and another follows, but UpStagebool does not hold yet. The button then
    // shows the level from nextStageLevel and takes no touches; onPeiYangClick relies on this and
    // does not check the level again.
    const lacksLevel = isFull && !isMaxStage() && !UpStagebool();
    const growing = isAwake ? 'jinjie' : 'peiyang';
    btn_peiyang.visible = !isMaxStage();
    btn_peiyang.gray = lacksLevel;
    btn_peiyang.mouseEnabled = !lacksLevel;
    btn_peiyang.label = lacksLevel
      ? `${nextStageLevel()}${Lang.v('pet', 'openlv')}`
      : Lang.v('pet', isFull ? 'shengjie' : growing);
    img_max.visible = isMaxStage();
    img_red.visible = itemEnough();
    const cost = nextCost();
    spr_expend.destroyChildren();
    // Items share the 440 evenly and may shrink but not grow. Two units 300 wide get 220 each and
    // a scale of about 0.73; one alone keeps its size and stands at x 70. An empty cost makes the
    // pitch infinite, but then the loop does not run.
    const pitch = COST_WIDTH / cost.length;
    for (const [index, item] of cost.entries()) {
      const unit = spr_expend.addChild(new PetUnit(item));
      const scale = Math.min(1, pitch / unit.width);
      unit.scale(scale, scale).pos(index * pitch + (pitch - unit.width * scale) / 2, (unit.height * (1 - scale)) / 2);
    }
  }

  private showRedDots(): void {
    if (!this.scene) return;
    this.scene.red_skin.visible = skinRed.actSkinStatus;
    this.scene.img_redYL.visible = showRed();
  }

  /** The pet's figure: its skin's, or its own. */
  private changView(): void {
    if (!this.scene) return;
    const { spr_ske, spr_ske2 } = this.scene;
    const skin = getPetSkinID();
    // Both places are emptied, since putting a skin on or off moves the figure from one to the
    // other.
    for (const place of [spr_ske, spr_ske2]) place.destroyChildren();
    if (skin === 0) EffectMng.addEffect(getPetEffId(), spr_ske, { loop: true });
    else SkeletonMng.addXiaKeZS(skin, spr_ske2, 0, 0, ScreenAdapt.adapterCond() ? 1 : SHORT_SCREEN_SCALE);
  }

  private celebrateStage(): void {
    const { scene } = this;
    if (!scene) return;
    scene.spr_eff2.destroyChildren();
    EffectMng.addEffect(STAGE_UP.effect, scene.spr_eff2);
    // The page takes no touches while the effect plays. The callback turns them on again and then
    // redraws figure and values, so it must run for the page to become usable.
    scene.mouseEnabled = false;
    clock.once(STAGE_UP.time, this, () => {
      scene.mouseEnabled = true;
      this.changView();
      this.updateView();
    });
  }

  // ---- touches ----

  private onPeiYangClick(): void {
    if (!getCurInfo()) return;
    // The cost is checked first, for both requests. With a full stage the next stage is asked for,
    // otherwise growth within the present one.
    if (!itemEnough()) say(Lang.v('pet', 'clbz'));
    else if (getStageState()) PBpet.reqStage(getcurPetid());
    else PBpet.reqDevelop(getcurPetid());
  }

  private openSpirit(): void {
    const pet = getCurInfo();
    if (!pet) return;
    // The button is only greyed in updateView, not disabled, so a touch can still tell what
    // unlocks the page.
    if (isSpiritOpen(pet)) PetLingZhi.create();
    else say(spiritText('lockTips', calIsLingzhiOpen().unlock));
  }

  /** The button that the guide points at. */
  get btn_peiyang(): Node | undefined {
    // Undefined before init and after dispose, so whoever asks has to allow for that.
    return this.scene?.btn_peiyang;
  }
}

/**
 * A pet that has gnosis counts as open even where calIsLingzhiOpen says no.
 */
const isSpiritOpen = ({ gnosis }: PetInfo): boolean => gnosis > 0 || calIsLingzhiOpen().boo;

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    PetMain: typeof PetMain;
  }
}
// Registers the class as soon as the module loads; the declaration above gives the same name its
// type.
provide('PetMain', PetMain);
