/*
 * Shows the team for a shared fight and lets its leader begin it. PBqiyu holds the team; each 5206
 * either redraws the window and its places from there or, when finished, closes it. Closing also
 * counts as leaving: `dispose` tells the server unless `isOver` says that the fight has begun or
 * the team has ended.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { TableMng } from '../../../core/data/TableMng';
import { LOGIN } from '../../../core/net/commands';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBqiyu, TeamStanding } from './PBqiyu';
import { QiYuTeamUI } from './QiYu.ui';
import { QiYuHelp } from './QiYuHelp';
import { QiYuTeamItem } from './QiYuTeamItem';

const PLACES_ROW = 607;
const GAP = 20;

/** Several players go into the fight of an encounter together. */
export class QiYuTeam extends view(QiYuTeamUI) {
  private places: QiYuTeamItem[] = [];
  /** The fight has begun or the team has broken up: nobody has to be told of leaving. */
  private isOver = false;

  override init(): void {
    super.init();
    const { btn_ok, sp_au_1 } = this.ui;
    // The number of places comes from the constants table; each place gets its index, by which it
    // later looks up its player.
    const count = ConstHelp.getConstNumber(PLACES_ROW);
    this.places = Array.from({ length: count }, (_, index) => sp_au_1.addChild(new QiYuTeamItem(index)));
    const pitch = (this.places[0]?.width ?? 0) + GAP;
    // Centres the row on x = 0. Three places of 210 have a pitch of 230 and take 3 * 230 - 20 =
    // 670, so they start at -335, -105 and 125, and the last ends at 335.
    for (const [i, place] of this.places.entries()) place.x = i * pitch - (count * pitch - GAP) / 2;
    UIHelp.AddClick(btn_ok, this, this.press, [], true);
    this.hear(LOGIN, () => PBqiyu.refreshTeam());
    this.hear(5208, () => {
      this.isOver = true;
    });
    this.hear(5206, ({ isFinish }) => {
      // `||=` keeps an earlier true: a later message with `isFinish` false must not bring back the
      // request to leave. It is set before `close`, since `dispose` reads it.
      this.isOver ||= isFinish;
      if (isFinish) this.close();
      else this.redraw();
    });
    this.redraw();
  }

  protected override missed(): void {
    PBqiyu.reqTeamClose();
  }

  override dispose(): void {
    // The request also empties `PBqiyu.team`, so a team with the same number counts as new when
    // the player returns.
    if (!this.isOver) PBqiyu.reqTeamClose();
    super.dispose();
  }

  private redraw(): void {
    const { team } = PBqiyu;
    if (!team) return;
    const { sp_goods, img_icon, lb_name, lb_msg, btn_ok } = this.ui;
    const reward = QiYuHelp.presents(team.adventureId);
    GoodsItemMng.CreateAndUpdate(sp_goods, reward, { center: true, w: 120, spaceX: 13 });
    // Runs again with each change of the team; without this, another figure would be added on top
    // of the last one.
    img_icon.destroyChildren();
    const body = TableMng.v_n('battleout', TableMng.v_n('qynpc', team.npcId, 'NPC'), 'tx');
    UIHelp.getActionUnitNoShadow(null, img_icon, 0, 0, body);
    lb_name.text = TableMng.v_s('qynpc', team.npcId, 'name');
    lb_msg.text = TableMng.v_s('qynpc', team.npcId, 'describe');
    for (const place of this.places) place.update();
    const standing = PBqiyu.getQiYuTeamMyStatus();
    // Members and outsiders share a label, but for outsiders the button is disabled.
    btn_ok.label = Lang.v('qiyu', standing === TeamStanding.leader ? 'btn_1' : 'btn_2');
    btn_ok.disabled = standing === TeamStanding.outside;
  }

  private press(): void {
    // For a member the button closes the window, and `dispose` then reports the leaving.
    if (PBqiyu.getQiYuTeamMyStatus() === TeamStanding.leader) PBqiyu.reqTeamNpcPk();
    else this.close();
  }
}
