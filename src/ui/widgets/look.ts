import {
  type ButtonProps,
  box,
  button,
  type Children,
  checkBox,
  type Def,
  hbox,
  image,
  type Label,
  type LayoutNode,
  label,
  type NoChildren,
  type NodeProps,
  panel,
  type TabProps,
  type TextProps,
  tab,
  textInput,
} from '../../engine';
import { room } from '../../framework/places/room.ui';
import type { RoomKind } from '../../framework/places/rooms';
import { spare } from '../../framework/places/spare.ui';

// The common look: frames, buttons, cells and texts from which the screens are put together. Everything here only
// builds layouts and vanishes from the production build. Children stand in the frame's own points.

const ELEMENT = 'res/common/element/';
const BUTTON = 'res/common/button/';

const PAPER_INK = { title: '#1b2326', name: '#1b2326', body: '#2b3538', hint: '#74746a' };
const NIGHT_INK = { title: '#fbf6ea', name: '#fbf6ea', body: '#e9e7dd', hint: '#b3bfbb' };
const GOLD = '#f0ddac';
/** Numbers over pictures. */
const COUNT = { color: '#fbf6ea', fontSize: 26, bold: true, stroke: 6, strokeColor: '#1b2326' } as const;

const SCREEN_WIDTH = 900;
const SCREEN_HEIGHT = 1600;
/** Grounds of whole screens reach as far as the longest and the widest screen. */
const LARGEST = { width: 1140, height: 2027 };

// ---- texts ----------------------------------------------------------------------------------------

export interface LookTextProps extends TextProps {
  /** What the text stands on: paper unless told otherwise. */
  readonly on?: 'paper' | 'night';
}

type TextKind = keyof typeof PAPER_INK;

/* @__NO_SIDE_EFFECTS__ */
function styled(kind: TextKind, style: TextProps, text: string, props: LookTextProps): Def<Label, never> {
  const { on, ...rest } = props;
  const color = (on === 'night' ? NIGHT_INK : PAPER_INK)[kind];
  return label(text, { color, ...style, ...rest });
}

/** A heading. */
/* @__NO_SIDE_EFFECTS__ */
export function title(text = '', props: LookTextProps = {}): Def<Label, never> {
  return styled('title', { font: 'serif', bold: true, fontSize: 36, letterSpacing: 4 }, text, props);
}

/** The name of somebody or something, or a big number. */
/* @__NO_SIDE_EFFECTS__ */
export function name(text = '', props: LookTextProps = {}): Def<Label, never> {
  return styled('name', { font: 'serif', bold: true, fontSize: 30 }, text, props);
}

/** Sentences, counts and timers. */
/* @__NO_SIDE_EFFECTS__ */
export function body(text = '', props: LookTextProps = {}): Def<Label, never> {
  return styled('body', { fontSize: 26 }, text, props);
}

/** What can be passed over: captions and notes. */
/* @__NO_SIDE_EFFECTS__ */
export function hint(text = '', props: LookTextProps = {}): Def<Label, never> {
  return styled('hint', { fontSize: 26 }, text, props);
}

// ---- grounds --------------------------------------------------------------------------------------

interface GroundProps extends NodeProps {
  readonly width: number;
  readonly height: number;
}

/* @__NO_SIDE_EFFECTS__ */
function ground<C extends Children = NoChildren>(skin: string, slice: number, props: GroundProps, children?: C) {
  return image(ELEMENT + skin, { sliceGrid: `${slice},${slice},${slice},${slice}`, ...props }, children);
}

/** From this height on hills stand at the foot of a paper. */
const HILLS = 500;

/**
 * A sheet of rice paper. Pale hills fill what is left free on a large one. Fitted as `paper` it is the paper of a whole
 * window, which is fitted to its rows and to the screen; a `ground` always reaches the lower edge.
 */
/* @__NO_SIDE_EFFECTS__ */
export function paper<C extends Children = NoChildren>(props: GroundProps, children?: C) {
  if (props.height < HILLS) return ground('vq_panel_08.png', 36, props, children);
  return image(`${ELEMENT}vq_panel_hills.png`, { sliceGrid: '40,36,410,36', ...props }, children);
}

