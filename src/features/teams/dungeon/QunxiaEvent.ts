/*
 * Puts an opponent on the map with his name, model and a glowing sign, and turns a tap on him into
 * a call for a fight. The looks come from the tables through the event's id, while `isGone` and
 * `challenge` ask the store anew each time.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import type { Point } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { getActionUnitInMap8way } from '../../../gfx/model/actionUnits';
import { onTap } from '../../../kits/map/onTap';
import { QunxiaEventUI } from './dungeon.ui';
import { PBqunxiahuicui } from './PBqunxiahuicui';
import { enemyOf, mapScale, sayNoCaptain } from './QunxiaHelp';

/** Whoever is beaten leaves his cell; events of other kinds stay. */
const LEAVES = 1001;
const FACES = 6;
/** Glows in the sign over his head. */
const FIGHT_MARK = { effect: 4000628, scale: 0.55 } as const;

/** Somebody who bars a cell. Only the captain calls for a fight. */
export class QunxiaEvent extends QunxiaEventUI {
  constructor(
    readonly id: number,
    readonly place: Point,
  ) {
    super();
    this.pos(place.x, place.y);
    // Whoever stands lower on the map is drawn in front: y 300 covers y 200.
    this.zOrder = place.y;
    const enemy = enemyOf(id);
    this.lb_name.text = TableMng.v_s('battleout', enemy, 'name');
    this.lb_name.color = GameColor.getColorScene(TableMng.v_n('battleout', enemy, 'pz'));
    getActionUnitInMap8way(null, this.sp_model, 0, 0, TableMng.v_n('battleout', enemy, 'tx'), mapScale(), FACES);
    const { width, height } = this.img_sign;
    const { effect, scale } = FIGHT_MARK;
    const middle = { x: width / 2, y: height / 2, scaleX: scale, scaleY: scale };
    EffectMng.addEffect(effect, this.img_sign, { ...middle, loop: true });
    onTap(this.btn_event, () => this.challenge());
  }

  /**
   * Both must hold: an event of another kind stays even when it is finished.
   */
  get isGone(): boolean {
    return TableMng.v_n('fubenshij', this.id, 'leix') === LEAVES && PBqunxiahuicui.finishEventIds_fb.includes(this.id);
  }

  /**
   * Calls for this very event, which needn't be the one `nextEvent` gives. A companion gets only a
   * notice.
   */
  private challenge(): void {
    if (PBqunxiahuicui.isLeader_fb) PBqunxiahuicui.askBattle(this.id);
    else sayNoCaptain();
  }
}
