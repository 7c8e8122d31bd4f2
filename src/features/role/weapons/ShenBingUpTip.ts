/*
 * Announces that a weapon has gained a star or a fusion level. init() fills in the texts and the
 * light while weapon and texts are still unseen, and appear() brings them in a moment later with
 * the effects. The isFusion flag picks the level list, the title, the stars or flames and the pair
 * of effects.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlColorHelp } from '../../../core/text/HtmlColorHelp';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { TweenHelp } from '../../../gfx/tween/TweenHelp';
import type { SbVo } from '../../../proto';
import { ShenBingTuPoTipUI } from './ShenBingTips.ui';
import { showFlames } from './showFlames';
import { showStars } from './showStars';
import { attributesText, fusionAttributes, getRongZhuList, getShenBingPz, getTuPoLVList, nameOf } from './weapons';

const GAIN = '#8fd29b';
const COLORS = ['#dddddd', GAIN];
const BURST = 4000527;
/**
 * The burst is added once as the weapon appears; the glow follows 200 later and loops until the
 * window closes.
 */
const STAR = { burst: 4000820, glow: 4000819 };
const FUSION = { burst: 4001317, glow: 4001316 };
/** The light behind the weapon, by its quality. */
const GROUNDS: Readonly<Record<number, number>> = { 4: 4000552, 5: 4000240, 6: 4000241, 7: 4001098 };
const PLAIN_GROUND = 4000523;
const APPEARS = 400;

/** A weapon has got a star, or another fusion level. */
export class ShenBingUpTip extends UILayer<ShenBingTuPoTipUI> {
  constructor(
    private readonly weapon: SbVo,
    private readonly isFusion: boolean,
  ) {
    super(ShenBingTuPoTipUI);
  }

  static create(weapon: SbVo, isFusion: boolean): void {
    new ShenBingUpTip(weapon, isFusion).open();
  }

  override init(): void {
    super.init();
    this.AddBlackBg();
    const { ui, weapon, isFusion } = this;
    const { sysId, castLv, breakLv } = weapon;
    const quality = getShenBingPz(sysId, castLv);
    // Both lists are searched by lv below, so one lookup serves stars and fusion.
    const levels = isFusion ? getRongZhuList(sysId) : getTuPoLVList(sysId);
    const reached = levels.find(({ lv }) => lv === (isFusion ? castLv : breakLv));
    UIHelp.AddClick(ui.btn_box, this, this.close);
    ui.lb_title.text = isFusion ? '熔铸成功' : '突破成功';
    ui.sp_star.visible = !isFusion;
    showStars(ui.sp_star, breakLv);
    // After a new star the flames get 0, even if the weapon has a fusion level.
    showFlames(ui.sp_rongzhu, isFusion ? castLv : 0);
    ui.lb_now.text = nameOf(weapon);
    ui.lb_now.color = GameColor.getColorScene(quality);
    // A level missing from the list leaves the message blank instead of failing.
    ui.lb_msg.html = HtmlColorHelp.replaceHtmlColor(reached?.msg ?? '', GAIN);
    // Sets the level before against the one reached: after a fusion to 3, the attributes of level
    // 2 stand beside those of the entry with lv 3. A new star shows only its message.
    ui.lb_attr.html = isFusion ? attributesText(fusionAttributes(sysId, castLv - 1), reached?.attr, COLORS) : '';
    EffectMng.addEffect(GROUNDS[quality] ?? PLAIN_GROUND, ui.sp_bg, { loop: true }).scale(1.37, 1.37);
    EffectMng.addEffect(TableMng.v_n('shenb', sysId, 'moxid'), ui.sp_icon, { loop: true }).scale(1.3, 1.3);
    // Hidden here and at alpha 0 below, since appear() starts from this state after APPEARS.
    ui.sp_icon.visible = false;
    ui.img_bg.alpha = 0;
    this.after(APPEARS, () => this.appear());
  }

  private appear(): void {
    const { ui } = this;
    const { burst, glow } = this.isFusion ? FUSION : STAR;
    ui.sp_icon.visible = true;
    // Starts at one and a half times its size and shrinks to normal, so the weapon seems to drop
    // into place.
    ui.sp_icon.scale(1.5, 1.5);
    tweens.to(ui.sp_icon, { scaleX: 1, scaleY: 1 }, 200);
    tweens.to(ui.img_bg, { alpha: 1 }, 200, null, null, 500);
    EffectMng.addEffect(burst, ui.sp_title).scale(0.8, 0.8);
    this.after(200, () => {
      EffectMng.addEffect(BURST, ui.sp_title);
      EffectMng.addEffect(glow, ui.sp_title, { loop: true }).scale(0.8, 0.8);
    });
    TweenHelp.ContinueFlicker(this, ui.lb_close);
  }
}