/** A quieter field on paper that holds together what belongs together. */
/* @__NO_SIDE_EFFECTS__ */
export function innerPanel<C extends Children = NoChildren>(props: GroundProps, children?: C) {
  return ground('vq_innerpanel.png', 16, props, children);
}

/** A dark ground with a golden line, for texts over pictures. */
/* @__NO_SIDE_EFFECTS__ */
export function plaque<C extends Children = NoChildren>(props: GroundProps, children?: C) {
  return ground('vq_plaque.png', 16, props, children);
}

/** Lies over a picture or a game on paper, and gives it notched corners. */
/* @__NO_SIDE_EFFECTS__ */
export function pictureFrame(props: GroundProps) {
  return ground('vq_pictureframe.png', 24, props);
}

/** One row of a list. */
/* @__NO_SIDE_EFFECTS__ */
export function listRow<C extends Children = NoChildren>(props: GroundProps, children?: C) {
  return ground('vq_listbg_01.png', 20, props, children);
}

/** Darkens everything behind the result of a fight or game, and keeps touches from it. */
/* @__NO_SIDE_EFFECTS__ */
export function veil() {
  return image(`${ELEMENT}vq_mask_02.png`, {
    fitAs: 'veil',
    x: -120,
    y: -300,
    width: 1140,
    height: 2300,
    sliceGrid: '2,2,2,2',
    mouseEnabled: true,
  });
}

/** Darker still, behind presents: their texts are read over any window. Its middle stands at its place. */
/* @__NO_SIDE_EFFECTS__ */
export function deepVeil(props: NodeProps = {}) {
  const size = { width: 4000, height: 4000 };
  const dark = (alpha: number) => image(`${ELEMENT}vq_mask_02.png`, { ...size, sliceGrid: '2,2,2,2', alpha });
  return box({ ...size, anchorX: 0.5, anchorY: 0.5, ...props }, { _veil: dark(1), _darker: dark(0.5) });
}

/** A thin line with a diamond in its middle. */
/* @__NO_SIDE_EFFECTS__ */
export function divider(props: NodeProps = {}) {
  return image(`${ELEMENT}vq_line_01.png`, { width: 560, height: 20, ...props });
}

// ---- buttons --------------------------------------------------------------------------------------

export interface LookButtonProps extends ButtonProps {
  /** The size for rows and cells: 168 x 66. */
  readonly small?: boolean;
}

/* @__NO_SIDE_EFFECTS__ */
function ranked(rank: string, color: string, text: string, props: LookButtonProps) {
  const { small = false, ...rest } = props;
  return button(`${BUTTON}${small ? 'vq_smallbtn' : 'vq_mainbtn'}_${rank}.png`, {
    width: small ? 168 : 280,
    height: small ? 66 : 84,
    sliceGrid: '24,24,24,24',
    label: text,
    labelSize: small ? 28 : 36,
    labelFont: 'serif',
    labelBold: true,
    labelColors: color,
    // The picture keeps room for its shadow below.
    labelPadding: '0,0,5,0',
    ...rest,
  });
}

/** The next step of a screen, in red. One screen has one. */
/* @__NO_SIDE_EFFECTS__ */
export function mainButton(text: string, props: LookButtonProps = {}) {
  return ranked('04', '#fff6e2', text, props);
}

/** Any other action. */
/* @__NO_SIDE_EFFECTS__ */
export function secondButton(text: string, props: LookButtonProps = {}) {
  return ranked('02', '#f6eedb', text, props);
}

/** What leads back or changes little: cancel, sort, later. */
/* @__NO_SIDE_EFFECTS__ */
export function quietButton(text: string, props: LookButtonProps = {}) {
  return ranked('05', '#2b3538', text, props);
}

/** Changes a number by one step. Fingers are larger than the button: it takes touches up to `reach` above and below. */
/* @__NO_SIDE_EFFECTS__ */
export function stepButton(text: string, { width = 92, ...props }: ButtonProps = {}, reach = 22) {
  const [left, right, top, bottom] = [-4, width + 4, -reach, 66 + reach];
  const hitArea = [left, top, right, top, right, bottom, left, bottom];
  return quietButton(text, { small: true, width, hitArea, ...props });
}

