import { PlugAnchor } from '../../core/host/plugins/PlugAnchor';
import {
  Button,
  ComboBox,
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

const PAPER = /vq_panel_(?:08|hills)\.png$/;
/** Narrower papers are notes on a window, wider ones its ground. */
const PAPER_WIDTH = { least: 850, most: 900 } as const;
/** Lower lists have no room to give. */
const LONG = 300;
const CONTROLS = [Button, ComboBox, FontClip, FrameImage, Panel, Tab, TextInput] as const;

/** Something that is seen in a window, with its place in the layout. */
export interface Thing {
  readonly node: Node;
  readonly top: number;
  readonly end: number;
  /** It keeps to the lower edge of the screen. */
  readonly isPinned: boolean;
}

/** How far a node was moved, or grew, since the layout. */
export type Shifts = (node: Node, key: 'y' | 'height') => number;

/** What is seen in a window, from back to front. Large boxes only hold others, small ones keep together. */
export function thingsIn(node: Node, shiftOf: Shifts, isBelowPinned = false): Thing[] {
  if (!node.visible) return [];
  const isPinned = isBelowPinned || keepsToLowerEdge(node);
  const inside = () => node.children.flatMap((child) => thingsIn(child, shiftOf, isPinned));
  const own = (): Thing => {
    const y = node.localToGlobal({ x: 0, y: 0 }).y - shiftOf(node, 'y');
    return { node, isPinned, top: y + riseOf(node), end: y + extentOf(node) - shiftOf(node, 'height') };
  };
  if (isPaper(node)) return [own(), ...inside()];
  if (isSeen(node)) return holdsOthers(node) ? [own(), ...inside()] : [own()];
  const things = inside();
  if (things.length === 0 || !isGroup(node)) return things;
  return [{ ...own(), end: Math.max(...things.map((thing) => thing.end)) }];
}

export function isPaper(node: Node): node is Image {
  if (!(node instanceof Image) || !PAPER.test(node.skin)) return false;
  return node.width >= PAPER_WIDTH.least && node.width <= PAPER_WIDTH.most;
}

export function isLongList(node: Node): node is Panel {
  if (!(node instanceof Panel) || node.height < LONG) return false;
  return node.vertical || (node instanceof List && !node.horizontal);
}

const TAB = /vq_tabbtn_/;

/** Whoever goes through tabs finds them where they were. */
export function hasTabs(node: Node): boolean {
  return node instanceof Tab || (node instanceof Button && TAB.test(node.skin)) || node.children.some(hasTabs);
}

/** Words on buttons don't count: they have their own ground. */
export function hasWords(node: Node): boolean {
  if (!node.visible || node instanceof Button) return false;
  return isText(node) || node.children.some(hasWords);
}

function keepsToLowerEdge(node: Node): boolean {
  return node.getScript(PlugAnchor)?.anchorSide.startsWith('Bottom') ?? false;
}

function isText(node: Node): boolean {
  return (node instanceof Label && node.text !== '') || (node instanceof HtmlLabel && node.html !== '');
}

function isSeen(node: Node): boolean {
  if (node instanceof Image) return node.skin !== '';
  return isText(node) || CONTROLS.some((control) => node instanceof control);
}

/** A field on the paper that may hold a list. */
const holdsOthers = (node: Node) => node instanceof Image && node.sliceGrid !== '' && node.height >= LONG;

/** Boxes that place what they hold, and small ones. */
function isGroup(node: Node): boolean {
  const { ownHeight = 0 } = node;
  return node instanceof VBox || node instanceof HBox || (ownHeight > 0 && ownHeight < LONG);
}

const scrolls = (node: Node) => node instanceof List || (node instanceof Panel && (node.vertical || node.horizontal));

/** How far what is seen in a thing reaches down, */
function extentOf(node: Node): number {
  if (scrolls(node)) return node.height;
  const ends = node.children.filter((child) => child.visible).map((child) => child.y + extentOf(child));
  if (node instanceof Panel) return Math.min(node.height, Math.max(0, ...ends));
  return Math.max(isSeen(node) ? node.height : 0, ...ends);
}

/** and up. */
const riseOf = (node: Node) => (node instanceof Panel ? 0 : Math.min(0, seenTop(node)));

function seenTop(node: Node): number {
  const inside = node.children.filter((child) => child.visible);
  return Math.min(...inside.map((child) => child.y + (isSeen(child) ? riseOf(child) : seenTop(child))));
}
