import { PlugAnchor } from '../../core/host/plugins/PlugAnchor';
import {
  Button,
  ComboBox,
  type FitAs,
  FontClip,
  FrameImage,
  HBox,
  HtmlLabel,
  Image,
  Label,
  List,
  type Node,
  Panel,
  Tab,
  TextInput,
  VBox,
} from '../../engine';
import { isRoomBelow } from '../places/nearRoom';

/** Lower lists and boxes have no room to give. */
const LONG = 300;
const CONTROLS = [Button, ComboBox, FontClip, FrameImage, Panel, Tab, TextInput] as const;

/** A `list` has room to give, a `frame` may lie around it, and what is `pinned` keeps to the lower edge by itself. */
export type Role = FitAs | 'list' | 'frame' | 'pinned' | 'other';

/** Something that is seen in a window, with its place there. */
export interface Part {
  readonly role: Role;
  readonly top: number;
  readonly end: number;
  /** The height of a list's rows. */
  readonly rows?: number;
  /** They need paper behind them. */
  readonly hasWords?: boolean;
}

export interface SeenPart extends Part {
  readonly node: Node;
}

/** What is seen in a window, from back to front. Large boxes only hold others, small ones keep together. */
export function partsOf(node: Node, above = 0, isHeld = false): SeenPart[] {
  if (!node.visible || isRoomBelow(node)) return [];
  const y = above + upperEdge(node);
  const isPinned = isHeld || keepsToLowerEdge(node);
  const inside = () => (node instanceof Panel ? [] : node.children.flatMap((child) => partsOf(child, y, isPinned)));
  const own = (): SeenPart => {
    const role = isPinned ? 'pinned' : roleOf(node);
    const rows = role === 'list' ? { rows: (node as Panel).contentHeight } : {};
    // What a paper holds counts by itself, and may shine beyond its edge.
    const end = y + (holdsOthers(node) ? node.height : extentOf(node));
    return { node, role, top: y + riseOf(node), end, hasWords: hasWords(node), ...rows };
  };
  if (isSeen(node)) return holdsOthers(node) ? [own(), ...inside()] : [own()];
  const parts = inside();
  if (parts.length === 0 || !isGroup(node)) return parts;
  return [{ ...own(), end: Math.max(...parts.map(({ end }) => end)) }];
}

function roleOf(node: Node): Role {
  if (node.fitAs) return node.fitAs;
  if (isLongList(node)) return 'list';
  if (node instanceof Image && node.sliceGrid) return 'frame';
  return hasTabs(node) ? 'tabs' : 'other';
}

const hasTabs = (node: Node): boolean => node.fitAs === 'tabs' || node.children.some(hasTabs);

function isLongList(node: Node): boolean {
  if (!(node instanceof Panel) || node.height < LONG) return false;
  return node.vertical || (node instanceof List && !node.horizontal);
}

function keepsToLowerEdge(node: Node): boolean {
  return node.getScript(PlugAnchor)?.anchorSide.startsWith('Bottom') ?? false;
}

/** Words on buttons don't count: they have their own ground. */
function hasWords(node: Node): boolean {
  return node.visible && !(node instanceof Button) && (isText(node) || node.children.some(hasWords));
}

function isText(node: Node): boolean {
  return (node instanceof Label && node.text !== '') || (node instanceof HtmlLabel && node.html !== '');
}

function isSeen(node: Node): boolean {
  if (node instanceof Image) return node.skin !== '';
  return (
    (node.fitAs !== '' && node.fitAs !== 'window') ||
    isText(node) ||
    CONTROLS.some((control) => node instanceof control)
  );
}

/** A paper, or a field on it that may hold a list. */
function holdsOthers(node: Node): boolean {
  return node instanceof Image && node.sliceGrid !== '' && node.height >= LONG;
}

/** Boxes that place what they hold, and small ones. */
function isGroup(node: Node): boolean {
  const { ownHeight = 0 } = node;
  return node instanceof VBox || node instanceof HBox || (ownHeight > 0 && ownHeight < LONG);
}

function upperEdge({ y, anchorY, pivotY, height, scaleY }: Node): number {
  return y - (anchorY === undefined ? pivotY : anchorY * height) * scaleY;
}

const scrolls = (node: Node) => node instanceof List || (node instanceof Panel && (node.vertical || node.horizontal));

/** How far down reaches what is seen in a node. */
function extentOf(node: Node): number {
  if (scrolls(node)) return node.height;
  const ends = node.children.filter((child) => child.visible).map((child) => child.y + extentOf(child));
  if (node instanceof Panel) return Math.min(node.height, Math.max(0, ...ends));
  return Math.max(isSeen(node) ? node.height : 0, ...ends);
}

/** How far it reaches above the node's upper edge: 0 or less. */
const riseOf = (node: Node) => (node instanceof Panel ? 0 : Math.min(0, seenTop(node)));

function seenTop(node: Node): number {
  const inside = node.children.filter((child) => child.visible);
  return Math.min(...inside.map((child) => child.y + (isSeen(child) ? riseOf(child) : seenTop(child))));
}