const TAB = {
  fitAs: 'tabs',
  sliceGrid: '18,18,14,18',
  labelSize: 29,
  labelFont: 'serif',
  labelBold: true,
  labelColors: '#d5ddd4,#d5ddd4,#b33b2b',
} as const;

/** Tabs on the upper edge of a paper: `tabBar('全部,兵器', { x: 50, y: 186, width: 800 })`. */
/* @__NO_SIDE_EFFECTS__ */
export function tabBar(labels: string, props: TabProps = {}) {
  return tab({ labels, skin: `${BUTTON}vq_tabbtn_02.png`, height: 70, space: 8, selectedIndex: 0, ...TAB, ...props });
}

/** A single tab, where the code keeps them as buttons; `selected` shows it as the open one. */
/* @__NO_SIDE_EFFECTS__ */
export function tabButton(text: string, props: ButtonProps = {}) {
  return button(`${BUTTON}vq_tabbtn_02.png`, {
    width: 154,
    height: 70,
    states: 2,
    label: text,
    labelPadding: '6,0,0,0',
    ...TAB,
    ...props,
  });
}

const TICK = 40;
/** So far a finger may miss it. */
const TICK_EDGE = 14;

/**
 * A square that can be ticked. `words` is how wide the words beside it are, below 0 for those to its left: they take the
 * touch, too.
 */
/* @__NO_SIDE_EFFECTS__ */
export function tickBox(props: ButtonProps = {}, words = 0) {
  const x = Math.min(words, -TICK_EDGE);
  const width = TICK + Math.max(words, TICK_EDGE) - x;
  const touched = box({ x, y: -TICK_EDGE, width, height: TICK + 2 * TICK_EDGE, mouseEnabled: true });
  const square = { width: TICK, height: TICK, states: 2, ...props } as const;
  return checkBox(`${ELEMENT}vq_gouxuan_01.png`, square, { _touched: touched });
}

/** A round button with a sign, for example "res/common/funcicon/beibao.png". */
/* @__NO_SIDE_EFFECTS__ */
export function signButton(skin: string, props: ButtonProps = {}) {
  return button(skin, { width: 100, height: 100, ...props });
}

/** A round button with its name below, for places over pictures. */
/* @__NO_SIDE_EFFECTS__ */
export function namedSign<C extends Children = NoChildren>(
  skin: string,
  text: string,
  size: number,
  props: ButtonProps = {},
  children?: C,
) {
  const caption = {
    font: 'serif',
    bold: true,
    fontSize: 26,
    stroke: 5,
    strokeColor: '#1f323b',
    color: NIGHT_INK.name,
  };
  return button(
    skin,
    { width: size, height: size, ...props },
    {
      // A touch on the name is one on the sign.
      _name: label(text, { ...caption, x: -14, y: size, width: size + 28, align: 'center', mouseEnabled: true }),
      ...(children as C),
    },
  );
}

/** Leads back from a full window. */
/* @__NO_SIDE_EFFECTS__ */
export function backButton(props: ButtonProps = {}) {
  return button(`${ELEMENT}vq_mainbtn_back.png`, { width: 84, height: 72, ...props });
}

/** Closes a pop-up. */
/* @__NO_SIDE_EFFECTS__ */
export function closeButton(props: ButtonProps = {}) {
  return button(`${ELEMENT}vq_btn_close.png`, { width: 72, height: 72, ...props });
}

/** Opens the rules of a screen. */
/* @__NO_SIDE_EFFECTS__ */
export function helpButton(props: ButtonProps = {}) {
  return button(`${ELEMENT}vq_questionicon_02.png`, { width: 60, height: 60, ...props });
}

/** A red dot on the upper right corner of something `width` wide. Hidden until there is something to see. */
/* @__NO_SIDE_EFFECTS__ */
export function redDot(width: number, props: NodeProps = {}) {
  return image('res/main/tips_01.png', { x: width - 22, y: -6, width: 28, height: 28, visible: false, ...props });
}

/** The sign of something new, in the same place. */
/* @__NO_SIDE_EFFECTS__ */
export function newMark(width: number, props: TextProps = {}) {
  const style = { fontSize: 26, bold: true, color: GOLD, stroke: 4, strokeColor: '#7c2319' };
  return label('新', { x: width - 24, y: -8, width: 30, visible: false, ...style, ...props });
}

