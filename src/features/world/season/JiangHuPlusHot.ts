import type { JiangHu2WarInfo } from '../../../proto';
import { askList } from '../../../ui/widgets/askList';
import { type WarEntry, WarRow } from '../citywar/WarRow';
import { JiangHuWarHotUI } from '../citywar/WarRow.ui';
import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { PBjianghuplus } from './PBjianghuplus';

/** Kinds of wars in their order: events first, then attacks on the player's power. */
const ORDER = [5, 1, 2, 3, 4];
const EVENT = 5;
const DEFENCE = 1;

const entryOf = (war: JiangHu2WarInfo): WarEntry => ({
  cityId: war.cityId,
  title: JiangHuPlusHelp.getHotTitle(war),
  message: JiangHuPlusHelp.getHotMsg(war),
  isOwn: war.type === DEFENCE,
  note: war.type === EVENT ? JiangHuPlusHelp.getLangStr('hot_event_num', war.joinCnt) : '',
});

/** Where powers fight at the moment. */
export class JiangHuPlusHot extends askList(JiangHuWarHotUI, {
  ask: () => PBjianghuplus.reqHot(),
  answer: 4822,
  // A city has been attacked, its war is over, or the event has gone to another one.
  asksAfter: [4805, 5351],
  ticks: true,
  cell: WarRow,
  rows: () => [...PBjianghuplus.hotList].sort((a, b) => ORDER.indexOf(a.type) - ORDER.indexOf(b.type)).map(entryOf),
}) {
  override init(): void {
    super.init();
    // It is for who hasn't fought for a city yet.
    this.ui.btn_drill.visible = false;
  }
}
