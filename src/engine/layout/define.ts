import type { Button } from '../controls/Button';
import type { CheckBox } from '../controls/CheckBox';
import type { ComboBox } from '../controls/ComboBox';
import type { List } from '../controls/List';
import type { PageDots } from '../controls/PageDots';
import type { Panel } from '../controls/Panel';
import type { Tab } from '../controls/Tab';
import type { ViewStack } from '../controls/ViewStack';
import type { Box } from '../display/Box';
import type { HBox } from '../display/HBox';
import type { Image } from '../display/Image';
import type { Node } from '../display/Node';
import type { Sprite } from '../display/Sprite';
import type { VBox } from '../display/VBox';
import type { FontClip } from '../text/FontClip';
import type { HtmlLabel } from '../text/HtmlLabel';
import type { Label } from '../text/Label';
import type { TextInput } from '../text/TextInput';
import type { LayoutNode, LayoutProps } from './LayoutNode';
import type { LayoutView } from './LayoutView';
import { rememberLayout } from './layouts';

// Every function here only builds plain data and is marked as free of side effects: a production build drops the
// definitions and reads the packed layout file instead.

/** A defined node. `types` exists for the compiler only: the control it becomes and the named nodes below it. */
export interface Def<N extends Node = Node, P extends NamedPair = NamedPair> extends LayoutNode {
  readonly types: { readonly node: N; readonly pairs: P };
}

/** Name and control of one named node. */
export type NamedPair = readonly [name: string, node: Node];

/** Children by name. A name that begins with "_" is decoration: the node gets no name. */
export type Children = Readonly<Record<string, Def>>;

/** The named nodes of `C` at any depth; computed names are known at run time only. */
export type PairsOf<C extends Children> = {
  [K in keyof C]:
    | (string extends K ? never : K extends `_${string}` ? never : [K & string, C[K]['types']['node']])
    | C[K]['types']['pairs'];
}[keyof C];

/** A whole layout. */
export interface LayoutDef<Path extends string = string, P extends NamedPair = NamedPair> extends Def<LayoutView, P> {
  readonly path: Path;
}

/** What an instance of the layout `L` is: a view with its named nodes as fields. */
export type LayoutOf<L extends LayoutDef> = LayoutView & { readonly [P in L['types']['pairs'] as P[0]]: P[1] };

type Settable<N, K extends keyof N> = { readonly [P in K]?: N[P] };

/** Properties that every node takes. */
export interface NodeProps
  extends Settable<
    Node,
    | 'x'
    | 'y'
    | 'width'
    | 'height'
    | 'scaleX'
    | 'scaleY'
    | 'rotation'
    | 'skewX'
    | 'skewY'
    | 'anchorX'
    | 'anchorY'
    | 'pivotX'
    | 'pivotY'
    | 'alpha'
    | 'visible'
    | 'zOrder'
    | 'gray'
    | 'disabled'
    | 'mouseEnabled'
    | 'mouseThrough'
    | 'blendMode'
    | 'fitAs'
  > {
  /** Corners of where it takes a touch, when that isn't its own area. */
  readonly hitArea?: readonly number[];
  /** Name of the node in the same layout that masks this one. */
  readonly mask?: string;
  /** Scripts by key, with their properties as texts. */
  readonly scripts?: Readonly<Record<string, Readonly<Record<string, string>>>>;
}

export interface TextProps
  extends NodeProps,
    Settable<
      Label,
      | 'color'
      | 'fontSize'
      | 'bold'
      | 'font'
      | 'stroke'
      | 'strokeColor'
      | 'align'
      | 'valign'
      | 'leading'
      | 'letterSpacing'
      | 'wordWrap'
      | 'upright'
      | 'overflow'
      | 'maxWidth'
    > {}

export interface ImageProps extends NodeProps, Settable<Image, 'sliceGrid'> {}

export interface ButtonProps
  extends NodeProps,
    Settable<
      Button,
      | 'states'
      | 'label'
      | 'labelSize'
      | 'labelBold'
      | 'labelFont'
      | 'labelColors'
      | 'labelStroke'
      | 'labelStrokeColor'
      | 'labelSpacing'
      | 'labelPadding'
      | 'sliceGrid'
      | 'selected'
    > {}

export interface HBoxProps extends NodeProps, Settable<HBox, 'space' | 'align' | 'isSortItem'> {}
export interface VBoxProps extends NodeProps, Settable<VBox, 'space' | 'align' | 'isSortItem'> {}

export interface PanelProps
  extends NodeProps,
    Settable<Panel, 'vertical' | 'horizontal' | 'elastic' | 'touchScroll' | 'contentWidth' | 'contentHeight'> {}

export interface ListProps<Cell extends LayoutDef>
  extends PanelProps,
    Settable<List, 'repeatX' | 'repeatY' | 'spaceX' | 'spaceY' | 'selectable'> {
  /** The layout of a cell; code may still set another `cellClass`. */
  readonly cell?: Cell;
}

