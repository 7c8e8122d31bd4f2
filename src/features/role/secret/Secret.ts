/*
 * Shows one hero's secret pieces on a wheel, the attributes and suits they add up to, and a strip
 * of heroes to switch between. xiakeIndex decides whose pieces are shown; updateView redraws
 * everything from it and from the store. Dragging the strip or the select event leads to
 * selectHero, while a tap on the wheel opens a popup for the part that was hit. A 3833 message
 * sets off showChange, which floats the differences and may start a burst of light.
 */
import { DecimalMath } from '../../../core/data/DecimalMath';
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { AttrStrHelp, type AttrValue } from '../../../core/text/AttrStrHelp';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { AttrId } from '../../../defs/GameEnum';
import { type PointerEvent, Sprite } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { create, type XiaKeInfo } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { PBsecret } from './PBsecret';
import { SecretAttrItemUI, SecretSuitItemUI, SecretUI, WHEEL } from './Secret.ui';
import { POSITIONS, SecretConst, SecretOperation } from './SecretConst';
import { SecretHelp, type SecretSuitItemVo } from './SecretHelp';
import { SecretInfoPop } from './SecretInfoPop';
import { SecretSlot } from './SecretSlot';
import { SecretWearPop } from './SecretWearPop';
import { SecretXiakeItem } from './SecretXiakeItem';
import { SuitEffects } from './SuitEffects';
import { attributeName, changeLine, unitOf } from './secretTexts';

const { SCROLL_X } = SecretConst;
/** Where the heroes rest; the chosen one stands in the middle. */
const PLACES = [-110, 80, 240, 450, 660, 820, 1010];
/**
 * Index of 450 in PLACES, the centre of a window 900 wide. With hero 5 chosen, the seven places
 * hold heroes 2 to 8.
 */
const MIDDLE = 3;
const FLAMES = { effect: 4000610, places: [195, 814], y: 602 };
const WORDS_ABOVE = -306;

class SecretAttrItem extends SecretAttrItemUI {
  refreshData({ id, v }: AttrValue): void {
    this.lb_name.text = `${attributeName(id)}：${v}${unitOf(id)}`;
  }
}

class SecretSuitItem extends SecretSuitItemUI {
  refreshData({ id, skillId, count }: SecretSuitItemVo): void {
    const color = GameColor.getColor(TableMng.v_n('secret_suit', id, 'rarity'));
    this.lb_name.text = GameUtil.format(Lang.v('secret', 'lb_suit_num'), count);
    this.lb_name.color = color;
    this.lb_des.color = color;
    this.lb_des.html = TableMng.v_s('skillsys', skillId, 'des');
  }
}

/** The secret pieces of a hero on a wheel, with the heroes to choose from above it. */
export class Secret extends UILayer<SecretUI> {
  private xiakeIndex = 0;
  /**
   * Where on the stage the press began; the offset of a drag is measured from here.
   */
  private originX = 0;
  private xiakeItems: readonly SecretXiakeItem[] = [];
  private slots: readonly SecretSlot[] = [];
  private effects!: SuitEffects;
  /**
   * Timers that the effects have asked for, kept so that endBurst can remove them before they run.
   */
  private readonly delays: number[] = [];

  private constructor(
    private readonly xiakeList: readonly XiaKeInfo[],
    heroId: string,
  ) {
    super(SecretUI);
    // An id that isn't in the list gives -1, which becomes the first hero.
    this.xiakeIndex = Math.max(
      0,
      xiakeList.findIndex(({ id }) => id === heroId),
    );
  }

  /** Without a hero the role's own is shown. */
  static create(heroId = ''): void {
    const heroes = XiakeHelp.getGenListSorted();
    if (heroes.length > 0) new Secret(heroes, heroId || (XiakeHelp.getRole()?.id ?? '')).open();
  }

  override init(): void {
    super.init();
    // showChange reads what PBsecret has recorded from this same message, so the store must have
    // taken it in first.
    this.hear(3833, () => this.showChange());
    const { ui } = this;
    // Later children are drawn over earlier ones, so the burst lies above the lasting effect.
    // SuitEffects takes the two in the opposite order.
    const [keep, burst] = [ui.sp_effect.addChild(new Sprite()), ui.sp_effect.addChild(new Sprite())];
    this.effects = new SuitEffects([burst, keep], (ms, run) => {
      this.delays.push(this.after(ms, run));
    });
    this.xiakeItems = PLACES.map((x) => ui.box_xiake.addChild(new SecretXiakeItem(x)));
    this.slots = POSITIONS.map((pos) => ui.sp_slots.addChild(new SecretSlot(pos)));
    ui.box_click.on('click', this, this.tapWheel);
    ui.box_strip.on('mousedown', this, this.startDrag);
    EventMng.instance.on(EventMng.SecretXiakeSelect, this, this.selectHero);
    for (const x of FLAMES.places) EffectMng.addEffect(FLAMES.effect, ui.sp_effect_bg, { x, y: FLAMES.y, loop: true });
    this.shows(() => this.updateView());
  }

  private get heroId(): string {
    return this.xiakeList[this.xiakeIndex]?.id ?? '';
  }

  private updateView(): void {
    const { ui, heroId } = this;
    this.layOutHeroes();
    for (const slot of this.slots) slot.updateData(heroId);
    ui.lb_empty.visible = ui.lb_noSuit.visible = SecretHelp.getSecretMapById(heroId).size === 0;
    // A redraw in the middle of a burst must not start the lasting effect over it.
    if (!this.effects.isBurst) this.effects.playKeepAni(heroId);
    const attributes = AttrStrHelp.transformAttrMapToArray(SecretHelp.getXiakeSecretAttrs(heroId));
    UIHelp.fillList(ui.list_attrs, SecretAttrItem, attributes);
    UIHelp.fillList(ui.list_suits, SecretSuitItem, SecretHelp.getSecretSuitItemDatas(heroId));
  }