// ---- cells and bars -------------------------------------------------------------------------------

/** The nodes of an item cell of 132 points: frame, icon, count, selection and click area. */
/* @__NO_SIDE_EFFECTS__ */
export function itemCellNodes() {
  return {
    img_bg: image(`${ELEMENT}vq_itembg.png`, { width: 132, height: 132 }),
    img_icon: image('', { x: 14, y: 14, width: 104, height: 104 }),
    // In small cells the count grows, upwards.
    lb_num: label('', { ...COUNT, x: 6, y: 128, width: 120, anchorY: 1, align: 'right', overflow: 'shrink' }),
    img_select: image('res/newbie/GG_2002.png', {
      x: -8,
      y: -8,
      width: 148,
      height: 148,
      sliceGrid: '60,60,60,60',
      visible: false,
    }),
    btn_click: box({ width: 132, height: 132 }),
  };
}

/** An item cell; with a name under it, it is 180 points high. */
/* @__NO_SIDE_EFFECTS__ */
export function itemCell(props: NodeProps = {}) {
  return box({ width: 132, height: 132, ...props }, itemCellNodes());
}

/** The nodes of a hero's head of 150 points: frame, head, level, lock and selection. */
/* @__NO_SIDE_EFFECTS__ */
export function headCellNodes() {
  return {
    img_bg: image(`${ELEMENT}vq_rolebg_01.png`, { width: 150, height: 150 }),
    img_icon: image('', { x: 6, y: 6, width: 138, height: 138 }),
    img_frame: image('', { width: 150, height: 150 }),
    img_lv: levelPill({ x: 86, y: 110, visible: false }),
    img_lock: image(`${ELEMENT}vq_lock.png`, { x: 51, y: 51, width: 48, height: 48, visible: false }),
    img_select: image('res/newbie/GG_2002.png', {
      x: -8,
      y: -8,
      width: 166,
      height: 166,
      sliceGrid: '60,60,60,60',
      visible: false,
    }),
  };
}

/** A hero's head. */
/* @__NO_SIDE_EFFECTS__ */
export function headCell(props: NodeProps = {}) {
  return box({ width: 150, height: 150, ...props }, headCellNodes());
}

/** The level on the corner of a head. */
/* @__NO_SIDE_EFFECTS__ */
export function levelPill(props: NodeProps = {}) {
  return image(
    `${ELEMENT}vq_respill.png`,
    { width: 60, height: 36, sliceGrid: '17,20,17,20', ...props },
    {
      lb_lv: label('', {
        width: 60,
        height: 36,
        align: 'center',
        valign: 'middle',
        fontSize: 26,
        bold: true,
        color: GOLD,
      }),
    },
  );
}

/** How much of a resource the player has, with a button to get more. */
/* @__NO_SIDE_EFFECTS__ */
export function resourcePill(icon: string, props: NodeProps = {}) {
  const { width = 190 } = props;
  return box(
    { width, height: 40, ...props },
    {
      _pill: image(`${ELEMENT}vq_respill.png`, { width, height: 40, sliceGrid: '18,20,18,20' }),
      img_icon: image(icon, { x: -4, y: -2, width: 44, height: 44 }),
      lb_num: label('', {
        ...COUNT,
        stroke: 0,
        x: 42,
        width: width - 80,
        height: 40,
        align: 'center',
        valign: 'middle',
      }),
      btn_add: button(`${ELEMENT}vq_add_01.png`, { x: width - 37, y: 2, width: 36, height: 36 }),
    },
  );
}

/** A progress bar: the width of `pn_bar` is the progress. `skin` chooses the colour by the name of the fill. */
/* @__NO_SIDE_EFFECTS__ */
export function progressBar(props: NodeProps = {}, fill: 'jade' | 'red' | 'yellow' = 'jade') {
  const { width = 300, height = 24 } = props;
  const inner = { width: width - 4, height: height - 4 };
  return box(
    { width, height, ...props },
    {
      _track: image(`${ELEMENT}vq_progressbg.png`, { width, height, sliceGrid: '8,12,8,12' }),
      pn_bar: panel(
        { x: 2, y: 2, ...inner },
        {
          _fill: image(`${ELEMENT}vq_progress_${fill}.png`, { ...inner, sliceGrid: '6,10,6,10' }),
        },
      ),
      lb_bar: label('', { ...COUNT, width, height, align: 'center', valign: 'middle' }),
    },
  );
}

