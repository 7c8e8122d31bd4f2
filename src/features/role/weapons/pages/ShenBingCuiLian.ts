/*
 * Shows a weapon's tempering level and sends requests for one level or for several. updateData
 * looks up the present level, the next one and a plan for several, and keeps them in fields; the
 * click handlers work from those fields, so they act on what was last shown. A request stores the
 * present attributes in `before`, and the answer that comes back through updateData is compared
 * with them to show the gains.
 */
import { use } from '../../../../core/data/registry/helpers';
import { say } from '../../../../core/data/registry/prompts';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { GameUtil } from '../../../../core/text/GameUtil';
import { UIHelp } from '../../../../framework/UIHelp';
import type { SbVo } from '../../../../proto';
import { PBshenbing } from '../PBshenbing';
import { getCuiLianRedByInfo } from '../redDots';
import {
  type Attributes,
  attributesText,
  attributeText,
  getCuiLianLvModel,
  getCuiLianLvUpShi,
  getLangStr,
  getTuPoLVList,
  PlanType,
  type TemperPlan,
  type WeaponLevel,
} from '../weapons';
import { ShenBingCuiLianUI } from './ShenBingCuiLian.ui';
import { openSource, showCost, showTraits, traitsOf, type WeaponPage } from './WeaponPage';

const TEMPERED = 4362;
const POP = { above: 50, step: 80 };

/** Tempering raises a weapon's attributes, by one level or by several at once. */
export class ShenBingCuiLian extends ShenBingCuiLianUI implements WeaponPage {
  private _info: SbVo | undefined;
  private now: WeaponLevel | undefined;
  private next: WeaponLevel | undefined;
  private plan: TemperPlan | undefined;
  /** Attributes of this weapon before the last request. */
  private before: Attributes | undefined;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.temper, [], true);
    UIHelp.AddClick(this.btn_shi, this, this.temperMore, [], true);
  }

  updateData(weapon: SbVo | undefined, cmd: number): void {
    // Attributes stored for one weapon must not be compared with those of another, so a change of
    // weapon drops them.
    if (weapon?.id !== this._info?.id) this.before = undefined;
    this._info = weapon;
    this.now = weapon && getCuiLianLvModel(weapon.sysId, weapon.quenching);
    this.next = weapon && getCuiLianLvModel(weapon.sysId, weapon.quenching + 1);
    // Needs `next` from the line above: at the top level there is no plan, both cost rows stay
    // empty and the buttons are hidden.
    this.plan = weapon && this.next && getCuiLianLvUpShi(weapon.sysId, weapon.quenching);
    this.lb_attr.html = this.now ? attributesText(this.now.attr, this.next?.attr) : '';
    showTraits(this.pl_item, traitsOf(weapon ? getTuPoLVList(weapon.sysId) : [], weapon?.breakLv ?? 0));
    this.img_max.visible = weapon !== undefined && !this.next;
    showCost(this.sp_good, this.next?.res ?? []);
    showCost(this.sp_goodshi, this.plan?.res ?? []);
    this.showButtons(weapon);
    // Comes last, because the gains are the difference between `before` and the `now` that was set
    // above.
    if (cmd === TEMPERED) this.showGains();
  }

  private showButtons(weapon: SbVo | undefined): void {
    const { next, plan } = this;
    const isRed = weapon !== undefined && getCuiLianRedByInfo(weapon);
    // Both dots need the weapon's own red state; the second also needs a plan that is affordable
    // and covers several levels.
    const hasPlan = isRed && plan?.resStatus === true && plan.type === PlanType.several;
    this.btn_ok.visible = this.btn_shi.visible = next !== undefined;
    // The label names the levels to gain, not the level to reach: a plan up to 17 for a weapon at
    // 12 shows 5.
    this.btn_shi.label = GameUtil.format(getLangStr('btn_shi'), (plan?.lv ?? 0) - (weapon?.quenching ?? 0));
    this.btn_ok.gray = !isRed;
    this.btn_shi.gray = !hasPlan;
    this.img_red.visible = isRed;
    this.img_red_shi.visible = hasPlan;
  }

  private temper(): void {
    if (!this._info || !this.next) return;
    // What is missing comes first: the message about the cap appears only when the cost of the
    // next level is covered.
    if (!this.next.resStatus) openSource(this.next.res);
    else if (this.plan?.type === PlanType.capped) say(getLangStr('tip_2'));
    else this.ask(this._info, 1);
  }

  private temperMore(): void {
    const { _info, plan } = this;
    if (!_info || !plan) return;
    if (!plan.resStatus) openSource(plan.res);
    else if (plan.type === PlanType.several) this.ask(_info, plan.lv - _info.quenching);
    else say(getLangStr(plan.type === PlanType.one ? 'tip_1' : 'tip_2'));
  }

  private ask({ id }: SbVo, levels: number): void {
    this.before = this.now?.attr;
    PBshenbing.reqCuiLian(id, levels);
  }

  /** What the last request has brought rises from the middle of the screen. */
  private showGains(): void {
    const { before, now } = this;
    // Cleared before the check, so one request shows its gains once, even if the same answer
    // refreshes the page again.
    this.before = undefined;
    if (!before || !now) return;
    // An attribute that is new at this level counts from 0 and rises with its full value.
    const gains = [...now.attr].map(([id, value]) => [id, value - (before.get(id) ?? 0)] as const);
    for (const [index, [id, gain]] of gains.filter(([, gain]) => gain > 0).entries()) {
      const text = attributeText(id, gain, 0, ['#86abd9']).replace(':&nbsp;', '+');
      // The index is counted after filtering, so unchanged attributes leave no gap. With a height
      // of 1000 the first text starts at 450, the second at 370.
      use('GeneralArrtPop')?.show(text, ScreenInfo.height / 2 - POP.above - index * POP.step);
    }
  }
}
