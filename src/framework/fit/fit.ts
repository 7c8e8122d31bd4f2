import type { Part } from './parts';

/** Left free between a paper and the lower edge of the screen, or what is pinned there. */
const EDGE = 20;
/** Left free below what stands lowest on a paper. */
const MARGIN = 44;
/** Less isn't worth moving anything. */
const LEAST = 120;
/** What ends or begins this much too early still counts as below. */
const TOLERANCE = 12;
/** An empty list keeps this much, and what it says begins so far below its upper edge. */
const EMPTY = 130;
export const ABOVE_WORDS = 36;
const BELOW_WORDS = 40;

const top = (parts: readonly Part[]) => Math.min(...parts.map((part) => part.top));
const end = (parts: readonly Part[]) => Math.max(...parts.map((part) => part.end));
const moved = <P extends Part>(part: P, by: number): P => ({ ...part, top: part.top + by, end: part.end + by });
const longer = <P extends Part>(part: P, by: number): P => ({ ...part, end: part.end + by });

/**
 * The lowest papers of a window end with what lies on them: lists with their rows, and what stands under them moves up. A
 * pop-up is laid out for its longest list, and only gives back what that doesn't need.
 */
export function endPapers<P extends Part>(parts: readonly P[], isPopUp = false): P[] {
  const papers = lowestPapers(parts);
  const { hasBar, pinned, lists, around, above, below } = partsOn(papers, parts);
  // The paper reaches down to a bar or tabs at the foot of the window; and words need paper behind them.
  if (hasBar || pinned.some(({ hasWords }) => hasWords) || above.length + below.length === 0) return [...parts];

  const words = lists.some(({ rows }) => rows) ? [] : above.filter((part) => isOver(part, lists));
  const lift = words.length > 0 ? Math.max(0, top(words) - top(lists) - ABOVE_WORDS) : 0;
  const filled = above.map((part) => filledEnd(part) + (words.includes(part) ? BELOW_WORDS - lift : 0));
  const free = lists.length > 0 ? Math.max(0, end(lists) - Math.max(...filled)) : 0;
  const spare = isPopUp ? 0 : end(papers) - end([...lists, ...below]) - MARGIN;
  const all = free + (spare < LEAST ? 0 : spare);
  if (all < LEAST || pinned.some((part) => part.top < end(papers) - all + TOLERANCE)) return [...parts];
  const shorter = (list: P) => Math.min(0, end(lists) - free - list.end);
  return parts.map((part) => {
    if (papers.includes(part) || part.role === 'body') return longer(part, -all);
    if (around.includes(part)) {
      const inside = lists.filter((list) => surrounds(part, list));
      return longer(part, Math.min(...inside.map(shorter)));
    }
    if (below.includes(part)) return moved(part, -free);
    if (lists.includes(part)) return longer(part, shorter(part));
    return words.includes(part) ? moved(part, -lift) : part;
  });
}

/** What lies on papers, by its place to their lists. */
function partsOn<P extends Part>(papers: readonly P[], parts: readonly P[]) {
  const on = parts.filter((part) => !isPaper(part) && part.top >= top(papers) && part.top < end(papers) - TOLERANCE);
  const pinned = on.filter(({ role }) => role === 'pinned');
  const lists = on.filter(({ role }) => role === 'list');
  const listEnd = Math.max(top(papers), end(lists));
  const around = on.filter((part) => part.role === 'frame' && lists.some((list) => surrounds(part, list)));
  const rest = on.filter((part) => !pinned.includes(part) && !around.includes(part));
  const above = rest.filter((part) => part.top < listEnd - TOLERANCE);
  const below = rest.filter((part) => !above.includes(part) && !(lists.length > 0 && part.role === 'tabs'));
  const isFoot = ({ role, top }: Part) => role === 'bar' || (role === 'tabs' && lists.length > 0 && top >= listEnd);
  return { hasBar: on.some(isFoot), pinned, lists, around, above, below };
}

/** The lowest papers of a window reach the lower edge of the screen with their lists; what stands under them goes along. */
export function reachDown<P extends Part>(parts: readonly P[], screen: number): P[] {
  const papers = lowestPapers(parts);
  const room = roomBelow(parts, screen);
  const middle = (top(papers) + end(papers)) / 2;
  const low = parts.filter((part) => part.role === 'list' && part.end > middle && part.end <= end(papers));
  const isUnder = (part: Part, others: readonly Part[]) => others.some((one) => part.top >= one.end - TOLERANCE);
  const lists = low.filter((list) => !isUnder(list, low));
  return parts.map((part) => {
    if (part.role === 'pinned') return part;
    if (papers.includes(part)) return longer(part, end(papers) + room - part.end);
    if (lists.includes(part)) return longer(part, room);
    if (isUnder(part, lists) || part.top >= end(papers) - TOLERANCE) return moved(part, room);
    return part.role === 'frame' && lists.some((list) => surrounds(part, list)) ? longer(part, room) : part;
  });
}

/** What the screen leaves free below the lowest paper and what stands under it. */
function roomBelow(parts: readonly Part[], screen: number): number {
  const papers = lowestPapers(parts);
  if (papers.length === 0) return 0;
  if (papers.some(({ role }) => role === 'ground')) return Math.max(0, screen - end(papers));
  const below = parts.filter((part) => part.top >= end(papers) - TOLERANCE);
  const pinned = below.filter(({ role }) => role === 'pinned');
  const others = below.filter(({ role }) => role !== 'pinned');
  return Math.max(0, Math.min(screen, top(pinned)) - EDGE - end([...papers, ...others]));
}

export const isPaper = ({ role }: Part) => role === 'paper' || role === 'ground';

/** A window on several papers gives way with the lowest. */
function lowestPapers<P extends Part>(parts: readonly P[]): P[] {
  const papers = parts.filter(isPaper);
  return papers.filter((paper) => !papers.some((other) => other.top >= paper.end - TOLERANCE));
}

const surrounds = (part: Part, list: Part) => part.top <= list.top && part.end >= list.end;

/** What stands in place of the rows while there are none. */
function isOver(part: Part, lists: readonly Part[]): boolean {
  return lists.length > 0 && !lists.includes(part) && part.end > top(lists) + ABOVE_WORDS;
}

function filledEnd(part: Part): number {
  return part.rows === undefined ? part.end : Math.min(part.end, part.top + Math.max(EMPTY, part.rows));
}
