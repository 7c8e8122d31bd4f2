import { Drawing } from '../core/data/changes';
import { UISound } from '../core/host/UISound';
import { VexGlobal } from '../core/host/VexGlobal';
import { SafeHandler } from '../core/time/SafeHandler';
import {
  clock,
  HtmlLabel,
  type Image,
  Label,
  type List,
  type Method,
  type Node,
  type Point,
  type TweenRun,
  tweens,
} from '../engine';
import { getActionUnitInMap8way, getActionUnitNoShadow } from '../gfx/model/actionUnits';
import { resourceIcon } from './resourceIcon';

const CLICK_GAP = 300;
const PRESS_SCALE = 1.08;
const PRESS_TIME = 100;
const SPACER_PICTURE = 'comp/image.png';
const DEFAULT_ICON = 60;

export interface HtmlLabelStyle {
  color: string;
  fontSize: number;
  width?: number;
  leading?: number;
  stroke?: number;
  strokeColor?: string;
  bold?: boolean;
}

/** A list cell that shows one row: `class BagUnit extends BagUnitUI { refreshData(item: Item): void { … } }`. */
export interface RowCell<Row> {
  refreshData(row: Row, index: number): void;
}

/** Whether a character takes half the width of a Chinese one. */
function isHalfWidth(code: number): boolean {
  return (code >= 1 && code <= 126) || (code >= 65376 && code <= 65439);
}

function needsWideSpaces(): boolean {
  return !VexGlobal.IS_APP && VexGlobal.IS_MOBILE_WEB;
}

function spacer(width: number): string {
  return `<img src="${SPACER_PICTURE}" width="${width}" height="${(36 * width) / 60}"/>`;
}

/**
 * Whether the node grows under the finger. One that `repeats` grows, too, and counts each touch, however fast: only for
 * what sends nothing, such as "+" and "−".
 */
export type Press = boolean | 'repeats';

/** What a click passes to its method, which may do without, and how the node takes the press. */
export type Bound<A extends readonly unknown[]> = [] extends A
  ? [args?: A | readonly [], press?: Press]
  : [args: A, press?: Press];

/** What every screen uses: clicks, texts with markup, inline icons, widths of texts. */
export class UIHelp {
  static readonly getActionUnitNoShadow = getActionUnitNoShadow;
  static readonly getActionUnitInMap8way = getActionUnitInMap8way;

  /** When the last click was, on the game's clock. */
  static lastClick = Number.NEGATIVE_INFINITY;
  /** Milliseconds between the last two. */
  static rhythm = Number.POSITIVE_INFINITY;

  private static readonly presses = new WeakMap<Node, TweenRun>();

  /** The one way to bind a click: debounced over all buttons, with the click sound, safe after the view has closed. */
  static AddClick<A extends readonly unknown[]>(
    node: Node,
    caller: object,
    method: (...args: A) => unknown,
    ...[args = [], press = false]: Bound<NoInfer<A>>
  ): void {
    node.on('click', UIHelp, UIHelp.onClickCall, [caller, method, args, press === 'repeats']);
    if (press) UIHelp.ButtonClickDownScale(node);
  }

  /** Whether a click now would count as part of the last one. */
  static isTooSoon(): boolean {
    return clock.now < UIHelp.lastClick + CLICK_GAP;
  }

  /** The method gets its own arguments only: the click's event would count as one that it may do without. */
  static onClickCall(caller: object, method: Method, args: readonly unknown[], repeats = false): void {
    if (!repeats) {
      if (UIHelp.isTooSoon()) return;
      UIHelp.rhythm = clock.now - UIHelp.lastClick;
      UIHelp.lastClick = clock.now;
    }
    UISound.playUISound(UISound.tydj_8);
    SafeHandler.create(caller, method, args).run();
  }

  /** Binding it again, as cells do, changes nothing. */
  static ButtonClickDownScale(node: Node): void {
    node.on('mousedown', node, UIHelp.pressAnimation, [node]);
  }

  /** It takes the place of the last press only: whoever moves the node for a reason may wait for its arrival. */
  private static pressAnimation(node: Node): void {
    UIHelp.presses.get(node)?.stop();
    const scale = (to: number, done?: () => void) =>
      UIHelp.presses.set(node, tweens.to(node, { scaleX: to, scaleY: to }, PRESS_TIME, null, done));
    scale(PRESS_SCALE, () => scale(1));
  }

  static ListCommonInit<Cell extends Node, Row>(
    list: List<Cell, Row>,
    cellClass: (new () => Cell) | null,
    options: {
      columns?: number;
      rows?: number;
      onSelect?: (index: number) => void;
      onRender?: (cell: Cell, index: number) => void;
      vertical?: boolean;
      horizontal?: boolean;
    } = {},
  ): void {
    if (cellClass) list.cellClass = cellClass;
    if (options.columns) list.repeatX = options.columns;
    if (options.rows) list.repeatY = options.rows;
    if (options.vertical !== undefined) list.vertical = options.vertical;
    list.horizontal = options.horizontal ?? false;
    list.elastic = true;
    if (options.onSelect) {
      list.selectable = true;
      list.selectHandler = options.onSelect;
    }
    if (options.onRender) renderRows(list, options.onRender);
    list.array = null;
  }

  /**
   * Shows rows in a list, each in a cell of its own class; a later call shows other rows. Without any the list waits for
   * the server to tell them, and isn't called empty.
   */
  static fillList<Base extends Node, Row>(
    list: List<Base>,
    cellClass: new () => Base & RowCell<Row>,
    rows: readonly Row[] | null | undefined,
  ): void {
    list.cellClass = cellClass;
    renderRows(list, (cell, index) => (cell as Base & RowCell<Row>).refreshData(rows![index]!, index));
    list.array = rows;
  }

