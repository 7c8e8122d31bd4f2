import { UIOpen } from '../../../core/data/registry/openers';
import { UIHelp } from '../../../framework/UIHelp';
import type { JiangHuWarInfo } from '../../../proto';
import { NewbieTask } from '../../../state/newbie/NewbieTask';
import { askList } from '../../../ui/widgets/askList';
import { PBjianghu } from '../classic/PBjianghu';
import { JiangHuWarHelp } from './JiangHuWarHelp';
import { type WarEntry, WarRow } from './WarRow';
import { JiangHuWarHotUI } from './WarRow.ui';

/** Kinds of wars in their order: own declarations, those against the own guild, events, raids, all others. */
const ORDER = [1, 2, 5, 3, 4];
const EVENT = 5;
/** The first two concern the player's guild. */
const LAST_OWN = 2;

const entryOf = (war: JiangHuWarInfo): WarEntry => ({
  cityId: war.cityId,
  title: JiangHuWarHelp.getHotTitle(war),
  message: JiangHuWarHelp.getHotMsg(war),
  isOwn: war.type <= LAST_OWN,
  note: war.type === EVENT ? JiangHuWarHelp.getHotNumStr(war.joinCnt) : '',
});

/** The wars that concern the player. */
export class JiangHuWarHot extends askList(JiangHuWarHotUI, {
  ask: () => PBjianghu.reqHot(),
  answer: 1110,
  // A war has been declared or is over, or the event has gone to another city.
  asksAfter: [1103, 5351],
  lead: { label: '去江湖看看', press: (): void => void UIOpen.JiangHuSysShow?.() },
  ticks: true,
  cell: WarRow,
  rows: () => [...PBjianghu.hotList].sort((a, b) => ORDER.indexOf(a.type) - ORDER.indexOf(b.type)).map(entryOf),
}) {
  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_drill, this, NewbieTask.startMenpaiGuide, [], true);
  }
}
