import type { Label, Node, Rect } from '../../src/engine';

/** So far texts may come together or stand out, in points. */
const TOLERANCE = 4;
/** Smaller than this part of its size, a text can't be read on a phone. */
const SMALLEST = 0.5;
/** Part of a line's height above and below its characters. */
const AIR = 0.2;
/** A plate is at most so many times as high as the text on it, and so many times as wide as high. */
const PLATE = 3;
const OBLONG = 1.3;
/** What is so much wider than the screen is a map, over which one looks. */
const MAP = 1.3;
const MARK = 40;
/** Pictures from this width on hide what they cover: title bars, papers. */
const COVER = 700;

/** Something drawn, in points of the stage. What comes later lies on top. */
interface Drawn {
  readonly what: string;
  readonly node: Node;
  /** What can be seen of it. */
  readonly rect: Rect;
}

interface Text extends Drawn {
  /** The characters, whether or not something cuts them. */
  readonly lines: readonly Rect[];
  /** The part of the screen in which it lies. */
  readonly window: Rect;
}

const isText = (drawn: Drawn): drawn is Text => 'lines' in drawn;

/**
 * What is wrong with the texts of a view: over each other or a button, out of their plates, off the screen, cut, tiny. What
 * is half out of sight with all that belongs to it scrolls, and is fine.
 */
export function textFaults(root: Node, screen: Rect): string[] {
  const all = visible(drawnIn(root, '', screen));
  return all.flatMap((text, index) => {
    if (!isText(text)) return [];
    const plates = all.slice(0, index).filter((picture) => isPlateOf(picture, text));
    const isOut =
      plates.length > 0 && !plates.some((plate) => holds(plate.rect, text.rect)) && !isOnMap(text.node, screen);
    const buttons = all.filter((button, at) => {
      // A button below the plate of the text doesn't disturb.
      const between = all.slice(at + 1, Math.max(at + 1, index));
      return (
        isButtonUnder(button, text) && !between.some((picture) => !isText(picture) && covers(picture.rect, text.rect))
      );
    });
    const covering = all.slice(index + 1).filter((picture) => isPartlyOver(picture, text));
    const texts = all
      .slice(index + 1)
      .filter((other) => isText(other) && other.lines.some((a) => text.lines.some((b) => meet(a, b))));
    return [
      ...outOfPlace(text, screen),
      ...texts.map(({ what }) => `over a text: ${text.what} | ${what}`),
      ...buttons.map(({ what }) => `over a button: ${text.what} | ${what}`),
      ...covering.map(({ what }) => `below a picture: ${text.what} | ${what}`),
      ...(isOut ? [`out of its plate: ${text.what} | ${plates.at(-1)?.what}`] : []),
    ];
  });
}

function drawnIn(node: Node, path: string, window: Rect): Drawn[] {
  if (!node.visible || node.alpha === 0) return [];
  const what = node.name ? `${path}/${node.name}` : path;
  const whole = rectOf(node, { x: 0, y: 0, width: node.width, height: node.height });
  const own = 'textLayout' in node ? textOf(node as Label, what, window) : [];
  const picture = 'skin' in node && node.skin ? [{ what, node, rect: common(whole, window) }] : [];
  const inside = 'maxScrollY' in node ? common(whole, window) : window;
  return [...picture, ...own, ...node.drawOrder.flatMap((child) => drawnIn(child, what, inside))];
}

function textOf(node: Label, path: string, window: Rect): Text[] {
  const { lines, turned, width, height } = node.textLayout;
  const { x, y } = node.textPlace;
  const written = lines.filter(({ spans }) => spans.some(({ text }) => text.trim()));
  const areas = turned
    ? [{ x: x + width * AIR, y, width: width * (1 - 2 * AIR), height }]
    : written.map((line) => ({
        x: x + line.x,
        y: y + line.y + line.height * AIR,
        width: line.width,
        height: line.height * (1 - 2 * AIR),
      }));
  const shown = areas.map((area) => rectOf(node, area)).filter((area) => meet(area, window));
  if (written.length === 0 || shown.length === 0) return [];
  const words = written.flatMap(({ spans }) => spans.map(({ text }) => text)).join('');
  return [{ what: `${path} "${words.slice(0, 40)}"`, node, rect: around(shown), lines: shown, window }];
}

