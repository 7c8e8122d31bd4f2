/*
 * Draws one seat of the hall and answers a tap on it. The hall hands over the holder with setData,
 * again whenever the list changes, and the figure is rebuilt only when its model differs. A tap
 * first asks the server for the seat's detail; the answer decides between the challenge pop-up and
 * a hint about the rank that is needed.
 */
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { whenAnswered } from '../../../../core/net/then';
import { clock, registerLayoutClass } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import type { SkeletonPlayer } from '../../../../gfx/skeleton/SkeletonPlayer';
import { ChallengeState, type SupremeSeatInfoVo } from '../../../../proto';
import { RoleHelp } from '../../../../state/role/RoleHelp';
import { ArenaEliteItemUI } from './ArenaElite.ui';
import { ArenaEliteChallengePop } from './ArenaEliteChallengePop';
import { ArenaEliteHelp, text } from './ArenaEliteHelp';
import { PBarenaelite } from './PBarenaelite';

const SCALE = 0.48;

/** One seat: its title, its holder or defender, and what it brings. */
export class ArenaEliteItem extends ArenaEliteItemUI {
  /**
   * Stays 0 until setData has run; taps are ignored so long.
   */
  private seatId = 0;
  private model = 0;
  private figure: SkeletonPlayer | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.box_model, this, this.look);
  }

  /**
   * A seat without a holder has an empty name and no avatar; name and model then come from the
   * defenders' line-up.
   */
  setData({ seatId, name, avatar }: SupremeSeatInfoVo): void {
    const titleId = TableMng.v_n('supreme_seat', seatId, 'title');
    const lineUp = ArenaEliteHelp.lineUpOf(seatId);
    this.seatId = seatId;
    this.img_title.skin = RoleHelp.getSkin_CH(titleId);
    this.lb_name.text = name || TableMng.v_s('battleout', lineUp, 'name');
    // One attribute a line, with its colon, half or full width, and the spaces after it turned
    // into a plus: "A: 12" becomes "A +12".
    this.lb_attrs.text = ArenaEliteHelp.getTitleAttrs(titleId)
      .join('\n')
      .replaceAll(/[:：] */g, ' +');
    const model = avatar ? TableMng.v_n('xiake', avatar, 'moxingid') : TableMng.v_n('battleout', lineUp, 'tx');
    if (model === this.model) return;
    this.model = model;
    // showFigure reads the model when it runs, a frame later, so it builds the latest one even if
    // setData has been called again.
    clock.afterFrames(1, this, this.showFigure, [], true);
  }

  private showFigure(): void {
    SkeletonMng.remove(this.figure);
    this.figure = SkeletonMng.addXiaKeZS(this.model, this.spr_model, 0, 0, SCALE);
  }

  private look(): void {
    const { seatId } = this;
    if (!seatId) return;
    // The listener is set before the question goes out. It keeps the seat that was tapped,
    // whatever setData does in the meantime.
    whenAnswered(3782, ({ seatState }) => {
      if (seatState !== ChallengeState.LOW_RANK) ArenaEliteChallengePop.create(seatId);
      else say(text('lock_tip', TableMng.v_n('supreme_seat', seatId, 'ranking')));
    });
    PBarenaelite.reqEliteDetails(seatId);
  }
}
// The hall's layout names its seats by this path. The registration has to run before the hall is
// built, which is why the view imports this module for its effect alone.
registerLayoutClass(ArenaEliteItemUI.path, ArenaEliteItem);
