/*
 * Announces a level rise: it works out what the rise brought, lists systems as rows and plays a
 * timed entrance. The rows are picked in create, which queues the view just when there are some.
 * Then init fills in texts and rows, and play hides the parts and brings them back in delayed
 * steps. Closing by touch is set up last, once the rows have started and ONE_MORE_TOUCH has
 * passed. The first dispose sends PopAniQueue.
 */
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { AttrId } from '../../../defs/GameEnum';
import { type Label, type Node, tweens } from '../../../engine';
import { ReachTarget } from '../../../framework/ReachTarget';
import { ONE_MORE_TOUCH } from '../../../framework/reading';
import { UILayer } from '../../../framework/UILayer';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { PBbag } from '../../../state/bag/PBbag';
import { RoleHelp } from '../../../state/role/RoleHelp';
import { PopAniQueueMng } from '../../../ui/prompts/PopAniQueueMng';
import { ShengJiUI } from './ShengJi.ui';
import { ShengJiItem } from './ShengJiItem';

const ROW_PITCH = 132;
const OUTSIDE = 800;
const EFFECTS = [4000311, 4000312, 4000313, 4000314, 4000315, 4000316];

/** The role has risen: its new level, what it gained, and the systems that opened or open next. */
export class ShengJi extends UILayer<ShengJiUI> {
  override showAnima = false;
  override clickBlankUnClose = true;
  /**
   * Milliseconds of one frame at 12 a second, about 83; play and its helpers count time in these.
   */
  private readonly oneframe_t = 1000 / 12;

  private constructor(
    private readonly old_lv: number,
    private readonly showIds: readonly number[],
  ) {
    super(ShengJiUI);
  }

  /** `oldLevel` is the level before the rise. Rewards that show already are looked at first. */
  static create(oldLevel: number): void {
    // The rows are fixed here from the old level, while showGains reads the current level when the
    // view starts.
    const rows = RoleHelp.getShowId(oldLevel);
    if (rows.length > 0) {
      PopAniQueueMng.getInstance().pushView('LvUpShow', oldLevel, () => new ShengJi(oldLevel, rows));
    } else if (ReachTarget.isShowing('LvUpShow')) ReachTarget.showNextOutFb();
  }

  override init(): void {
    super.init();
    this.showGains();
    this.showIds.forEach((id, index) => {
      this.ui.item.addChild(new ShengJiItem(id)).y = index * ROW_PITCH;
    });
    this.play();
  }

  override dispose(): void {
    // Read before super.dispose(), as that may set the flag. A repeated dispose then sends no
    // second event.
    const isFirst = !this.isdelete;
    super.dispose();
    if (isFirst) EventMng.instance.event(EventMng.PopAniQueue);
  }

  private showGains(): void {
    const { fc_lv, lb_tl0, lb_tl1, lb_jinli0, lb_jinli1 } = this.ui;
    const level = PBrole.getLV();
    fc_lv.value = String(level);
    // The old amount is counted back from the present one. Rising from 10 to 12 adds up the table
    // rows for 11 and 12; with 5 in each and 60 now, the old label says 50. If much was spent
    // since, the result could fall below zero, hence the floor.
    const show = (resource: AttrId, column: 'shengjzstl' | 'shengjzsjl', old: Label, now: Label) => {
      const count = PBbag.getResouceNum(resource, 0);
      let gained = 0;
      for (let passed = this.old_lv + 1; passed <= level; passed++) gained += TableMng.v_n('rolelv', passed, column);
      old.text = String(Math.max(0, count - gained));
      now.text = String(count);
    };
    show(AttrId.TiLi, 'shengjzstl', lb_tl0, lb_tl1);
    show(AttrId.Travel, 'shengjzsjl', lb_jinli0, lb_jinli1);
  }

  private play(): void {
    const { img_bg, spr_lv, spr_tl, spr_jl, img_fg, item, eff0, eff1, eff2 } = this.ui;
    const revealed = [spr_lv, spr_tl, spr_jl, img_fg];
    // Each part stays hidden until its own step shows it. The steps below all count their frames
    // from this moment, not from one another.
    for (const node of [...revealed, item]) node.visible = false;
    for (const id of EFFECTS) EffectSprite.preloadRes(id);
    UISound.playUISound(UISound.wjsj_3);
    this.fadeIn(img_bg, 2);
    this.at(1, () => EffectMng.addEffect(4000311, eff1, { y: -135 }));
    this.at(2, () => {
      EffectMng.addEffect(4000313, eff0, { x: -128, loop: true });
      // Starts 500 lower and rises to its place in the layout within two frames.
      tweens.from(eff0, { y: eff0.y + 500 }, 2 * this.oneframe_t);
    });
    this.at(3, () => EffectMng.addEffect(4000312, eff1, { y: -135, loop: true }));
    this.at(4, () => EffectMng.addEffect(4000314, eff2));
    this.at(7, () => {
      // The effect added one frame later gets 3 and so lies above this loop.
      EffectMng.addEffect(4000316, eff2, { loop: true }).zOrder = 2;
    });
    this.at(8, () => {
      EffectMng.addEffect(4000315, eff2).zOrder = 3;
    });
    // These start at frames 8, 9, 10 and 11, so img_fg comes in when the rows are already moving.
    for (const [index, node] of revealed.entries()) this.at(8 + index, () => this.fadeIn(node, 1));
    this.at(10, () => {
      this.slideRows();
      // The wait counts from frame 10, when the rows start, not from the opening of the view.
      this.after(ONE_MORE_TOUCH, () => this.closeOnTouch());
    });
  }

  /** Not before it can be read: it comes by itself, maybe under a finger that reads on. */
  private closeOnTouch(): void {
    const { root } = this.ui;
    this.clickBlankUnClose = false;
    // The paper is as good as what lies beside it.
    root.mouseEnabled = true;
    root.on('click', this, this.close);
  }

  private at(frame: number, step: () => void): void {
    // Frame 7 comes after about 583 milliseconds.
    this.after(frame * this.oneframe_t, step);
  }

  private fadeIn(node: Node, frames: number): void {
    node.visible = true;
    tweens.from(node, { alpha: 0 }, frames * this.oneframe_t);
  }

  /** The first row comes from the left, the second a little later from the right. */
  private slideRows(): void {
    const { item } = this.ui;
    const [first, second] = item.children;
    item.visible = true;
    // The first row takes two frames; the second waits one and takes one, so both arrive together.
    // Further rows would get no motion of their own.
    if (first) tweens.from(first, { x: -OUTSIDE }, 2 * this.oneframe_t);
    if (second) tweens.from(second, { x: OUTSIDE }, this.oneframe_t, null, null, this.oneframe_t);
  }
}
