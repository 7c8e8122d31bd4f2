import type { Player } from '../Player';

/** The client's words when a guide begins, ends, and has held the screen for what never came. */
const BEGINS = /开始当前任务：(\d+)/;
const ENDS = /结束本次指引-+(\d+)/;
const GAVE_UP = /等不到下一步，结束：(\d+)/;

/** Each guide comes to its end, once. `noticed` hears of what goes wrong. */
export function watchGuides({ lines }: Player, noticed: (fault: string) => void): void {
  const ended = new Set<string>();
  const said = (line: string, words: RegExp) => words.exec(line)?.[1];
  // Long plays write more than anybody reads.
  lines.push = (...news) => {
    for (const line of news) {
      const [begun, end, left] = [said(line, BEGINS), said(line, ENDS), said(line, GAVE_UP)];
      if (left) noticed(`guide ${left} holds the screen for what doesn't come`);
      if (begun && ended.has(begun)) noticed(`guide ${begun} begins again after its end`);
      if (end) ended.add(end);
    }
    return 0;
  };
}
