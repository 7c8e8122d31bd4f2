/*
 * Shows the manuals of one hero: a ring of slots, a list of the manuals nobody wears, and buttons
 * that lead to raising, merging and the library. `initView` sets up effects, clicks and the list's
 * renderer, which do not depend on a particular hero. `updateHero` then fills everything that
 * does, and rebuilds the ring each time. Clicks and list cells read `this.hero` only when they
 * run, so they follow a change of hero without being wired again. What a tap on a slot or a book
 * does is decided by `heroWearer`.
 */
import { provide } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { textsOf } from '../../../../core/text/textsOf';
import { SysId } from '../../../../defs/SysId';
import type { Node } from '../../../../engine';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import type { UILayer } from '../../../../framework/UILayer';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { GenGongfaItem } from '../../../../kits/formation/GenGongfaItem';
import type { XiaKeInfo } from '../../../../proto';
import { GongFaHelp } from '../../../../state/manuals/GongFaHelp';
import { PBgongfa } from '../../../../state/manuals/PBgongfa';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { HeroPage } from '../../heroes/HeroPage';
import { GeneralGongfaUI } from './GeneralGongfa.ui';
import { heroWearer, showHeroSlot } from './heroWearer';

const text = textsOf('cangjingge');
const RULES = 44;
const COLUMNS = 5;
const RING = [4000689, 4000690];
const RAISED = 4000702;
const RAISED_ALL = 1424;

/** The manuals of a hero, as a page of the hero screen: his slots around him, and what he could learn. */
export class GeneralGongfa extends HeroPage<GeneralGongfaUI> {
  constructor(parent: Node, view: UILayer) {
    super(parent, view, GeneralGongfaUI);
  }

  override initView(ui: GeneralGongfaUI): void {
    // The scene can be absent when the news comes, so it is checked first. The effect plays
    // without the loop option, unlike the ring effects on the same node, and the list returns to
    // its top.
    this.hear(RAISED_ALL, () => {
      if (!this.scene) return;
      EffectMng.addEffect(RAISED, this.scene.sp_eff);
      this.scene.list_item.scrollTo(0, 0);
    });
    const { btn_hc, btn_go, btn_wfsm, btn_ronghe, sp_eff, list_item } = ui;
    for (const effect of RING) EffectMng.addEffect(effect, sp_eff, { loop: true });
    // The hero is looked up at the tap, not when the click is wired; without a hero nothing is
    // sent.
    UIHelp.AddClick(btn_hc, this, () => this.hero && PBgongfa.askOneKey(this.hero.id), [], true);
    UIHelp.AddClick(btn_go, this, () => SysOpenMng.gInst().OpenSys(SysId.CANGJINGGE), [], true);
    tellRules(btn_wfsm, RULES);
    UIHelp.AddClick(btn_ronghe, this, () => UIOpen.GongFaRH?.(), [], true);
    UIHelp.ListCommonInit(list_item, GenGongfaItem, {
      columns: COLUMNS,
      // Takes the manual from the list's current array, so a cell that is used again for another
      // index shows the right one.
      onRender: (cell, index) => this.hero && cell.showFree(heroWearer(this.hero), list_item.array[index]!),
    });
  }

  /**
   * The array must be set before `img_empty` looks at its length, or the message would follow the
   * previous list.
   */
  override updateHero(hero: XiaKeInfo, ui: GeneralGongfaUI): void {
    XiakeHelp.setGenName(ui.lb_name, hero);
    ui.fc_tianfu.text = String(hero.tianfu);
    ui.btn_ronghe.gray = !SysOpenMng.gInst().checkOpenSys(SysId.GONGFA_RH, false);
    this.showSlots(hero, ui.box_ring);
    ui.list_item.array = GongFaHelp.getNoDressList();
    ui.img_empty.visible = ui.list_item.array.length === 0;
    this.showLibrary(ui);
  }

  /**
   * The empty message depends on the library: if open, it sends the player there; if closed, it
   * says what opens it. It is set even while the label is hidden.
   */
  private showLibrary({ btn_go, img_empty }: GeneralGongfaUI): void {
    const isOpen = SysOpenMng.gInst().checkOpenSys(SysId.CANGJINGGE, false);
    btn_go.gray = !isOpen;
    img_empty.text = isOpen
      ? '架上空空，去藏经阁看看'
      : text('closed', SysOpenMng.gInst().getOpenDes(SysId.CANGJINGGE));
  }

  /** The first slot at the top, the others clockwise. */
  private showSlots(hero: XiaKeInfo, ring: Node): void {
    // The cells are made anew on each update, so the old ones must go first or they would pile up.
    ring.destroyChildren();
    const count = GongFaHelp.getMaxKongNum();
    const radius = ring.width / 2;
    for (let index = 0; index < count; index++) {
      // The -90 turns the start from the right side to the top. With 4 slots the angles are -90,
      // 0, 90 and 180 degrees: top, right, bottom, left, because y grows downwards. With no slots
      // the loop never runs, so nothing is divided by 0.
      const angle = ((index * 360) / count - 90) * (Math.PI / 180);
      const cell = ring.addChild(new GenGongfaItem());
      showHeroSlot(cell, hero, index + 1);
      // Subtracting half a cell puts its middle on the circle. On a ring 630 wide the radius is
      // 315, so the first cell is centred at (315, 0) and half of it stands above the box. The
      // radius serves both axes, which needs a square ring.
      cell.pos(radius + radius * Math.cos(angle) - cell.width / 2, radius + radius * Math.sin(angle) - cell.height / 2);
    }
  }
}

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    GeneralGongfa: typeof GeneralGongfa;
  }
}
provide('GeneralGongfa', GeneralGongfa);
