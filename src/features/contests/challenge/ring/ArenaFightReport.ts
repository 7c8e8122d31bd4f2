import { TableMng } from '../../../../core/data/TableMng';
import type { Label } from '../../../../engine';
import type { ContestReportVo } from '../../../../proto';
import { XiakeHelp } from '../../../../state/heroes/XiakeHelp';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { view } from '../../../../ui/framework/view';
import type { HeadItem } from '../../../../ui/widgets/HeadItem';
import { HeadItemHelp } from '../../../../ui/widgets/HeadItemHelp';
import { ArenaFightReportItemUI, ArenaFightReportUI } from './ArenaFightReport.ui';
import { PBarenafight } from './PBarenafight';

const HEAD = 112;
const PLAIN = '#292b2f';

interface Fighter {
  readonly name: string;
  readonly quality: number;
  readonly head: number;
  readonly level: number;
  readonly frame: number;
  readonly isNpc: boolean;
}

function attackerOf(report: ContestReportVo): Fighter {
  const { attackName: name, atkQuality: quality, attackHead: head, atkLv: level, attackHeadBox: frame } = report;
  return { name, quality, head, level, frame, isNpc: false };
}

function defenderOf(report: ContestReportVo): Fighter {
  const { defNpcId, defenseName: name, defQuality: quality, defenseHead: head, defLv: level } = report;
  if (defNpcId <= 0) return { name, quality, head, level, frame: report.defenseHeadBox, isNpc: false };
  const person = TableMng.getTB('battleout');
  return {
    name: person.v_s(defNpcId, 'name'),
    quality: person.v_n(defNpcId, 'pz'),
    head: person.v_n(defNpcId, 'tx'),
    level: person.v_n(defNpcId, 'dj'),
    frame: 0,
    isNpc: true,
  };
}

class ArenaFightReportItem extends ArenaFightReportItemUI {
  private readonly attacker = HeadItemHelp.Create2(this.spr_attacker, HEAD);
  private readonly defender = HeadItemHelp.Create2(this.spr_defender, HEAD);
  private battlePath = '';

  constructor() {
    super();
    UIHelp.AddClick(this.btn_replay, this, () => PBarenafight.reqPlayBack(this.battlePath), [], true);
  }

  refreshData(report: ContestReportVo): void {
    this.battlePath = report.battlePath;
    this.btn_replay.visible = report.battlePath !== '';
    this.img_attackerWon.visible = report.isAtkWin !== 0;
    this.img_defenderWon.visible = report.isAtkWin === 0;
    showFighter(attackerOf(report), this.attacker, this.lb_attacker);
    showFighter(defenderOf(report), this.defender, this.lb_defender);
  }
}

function showFighter({ name, quality, head, level, frame, isNpc }: Fighter, item: HeadItem, label: Label): void {
  label.text = name;
  label.color = (quality && XiakeHelp.getShowPinzColor(quality)) || PLAIN;
  item.updateIcon(head, isNpc);
  item.updateFrame(frame);
  item.updateLv(level);
}

/** The player's last fights on the ladder. */
export class ArenaFightReport extends view(ArenaFightReportUI) {
  override keepForBattle = true;

  override init(): void {
    super.init();
    this.hear(3707, () => {
      UIHelp.fillList(this.ui.list_report, ArenaFightReportItem, PBarenafight.reports);
      this.ui.img_empty.visible = PBarenafight.reports.length === 0;
    });
    PBarenafight.reqReport();
  }
}
