import { layoutText, type Run, type TextLayout, type TextRules } from './layoutText';

/** The smallest part of its font size that a text keeps. */
const SMALLEST = 0.4;
/** A line that would become smaller than this takes two lines instead. */
const ONE_LINE = 0.7;
/** So much closer do they stand, in parts of the font size, */
const CLOSER = 0.22;
/** and so far may they reach out of the height of one. */
const HIGHER = 1.1;
const STEP = 0.94;

/** A text that doesn't wrap, in a given size: it shrinks, or takes two lines when it would become too small. */
export function fitLine(
  whole: TextLayout,
  runs: readonly Run[],
  rules: TextRules,
  width: number,
  height = Infinity,
): TextLayout {
  const part = Math.min(width / whole.width, height / whole.height);
  if (!(part < 1)) return whole;
  const scale = Math.max(SMALLEST, part);
  const room = height < Infinity ? height : whole.height * HIGHER;
  const lines = part < ONE_LINE && whole.lines.length === 1 ? twoLines(runs, rules, width, room, scale) : undefined;
  return lines ?? layoutText(runs, { ...rules, scale });
}

function twoLines(
  runs: readonly Run[],
  rules: TextRules,
  maxWidth: number,
  height: number,
  smallest: number,
): TextLayout | undefined {
  const fontSize = Math.max(0, ...runs.map((run) => ('fontSize' in run ? run.fontSize : 0)));
  const close = { ...rules, maxWidth, leading: -CLOSER * fontSize };
  for (let scale = 1; scale > smallest; scale *= STEP) {
    const layout = layoutText(runs, { ...close, scale });
    if (layout.lines.length === 2 && !layout.torn && layout.height <= height) return layout;
  }
  return undefined;
}

/** A line that lies on its side, from top to bottom. */
export function fitColumn(runs: readonly Run[], rules: TextRules, height = Infinity): TextLayout {
  const line = fitLine(layoutText(runs, rules), runs, rules, height);
  return { ...line, width: line.height, height: line.width, turned: true };
}

/** A text that wraps at `rules.maxWidth`: it shrinks until no word is torn and all lines fit into the height. */
export function fitLines(runs: readonly Run[], rules: TextRules, height = Infinity): TextLayout {
  let layout = layoutText(runs, rules);
  for (let scale = STEP; scale > SMALLEST; scale *= STEP) {
    if (!layout.torn && layout.width <= rules.maxWidth && layout.height <= height) break;
    layout = layoutText(runs, { ...rules, scale });
  }
  return layout;
}
