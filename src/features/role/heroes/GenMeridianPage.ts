/*
 * Shows the steps of a hero's meridian as a row of points and asks the server for the next step.
 * updateHero remembers the hero's id, draws the points and then either the need and cost of the
 * next step or the note that all are done. The button looks the hero up again, checks level and
 * cost in that order, and only then sends the request. Nothing is changed here in advance: the
 * points are drawn from hero.jingmai.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { Image } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { XiaKeInfo } from '../../../proto';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import type { GenMeridianPageUI } from './GenMeridianPage.ui';
import { HeroPage } from './HeroPage';

/**
 * The side of a point's square icon.
 */
const POINT = 64;
/**
 * The distance between the centres of two neighbouring points, so 86 remain free between the
 * icons.
 */
const PITCH = 150;

/** The second page of the hero screen: the meridian, step by step. */
export class GenMeridianPage extends HeroPage<GenMeridianPageUI> {
  private heroId = '';

  override initView({ btn_go }: GenMeridianPageUI): void {
    UIHelp.AddClick(btn_go, this, this.takeStep, [], true);
  }

  override updateHero(hero: XiaKeInfo, ui: GenMeridianPageUI): void {
    this.heroId = hero.id;
    const steps = XiakeHelp.getShowJingmaiIds(hero);
    const next = XiakeHelp.getNextJingmai(hero);
    // The star is read from the first step shown, which can stand for the others because the row
    // holds the steps of one star.
    const star = TableMng.v_n('xiakjm', steps[0] ?? 0, 'qixlv');
    ui.lb_star.text = GameUtil.format(Lang.v('xiake', 'jmStar'), star);
    this.showPoints(steps, hero, ui);
    ui.btn_go.visible = ui.box_cost.visible = next > 0;
    ui.img_red.visible = XiakeHelp.canJingmaiOne(hero);
    // 0 means that no step is left. Returning here keeps row 0 from being read for a level and a
    // cost.
    if (next === 0) {
      ui.lb_need.text = Lang.v('xiake', 'jmFull');
      return;
    }
    const level = TableMng.v_n('xiakjm', next, 'dengjxianz');
    // The level is named only while it is missing. The cost is shown in both cases.
    ui.lb_need.text = hero.lv < level ? GameUtil.format(Lang.v('xiake', 'jmLv'), level) : Lang.v('xiake', 'jmGain');
    ConsumeHelp.setConsumeLbShow(ui.box_cost, this.costOf(next), {
      fontSize: 26,
      imgWidth: 38,
      color: '#2b3538',
      strokeSize: 0,
    });
  }

  /** Steps taken are lit; the next one glows. */
  private showPoints(steps: readonly number[], hero: XiaKeInfo, { spr_points }: GenMeridianPageUI): void {
    // Old points and glows go first, since each redraw adds a full new set.
    spr_points.destroyChildren();
    const next = XiakeHelp.getNextJingmai(hero);
    const glow = XiakeHelp.jmCurrEffDict[hero.quality] ?? 0;
    for (const [index, step] of steps.entries()) {
      const point = spr_points.addChild(new Image('res/common/element/vq_chongicon_01.png'));
      // The row is centred on the origin of the sprite. Five steps stand at -300, -150, 0, 150 and
      // 300; a single one stands at 0.
      const x = (index - (steps.length - 1) / 2) * PITCH;
      // The position is that of the icon's corner, so half its size is taken off to put the centre
      // on x.
      point.size(POINT, POINT).pos(x - POINT / 2, -POINT / 2);
      point.gray = step > hero.jingmai;
      if (step === next) EffectMng.addEffect(glow, spr_points, { x, loop: true });
    }
  }

  private takeStep(): void {
    const hero = XiakeHelp.getGenByid(this.heroId);
    if (!hero || !XiakeHelp.isJmFuncOpen(hero.sysId, true)) return;
    // This relies on updateHero, which hides the button when no step is left; otherwise next would
    // be 0 here.
    const next = XiakeHelp.getNextJingmai(hero);
    const level = TableMng.v_n('xiakjm', next, 'dengjxianz');
    const cost = this.costOf(next);
    // The level comes before the cost: a hero who is too low is told so and is not sent to collect
    // items he could not use yet.
    if (hero.lv < level) say(GameUtil.format(Lang.v('xiake', 'jmLv'), level));
    else if (!ConsumeHelp.getConsumeTip(cost, '').status) UIOpen.ToolsGetLocalShow?.(cost);
    else {
      // The last step of the row completes the star and gets a sound of its own.
      const bringsStar = XiakeHelp.getShowJingmaiIds(hero).at(-1) === next;
      UISound.playUISound(bringsStar ? UISound.jmtp_17 : UISound.jmtl_16);
      PBxiake.askChongmai(hero.id);
    }
  }

  private costOf(step: number) {
    return ItemCreateHelp.createItemByString(TableMng.v_s('xiakjm', step, 'xiaoh1'));
  }
}
