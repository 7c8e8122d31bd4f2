/*
 * Lets testers try out effects, skeletons, figures and skills from one set of input fields. The
 * buttons share these fields, so la_eff is an effect, a skeleton, a body or a number for a skill
 * depending on the button pressed. Effects, skeletons and figures are kept in `tested`, and clear
 * destroys the kept one before the next is made.
 */
import { use } from '../../core/data/registry/helpers';
import type { Node, TextInput } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { view } from '../../framework/view';
import { EffectMng } from '../../gfx/effect/EffectMng';
import { ActionUnit } from '../../gfx/model/ActionUnit';
import { SkeletonMng } from '../../gfx/skeleton/SkeletonMng';
import { GmTestEffUI } from './GmTestEff.ui';

const EFFECT_TIME = 6000;
const FOLDER = 'resself/model/skeleton/';
/**
 * The names are joined to "act" to find their buttons, so each needs a button of that name in the
 * layout; "as const" lets the compiler check it.
 */
const ACTIONS = ['stand', 'walk', 'run', 'hit1', 'xuanyun'] as const;

/**
 * Empty or unreadable text counts as 0, so a test runs with half the fields blank.
 */
const numberIn = (input: TextInput): number => Number(input.text) || 0;

/** Shows an effect, a skeleton, a figure or a skill by its number. The next test takes the place of the last. */
export class GmTestEff extends view(GmTestEffUI) {
  private tested: Node | null = null;

  override init(): void {
    super.init();
    const { ui } = this;
    UIHelp.AddClick(ui.btnTest, this, () => this.testEffect());
    UIHelp.AddClick(ui.btn_ske, this, () => this.testSkeleton());
    for (const action of ACTIONS) UIHelp.AddClick(ui[`act${action}`], this, () => this.testAction(action));
    UIHelp.AddClick(ui.btnAct, this, () => this.testAction(ui.laAction.text));
    UIHelp.AddClick(ui.btnSkill, this, () => this.testSkill());
    UIHelp.AddClick(ui.btnSkillName, this, () => this.testSkillName());
  }

  private get isReversed(): boolean {
    return this.ui.laReverse.text === '1';
  }

  private clear(): void {
    // The field is emptied too, so a destroyed node is not destroyed again.
    this.tested?.destroy();
    this.tested = null;
  }

  private testEffect(): void {
    this.clear();
    const { unit, la_eff, la_time, inp_px, inp_py } = this.ui;
    // A time of 0, typed or left blank, falls back to 6000.
    const [x, y, time] = [numberIn(inp_px), numberIn(inp_py), numberIn(la_time) || EFFECT_TIME];
    const effect = EffectMng.addEffect(la_eff.text, unit, { x, y, time });
    effect.reverse = this.isReversed;
    this.tested = effect;
  }

  private testSkeleton(): void {
    this.clear();
    const { unit_spt, cb_pm00, cb_skefull, la_eff } = this.ui;
    // With the box ticked the skeleton hangs on the whole view instead of the marked spot.
    const parent = cb_pm00.selected ? this.ui : unit_spt;
    // One way takes the text as a file name, so "abc" loads "abc.sk" from the folder; the other
    // passes it on as an id.
    this.tested = cb_skefull.selected
      ? SkeletonMng.addMainScene(`${FOLDER}${la_eff.text}.sk`, parent)
      : SkeletonMng.addXiaKeZS(la_eff.text, parent, 0, 0);
  }

  private testAction(action: string): void {
    this.clear();
    const figure = this.ui.unit.addChild(new ActionUnit());
    figure.setBody(this.ui.la_eff.text);
    figure.setAction(action, numberIn(this.ui.la_time));
    figure.doBright();
    this.tested = figure;
  }

  private testSkill(): void {
    this.clear();
    const { la_eff, la_time, laSkill } = this.ui;
    const ended = () => console.log('技能演示完成');
    // The last argument is the opposite of the field: "1" passes false, anything else true.
    use('WuXueYuLanMng')
      ?.gInst()
      .setData(numberIn(la_eff), numberIn(la_time), numberIn(laSkill), this, ended, '', !this.isReversed);
  }

  private testSkillName(): void {
    const { la_eff, laSkill, inp_py, boLeft, boRight } = this.ui;
    // Reversed shows the name in the left box with side -1, otherwise in the right one with side
    // 1.
    const [parent, side] = this.isReversed ? [boLeft, -1] : [boRight, 1];
    use('BattleSkillName')?.preview(parent, numberIn(la_eff), numberIn(laSkill), side, numberIn(inp_py));
  }
}
