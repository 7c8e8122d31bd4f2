import { layoutText, type Run, type TextLayout, type TextRules } from './layoutText';

/** The smallest part of its font size that a text keeps. */
const SMALLEST = 0.4;
/** A word that could only be whole in a smaller size than this is torn instead. */
const WHOLE = 0.5;
/** A line that would become smaller than this takes two lines instead. */
const ONE_LINE = 0.7;
/** Nor can two lines hold one that would have to become smaller than this. */
const HOPELESS = SMALLEST / 3;
/** So much closer do they stand, in parts of the font size. */
const CLOSER = 0.22;
/** They may at least take so much of one line's height, and at most so much. */
const TWO_LINES = { least: 1, most: 1.75 };
const STEP = 0.94;

/** What a text has for itself. `below` is what a second line may take if the text has no height. */
export interface Room {
  readonly width: number;
  readonly height?: number | undefined;
  readonly below?: number;
}

/** A text that doesn't wrap: it shrinks, or takes two lines when it would become too small, or as many as it needs. */
export function fitLine(whole: TextLayout, runs: readonly Run[], rules: TextRules, room: Room): TextLayout {
  const { width, height = Infinity, below = 0 } = room;
  const part = Math.min(width / whole.width, height / whole.height);
  if (!(part < 1)) return whole;
  const scale = Math.max(SMALLEST, part);
  if (part < ONE_LINE && whole.lines.length === 1) {
    const free = Math.min(Math.max(below, whole.height * TWO_LINES.least), whole.height * TWO_LINES.most);
    const highest = height < Infinity ? height : free;
    const close = { ...rules, maxWidth: width, leading: -CLOSER * largestOf(runs) };
    const lines = part > HOPELESS ? twoLines(runs, close, highest, scale) : undefined;
    if (lines) return lines;
    if (width / whole.width < WHOLE) return fitLines(runs, close, highest);
  }
  return layoutText(runs, { ...rules, scale });
}

function twoLines(runs: readonly Run[], rules: TextRules, height: number, smallest: number): TextLayout | undefined {
  for (let scale = 1; scale > smallest; scale *= STEP) {
    const layout = layoutText(runs, { ...rules, scale });
    if (layout.lines.length === 2 && !layout.torn && layout.height <= height) return layout;
  }
  return undefined;
}

const largestOf = (runs: readonly Run[]): number =>
  Math.max(0, ...runs.map((run) => ('fontSize' in run ? run.fontSize : 0)));

/** A line that lies on its side, from top to bottom. */
export function fitColumn(runs: readonly Run[], rules: TextRules, height = Infinity): TextLayout {
  const line = fitLine(layoutText(runs, rules), runs, rules, { width: height });
  return { ...line, width: line.height, height: line.width, turned: true };
}

/** A text that wraps at `rules.maxWidth`: it shrinks until no word is torn and all lines fit into the height. */
export function fitLines(runs: readonly Run[], rules: TextRules, height = Infinity): TextLayout {
  const fits = ({ width, height: high }: TextLayout) => width <= rules.maxWidth && high <= height;
  const whole = layoutText(runs, rules);
  if (fits(whole) && !whole.torn) return whole;
  const smallest = layoutText(runs, { ...rules, scale: SMALLEST });
  // Sizes between would be too large, too, and a long text takes its time with each.
  if (!fits(smallest)) return smallest;
  const largest = (mayTear: boolean, above: number): TextLayout | undefined => {
    for (let scale = 1; scale > above; scale *= STEP) {
      const layout = scale === 1 ? whole : layoutText(runs, { ...rules, scale });
      if (fits(layout) && (mayTear || !layout.torn)) return layout;
    }
    return undefined;
  };
  const inWords = smallest.torn ? undefined : largest(false, WHOLE);
  if (inWords) return inWords;
  const mayTear = layoutText(runs, { ...rules, scale: WHOLE }).torn;
  return largest(mayTear, SMALLEST) ?? smallest;
}
