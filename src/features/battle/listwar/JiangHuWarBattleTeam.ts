/*
 * Lists the line-ups waiting on either side of a war and lets the player switch between attackers
 * and defenders. Opening the view requests the lists and closing it tells the manager to stop.
 * Both the tabs and the data lead to `showQueues`, which redraws everything from the stored queues
 * and the chosen side.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { leadOn } from '../../../ui/widgets/leadOn';
import { PBbattle } from '../PBbattle';
import { JiangHuWarBattleTeamUI } from './JiangHuWarBattleTeam.ui';
import { JiangHuWarBattleTeamItem } from './JiangHuWarBattleTeamItem';
import { ListWarMng } from './ListWarMng';

/** Who stands in the queues of the war on the screen. */
export class JiangHuWarBattleTeam extends view(JiangHuWarBattleTeamUI) {
  private showsAttackers = true;

  override init(): void {
    super.init();
    const { ui } = this;
    UIHelp.AddClick(ui.btn_atk, this, this.choose, [true]);
    UIHelp.AddClick(ui.btn_def, this, this.choose, [false]);
    leadOn(ui.img_list_no, { label: '去布阵', press: () => UIOpen.zhengShow?.() });
    ListWarMng.gInst().reqFightListData();
    this.shows(() => this.showQueues());
  }

  override dispose(): void {
    ListWarMng.gInst().reqCloseList();
    super.dispose();
  }

  private choose(attackers: boolean): void {
    this.showsAttackers = attackers;
    this.showQueues();
  }

  private showQueues(): void {
    const { ui } = this;
    // Until queues are there, both lists are empty and the counts 0, so the hint with the way to
    // the line-up shows.
    const { atkList = [], defList = [], scene } = PBbattle.queues ?? {};
    const rows = this.showsAttackers ? atkList : defList;
    ui.btn_atk.selected = this.showsAttackers;
    ui.btn_def.selected = !this.showsAttackers;
    UIHelp.fillList(ui.list_item, JiangHuWarBattleTeamItem, rows);
    ui.img_list_no.visible = rows.length === 0;
    // The counts on the tabs come from `scene`, not from the length of the lists.
    ui.btn_atk.label = GameUtil.format(Lang.v('fight', 'atknum'), scene?.atkNum ?? 0);
    ui.btn_def.label = GameUtil.format(Lang.v('fight', 'defnum'), scene?.defNum ?? 0);
    // Counts the player's reinforcements on both sides, whichever tab is open; his own line-up,
    // which is no shadow, is left out.
    const mine = [...atkList, ...defList].filter(({ rid, isShadow }) => isShadow && rid === PBrole.getRid());
    ui.lb_num.text = String(mine.length);
  }
}