export interface FontClipProps extends NodeProps, Settable<FontClip, 'sheet' | 'value' | 'align' | 'spaceX'> {}

export interface TextInputProps
  extends NodeProps,
    Settable<
      TextInput,
      | 'text'
      | 'prompt'
      | 'promptColor'
      | 'color'
      | 'fontSize'
      | 'font'
      | 'bold'
      | 'align'
      | 'maxChars'
      | 'restrict'
      | 'multiline'
      | 'grows'
      | 'password'
      | 'skin'
      | 'sliceGrid'
    > {}

export interface TabProps
  extends NodeProps,
    Settable<
      Tab,
      | 'labels'
      | 'skin'
      | 'space'
      | 'direction'
      | 'selectedIndex'
      | 'sliceGrid'
      | 'labelSize'
      | 'labelFont'
      | 'labelBold'
      | 'labelColors'
    > {}
export interface ViewStackProps extends NodeProps, Settable<ViewStack, 'selectedIndex'> {}
export interface ComboBoxProps extends NodeProps, Settable<ComboBox, 'labels' | 'selectedIndex'> {}
export interface PageDotsProps extends NodeProps, Settable<PageDots, 'count' | 'selectedIndex'> {}

// biome-ignore lint/complexity/noBannedTypes: no children is the empty record, which adds no named node
export type NoChildren = {};

/* @__NO_SIDE_EFFECTS__ */
function define<N extends Node, P extends NamedPair>(
  type: string,
  props: NodeProps,
  children?: Children,
  runtime?: string,
): Def<N, P> {
  const { scripts, ...rest } = props;
  const node: LayoutNode = {
    type,
    props: rest as LayoutProps,
    ...(children && { children: namedChildren(children) }),
    ...(scripts && { scripts }),
    ...(runtime && { runtime }),
  };
  return node as Def<N, P>;
}

function namedChildren(children: Children): LayoutNode[] {
  return Object.entries(children).map(([name, child]) => (name.startsWith('_') ? child : { ...child, name }));
}

/* @__NO_SIDE_EFFECTS__ */
export function box<C extends Children = NoChildren>(props: NodeProps = {}, children?: C): Def<Box, PairsOf<C>> {
  return define('Box', props, children);
}

/* @__NO_SIDE_EFFECTS__ */
export function sprite<C extends Children = NoChildren>(props: NodeProps = {}, children?: C): Def<Sprite, PairsOf<C>> {
  return define('Sprite', props, children);
}

/* @__NO_SIDE_EFFECTS__ */
export function hbox<C extends Children = NoChildren>(props: HBoxProps = {}, children?: C): Def<HBox, PairsOf<C>> {
  return define('HBox', props, children);
}

/* @__NO_SIDE_EFFECTS__ */
export function vbox<C extends Children = NoChildren>(props: VBoxProps = {}, children?: C): Def<VBox, PairsOf<C>> {
  return define('VBox', props, children);
}

/* @__NO_SIDE_EFFECTS__ */
export function panel<C extends Children = NoChildren>(props: PanelProps = {}, children?: C): Def<Panel, PairsOf<C>> {
  return define('Panel', props, children);
}

/* @__NO_SIDE_EFFECTS__ */
export function viewStack<C extends Children = NoChildren>(
  props: ViewStackProps = {},
  children?: C,
): Def<ViewStack, PairsOf<C>> {
  return define('ViewStack', props, children);
}

/* @__NO_SIDE_EFFECTS__ */
export function image<C extends Children = NoChildren>(
  skin = '',
  props: ImageProps = {},
  children?: C,
): Def<Image, PairsOf<C>> {
  return define('Image', { skin, ...props } as ImageProps, children);
}

/* @__NO_SIDE_EFFECTS__ */
export function button<C extends Children = NoChildren>(
  skin = '',
  props: ButtonProps = {},
  children?: C,
): Def<Button, PairsOf<C>> {
  return define('Button', { skin, ...props } as ButtonProps, children);
}

/* @__NO_SIDE_EFFECTS__ */
export function checkBox<C extends Children = NoChildren>(
  skin = '',
  props: ButtonProps = {},
  children?: C,
): Def<CheckBox, PairsOf<C>> {
  return define('CheckBox', { skin, ...props } as ButtonProps, children);
}

/* @__NO_SIDE_EFFECTS__ */
export function label(text = '', props: TextProps = {}): Def<Label, never> {
  return define('Label', { text, ...props } as TextProps);
}

/* @__NO_SIDE_EFFECTS__ */
export function htmlLabel(html = '', props: TextProps = {}): Def<HtmlLabel, never> {
  return define('HtmlLabel', { html, ...props } as TextProps);
}

