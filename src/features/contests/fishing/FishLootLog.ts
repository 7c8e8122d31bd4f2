/*
 * Shows the record of fish taken from the player and by him. `create` opens the view and asks for
 * the log; message 3329 brings the records, `getInfoList` turns them into rows, and 3330 makes the
 * view ask again. Each answer rebuilds the whole list.
 */
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId } from '../../../defs/GameEnum';
import { escapeHtml } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { FishGrabRecord } from '../../../proto';
import { PBfish } from '../../../state/fishing/PBfish';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { FishLootLogUI, FishLootLogUnitUI } from './FishPopups.ui';

/**
 * The record type for a fish that the player lost; any other type is worded as his own taking.
 */
const ROBBED = 2;
const NAME = '#118843';

export interface FishLogVo {
  /** Only above the first record of a day. */
  readonly date: string;
  readonly timesec: string;
  readonly content: string;
}

class FishLootLogUnit extends FishLootLogUnitUI {
  refreshData({ date, timesec, content }: FishLogVo): void {
    this.lb_date.text = date;
    this.lb_time.text = timesec;
    this.lb_cnt.html = content;
  }
}

/** Who has taken whose fish, the newest first. */
export class FishLootLog extends UILayer<FishLootLogUI> {
  static create(): void {
    new FishLootLog(FishLootLogUI).open();
    PBfish.getLog();
  }

  override init(): void {
    super.init();
    // Somebody takes more while he reads.
    this.hear(3330, () => PBfish.getLog());
    this.hear(3329, () => {
      const records = getInfoList(PBfish.msg_GC_3329?.recordList ?? []);
      UIHelp.fillList(this.ui.pn_cnt, FishLootLogUnit, records);
      this.ui.lb_zwrz.visible = records.length === 0;
    });
  }
}

export function getInfoList(records: readonly FishGrabRecord[]): FishLogVo[] {
  let lastDate = '';
  // Sorting a copy leaves the stored message in its order.
  return [...records]
    .sort((a, b) => b.time - a.time)
    .map(({ type, time, name, fishId }) => {
      // Comparing with the row before is enough only because the sort puts the records of a day
      // together: days 8, 8, 7 give the day, an empty string, the day.
      const day = ServerTime.toDay(time);
      const date = day === lastDate ? '' : day;
      lastDate = day;
      const fish = GoodsInfoHelp.getNIQInfo(fishId, AttrId.Tool);
      // The name goes into an html label, so it is escaped before the font markup is added; the
      // other way round would escape the markup too.
      const who = HtmlText.font(escapeHtml(name), NAME);
      const what = HtmlText.font(fish.name, GameColor.getColor(fish.quality));
      return {
        date,
        timesec: ServerTime.toTargetTime_HM(time),
        content: GameUtil.format(Lang.v('fish', type === ROBBED ? 'qzn' : 'nqz'), who, what),
      };
    });
}