/** A line to type in; over pictures it is one `on: 'night'`. */
/* @__NO_SIDE_EFFECTS__ */
export function inputField(prompt: string, { on, ...props }: GroundProps & Pick<LookTextProps, 'on'>) {
  const isNight = on === 'night';
  const ink = isNight ? NIGHT_INK : PAPER_INK;
  return (isNight ? plaque : innerPanel)(props, {
    txt_input: textInput({
      x: 16,
      width: props.width - 32,
      height: props.height,
      prompt,
      promptColor: ink.hint,
      color: ink.body,
      fontSize: 26,
    }),
  });
}

// ---- frames ---------------------------------------------------------------------------------------
// The frames' own decoration begins with "_frame", so that it never stands in the way of the children's names.

const TITLE = { height: 64, room: 440 };

interface RowProps extends NodeProps {
  readonly space?: number;
}

/** What stands for a title, between two golden ornaments that keep to its real width. */
/* @__NO_SIDE_EFFECTS__ */
function titleRow<C extends Children>(children: C, props: RowProps = {}) {
  const side = { width: 100, height: 16 };
  const { height } = TITLE;
  const place = { x: SCREEN_WIDTH / 2, y: 56 - height / 2, height, anchorX: 0.5, space: 24, align: 'middle' } as const;
  return hbox(
    { ...place, ...props },
    {
      _frameLeft: image(`${ELEMENT}vq_titleside.png`, side),
      ...children,
      _frameRight: image(`${ELEMENT}vq_titleside.png`, { ...side, scaleX: -1 }),
    },
  );
}

/* @__NO_SIDE_EFFECTS__ */
export function textTitle(text = '', props: NodeProps = {}) {
  const style = {
    on: 'night',
    fontSize: 44,
    letterSpacing: 6,
    maxWidth: TITLE.room,
    anchorX: 0.5,
    align: 'center',
  } as const;
  return titleRow({ lb_title: title(text, style) }, props);
}

/** The picture of a title ends in blanks. */
/* @__NO_SIDE_EFFECTS__ */
export function pictureTitle(props: NodeProps = {}) {
  return titleRow({ img_title: image() }, { space: -36, ...props });
}

/** A title between two golden ornaments, on the middle of a bar that is `width` wide. */
/* @__NO_SIDE_EFFECTS__ */
export function ornamentedTitle(text: string, width: number, y: number) {
  return { _frameTitle: textTitle(text, { x: width / 2, y: y - TITLE.height / 2 }) };
}

const BAR = { skin: `${ELEMENT}vq_titlebar.png`, width: LARGEST.width, height: 112 };

/** The bar with the title of a full window. Behind the phone's status bar it goes on, mirrored. */
/* @__NO_SIDE_EFFECTS__ */
export function titleBar(text: string) {
  const { skin, ...size } = BAR;
  return {
    _frameBar: image(skin, size),
    _frameAbove: image(skin, { ...size, y: 1, scaleY: -1 }),
    ...ornamentedTitle(text, SCREEN_WIDTH, 56),
  };
}

/** Title bar and resources end here. */
const HEAD = 186;

/** What stands under the head of a window moves down on tall screens. */
function sinking<C extends Children>(children: C): C {
  const endOf = ({ props = {}, children = [] }: LayoutNode): number =>
    Number(props.y ?? 0) + Math.max(Number(props.height ?? 0), ...children.map(endOf));
  const sink = (child: Def) =>
    endOf(child) > HEAD ? { ...child, scripts: { ...child.scripts, ...spare({ sinks: 1 }).scripts } } : child;
  return Object.fromEntries(Object.entries(children).map(([name, child]) => [name, sink(child)])) as C;
}

/**
 * A full window: night ground, title bar with `btn_close` and `btn_sm` (help), and a sheet of paper from `paperY`
 * down. Resources stand at y 128, tabs end at `paperY`; below the paper is room for sibling windows.
 */
