/*
 * Lets the player draw a passive skill, plays a slot machine that ends on the result, and lists
 * the slots that may take it. A click on btn_xl sends the request; message 4107 brings the answer,
 * and either spin plays it out or, with the box ticked, it shows at once. While the reels turn,
 * effPlayIn holds back the result, a second request and the preview. The last turn clears it and
 * calls updateView.
 */
import { ask } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { LOGIN } from '../../../../core/net/commands';
import { GameColor } from '../../../../core/text/GameColor';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { type Node, tweens } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { CommonHelp } from '../../../../state/CommonHelp';
import { PBpet } from '../../../../state/cultivation/PBpet';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { GeneralSkillItem } from '../../heroes/GeneralSkillItem';
import { PetLookOver } from './PetLookOver';
import { PetSkillItem } from './PetSkillItem';
import { PetSkillXLItem } from './PetSkillXLItem';
import { PetXiLianUI } from './PetWindows.ui';
import { beiSkills, canTakePending, getxlItem, isSkillXl, LowSkill, randomSkillid, reqXiLian } from './petSkills';

const FRAME = 1000 / 12;
const EFFECT = { shown: 4000812, turning: 4000813, begun: 4000815 };
/**
 * The doors take about 333 ms, and 16 steps of 100 ms follow, so the reels stop near 1933 ms.
 * RING.end, about 2167 ms, gives touches back and has to stay later than that; otherwise clicks
 * would arrive while effPlayIn still refuses them.
 */
const DOORS = { left: 0, right: 581, way: 90, time: 4 * FRAME };
const RING = { delay: 3 * FRAME, end: 26 * FRAME, degrees: 720 };
/** The reel: how far and how long a step is, and where the lowest picture comes in again. */
const REEL = { pitch: 167, time: 100, top: -83, steps: 16 };
/** The place in the reel from which the last step brings the drawn skill into the middle. */
const BEFORE_MIDDLE = 1;

interface ReelPlace {
  readonly holder: Node;
  readonly icon: GeneralSkillItem;
}

/** Draws a new passive skill for the pet, and puts it into one of its slots. */
export class PetXiLian extends view(PetXiLianUI) {
  private effPlayIn = false;
  /** From top to bottom. */
  private reel: ReelPlace[] = [];
  private pending!: PetSkillItem;

  override init(): void {
    super.init();
    this.hear(LOGIN, () => this.showDrawn());
    // This has to run before the listener below: spin sets effPlayIn, and that makes the other one
    // return instead of giving the result away.
    this.hearFirst(4107, () => {
      if (!this.ui.ck_barrage.selected) this.spin();
    });
    this.hear(4107, () => {
      if (this.effPlayIn) return;
      this.showDrawn();
      EffectMng.addEffect(EFFECT.shown, this.ui.spr_eff3);
    });
    const { ui } = this;
    ui.ck_barrage.selected = PBpet.SKIP;
    const holders = [ui.spr_skill0, ui.spr_skill1, ui.spr_skill2, ui.spr_skill3];
    this.reel = holders.map((holder) => ({ holder, icon: holder.addChild(new GeneralSkillItem()) }));
    for (const { icon } of this.reel) icon.setData2(randomSkillid());
    this.pending = ui.spr_skill.addChild(new PetSkillItem());
    UIHelp.AddClick(ui.btn_xl, this, this.refine, [], true);
    UIHelp.AddClick(ui.btn_yulan, this, this.showPreview, [], true);
    this.shows(() => this.updateView());
    this.showDrawn();
  }

  override dispose(): void {
    // The choice is kept in PBpet so that the next opening starts with it; it is read before the
    // view is disposed.
    PBpet.SKIP = this.ui.ck_barrage.selected;
    super.dispose();
  }

