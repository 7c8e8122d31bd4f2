import { Box, type HtmlLabel, type Image, type Label, type LayoutView, type Panel } from '../../engine';

const DATE_HEIGHT = 53;
const ENTRY_HEIGHT = 60;
/** Texts that are higher than their font and this have more than one line. */
const LINE_GAP = 10;

export interface LogEntry {
  readonly date: string;
  /** Hours and minutes. */
  readonly timesec: string;
  /** The text with its markup. */
  readonly content: string;
}

interface DateLine extends LayoutView {
  readonly lb_date: Label;
}

interface EntryLine extends LayoutView {
  readonly lb_time: Label;
  readonly lb_cnt: HtmlLabel;
  readonly img_line: Image;
}

/** Writes entries into a panel, each day under its date. */
export function placeLog(
  panel: Panel,
  entries: readonly LogEntry[],
  DateUnit: new () => DateLine,
  Unit: new () => EntryLine,
): void {
  let y = 0;
  for (const [index, entry] of entries.entries()) {
    if (entry.date !== entries[index - 1]?.date) {
      const line = new DateUnit();
      line.lb_date.text = entry.date;
      panel.addChild(line).pos(0, y);
      y += DATE_HEIGHT;
    }
    const line = new Unit();
    panel.addChild(line).pos(0, y);
    y += ENTRY_HEIGHT + showEntry(line, entry);
  }
  panel.addChild(new Box().size(panel.width, y));
}

/** Answers how much more room the entry takes than one of a single line. */
function showEntry({ lb_time, lb_cnt, img_line }: EntryLine, { timesec, content }: LogEntry): number {
  lb_time.text = timesec;
  lb_cnt.html = content;
  const { contentHeight, fontSize } = lb_cnt;
  if (contentHeight <= fontSize + LINE_GAP) return 0;
  img_line.y += contentHeight - fontSize;
  return contentHeight - fontSize;
}