/* @__NO_SIDE_EFFECTS__ */
export function fontClip(skin = '', props: FontClipProps = {}): Def<FontClip, never> {
  return define('FontClip', { skin, ...props } as FontClipProps);
}

/* @__NO_SIDE_EFFECTS__ */
export function textInput(props: TextInputProps = {}): Def<TextInput, never> {
  return define('TextInput', props);
}

/* @__NO_SIDE_EFFECTS__ */
export function tab(props: TabProps = {}): Def<Tab, never> {
  return define('Tab', props);
}

/* @__NO_SIDE_EFFECTS__ */
export function comboBox(props: ComboBoxProps = {}): Def<ComboBox, never> {
  return define('ComboBox', props);
}

/* @__NO_SIDE_EFFECTS__ */
export function pageDots(props: PageDotsProps = {}): Def<PageDots, never> {
  return define('PageDots', props);
}

/** A list. `list<HeadItem>({ cell })` names the class of the cells when it is more than their layout. */
export function list<L extends LayoutDef>(props: ListProps<L> & { readonly cell: L }): Def<List<LayoutOf<L>>, never>;
export function list<V extends Node = Node, Row = unknown>(props?: ListProps<LayoutDef>): Def<List<V, Row>, never>;
/* @__NO_SIDE_EFFECTS__ */
export function list({ cell, ...props }: ListProps<LayoutDef> = {}): Def {
  return define('List', props, undefined, cell?.path);
}

/** Another layout inside this one; its named nodes are fields of the inner view. */
export function inner<L extends LayoutDef>(view: L, props?: NodeProps): Def<LayoutOf<L>, never>;
export function inner<V extends LayoutView>(view: LayoutDef, props?: NodeProps): Def<V, never>;
/* @__NO_SIDE_EFFECTS__ */
export function inner(view: LayoutDef, props: NodeProps = {}): Def {
  return define('View', props, undefined, view.path);
}

/** The whole numbers from 0 up to, but without, `N`. */
type Below<N extends number, Found extends number[] = []> = number extends N
  ? number
  : Found['length'] extends N
    ? Found[number]
    : Below<N, [...Found, Found['length']]>;

type Repeated<Name extends string, N extends number, First extends 0 | 1, D extends Def> =
  [`${Name}${First extends 0 ? Below<N> : Exclude<Below<N>, 0> | N}`, D['types']['node']] | D['types']['pairs'];

export interface RepeatProps<First extends 0 | 1> extends NodeProps {
  /** Number of the first name: 1 unless given. */
  readonly first?: First;
}

/**
 * A box of equal nodes side by side, `step` apart, named `item1`, `item2` … for the name "item".
 * `make` gets the index from 0 on.
 */
/* @__NO_SIDE_EFFECTS__ */
export function row<Name extends string, N extends number, D extends Def, First extends 0 | 1 = 1>(
  name: Name,
  count: N,
  step: number,
  make: (index: number) => D,
  props: RepeatProps<First> = {},
): Def<Box, Repeated<Name, N, First, D>> {
  return grid(name, count, [count, step, 0], make, props);
}

/** The same from top to bottom. */
/* @__NO_SIDE_EFFECTS__ */
export function column<Name extends string, N extends number, D extends Def, First extends 0 | 1 = 1>(
  name: Name,
  count: N,
  step: number,
  make: (index: number) => D,
  props: RepeatProps<First> = {},
): Def<Box, Repeated<Name, N, First, D>> {
  return grid(name, count, [1, 0, step], make, props);
}

/** The same in rows of `columns` nodes. */
/* @__NO_SIDE_EFFECTS__ */
export function grid<Name extends string, N extends number, D extends Def, First extends 0 | 1 = 1>(
  name: Name,
  count: N,
  [columns, stepX, stepY]: readonly [columns: number, stepX: number, stepY: number],
  make: (index: number) => D,
  props: RepeatProps<First> = {},
): Def<Box, Repeated<Name, N, First, D>> {
  const { first = 1, ...rest } = props;
  const children: Record<string, Def> = {};
  for (let index = 0; index < count; index++) {
    const made = make(index);
    const x = Number(made.props?.x ?? 0) + (index % columns) * stepX;
    const y = Number(made.props?.y ?? 0) + Math.floor(index / columns) * stepY;
    children[name + (index + first)] = { ...made, props: { ...made.props, x, y } };
  }
  return define('Box', rest, children);
}

/** A layout. Export it as the default of its file: the packer collects it there. */
/* @__NO_SIDE_EFFECTS__ */
export function layout<const Path extends string, C extends Children>(
  path: Path,
  width: number,
  height: number,
  children: C,
): LayoutDef<Path, PairsOf<C>> {
  const root = define<LayoutView, PairsOf<C>>('View', { width, height }, children);
  rememberLayout(path, root);
  return { ...root, path };
}