function visible(drawn: readonly Drawn[]): Drawn[] {
  return drawn.filter(({ rect }, index) => {
    const wide = drawn.slice(index + 1).filter((other) => !isText(other) && other.rect.width >= COVER);
    return !wide.some((other) => covers(other.rect, rect));
  });
}

function outOfPlace({ what, node, rect, window }: Text, screen: Rect): string[] {
  const { textLayout: layout, textPlace } = node as Label;
  const faults = layout.scale < SMALLEST ? [`tiny: ${what}`] : [];
  const { clip } = textPlace;
  const isCut = clip !== null && (layout.width > clip.width + TOLERANCE || layout.height > clip.height * 1.3);
  if (isCut) faults.push(`cut: ${what}`);
  // All around it is out of sight, too.
  const around = node.parent && rectOf(node.parent, { x: 0, y: 0, width: node.parent.width, height: 0 });
  if (holds(window, rect) || !around || !holds(window, around) || isOnMap(node, screen)) return faults;
  return [...faults, `${holds(screen, rect) ? 'cut' : 'off the screen'}: ${what}`];
}

function isOnMap(node: Node, screen: Rect): boolean {
  for (let at = node.parent; at; at = at.parent) if (at.width > screen.width * MAP) return true;
  return false;
}

function isButtonUnder({ node, rect }: Drawn, text: Text): boolean {
  const isOther = 'labelSize' in node && !node.contains(text.node) && !text.node.contains(node);
  return isOther && meet(text.rect, rect) && !holds(rect, text.rect);
}

/** Marks may lie on the corner of a text. */
function isPartlyOver({ node, rect }: Drawn, text: Text): boolean {
  const isPicture = 'skin' in node && !text.node.contains(node) && node.alpha === 1 && rect.width > MARK;
  const { width, height } = common(rect, text.rect);
  return isPicture && width > MARK / 2 && height > text.rect.height / 2 && !covers(rect, text.rect);
}

/** A picture that is little higher than the text, and on which it begins. */
function isPlateOf({ node, rect }: Drawn, text: Text): boolean {
  const isPlate = 'skin' in node && node.width > node.height * OBLONG && rect.height < text.rect.height * PLATE;
  const { width, height } = common(rect, text.rect);
  return isPlate && height > text.rect.height * 0.7 && width > text.rect.width * 0.3;
}

function rectOf(node: Node, { x, y, width, height }: Rect): Rect {
  const a = node.localToGlobal({ x, y });
  const b = node.localToGlobal({ x: x + width, y: y + height });
  return { x: Math.min(a.x, b.x), y: Math.min(a.y, b.y), width: Math.abs(b.x - a.x), height: Math.abs(b.y - a.y) };
}

const right = ({ x, width }: Rect): number => x + width;
const bottom = ({ y, height }: Rect): number => y + height;

function common(a: Rect, b: Rect): Rect {
  const [x, y] = [Math.max(a.x, b.x), Math.max(a.y, b.y)];
  const width = Math.max(0, Math.min(right(a), right(b)) - x);
  return { x, y, width, height: Math.max(0, Math.min(bottom(a), bottom(b)) - y) };
}

function meet(a: Rect, b: Rect): boolean {
  const { width, height } = common(a, b);
  return Math.min(width, height) > TOLERANCE;
}

/** Whether the inner one doesn't reach out to the left or right. */
function holds(outer: Rect, inner: Rect): boolean {
  return inner.x >= outer.x - TOLERANCE && right(inner) <= right(outer) + TOLERANCE;
}

function covers(outer: Rect, inner: Rect): boolean {
  return holds(outer, inner) && outer.y <= inner.y + TOLERANCE && bottom(outer) >= bottom(inner) - TOLERANCE;
}

function around(rects: readonly Rect[]): Rect {
  const [x, y] = [Math.min(...rects.map((rect) => rect.x)), Math.min(...rects.map((rect) => rect.y))];
  return { x, y, width: Math.max(...rects.map(right)) - x, height: Math.max(...rects.map(bottom)) - y };
}