  static createNewHDE(style: HtmlLabelStyle): HtmlLabel {
    const label = new HtmlLabel();
    label.color = style.color;
    label.fontSize = style.fontSize;
    if (style.leading !== undefined) label.leading = style.leading;
    if (style.stroke !== undefined) label.stroke = style.stroke;
    if (style.strokeColor !== undefined) label.strokeColor = style.strokeColor;
    if (style.bold !== undefined) label.bold = style.bold;
    label.wordWrap = Boolean(style.width);
    if (style.width) label.width = style.width;
    return label;
  }

  /** Puts a label with markup in the place of a plain one. */
  static HDEInit(label: Label, keep = false): HtmlLabel {
    const html = UIHelp.copyStyle(label);
    html.pos(label.x, label.y);
    label.parent?.addChildAt(html, label.parent.getChildIndex(label));
    if (!keep) label.destroy();
    return html;
  }

  static HDEInitMore(label: Label, columns: number, rows: number, stepX: number, stepY: number): HtmlLabel[] {
    const labels: HtmlLabel[] = [];
    for (let row = 0; row < rows; row++) {
      for (let column = 0; column < columns; column++) {
        const html = UIHelp.copyStyle(label);
        html.pos(label.x + column * stepX, label.y + row * stepY);
        label.parent?.addChildAt(html, labels.length);
        labels.push(html);
      }
    }
    label.destroy();
    return labels;
  }

  /** With `outline`, the first colour of the text becomes its outline too. */
  static SetInnerHTML(label: HtmlLabel, html = '', outline = true): void {
    const key = html.indexOf('color=');
    const start = key + 'color='.length + 1;
    if (outline && key > 0 && html.length > start + 7) {
      label.strokeColor = html.slice(start, start + 7);
      label.stroke = 1;
    }
    label.html = html;
  }

  static PrefabGetDict(node: Node, found = new Map<string, Node>()): Map<string, Node> {
    for (const child of node.children) {
      if (child.name) found.set(child.name, child);
      UIHelp.PrefabGetDict(child, found);
    }
    return found;
  }

  static PrefabForClass(target: object, node: Node): void {
    Object.assign(target, Object.fromEntries(UIHelp.PrefabGetDict(node)));
  }

  static SetLabelTextNull(nodes: ReadonlyMap<string, Node>): void {
    for (const node of nodes.values()) {
      if (node instanceof Label) node.text = '';
    }
  }

  /** Centres an icon and the label inside it around `centreX`. */
  static alignToBtnCenter(centreX: number, icon: Image, iconWidth?: number, shift = 0, gap = 0): void {
    const width = iconWidth ?? (icon.width > 1 ? icon.width : DEFAULT_ICON);
    const only = icon.numChildren === 1 ? icon.getChildAt(0) : undefined;
    let total = width;
    if (only instanceof Label || only instanceof HtmlLabel) {
      const isHtml = only instanceof HtmlLabel;
      total += (isHtml ? only.contentWidth : only.textWidth) + gap;
      if (!isHtml) only.anchorY = 0;
      only.pos(width + gap, (width - (isHtml ? only.contentHeight : only.height)) / 2 + 2);
    }
    icon.x = centreX - total / 2 + (icon.anchorX ?? 0) * width + shift;
  }

  /** Writes resource tags such as [105] as inline icons. */
  static resContent(text: string, iconWidth = DEFAULT_ICON, iconHeight = DEFAULT_ICON): string {
    return text.replace(/\[(\d{3})\]/g, (_tag, id: string) => {
      const icon = resourceIcon(id);
      return `${spacer(10)}<img src="${icon}" width="${iconWidth}" height="${iconHeight}"/>${spacer(5)}`;
    });
  }

  static localToGlobal(node: Node): Point {
    return node.localToGlobal({ x: 0, y: 0 });
  }

  static HtmlSpaceCorrect(html: string, count = 4): string {
    const run = '&nbsp;'.repeat(count);
    return needsWideSpaces() ? html.replace(run, run + run) : html;
  }

  static GetNumSpace(count: number): string {
    return ' '.repeat(needsWideSpaces() ? count * 2 : count);
  }

  static PrefixInteger(value: number, length: number): string {
    return String(value).padStart(length, '0').slice(-length);
  }

  static IsPicture(extension: string): boolean {
    return ['png', 'jpg', 'webp', 'ktx'].includes(extension);
  }

  /** Display width in half-width units: a Chinese character counts 2. */
  static strlen(text: string): number {
    let width = 0;
    for (let i = 0; i < text.length; i++) width += isHalfWidth(text.charCodeAt(i)) ? 1 : 2;
    return width;
  }

  static haveChinese(text: string): boolean {
    return UIHelp.strlen(text) > text.length;
  }

  static destroyChildrenNum(node: Node, count: number): void {
    for (const child of node.children.slice(0, count)) child.destroy();
  }

  private static copyStyle(label: Label): HtmlLabel {
    const html = UIHelp.createNewHDE({
      color: label.color,
      fontSize: label.fontSize,
      width: label.ownWidth,
      leading: label.leading,
      bold: label.bold,
      ...(label.strokeColor ? { stroke: label.stroke, strokeColor: label.strokeColor } : {}),
    });
    html.align = label.align;
    return html;
  }
}

const rowsOf = new WeakMap<Node, Drawing>();

/** Lists make rows when they come into sight; all of them follow what they have read. */
function renderRows<Cell extends Node>(list: List<Cell>, render: (cell: Cell, index: number) => void): void {
  rowsOf.get(list)?.end();
  const rows = new Drawing(list, () => list.refresh());
  rowsOf.set(list, rows);
  list.renderHandler = (cell, index) => rows.read(() => render(cell, index), cell);
}
