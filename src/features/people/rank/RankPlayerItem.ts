/*
 * Shows a place on the podium in one of three states: taken, known to be empty, or not yet known.
 * setData sets pedestal, place picture and visibility in all of them, and goes on to the player's
 * details if there is an entry. The skeleton figure is the costly part and is rebuilt just when
 * the head changes. The type of the board comes from PBrank, so it must match the entry given.
 */
import { TableMng } from '../../../core/data/TableMng';
import { registerLayoutClass } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import type { SkeletonPlayer } from '../../../gfx/skeleton/SkeletonPlayer';
import { PBroleSys } from '../../../login/PBroleSys';
import type { RankInfo } from '../../../proto';
import { PBrank } from '../../../state/rank/PBrank';
import { RankConst } from '../../../state/rank/RankConst';
import { RankHelp } from '../../../state/rank/RankHelp';
import { RoleHelp } from '../../../state/role/RoleHelp';
import { RankPlayerItemUI } from './RankPlayerItem.ui';
import { colorOfRank, nameOfRank } from './rankTexts';

const FIGURE_SCALE = 0.5;
const PEDESTALS = ['gold', 'silver', 'bronze'];

/** One of the first three places of a leaderboard, with its figure. */
export class RankPlayerItem extends RankPlayerItemUI {
  private figure: SkeletonPlayer | null = null;
  /**
   * Head the present figure was built for. It survives an empty place, so the same player coming
   * back needs no new figure.
   */
  private headId = 0;
  private rid = '';

  constructor() {
    super();
    UIHelp.AddClick(this.box_model, this, this.openCard);
  }

  /** `place` counts from 1; it may be empty, which nobody knows before the server has told. */
  setData(place: number, entry: RankInfo | undefined, isKnown: boolean): void {
    // Places count from 1 and the arrays from 0: place 1 takes gold, place 3 bronze.
    this.img_pedestal.skin = `res/room/pedestal_${PEDESTALS[place - 1]}.png`;
    this.img_place.skin = RankConst.RES_RANK[place - 1] ?? '';
    this.box_model.visible = this.box_name.visible = entry !== undefined;
    // Before the answer has come neither the player nor the empty sign is shown, so a place is not
    // called vacant too early.
    this.img_none.visible = this.lb_empty.visible = isKnown && !entry;
    // A missing entry and a title of 0 both hide the picture; its old skin may stay, since it is
    // not seen.
    this.img_title.visible = (entry?.title ?? 0) > 0;
    this.img_touxian.visible = (entry?.touxian ?? 0) > 0;
    if (entry) this.showPlayer(entry);
  }

  private showPlayer(entry: RankInfo): void {
    const { type } = PBrank;
    this.rid = entry.rid;
    this.lb_name.text = nameOfRank(type, entry);
    this.lb_name.color = colorOfRank(entry.zizhi, '#ffffff', true);
    this.lb_value.text = RankHelp.getRankValue(type, entry.value, true);
    if (entry.title) this.img_title.skin = RoleHelp.getSkin_CH(entry.title);
    if (entry.touxian) this.img_touxian.skin = RoleHelp.getSkin_TX(entry.touxian);
    // setData runs again whenever the ranks are redrawn; without this test each run would tear
    // down and rebuild the same figure.
    if (this.headId !== entry.head) this.showFigure(entry.head);
  }

  /**
   * The old figure is removed before the field is overwritten, as nothing else here refers to it.
   * On the first call that is null.
   */
  private showFigure(headId: number): void {
    this.headId = headId;
    SkeletonMng.remove(this.figure);
    const model = TableMng.v_n('toux', headId, 'touxid');
    this.figure = SkeletonMng.addXiaKeZS(model, this.spr_model, 0, 0, FIGURE_SCALE);
  }

  private openCard(): void {
    PBroleSys.openPlayerInfo(this.rid);
  }
}
registerLayoutClass(RankPlayerItemUI.path, RankPlayerItem);