  private showChange(): void {
    const { beforeAttr, afterAttr } = PBsecret.wearChangeData;
    // An earlier burst may still have timers running, which would otherwise reach into the new
    // one.
    this.endBurst();
    // Both sets of keys are needed, or an attribute that is lost altogether would go unmentioned.
    // From 1: 100 and 2: 30 to just 1: 150 gives +50 for 1 and -30 for 2; unchanged attributes are
    // left out.
    const lines = [...new Set([...afterAttr.keys(), ...beforeAttr.keys()])]
      .map((id) => ({ id, difference: DecimalMath.sub(afterAttr.get(id) ?? 0, beforeAttr.get(id) ?? 0) }))
      .filter(({ difference }) => difference !== 0)
      .map(({ id, difference }) => changeLine(id, difference));
    UIOpen.FlyWordSecondShow?.(['', ...lines], WORDS_ABOVE);
    // Taking a piece off brings no burst, nor does putting one on while the hero has no active
    // suit.
    this.effects.isBurst = PBsecret.operation === SecretOperation.wear && SecretHelp.getActiveSuitId(this.heroId) > 0;
    if (this.effects.isBurst) this.effects.playBurstAni(this.heroId);
  }

  // ---- the wheel ----

  private tapWheel({ stageX, stageY }: PointerEvent): void {
    // The part is worked out from the wheel's own coordinates, as one box takes the taps for all
    // slots.
    const { x, y } = this.ui.box_click.globalToLocal({ x: stageX, y: stageY });
    const pos = SecretHelp.getClickPart(x, y, WHEEL.size);
    if (pos === undefined) return;
    // A worn piece opens its details, with choose handed on for a change. An empty part offers the
    // pieces that fit it, or shows where to get some if there are none.
    const worn = SecretHelp.getSecretMapById(this.heroId).get(pos);
    const choose = () => SecretWearPop.create(this.heroId, pos);
    if (worn) SecretInfoPop.create(worn.sid, this.heroId, choose);
    else if (SecretHelp.getWearSecretsByPos(pos).length > 0) choose();
    else UIOpen.ToolsGetLocalShow?.(create('Item', { type: AttrId.Secret }));
  }

  // ---- the heroes ----

  private layOutHeroes(): void {
    const { xiakeIndex } = this;
    // A drag moves the whole box, so it has to return to 0 before the heroes are dealt out to
    // their places again.
    this.ui.box_xiake.x = 0;
    for (const [place, item] of this.xiakeItems.entries()) {
      const index = xiakeIndex - MIDDLE + place;
      // Near either end of the list the index falls outside it, and the item is given undefined.
      // With the first hero chosen, that holds for the three places on the left.
      item.updateData(this.xiakeList[index], index, xiakeIndex);
    }
  }

  private selectHero(index: number): void {
    if (index === this.xiakeIndex) {
      // The hero stays the same, so putting the strip back in place is enough and a running burst
      // goes on.
      this.layOutHeroes();
      return;
    }
    this.xiakeIndex = index;
    // The burst belongs to the former hero and must end before the next one is drawn.
    this.endBurst();
    this.updateView();
  }

  private endBurst(): void {
    // splice empties the list while handing over its ids, so the next burst starts with none.
    for (const delay of this.delays.splice(0)) TimerMgr.RemoveTimer(delay);
    this.effects.stop();
  }

  private startDrag({ stageX }: PointerEvent): void {
    const { box_strip } = this.ui;
    this.originX = stageX;
    // Listened to only during a press; dropDrag takes all three off again.
    box_strip.on('mousemove', this, this.drag);
    box_strip.on('mouseup', this, this.endDrag);
    box_strip.on('mouseout', this, this.dropDrag);
  }

  /** There is nobody beyond the first and the last hero. */
  private offsetOf({ stageX }: PointerEvent): number {
    const offset = stageX - this.originX;
    // Pulling to the right brings the hero before, pulling to the left the one after. An offset of
    // 0 lands in the second case, where either outcome is 0.
    const isEnd = offset > 0 ? this.xiakeIndex === 0 : this.xiakeIndex === this.xiakeList.length - 1;
    return isEnd ? 0 : offset;
  }

  private drag(event: PointerEvent): void {
    const offset = this.offsetOf(event);
    if (offset === 0) return;
    // The strip travels at most SCROLL_X either way, and the scaling of the heroes runs from 0 to
    // 1 over the same distance.
    this.ui.box_xiake.x = Math.max(-SCROLL_X, Math.min(SCROLL_X, offset));
    for (const item of this.xiakeItems) item.updateMoveScale(Math.min(1, Math.abs(offset) / SCROLL_X), offset > 0);
  }

  private endDrag(event: PointerEvent): void {
    const offset = this.offsetOf(event);
    this.dropDrag();
    // Half of SCROLL_X is enough to change heroes. Hero 4 pulled to the right gives 4 - 1 = 3, and
    // to the left 4 + 1 = 5.
    if (Math.abs(offset) >= SCROLL_X / 2) this.selectHero(this.xiakeIndex - Math.sign(offset));
  }

  private dropDrag(): void {
    const { box_strip } = this.ui;
    box_strip.off('mousemove', this, this.drag);
    box_strip.off('mouseup', this, this.endDrag);
    box_strip.off('mouseout', this, this.dropDrag);
    // Leaving the strip with the pointer ends here without a change of hero, so everything has to
    // go back to its place.
    this.layOutHeroes();
  }
}