/* @__NO_SIDE_EFFECTS__ */
export function windowFrame<C extends Children = NoChildren>(
  text: string,
  children: C,
  {
    help = false,
    paperY = 256,
    paperHeight = 1110,
    place,
    placeHeight,
    short = false,
  }: {
    readonly help?: boolean;
    readonly paperY?: number;
    readonly paperHeight?: number;
    /** The room in which the window stands; it ends at the lower edge of the screen or is `placeHeight` high. */
    readonly place?: RoomKind;
    readonly placeHeight?: number;
    /** There is little on the paper: on tall screens the room gets what is to spare. */
    readonly short?: boolean;
  } = {},
) {
  return box(
    { width: SCREEN_WIDTH, height: SCREEN_HEIGHT, fitAs: 'window' },
    {
      _frameNight: image(`${ELEMENT}vq_nightbg.png`, { ...LARGEST, fitAs: 'night' }),
      ...((place
        ? { _framePlace: room(place, { height: placeHeight ?? 0 }, { deepens: String(short) }) }
        : {}) as NoChildren),
      ...titleBar(text),
      btn_close: backButton({ x: 16, y: 18 }),
      btn_sm: helpButton({ x: 826, y: 24, visible: help }),
      _framePaper: paper({
        x: 16,
        y: paperY,
        width: 868,
        height: paperHeight,
        fitAs: 'paper',
        ...(short && spare({ sinks: 1 })),
      }),
      ...(short ? sinking(children) : children),
    },
  );
}

/** The title plaque of a pop-up with `btn_close`, for pop-ups that bring their own paper. */
/* @__NO_SIDE_EFFECTS__ */
export function popupTitle(text: string, width = 720) {
  return plaqueTitle(text, width, POPUP_TOP, width - 44);
}

/** The ornaments at both ends of a title plaque. */
const PLAQUE_EDGE = 46;

/** A title plaque on the upper edge of a paper that begins at `y` and is `width` wide, with `btn_close` beside it. */
/* @__NO_SIDE_EFFECTS__ */
function plaqueTitle(text: string, width: number, y: number, closeX: number) {
  const plaqueWidth = Math.max(300, text.length * 40 + 180);
  const top = y - POPUP_TOP;
  return {
    _framePlaque: image(`${ELEMENT}vq_titlebg_04.png`, {
      x: (width - plaqueWidth) / 2,
      y: top,
      width: plaqueWidth,
      height: 76,
      sliceGrid: '24,50,24,50',
    }),
    lb_title: title(text, {
      on: 'night',
      x: (width - plaqueWidth) / 2 + PLAQUE_EDGE,
      y: top,
      width: plaqueWidth - 2 * PLAQUE_EDGE,
      height: 70,
      align: 'center',
      valign: 'middle',
    }),
    btn_close: closeButton({ x: closeX, y: top + 2 }),
  };
}

/** How far the title plaque of a pop-up stands out above its paper. */
export const POPUP_TOP = 36;

/** A pop-up: paper with a title plaque on its upper edge and `btn_close`. The paper begins at y 36. */
/* @__NO_SIDE_EFFECTS__ */
export function popupFrame<C extends Children = NoChildren>(
  text: string,
  { width = 720, height }: { readonly width?: number; readonly height: number },
  children: C,
) {
  return box(
    { width, height },
    {
      _framePaper: paper({ y: POPUP_TOP, width, height: height - POPUP_TOP, fitAs: 'paper' }),
      ...popupTitle(text, width),
      ...children,
    },
  );
}

/** A half window: the scene stays in sight above a sheet of paper that reaches from `paperY` to the lower edge. */
/* @__NO_SIDE_EFFECTS__ */
export function halfFrame<C extends Children = NoChildren>(text: string, children: C, { paperY = 420 } = {}) {
  return box(
    { width: SCREEN_WIDTH, height: SCREEN_HEIGHT },
    {
      _framePaper: paper({ y: paperY, width: SCREEN_WIDTH, height: LARGEST.height - paperY, fitAs: 'ground' }),
      ...plaqueTitle(text, SCREEN_WIDTH, paperY, SCREEN_WIDTH - 84),
      ...children,
    },
  );
}