  private updateView(): void {
    const { ui } = this;
    const cost = getxlItem();
    const held = CommonHelp.getItemOrPropNum(cost.type, cost.id);
    const color = held >= cost.num ? GameColor.getColor(GameColor.GREEN) : '#ce5344';
    ui.img_icon.skin = GoodsInfoHelp.getNIQInfo(cost.id, cost.type).iconskin;
    ui.lab_num.html = `${HtmlText.font(held, color)}/${cost.num}`;
    // The reels tell the result first.
    if (this.effPlayIn) return;
    const skill = isSkillXl();
    ui.now_skill.visible = skill > 0;
    ui.no_skill.visible = skill === 0;
    const slots = beiSkills().map((slot) => ({ ...slot, canTake: canTakePending(slot) }));
    UIHelp.fillList(ui.list_skill, PetSkillXLItem, slots);
    // 0 means that no drawn skill is waiting; the texts below then stay as they were, inside the
    // hidden now_skill.
    if (skill === 0) return;
    this.pending.setSkill(skill, 'bei');
    ui.lab_name.text = TableMng.v_s('skillsys', skill, 'name');
    GameColor.setColor2(ui.lab_name, TableMng.v_n('skillsys', skill, 'pinzhi'));
    ui.lab_desc.html = TableMng.v_s('skillsys', skill, 'des');
  }

  /** The drawn skill stands in the middle of the reel. */
  private showDrawn(): void {
    const skill = isSkillXl();
    if (skill > 0) this.reel[BEFORE_MIDDLE + 1]?.icon.setData2(skill);
  }

  private refine(): void {
    if (this.effPlayIn) return;
    if (!LowSkill()) {
      reqXiLian();
      return;
    }
    // Here the request is only handed to the question, so that LowSkill can hold back a draw until
    // the player agrees.
    ask(this, Lang.v('pet', 'tip3'), reqXiLian);
  }

  private showPreview(): void {
    if (!this.effPlayIn) PetLookOver.create();
  }

  // ---- the reels ----

  private spin(): void {
    const { ui } = this;
    this.effPlayIn = true;
    this.acceptTouches(false);
    this.clearEffects();
    // The last spin left the ring at 720 and the doors open. Without this reset the tweens would
    // start at their own ends and nothing would move.
    ui.img_circle.rotation = 0;
    ui.img_door1.x = DOORS.left;
    ui.img_door2.x = DOORS.right;
    EffectMng.addEffect(EFFECT.turning, ui.spr_eff, { loop: true });
    tweens.to(ui.img_door1, { x: DOORS.left - DOORS.way }, DOORS.time);
    tweens.to(ui.img_door2, { x: DOORS.right + DOORS.way }, DOORS.time, null, () => this.turn(1));
    tweens.to(ui.img_circle, { rotation: RING.degrees }, RING.end - RING.delay, null, null, RING.delay);
    this.after(RING.delay, () => EffectMng.addEffect(EFFECT.begun, ui.spr_eff2));
    this.after(RING.end, () => {
      this.clearEffects();
      this.acceptTouches(true);
      EffectMng.addEffect(EFFECT.shown, ui.spr_eff3);
    });
  }

  /**
   * Moves the reel down by one place and calls itself until step 16. In the last step the drawn
   * skill is put at index 1, y 84, and the move brings it to 251, the middle place.
   */
  private turn(step: number): void {
    const isLast = step === REEL.steps;
    for (const { icon } of this.reel) icon.setData2(randomSkillid());
    if (isLast) this.reel[BEFORE_MIDDLE]?.icon.setData2(isSkillXl());
    for (const { holder } of this.reel) tweens.to(holder, { y: holder.y + REEL.pitch }, REEL.time);
    this.after(REEL.time, () => {
      this.placeReel();
      if (!isLast) {
        this.turn(step + 1);
        return;
      }
      // Must come before updateView, which otherwise stops after the cost and leaves the old
      // result standing.
      this.effPlayIn = false;
      this.updateView();
    });
  }

  /** The lowest picture comes in again at the top. */
  private placeReel(): void {
    const lowest = this.reel.pop();
    if (lowest) this.reel.unshift(lowest);
    for (const [index, { holder }] of this.reel.entries()) {
      // Timer and tween last equally long, so a tween may not be quite finished. Stopping it and
      // setting the exact y keeps small errors from adding up over the steps.
      tweens.clearAll(holder);
      holder.y = REEL.top + index * REEL.pitch;
    }
  }

  private clearEffects(): void {
    for (const place of [this.ui.spr_eff, this.ui.spr_eff2, this.ui.spr_eff3]) place.destroyChildren();
  }

  private acceptTouches(accepts: boolean): void {
    if (this.posRoot) this.posRoot.mouseEnabled = accepts;
  }
}
