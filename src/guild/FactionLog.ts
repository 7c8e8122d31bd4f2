import { Box } from '../engine';
import { UILayer } from '../ui/framework/UILayer';
import { FactionLogItem } from './FactionLogItem';
import { FactionLogDateUnitUI, FactionLogUI, FactionLogUnitUI } from './log.ui';
import { PBfaction } from './PBfaction';

const DATE_HEIGHT = 53;
const ENTRY_HEIGHT = 60;
/** Texts that are higher than their font and this have more than one line. */
const LINE_GAP = 10;

/** What happened in the guild, the newest first. */
export class FactionLog extends UILayer<FactionLogUI> {
  private isShown = false;

  static create(): void {
    new FactionLog(FactionLogUI).open();
  }

  override init(): void {
    super.init();
    this.ui.lb_zwrz.visible = false;
    PBfaction.askLog();
  }

  /** The log doesn't change while it is read. */
  override refByNetData(): void {
    const message = PBfaction.msg_GC_2563;
    if (!message || this.isShown) return;
    this.isShown = true;
    const newestFirst = [...message.logs].sort((a, b) => b.ts - a.ts);
    this.show(FactionLogItem.getInfoList(newestFirst));
  }

  private show(entries: readonly FactionLogItem[]): void {
    const { pn_cnt, lb_zwrz } = this.ui;
    lb_zwrz.visible = entries.length === 0;
    let y = 0;
    for (const [index, entry] of entries.entries()) {
      if (entry.date !== entries[index - 1]?.date) {
        const line = new FactionLogDateUnitUI();
        line.lb_date.text = entry.date;
        pn_cnt.addChild(line).pos(0, y);
        y += DATE_HEIGHT;
      }
      const line = new FactionLogUnitUI();
      pn_cnt.addChild(line).pos(0, y);
      y += ENTRY_HEIGHT + showEntry(line, entry);
    }
    pn_cnt.addChild(new Box().size(pn_cnt.width, y));
  }
}

/** Answers how much more room the entry takes than one of a single line. */
function showEntry({ lb_time, lb_cnt, img_line }: FactionLogUnitUI, { timesec, content }: FactionLogItem): number {
  lb_time.text = timesec;
  lb_cnt.html = content;
  const { contentHeight, fontSize } = lb_cnt;
  if (contentHeight <= fontSize + LINE_GAP) return 0;
  img_line.y += contentHeight - fontSize;
  return contentHeight - fontSize;
}
