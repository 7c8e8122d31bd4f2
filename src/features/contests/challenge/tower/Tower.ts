import { tweens } from '../../../../engine';
import { PBwanansi } from '../../../../state/challenge/PBwanansi';
import {
  BASE_Y,
  climbHeight,
  maxCreateNum,
  middleFloors,
  middleImgHeight,
  restPlace,
  topInterface_Y,
} from './towerPlace';
import { WanansiCengItem } from './WanansiCengItem';
import { WanansiHelp } from './WanansiHelp';
import type { WanansiSysUI } from './WanansiSys.ui';

const CLIMB = 500;
/** The upper edge of the base's picture is so far above that of a usual floor. */
const BASE_WALL = 119;
const FRONT = 10000;
/** The base gets its stamp when the player has left it two floors below. */
const BASE_STAMP_FROM = 3;

/** The pieces of the tower on the screen, and the climb from floor to floor. */
export class Tower {
  private readonly floors = WanansiHelp.floorIds().length;
  private readonly cells: readonly WanansiCengItem[];

  constructor(private readonly ui: WanansiSysUI) {
    const { box_tower, topPiece, basePiece } = ui;
    topPiece.y = topInterface_Y - middleImgHeight;
    basePiece.y = BASE_Y + BASE_WALL;
    topPiece.img_bg.skin = 'res/wanansi/was_ta_01.png';
    topPiece.img_bg.y = middleImgHeight - topInterface_Y;
    basePiece.img_bg.skin = 'res/wanansi/was_ta_03.png';
    basePiece.img_bg.y = -BASE_WALL;
    this.cells = Array.from({ length: maxCreateNum }, (_, index) => {
      const cell = box_tower.addChild(new WanansiCengItem());
      cell.y = topInterface_Y + index * middleImgHeight;
      cell.zOrder = FRONT - index;
      return cell;
    });
  }

  /** Shows the tower at rest, with the floor to fight in sight. */
  redraw(): void {
    this.showFloors(PBwanansi.topId);
    this.ui.box_tower.y = restPlace(PBwanansi.topId, this.floors);
  }

  /** From the floor that was just cleared to the next. */
  climb(arrived: () => void): void {
    const { topId } = PBwanansi;
    const height = climbHeight(topId, this.floors);
    const done = () => {
      this.redraw();
      arrived();
    };
    this.showFloors(topId - 1);
    const [cleared, next] = [topId - 1, topId].map((floor) => this.cells.find((cell) => cell.floor === floor));
    if (height === 0 || !cleared || !next) {
      done();
      return;
    }
    const { box_tower } = this.ui;
    box_tower.y = restPlace(topId - 1, this.floors);
    next.lock();
    cleared.playEffectMen(() => {
      const sink = { y: box_tower.y + height };
      tweens.to(box_tower, sink, CLIMB, null, () => next.playEffect(done));
    });
  }

  private showFloors(topId: number): void {
    const { topPiece, basePiece } = this.ui;
    const shown = middleFloors(topId, this.floors);
    for (const [index, cell] of this.cells.entries()) cell.setData(shown[maxCreateNum - 1 - index]!);
    topPiece.setEndPiece(this.floors);
    basePiece.setEndPiece(1);
    basePiece.img_cleared.visible = PBwanansi.topId >= BASE_STAMP_FROM;
  }
}
