/*
 * Lets the player choose food for a piece, forecasts the result and plays the feeding. A tap on a
 * cell arrives as an event in `choose`, which changes `selectIds` and redraws; `intensify` then
 * sends the choice. `playMeal` blocks drawing through `isEating` while lights fly from the old
 * cells, and `endMeal` drops the choice, fetches the raised piece and shows what it gained.
 */
import { DecimalMath } from '../../../core/data/DecimalMath';
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { ask, say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { GeomHelp } from '../../../gfx/GeomHelp';
import type { Secret } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { CostHelp } from '../../../ui/widgets/CostHelp';
import { PBsecret } from './PBsecret';
import { SecretConst } from './SecretConst';
import { type SecretAttrItemVo, SecretHelp } from './SecretHelp';
import { SecretIntensifyAttrItem } from './SecretInfoAttrItem';
import { SecretIntensifyItem } from './SecretIntensifyItem';
import { SecretIntensifyPopUI } from './SecretPops.ui';
import { changeLine } from './secretTexts';

const LIGHT = 4000079;
/**
 * Used for both the flight and the timer that ends the meal, so that the lights are removed as
 * they arrive.
 */
const FLIGHT = 200;
const TITLE = { color: '#fecb42', size: 60 };

/** Feeds other pieces to one, for copper. */
export class SecretIntensifyPop extends UILayer<SecretIntensifyPopUI> {
  /**
   * The `sid` of each chosen piece; the list leaves out the target, so it cannot be fed to itself.
   */
  private selectIds: string[] = [];
  /** What was eaten is still seen. */
  private isEating = false;

  private constructor(private vo: Secret) {
    super(SecretIntensifyPopUI);
  }

  static create(secret: Secret): void {
    new SecretIntensifyPop(secret).open();
  }

  override init(): void {
    super.init();
    this.hear(3832, () => this.endMeal());
    // `isEating` has to be set before the next draw, or the list is rebuilt and the cells the
    // lights start from are lost.
    this.hearFirst(3834, () => this.playMeal());
    this.ui.img_cost.skin = CommonHelp.getAttrDefineSmallIcon(AttrId.TongBi);
    UIHelp.AddClick(this.ui.btn_intensify, this, this.intensify, [], true);
    EventMng.instance.on(EventMng.SecretIntensifySelect, this, this.choose);
    this.shows(() => this.draw());
  }

  private choose(sid: string): void {
    const { partId } = this.vo;
    // Taking a piece back is possible even at the top level. A new one is refused only if those
    // already chosen reach the top, so the last piece accepted may overshoot, and its excess is
    // lost.
    if (this.selectIds.includes(sid)) this.selectIds = this.selectIds.filter((other) => other !== sid);
    else if (SecretHelp.getSecretIntensifyIsMax(partId, SecretHelp.getIntensifyAfterData(this.vo, this.selectIds).lv)) {
      say(Lang.v('secret', 'pop_max'));
      return;
    } else this.selectIds.push(sid);
    this.draw();
  }

  private intensify(): void {
    if (SecretHelp.getIsEnoughIntensify(this.selectIds)) {
      PBsecret.intensifyById(this.vo.sid, this.selectIds);
      return;
    }
    ask(this, Lang.v('secret', 'pop_no_enough_confirm'), () => UIOpen.YBTreeShow?.());
  }

  private draw(): void {
    if (this.isEating) return;
    const { ui, vo, selectIds } = this;
    const { partId, lv } = vo;
    const after = SecretHelp.getIntensifyAfterData(vo, selectIds);
    const isTop = SecretHelp.getSecretIntensifyIsMax(partId, after.lv);
    // At the top level there is no next row, so the need of that level itself is taken. The
    // forecast returns the same number as `exp`, and the bar stands full.
    const need = SecretHelp.needOf(partId, isTop ? after.lv : after.lv + 1);
    const color = GameColor.getColor(TableMng.v_n('secret_parts', partId, 'rarity'));
    ui.img_icon.skin = SecretHelp.getSmallIcon(partId);
    ui.lb_lv.text = `+${lv}`;
    ui.lb_lv_next.text = `→ +${after.lv}`;
    ui.lb_lv.color = ui.lb_lv_next.color = color;
    ui.lb_lv_next.visible = after.lv !== lv;
    // With 50 of 200 points the panel is 100 wide out of 400.
    ui.pl_exp.width = (after.exp / need) * SecretConst.EXP_W;
    ui.lb_exp.text = `${after.exp}/${need}`;
    // The bonus is that of the forecast level, but the unlocking levels still count from the
    // present one: at level 4 they are 6, then 9.
    UIHelp.fillList(ui.list_attrs, SecretIntensifyAttrItem, SecretHelp.getSecretAttrItemDatas(vo, after.lv, false));
    UIHelp.fillList(ui.list_items, SecretIntensifyItem, SecretHelp.getSecretIntensifyItemDatas(vo.sid, selectIds));
    const cost = SecretHelp.getIntensifyCostTongbi(selectIds);
    ui.box_cost.visible = cost !== 0;
    // With nothing chosen the cost is 0, so the cost also tells whether there is anything to feed.
    ui.btn_intensify.disabled = cost === 0;
    ui.lb_cost.text = String(cost);
    CostHelp.resIsEnough(ui.lb_cost, cost, AttrId.TongBi, 0, '#45516b');
  }

  /** The food turns into light that flies to the piece. */
  private playMeal(): void {
    this.isEating = true;
    const { sp_effects, img_icon, list_items } = this.ui;
    // Measured in the parent of `img_icon`, while the lights move inside `sp_effects`; the two
    // agree as long as `sp_effects` sits at the origin of that same parent.
    const target = { x: img_icon.x + img_icon.width / 2, y: img_icon.y + img_icon.height / 2 };
    // A chosen piece that has no cell in the list gets no light, but is fed all the same.
    const eaten = (list_items.cells as SecretIntensifyItem[]).filter(({ sid }) => this.selectIds.includes(sid));
    sp_effects.destroyChildren();
    for (const cell of eaten) {
      const place = sp_effects.globalToLocal(GeomHelp.middleOf(cell));
      cell.visible = false;
      tweens.to(EffectMng.addEffect(LIGHT, sp_effects, { x: place.x, y: place.y, loop: true }), target, FLIGHT);
    }
    this.after(FLIGHT, () => this.endMeal());
  }

  private endMeal(): void {
    // Has to fall before `draw`, which otherwise returns at once.
    this.isEating = false;
    const before = this.vo;
    this.ui.sp_effects.destroyChildren();
    this.selectIds = [];
    this.vo = SecretHelp.getSecretData(before.sid) ?? before;
    // Compares two objects, so the gains show only if the store replaces a raised piece instead of
    // altering it in place. A second run for the same meal finds equal levels and shows nothing.
    if (this.vo.lv !== before.lv) showGains(before, this.vo);
    this.draw();
  }
}

function showGains(before: Secret, after: Secret): void {
  // Merged lists hold one entry for each open attribute, so totals can be matched by id. A base of
  // 100 whose bonus goes from 20 to 35 gives a gain of 15; an attribute that was locked before
  // counts as 0 and gains its whole value.
  const old = SecretHelp.getSecretAttrItemDatas(before);
  const totalOf = (item: SecretAttrItemVo | undefined) => DecimalMath.add(item?.base ?? 0, item?.add ?? 0);
  const lines = SecretHelp.getSecretAttrItemDatas(after)
    .filter(({ lockLv }) => lockLv === undefined)
    .map((item) => ({
      id: item.id,
      gain: DecimalMath.sub(totalOf(item), totalOf(old.find(({ id }) => id === item.id))),
    }))
    .filter(({ gain }) => gain !== 0)
    .map(({ id, gain }) => changeLine(id, gain));
  const title = HtmlText.font(Lang.v('secret', 'pop_intensify_suc'), TITLE.color, TITLE.size);
  UIOpen.FlyWordSecondShow?.([title, ...lines]);
}
