/*
 * Shows one person and plays what the server reports: a walk along a list of points, or a
 * gathering that lasts a fixed time. Walking is a chain of tweens, one for each stretch, and each
 * starts the next when it ends. Gathering breaks the chain and blocks the own player's taps until
 * its timer runs out. The herb is reported as taken exactly once, at that moment or on removal.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { clock, type Point, type Rect, tweens } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { GeomHelp } from '../../../../gfx/GeomHelp';
import { ActionName } from '../../../../gfx/model/ActionName';
import type { Named } from '../../../../kits/crowd/namesApart';
import type { GC_1239, YaoYuanPlayer } from '../../../../proto';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { CaiYaoPlayerItemUI } from './CaiYao.ui';
import { CaiYaoConst } from './CaiYaoConst';
import { CaiYaoHelp } from './CaiYaoHelp';

const GATHERING_TIME = 3000;
const SIZE = 0.8;
const WAYS = { right: 2, left: 6 };

/** Somebody in the garden. */
export class CaiYaoPlayerItem extends CaiYaoPlayerItemUI implements Named {
  /** Not while gathering. */
  isCanAction = true;
  readonly rid: string;
  private readonly model;
  private route: Point[] = [];
  private gathering: GC_1239 | null = null;

  constructor({ rid, name, model, quality, pos }: YaoYuanPlayer) {
    super();
    this.rid = rid;
    this.lb_name.text = name;
    this.lb_name.color = XiakeHelp.getShowPinzColor(quality, true);
    // The last point counts if the position holds several, and an empty one puts the player at 0,
    // 0.
    const { x, y } = CaiYaoHelp.routeToPoss(pos).at(-1) ?? { x: 0, y: 0 };
    this.pos(x, y);
    const { stand } = ActionName;
    this.model = UIHelp.getActionUnitNoShadow(null, this.sp_action, 0, 0, model, SIZE, 0, stand, undefined, false);
  }

  get infoArea(): Rect {
    const { textWidth, y, height } = this.lb_name;
    // The label is centred on the feet, so the text reaches half its width to each side: 100 wide
    // at x 500 covers 450 to 550.
    return { x: this.x - textWidth / 2, y: this.y + y, width: textWidth, height };
  }

  set showsInfo(shown: boolean) {
    this.lb_name.visible = shown;
  }

  /** From where the player is now; the rest of an earlier way is dropped. */
  walk(route: string): void {
    // Without this the old tween would go on pulling the player towards its own target.
    tweens.clearAll(this);
    this.route = CaiYaoHelp.routeToPoss(route);
    this.goOn();
  }

  gather(gathering: GC_1239): void {
    tweens.clearAll(this);
    this.isCanAction = false;
    this.gathering = gathering;
    this.model.setAction(ActionName.rest);
    clock.once(GATHERING_TIME, this, this.endGathering);
  }

  /** Who leaves in the middle of it takes the herb along. */
  override destroy(): void {
    this.takeHerb();
    super.destroy();
  }

  private endGathering(): void {
    this.isCanAction = true;
    this.act(ActionName.stand);
    this.takeHerb();
  }

  private takeHerb(): void {
    const { gathering } = this;
    // Forgotten before the event is raised, so a later destroy finds nothing to report again.
    this.gathering = null;
    if (gathering) EventMng.instance.event(EventMng.CaiYaoFinish, gathering);
  }

  private goOn(): void {
    const next = this.route.shift();
    if (!next) {
      this.act(ActionName.stand);
      return;
    }
    // On a stretch straight up or down the player keeps facing the same way.
    if (next.x !== this.x) this.model.setWay(next.x > this.x ? WAYS.right : WAYS.left);
    this.act(ActionName.run);
    // Time grows with distance, which keeps the speed even: 150 points take 300 milliseconds.
    const time = GeomHelp.distance(this.x, this.y, next.x, next.y) * CaiYaoConst.MOVE_TIME;
    tweens.to(this, { ...next }, time, null, () => this.goOn());
  }

  private act(action: string): void {
    // Setting the same action again is avoided, so running isn't begun anew at every turn of the
    // way.
    if (this.model.getAction() !== action) this.model.setAction(action);
  }
}
