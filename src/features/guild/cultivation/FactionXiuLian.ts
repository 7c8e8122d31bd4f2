/*
 * Draws the window with the guild's practice skills, grouped under titles as a two-column grid of
 * cards, and the popup that raises one skill. Levels, states, prices and attribute values come
 * from FactionXLHelp, names and pictures from the skill table, and requests go out through
 * PBfactionxl. Tapping an open card creates the popup for its id; the popup's button sends the
 * raise, and the server's answer 3932 may set off an effect. Both windows do their drawing in the
 * callback handed to shows, so init only wires clicks and messages.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { LOGIN } from '../../../core/net/commands';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { type Image, Label } from '../../../engine';
import { ClientRedMng } from '../../../framework/ClientRedMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { tellRules } from '../../../ui/widgets/tellRules';
import { FactionXiuLianUI, FactionXLSkillUI, FactionXLUpTipUI } from './cultivation.ui';
import { type FactionXLAttrVo, FactionXLHelp, FactionXLState, STEP } from './FactionXLHelp';
import { PBfactionxl } from './PBfactionxl';

const RULES = 136;
const TITLE = { height: 56, fontSize: 30 } as const;
const CARD = { width: 408, height: 186 } as const;
const GAP = 18;
const COST = { w: 105, h: 105, center: true };
const [ENOUGH, LACK] = ['#575047', '#ce5344'];
const [GLOW, RISE] = [4001070, 4001071];

const contribution = () => CommonHelp.getItemOrPropNum(AttrId.FactionGongXian, 0);

const skill = (id: number, column: 'name' | 'overview' | 'icon' | 'bottomdesc') =>
  TableMng.v_s('bhxlskill', id, column);

/**
 * Cards and the popup share this, so a skill looks the same in both. A quality without an entry in
 * skillBgDict gets the background of quality 1, while the name's colour still follows the real
 * quality.
 */
function showSkill(id: number, ground: Image, icon: Image, label: Label): void {
  const quality = TableMng.v_n('bhxlskill', id, 'quality');
  ground.skin = `res/common/element/${XiakeHelp.skillBgDict[quality] ?? XiakeHelp.skillBgDict[1]}`;
  icon.skin = XiakeHelp.getSkillIconRes(skill(id, 'icon'));
  label.text = skill(id, 'name');
  label.color = GameColor.getColor(quality);
}

class SkillCard extends FactionXLSkillUI {
  constructor(private readonly id: number) {
    super();
    UIHelp.AddClick(this.box_click, this, this.press);
    showSkill(id, this.img_bg, this.img_icon, this.lb_name);
    this.lb_desc.text = skill(id, 'overview');
    this.lb_lv.text = GameUtil.format(Lang.v('factionxl', 'lb_lv'), FactionXLHelp.getSkillLV(id));
    this.img_recom.visible = TableMng.v_n('bhxlskill', id, 'recommend') > 0;
    // Greying only changes the look: the card still takes taps, and press then tells which level
    // is needed.
    this.spr_gray.gray = !FactionXLHelp.checkOpenSkill(id);
    this.showRed();
  }

  /**
   * Kept apart from the constructor so that showOwn can refresh the dots without rebuilding the
   * cards.
   */
  showRed(): void {
    this.img_red.visible = FactionXLHelp.checkUpEnough(this.id);
  }

  private press(): void {
    const needed = GameUtil.format(Lang.v('factionxl', 'lb_open_tx'), TableMng.v_n('bhxlskill', this.id, 'level'));
    if (FactionXLHelp.checkOpenSkill(this.id)) FactionXLUpTip.create(this.id);
    else say(needed);
  }
}

/** What the members of a guild practise, in groups. */
export class FactionXiuLian extends view(FactionXiuLianUI) {
  private cards: SkillCard[] = [];

  override init(): void {
    super.init();
    this.hear(LOGIN, () => PBfactionxl.refresh());
    tellRules(this.ui.btn_tip, RULES);
    this.shows(() => this.build());
  }

  override dispose(): void {
    // The dot is worked out once more on closing and handed over as 1 or 0, so the entry to this
    // window reflects what was spent here.
    ClientRedMng.updataSomeSys(SysId.FACTION_XL, Number(FactionXLHelp.checkAllRed()));
    super.dispose();
  }

  private build(): void {
    const { sp_items, lb_lv } = this.ui;
    sp_items.destroyChildren();
    // The old cards have just been destroyed with their parent's children, so the list must be
    // emptied too, or showOwn would touch dead cards.
    this.cards = [];
    let y = 0;
    for (const { type, ids } of FactionXLHelp.getXLUnitDatas()) {
      const title = sp_items.addChild(new Label());
      title.text = Lang.v('factionxl', `attradd${type as 1 | 2 | 3}`);
      Object.assign(title, { font: 'serif', bold: true, fontSize: TITLE.fontSize, color: '#1b2326', x: 8, y });
      y += TITLE.height;
      ids.forEach((id, index) => {
        const card = sp_items.addChild(new SkillCard(id));
        // Even indexes go left, odd ones right. With y at 56 after the first title, the third card
        // (index 2) lands at x 0, y 56 + 186 = 242.
        card.pos((index % 2) * CARD.width, y + Math.floor(index / 2) * CARD.height);
        this.cards.push(card);
      });
      // An odd last card still takes a whole row: three ids need two rows, 2 * 186 + 18 = 390, so
      // after a title of 56 the next group starts 446 lower.
      y += Math.ceil(ids.length / 2) * CARD.height + GAP;
    }
    sp_items.height = y;
    lb_lv.html = GameUtil.format(Lang.v('factionxl', 'lb_limit_lv'), FactionXLHelp.highestLevel());
    this.showOwn();
  }

