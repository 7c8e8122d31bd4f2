/*
 * Draws who stands at a place before the dungeon: a seated person with a name plate, an empty
 * place that may offer an invitation, or a bare model while there is no room. `show` serves the
 * first two and `wait` the last. Both go through `stand`, which owns the skeleton and replaces it
 * only when the model changes.
 */
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { UIHelp } from '../../../framework/UIHelp';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import type { SkeletonPlayer } from '../../../gfx/skeleton/SkeletonPlayer';
import { fighter } from '../../../kits/people/Person';
import type { Seat } from './RoomKind';
import { QunxiaFigureUI } from './room.ui';

const SIZE = 0.44;

/** Somebody on his place before a dungeon, or the place that waits for him. */
export class SeatFigure extends QunxiaFigureUI {
  private figure: SkeletonPlayer | null = null;
  /**
   * 0 means that nobody stands here; it is also the starting state, so a first `stand(0)` does
   * nothing.
   */
  private model = 0;

  constructor(invite: () => void) {
    super();
    UIHelp.AddClick(this.btn_ask, this, invite, [], true);
  }

  show(seat: Seat | null, mayInvite: boolean): void {
    this.stand(seat ? fighter({ head: seat.head }).model : 0);
    this.img_nobody.visible = seat === null;
    this.btn_ask.visible = seat === null && mayInvite;
    this.box_plate.visible = seat !== null;
    // An empty place keeps the old texts, which do not show because the plate is already hidden.
    if (!seat) return;
    this.lb_name.text = seat.name;
    this.lb_name.color = GameColor.getColorScene(seat.quality);
    this.lb_power.text = GameUtil.numberShowM(Number(seat.power), true);
    this.lb_state.text = stateOf(seat);
  }

  /** Nobody has a place yet; somebody stands there all the same. */
  wait(model: number): void {
    this.stand(model);
    this.img_nobody.visible = this.btn_ask.visible = this.box_plate.visible = false;
  }

  private stand(model: number): void {
    // Repeated draws with the same model keep the running skeleton instead of building it anew.
    if (model === this.model) return;
    SkeletonMng.remove(this.figure);
    this.model = model;
    this.figure = model ? SkeletonMng.addXiaKeZS(model, this.sp_model, 0, 0, SIZE) : null;
  }
}

function stateOf({ isCaptain, isReady, left }: Seat): string {
  // The order of the tests matters. A captain is named as such whatever else is set, and a missing
  // `left` marks somebody hired before readiness is looked at. With `left` 2 and no `isReady`, the
  // result is '同行'.
  if (isCaptain) return '队长';
  if (left === undefined) return '受雇';
  if (isReady === undefined) return '同行';
  return isReady ? '已准备' : '未准备';
}
