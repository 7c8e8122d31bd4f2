/*
 * Runs the puzzle of finding the changes between two pictures. A deal takes the pictures and the
 * places of the changes from the table and keeps the pictures hidden until start. A press on the
 * lower picture is compared with these places; a new find is kept, sent to the server and marked.
 * The places stay "x_y" strings throughout, serving as key, message and position alike.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { Image, type Point, type PointerEvent } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { PBtravel } from '../../travel/PBtravel';
import { hurry, type RegionPuzzle } from '../RegionPuzzle';
import { changeAt } from './changeAt';
import { TravelPickDiffUI } from './TravelPickDiff.ui';

/** Row of table `const`: how far from a change a finger still finds it. */
const REACH = 99;
const FOLDER = 'res/travelgame/travelpickdiff/';

/** Two pictures that aren't quite the same. */
export class TravelPickDiff extends TravelPickDiffUI implements RegionPuzzle {
  private readonly reach = ConstHelp.getConstNumber(REACH);
  private changes: readonly string[] = [];
  private found: string[] = [];
  /**
   * Where the last press began, in the coordinates of img_click, which are also those of the
   * changes.
   */
  private finger: Point = { x: 0, y: 0 };

  constructor() {
    super();
    // The click handler takes no position, so it is noted here, before the click that follows it.
    this.img_click.on('mousedown', this, ({ stageX, stageY }: PointerEvent) => {
      this.finger = this.img_click.globalToLocal({ x: stageX, y: stageY });
    });
    UIHelp.AddClick(this.img_click, this, this.pick);
  }

  deal(_layout: string, game: number): void {
    const [original = '', changed = ''] = TableMng.v_s('travel_game', game, 'bg').split(',');
    this.changes = TableMng.v_s('travel_game', game, 'xy').split(',');
    this.img_true.skin = `${FOLDER}${original}.jpg`;
    this.img_click.skin = `${FOLDER}${changed}.jpg`;
    hurry([this.img_true.skin, this.img_click.skin]);
    this.found = [];
    // The pictures get their skins now but stay hidden, so that nobody can search during the
    // count.
    this.img_true.visible = this.img_click.visible = false;
    this.draw();
  }

  start(): void {
    this.img_true.visible = this.img_click.visible = true;
  }

  end(): void {}

  private pick(): void {
    const change = changeAt(this.changes, this.finger, this.reach);
    // A change counts once: a second press on it neither raises the count nor sends anything. With
    // a reach of 40, a press at 335, 170 finds "300_200", being 35 and 30 away.
    if (!change || this.found.includes(change)) return;
    this.found.push(change);
    PBtravel.action(change);
    this.draw();
  }

  private draw(): void {
    const text = Lang.v('travelgame', 'lb_pick_diff_des');
    this.lb_des.text = GameUtil.format(text, this.found.length, this.changes.length);
    // All marks are made anew from found, so after a deal, when found is empty, none of the old
    // ones remain.
    this.sp_right.destroyChildren();
    for (const change of this.found) {
      const [x = 0, y = 0] = change.split('_').map(Number);
      const mark = this.sp_right.addChild(new Image(`${FOLDER}btn_qx01.png`));
      // Puts the middle of the mark on the change, not its corner.
      mark.anchorX = mark.anchorY = 0.5;
      mark.pos(x, y);
    }
  }
}