  private showOwn(): void {
    this.ui.lb_own.text = GameUtil.format(Lang.v('factionxl', 'own'), GameUtil.numberShow(contribution()));
    for (const card of this.cards) card.showRed();
  }
}

const lineOf = ({ mess, attr, percent }: FactionXLAttrVo): string => `${mess}: ${attr}${percent ? '%' : ''}`;

/** A skill, what its next level brings, and what that costs. */
class FactionXLUpTip extends UILayer<FactionXLUpTipUI> {
  constructor(private readonly id: number) {
    super(FactionXLUpTipUI);
  }

  static create(id: number): void {
    new FactionXLUpTip(id).open();
  }

  override init(): void {
    super.init();
    const { ui, id } = this;
    showSkill(id, ui.img_bg, ui.img_icon, ui.lb_name);
    UIHelp.AddClick(ui.btn_up, this, this.raise);
    // Contribution may have come from somewhere else.
    this.hear(3932, () => {
      // The level read here must already be the new one, so the store has to take in 3932 before
      // this runs. Only multiples of STEP are celebrated: with a STEP of 10, reaching 10 would
      // count and 11 wouldn't.
      if (FactionXLHelp.getSkillLV(id) % STEP === 0) this.celebrate();
    });
    this.shows(() => this.draw());
  }

  private draw(): void {
    const { ui, id } = this;
    const level = FactionXLHelp.getSkillLV(id);
    const state = FactionXLHelp.checkIdState(id);
    // Builds one column of the comparison: the level first, then a line for each attribute. It
    // serves both the present level and the next.
    const values = (at: number) => {
      const lines = FactionXLHelp.valuesAt(id, at).map(lineOf);
      return [`${Lang.v('factionxl', 'lb_lv1')}: ${at}`, ...lines].join('<br/>');
    };
    const isFull = state === FactionXLState.Max;
    ui.lb_lv.text = GameUtil.format(Lang.v('factionxl', 'lb_lv'), level);
    ui.lb_now.html = values(level);
    ui.img_arrow.visible = ui.box_next.visible = !isFull;
    // At the highest level the box is hidden, and no values are asked for a level beyond the last.
    if (!isFull) ui.lb_next.html = values(level + 1);
    ui.box_upgrp.visible = state === FactionXLState.Upgrade;
    const locked = `${Lang.v('factionxl', 'lb_unlock')}${HtmlText.font(Lang.v('factionxl', 'lb_unlock1'), '#45516b')}`;
    ui.lb_lock.html = isFull ? Lang.v('factionxl', 'full') : locked;
    // Price and notice exclude each other. Only the Upgrade state shows the price; Max shows the
    // text for a full skill, and whatever other state remains shows the locked text.
    ui.lb_lock.visible = !ui.box_upgrp.visible;
    ui.lb_tupo.visible = ui.box_upgrp.visible;
    if (ui.box_upgrp.visible) this.showCost(level);
  }

  private showCost(level: number): void {
    const { ui, id } = this;
    const cost = FactionXLHelp.getUpItmestr(id);
    // The amount is the third field of the cost string, so "a_b_500" needs 500. It is compared
    // with the guild contribution held, whatever item the string names.
    const [held, needed] = [contribution(), Number(cost.split('_')[2])];
    ui.sp_item.destroyChildren();
    GoodsItemMng.CreateAndUpdate(ui.sp_item, cost, COST);
    ui.lbl_cost.html = `${HtmlText.font(held, held >= needed ? ENOUGH : LACK)}/${needed}`;
    // The same STEP test as in the 3932 listener, but one level ahead: were STEP 10, level 9 would
    // offer the 'tupo' label, and the raise to 10 would then play the effect.
    ui.btn_up.label = Lang.v('factionxl', (level + 1) % STEP === 0 ? 'tupo' : 'shengji');
    ui.btn_up.gray = held < needed;
    const { left, values } = FactionXLHelp.nextStep(id);
    const levels = GameUtil.format(Lang.v('factionxl', 'lb_lv'), left);
    ui.lb_tupo.html = GameUtil.format(skill(id, 'bottomdesc'), levels, ...values);
  }

  /**
   * The button can be pressed while grey: if the raise isn't affordable or allowed, this opens the
   * window for the missing item instead of sending a request. Without a registered opener nothing
   * happens.
   */
  private raise(): void {
    if (FactionXLHelp.checkUpEnough(this.id)) PBfactionxl.reqUp(this.id);
    else UIOpen.ToolsGetLocalShow?.(ItemCreateHelp.createItemByString(FactionXLHelp.getUpItmestr(this.id)));
  }

  private celebrate(): void {
    const { box_eff } = this.ui;
    box_eff.destroyChildren();
    // The second effect starts when the first completes, and the popup may have been closed by
    // then, so isdelete is checked before anything is added to box_eff.
    const complete = () => {
      if (!this.isdelete) EffectMng.addEffect(RISE, box_eff, { stopOnLast: true });
    };
    EffectMng.addEffect(GLOW, box_eff, { complete });
  }
}
