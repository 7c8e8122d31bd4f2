/**
 * Which picture a path asks for. KINDS says how a kind is drawn and how large it is by nature; RULES reads the path.
 * To add a kind, see README.md.
 */

import { ACTIONS, type ActionName, drawFigure } from './actions';
import { ROAD_BEASTS } from './bodies';
import { building, buildingFor, townThumbnail } from './buildings';
import { brushBand, edgedStroke, inkTitle } from './calligraphy';
import { CHEST_COLOURS, fogTile } from './campaignMarks';
import {
  across,
  alpha,
  at,
  circle,
  down,
  fill,
  hash,
  mix,
  notched,
  type Pen,
  pick,
  round,
  stroke,
  write,
} from './canvas';
import { CITY, cityFar, cityFarAtDusk, cityFarByNight, cityNear, cityNearAtDusk, cityNearByNight } from './city';
import { CONTEST_KINDS } from './contests';
import { PLACE_PICTURES } from './contests/places/pictures';
import * as controls from './controls';
import { creature } from './creatures';
import { battleWord, countdown, type DigitStyle, digitSheet, drawDigitSheet, isDigitSheet } from './digits';
import { effectFor, effectFrame, effectLayout, frameTime } from './effects';
import { emoticon } from './emoticons';
import { encounterCard } from './encounters';
import { EVENT_KINDS, UNDATED_EVENTS } from './events/pictures';
import { battleField, FIELD_PLACES } from './fields/battleField';
import { rainyPost } from './fields/rainyPost';
import { beast } from './games/beasts';
import { GAME_KINDS } from './games/pictures';
import { headFrame } from './headFrames';
import { gardenGround, herbField } from './herbGarden';
import { hung, placeOrHung } from './hung';
import { drawItem, type ItemKind, isItemKind, itemColour, itemKind, keyLetter } from './items';
import { mapPin, wayStrip } from './journey';
import { centred, type Kind, lastNumber, type Request, SLICE_PANEL, SLICE_SMALL, type SliceGrid } from './kind';
import { hexCell, hexHighlight, mapRegion, mapTile, TERRAINS, TILE_SIZE } from './maps';
import { moneyTree, plantedMoneyTree } from './moneyTree';
import { softOval } from './nature';
import { pagodaBase, pagodaDoor, pagodaFloor, pagodaTop } from './pagoda';
import { GOLD, JADE, NIGHT, PAPER, PLACE_HEIGHT, quality, SCREEN, VERMILION } from './palette';
import { type Sign, signButton, signFor, signOf } from './pictograms';
import { placeOf, sceneFor } from './placeOf';
import * as play from './playthings';
import { bust, fullPortrait, HEAD, headPortrait } from './portraits';
import { openingCoin, redPacket } from './redPacket';
import { ROOM_PICTURES } from './rooms/pictures';
import { scene } from './scenery';
import { SEASON_KINDS } from './seasons/pictures';
import { shopkeeper } from './shopkeepers';
import { ownSize } from './sizes';
import { skillIcon } from './skills';
import { STORY_KINDS } from './stages/pictures';
import { alchemy, envelope, fellows, illustration, letterSheet, wayMark } from './tales';
import { WAR_KINDS } from './wars/pictures';
import { breadthOf, isChinese, wordsOf, writtenIn } from './wording';

/**
 * Shared by button, smallButton and wordButton, so a changed number here alters the slicing of all
 * three at once.
 */
const SLICE_BUTTON: SliceGrid = [24, 24, 24, 24];
/**
 * Shared by line and veil, which have no drawn corners or rim to protect; a kind with a visible
 * edge needs a wider grid.
 */
const NO_EDGES: SliceGrid = [2, 2, 2, 2];

// ---------------------------------------------------------------- reading names

const COLOUR_LEVELS: Record<string, number> = {
  white: 0,
  grey: 0,
  gray: 0,
  green: 1,
  gn: 1,
  lv: 1,
  blue: 2,
  bu: 2,
  lan: 2,
  purple: 3,
  vt: 3,
  zi: 3,
  orange: 4,
  og: 4,
  yellow: 4,
  cheng: 4,
  red: 5,
  hong: 5,
  red2: 5,
  silver: 5,
  qiaochu: 1,
  yishi: 2,
  haoxia: 3,
  zongshi: 4,
  chuanqired: 5,
  shenhua: 5,
};

/** Frames of heads are numbered in the order they were made, not by quality. */
const HEAD_FRAME_LEVELS: Record<string, number> = { '01': 0, '02': 1, '03': 2, '04': 3, '05': 4, '08': 5, '09': 5 };

/**
 * Turns a request into a quality level by three attempts in a fixed order: a detail of one digit,
 * then a colour word at the end of the name, then the number in the name. The last two ways stay
 * within 0 to 5, while a digit from the detail is returned as it is. The result goes to quality,
 * cellGround, card or wheelSlice, so all kinds coloured by quality agree on the same name.
 */
function levelOf(request: Request): number {
  // The detail comes first because a rule can fix it: lxcz_state carries '5' and gets level 5
  // whatever its name says. A detail of two or more digits, or an empty one, does not match and
  // leaves the decision to the name.
  if (/^\d$/.test(request.detail)) return Number(request.detail);
  // The colour must stand at the end, followed at most by _bg and numbers: frame_blue_bg02_1
  // yields blue and so level 2. The two-letter forms gn, bu, vt and og need an underscore before
  // them, or the ends of ordinary words would count as colours. Red2 is taken whole because the
  // optional 2 is matched greedily.
  const colour =
    /(white|gr[ea]y|green|blue|purple|orange|yellow|red2?|silver|qiaochu|yishi|haoxia|zongshi|chuanqi|shenhua|hong|lan|lv|zi|cheng|_gn|_bu|_vt|_og)(?:_bg)?\d*(?:_\d+)?$/.exec(
      request.name,
    )?.[1];
  // The underscore of _gn and its like is taken off, since the table has the bare letters. It has
  // to be ?? and not ||, because white and grey are level 0 and would otherwise become 5. The
  // fallback serves chuanqi, which the pattern accepts but the table lacks.
  if (colour) return COLOUR_LEVELS[colour.replace('_', '')] ?? 5;
  // Numbers in names count from 1 and levels from 0, so a last number of 3 gives level 2. The
  // clamp puts 0 and 1 both on level 0 and everything from 6 upwards on level 5.
  return Math.min(5, Math.max(0, lastNumber(request.name) - 1));
}

/** A stamp says what has happened; one without words would say nothing, or something wrong. */
function unnamed(name: string): string {
  // The stamp kind calls this behind ||, so the warning appears just for requests without words.
  // The empty string lets the drawing go on with an empty stamp instead of stopping it.
  console.warn(`the stamp ${name} has no words`);
  return '';
}

/** What is above red shines like silver. */
const MOONLIGHT = { frame: '#7F97A6', tint: '#D5E2EA' };

/**
 * Reads from the end of a name whether a tick box is empty. A final 2 and a final _01 both count
 * as off, so gouxuan_02 is empty and gouxuan_03 is ticked. In tickBox a requested state of 1
 * overrules the answer.
 */
const isOff = (name: string) => /(grey|gray|_off|_no|_wkq|wei|00|_01|2)$/.test(name);

/**
 * Keys are the last number of a button's name. Numbers that are not listed, such as 0 or 11,
 * become 'second' in drawButton. 'disabled' is no rank of its own: it stands for a look that no
 * requested state can change.
 */
const BUTTON_RANKS: Record<number, controls.ButtonRank | 'disabled'> = {
  1: 'main',
  2: 'second',
  3: 'quiet',
  4: 'main',
  5: 'quiet',
  6: 'second',
  7: 'main',
  8: 'disabled',
  9: 'second',
  10: 'disabled',
};

/**
 * The position in this list is the number in request.state, so the order must stay: 0 normal, 1
 * pressed, 2 disabled. Any other number falls back to normal in drawButton.
 */
const BUTTON_STATES: readonly controls.ButtonState[] = ['normal', 'pressed', 'disabled'];

/** A button in the rank its number asks for; the shadow needs a little room below. */
function drawButton(pen: Pen, request: Request, words: string): void {
  // The name alone decides the rank: a name whose last number is 3 gives 'quiet', one with 8 gives
  // 'disabled', and one with a number outside the table gives 'second'.
  const rank = BUTTON_RANKS[lastNumber(request.name)] ?? 'second';
  // A button that is disabled by its number stays so in all its states; otherwise the requested
  // state is looked up.
  const state = rank === 'disabled' ? 'disabled' : (BUTTON_STATES[request.state] ?? 'normal');
  // controls.button knows no rank called 'disabled', so such a button borrows the quiet face and
  // shows its condition through the state alone.
  const face = rank === 'disabled' ? 'quiet' : rank;
  // The margins are fixed pixels and do not grow with the picture. At 280 by 84 the face is 274 by
  // 75 and starts at 3, 2, which leaves 3 pixels on each side, 2 above and 7 below. Another start
  // point in the call below needs other numbers here.
  const [width, height] = [request.width - 6, request.height - 9];
  controls.button(pen, 3, 2, width, height, face, state);
  // The kinds button and smallButton pass an empty string on purpose and get the bare face;
  // wordButton passes the words of the request.
  if (!words) return;
  const letters = breadthOf(words);
  // The label takes 44 % of the face's height unless the width is too small for it. At 220 by 76
  // the face is 214 by 67, so the height allows 29.5. A breadth of 2 would allow 69 by width and
  // keeps 29.5; a breadth of 6 allows 179.8 / 6.2 = 29.0, and the width decides. One or two
  // letters get more air at their sides through the larger addend.
  controls.buttonLabel(
    pen,
    words,
    request.width / 2,
    2 + height / 2,
    Math.min(height * 0.44, (width * 0.84) / (letters + (letters <= 2 ? 0.6 : 0.2))),
    face,
    state,
  );
}

/** Light words with a dark edge that read on any ground, as large as the space allows. */
function drawWords(pen: Pen, { words, width, height }: Request, colour: string = PAPER.light, x = 0): void {
  // At least 1, because the breadth is a divisor in the next line and empty words would make the
  // size infinite.
  const letters = Math.max(1, breadthOf(words));
  // Each letter counts 1.1 times its size, since the spacing below adds a tenth of the size after
  // it. Width left of x is kept free and does not count.
  const fits = ((width - x) * 0.94) / (letters * 1.1);
  // Chinese words shrink until they fit the width, while words in other writing keep the size from
  // the height and are limited by the room option instead. At 320 by 64 the height allows 44.8;
  // four Chinese characters could be 68 wide and stay at 44.8, seven have to go down to 39.
  const size = isChinese(words) ? Math.min(height * 0.7, fits) : height * 0.7;
  // The words are centred in what remains to the right of x, not in the whole picture. Spacing and
  // outline are fractions of the size, so the look stays the same at each scale.
  write(pen, words, x + (width - x) / 2, height * 0.52, size, colour, {
    align: 'center',
    spacing: size * 0.1,
    outline: size * 0.05,
    outlineColour: alpha(NIGHT.base, 0.85),
    // Long words of other languages keep off the frame below them.
    ...(!isChinese(words) && { room: (width - x) * 0.76 }),
  });
}

/** A title without known words is an ornament, never a bare name. */
function drawTitle(pen: Pen, request: Request): void {
  // Several kinds rely on this test: title calls the function directly, and artTitle comes here
  // when it has no words, which leads to the golden divider.
  if (request.words) drawWords(pen, request);
  else controls.divider(pen, request.width / 2, request.height / 2, request.width * 0.8, GOLD.base);
}

/** Ingots in the rows of a heap, from below. */
const INGOT_HEAPS: readonly (readonly number[])[] = [[1], [2], [2, 1], [3, 2], [3, 2, 1], [4, 3, 2, 1], [3]];

/**
 * Makes a draw function for a kind of object. With a fixed kind the picture is settled; with null
 * it is worked out from the id when the picture is drawn. The colour is looked up by id in both
 * cases, so two requests for the same fixed object can still differ in colour.
 */
function item(kind: ItemKind | null): Kind['draw'] {
  return (pen, request) => {
    const [x, y, size] = centred(request);
    // The detail is an empty string and not undefined when no rule captured one, so || is needed
    // here to reach the name.
    const id = request.detail || request.name;
    const chosen = kind ?? itemKind(id, request.known);
    drawItem(pen, chosen, x, y, size * 0.9, {
      letter: keyLetter(request.title),
      colour: itemColour(chosen, id, request.known),
    });
  };
}

/**
 * Without an argument the sign is read from the name of the request at drawing time; with one, as
 * for barrage, it is fixed.
 */
function sign(name?: Sign): Kind['draw'] {
  return (pen, request) => {
    const [x, y, size] = centred(request);
    signButton(pen, name ?? signFor(request.name), x, y, size * 0.45);
  };
}

/** A category of the journal: a place with its name on a plaque. */
function bookPicture(pen: Pen, { width, height, name, title }: Request): void {
  // The picture has to be drawn inside the callback, so that hung can place it. Names ending in _2
  // show the fellows, the others an illustration chosen by name.
  hung(pen, width, height, () => {
    if (name.endsWith('_2')) fellows(pen, width, height);
    else illustration(pen, width, height, name);
  });
  // The plaque has one fixed size for both book kinds and sits 22 pixels above the lower edge. On
  // a cover of 390 by 480 it starts at 45, 382, on a banner of 848 by 230 at 274, 132. It comes
  // after hung so that it lies over the picture; a picture narrower than 300 would cut it.
  const plate = { width: 300, height: 76 };
  const y = height - plate.height - 22;
  controls.titlePlaque(pen, (width - plate.width) / 2, y, plate.width, plate.height);
  write(pen, title, width / 2, y + plate.height / 2 + 2, 36, GOLD.light, { align: 'center' });
}

/**
 * Makes the draw function of a round button with one mark, used by close, help, add, search and
 * the two locks. The radius is 44 % of the size, which keeps the rim inside the picture.
 */
const mark =
  (name: controls.Mark | '?' | '!', colour: controls.RoundColour = 'night'): Kind['draw'] =>
  (pen, request) => {
    const [x, y, size] = centred(request);
    controls.roundButton(pen, x, y, size * 0.44, name, colour);
  };

/**
 * Head and shoulders without a ground: the frame and its colour are pictures of their own. What is worn on the head ends
 * below `edge` and beside the picture's sides.
 */
function head(pen: Pen, id: string, x: number, top: number, faceHeight: number, edge = 0): void {
  // Some ids belong to animals of the road. They are drawn by beast instead of bust, and the edge
  // then plays no part.
  const order = ROAD_BEASTS[id];
  if (order) {
    // Bears and deer are taller for the same size factor, so they get a larger divisor to show a
    // head of like height. In a head picture of 132 the face is 64.7 high, which gives a factor of
    // 0.68 for them and 1.04 for other beasts.
    const isTall = order.kind === 'bear' || order.kind === 'deer';
    beast(pen, x, top + faceHeight * 1.5, { ...order, size: faceHeight / (isTall ? 95 : 62) });
    return;
  }
  // The bust is placed by its chin and not by its crown, so hats and hair of different heights
  // leave the face where it is. The chin lies 1.31 face heights below the top that the caller
  // gives.
  const chin = top + faceHeight * 1.31;
  // The bust is scaled by the face height over 57, while up and aside are distances in the units
  // of the caller's picture. In a roundHead of 120 the face is 57.6 high, the chin lies at 89.9
  // and the edge at 6, so 83.9 remain above the chin.
  at(pen, x, chin, () => bust(pen, { id }, faceHeight / 57, { up: chin - edge, aside: x }));
}

/**
 * The whole path goes to sceneFor, so folders as well as the name can decide which place is shown.
 * It is used directly by windowPlace, stageGround and banner; background, rowView and picture wrap
 * it in something more.
 */
function background(pen: Pen, request: Request): void {
  scene(pen, sceneFor(request.path), request.width, request.height, request.path);
}

/**
 * Gives the height of battleGround. The other long grounds, such as stageGround and gardenGround,
 * write 2048 themselves and have to be changed by hand if this changes.
 */
const LONGEST_SCREEN = 2048;

/**
 * The index is the number itself, from 0 to 10. Seat uses another character for anything beyond
 * the end.
 */
const COUNTED = ['零', '一', '二', '三', '四', '五', '六', '七', '八', '九', '十'];
/** Jobs and roles keep their colour wherever they appear. */
const BADGE_COLOURS: Record<string, string> = {
  攻: VERMILION.base,
  输: VERMILION.base,
  外: VERMILION.base,
  盾: '#A87A35',
  坚: '#A87A35',
  疗: JADE.base,
  援: JADE.base,
  辅: '#3F78A0',
  内: '#3F78A0',
  控: '#8A5FA8',
  心: '#8A5FA8',
  已: JADE.base,
  领: JADE.base,
  未: '#66706E',
  被: '#66706E',
  首: '#C4752B',
};

/**
 * Tried from the top, and the first pattern that fits decides: a name with both atk and def gets
 * the red sword. The patterns look anywhere in the name, so a short new one near the top can take
 * names from the rows below it.
 */
const BUFF_SIGNS: readonly (readonly [RegExp, Sign, controls.RoundColour])[] = [
  [/gongji|atk|shanghai/, 'sword', 'red'],
  [/fangyu|def|dun/, 'shield', 'gold'],
  [/zhongdu|du$/, 'leaf', 'jade'],
  [/huifu|zhiliao|xue/, 'heart', 'jade'],
  [/ranshao|huo/, 'fire', 'red'],
  [/bing|dong/, 'snow', 'night'],
  [/xuanyun|yun/, 'star', 'gold'],
  [/sudu|shenfa/, 'bolt', 'jade'],
  [/chenmo/, 'lock', 'night'],
];
/**
 * Used when no pattern fits. The row is chosen by the hash of the name, so a name keeps its sign
 * from one drawing to the next. Adding or removing a row changes the divisor and with it the signs
 * of many names.
 */
const BUFF_FALLBACKS: readonly (readonly [Sign, controls.RoundColour])[] = [
  ['fist', 'red'],
  ['shield', 'gold'],
  ['bolt', 'jade'],
  ['eye', 'night'],
  ['up', 'red'],
  ['meditate', 'night'],
  ['sun', 'gold'],
  ['moon', 'night'],
];

// ---------------------------------------------------------------- the kinds

export const KINDS = {
  // People
  head: {
    size: [132, 132],
    // The head starts at 13 % of the height and its face takes 49 %, so at 132 the face is 64.7
    // high from a top of 17.2. The lower part of the bust runs into the clipped edge.
    draw(pen, { detail, width, height }) {
      // A frame with cut corners lies over it.
      notched(pen, 0, 0, width, height, width * 0.07);
      // The clip is not undone here, which is harmless because the head is the last thing this
      // kind draws. Anything added after it would be cut to the same notched shape.
      pen.clip();
      head(pen, detail, width / 2, height * 0.13, height * 0.49);
    },
  },
  roundHead: {
    size: [120, 120],
    draw(pen, request) {
      const [x, y, size] = centred(request);
      // The clip must end before the ring is drawn. The ring's line runs along the clipping
      // circle, so without restore its outer half would be missing: at 120 the circle has a radius
      // of 56.4 and the line is 3.6 wide.
      pen.save();
      circle(pen, x, y, size * 0.47);
      fill(pen, down(pen, y - size / 2, y + size / 2, '#E7EDE4', '#9DB8B4'));
      pen.clip();
      // The last argument is the upper edge for hats, at 45 % of the size above the centre. It
      // lies just inside the circle's 47 %, so that headgear ends under the ring.
      head(pen, request.detail, x, y - size * 0.38, size * 0.48, y - size * 0.45);
      pen.restore();
      circle(pen, x, y, size * 0.47);
      pen.strokeStyle = GOLD.base;
      pen.lineWidth = size * 0.03;
      pen.stroke();
    },
  },
  framedHead: {
    size: [150, 150],
    // headPortrait draws in a square of HEAD units, and the two factors stretch it to the request.
    // A picture that is not square therefore distorts the face.
    draw: (pen, { detail, width, height }) =>
      at(pen, 0, 0, () => headPortrait(pen, { id: detail }), width / HEAD, height / HEAD),
  },
  halfBody: {
    size: [440, 520],
    // Width and height both limit the face, so the shoulders fit in narrow pictures too. At 440 by
    // 520 the height allows 145.6 and the width 149.6, and the smaller one is taken.
    draw: (pen, { detail, width, height }) =>
      head(pen, detail, width / 2, height * 0.08, Math.min(height * 0.28, width * 0.34)),
  },
  shopkeeper: { size: [380, 430], draw: (pen, { detail, width, height }) => shopkeeper(pen, detail, width, height) },
  person: {
    size: [420, 720],
    draw(pen, { detail, width, height }) {
      // The same table as in head, so an id that is an animal there is one here as well. Both
      // branches stand on a ground line at 96.5 % of the height, which lets people and beasts be
      // placed side by side.
      const order = ROAD_BEASTS[detail];
      if (order) beast(pen, width / 2, height * 0.965, { ...order, size: width / 160 });
      else
        at(pen, width / 2, height * 0.965, () =>
          fullPortrait(pen, { id: detail, height: Math.min(height * 0.89, width * 1.9) }),
        );
    },
  },
  action: {
    size: [220, 260],
    draw(pen, { detail, path, width, height }) {
      // The action may be in any folder of the path; the first part that is a name in ACTIONS
      // counts, and without one the figure stands. The id comes from the detail, which the rule
      // takes from the last part of the path. The progress of 0.3 picks one still moment of the
      // movement.
      const action = path.split('/').find((part): part is ActionName => part in ACTIONS) ?? 'stand';
      at(pen, width / 2, height * 0.88, () =>
        drawFigure(pen, { id: detail, action, progress: 0.3, height: height * 0.62 }),
      );
    },
  },

  // Things
  item: { size: [120, 120], draw: item(null) },
  namedItem: {
    size: [60, 60],
    draw(pen, request) {
      // The detail may be a kind of object fixed by a rule, or just text that a pattern captured.
      // The check tells them apart: a real kind is drawn as it is, anything else goes through
      // itemKind.
      item(isItemKind(request.detail) ? request.detail : null)(pen, request);
    },
  },
  /** So much gold: the more, the higher the heap. The largest has a chest behind it. */
  ingotHeap: {
    size: [120, 120],
    draw(pen, request) {
      const [x, y, size] = centred(request);
      // The number in the name counts from 1: goods_ingots3 takes the third row, two ingots below
      // and one above. A number outside the list gives a single ingot.
      const heap = INGOT_HEAPS[lastNumber(request.name) - 1] ?? [1];
      // Compares the array itself and not its contents, so the chest belongs to whichever heap is
      // last in the list. A new heap must be put before that one, or the chest moves to it.
      const hasChest = heap === INGOT_HEAPS.at(-1);
      if (hasChest) drawItem(pen, 'openChest', x, y - size * 0.06, size * 0.94);
      // Ingots stand 0.72 of a unit apart and are 1.15 wide, so a bottom row of n takes 0.43 +
      // 0.72n units. The division makes that row fill 95 % of the size: for four ingots at 120 a
      // unit is 34.4 and the row 114 wide. The cap of 0.62 stops a single ingot from becoming
      // huge.
      const each = size * Math.min(0.62, 0.95 / (0.43 + 0.72 * heap[0]!));
      // Each level rises by 0.4 of a unit, so lowering the foot by half of the total rise centres
      // the heap: with four levels the lowest row lies 0.6 of a unit below the middle and the
      // highest 0.6 above. In front of the chest the row goes to a fixed place near its foot.
      const foot = y + (hasChest ? size * 0.36 : each * 0.2 * (heap.length - 1));
      // Rows are drawn from below, so that each higher ingot covers the upper edge of those it
      // rests on. Within a row the positions are counted from its middle, which sets a shorter row
      // over the gaps of the longer one.
      for (const [level, count] of heap.entries())
        for (let i = 0; i < count; i++)
          drawItem(pen, 'ingot', x + (i - (count - 1) / 2) * each * 0.72, foot - level * each * 0.4, each * 1.15);
    },
  },
  /** One of a kind, alone on its place. */
  largeItem: {
    size: [160, 160],
    // Differs from namedItem in its natural size alone; the detail is treated in the same way.
    draw(pen, request) {
      item(isItemKind(request.detail) ? request.detail : null)(pen, request);
    },
  },
  skill: { size: [108, 108], draw: (pen, r) => skillIcon(pen, r.detail || r.name, ...centred(r), r.title) },
  chest: {
    size: [110, 110],
    // Names ending in op, open or 02 show the chest open. For wgfd_icon the numbers are the other
    // way round: 01 is open, and the lookbehind keeps its 02 closed.
    draw: (pen, r) => item(/(op|open|wgfd_icon01|(?<!wgfd_icon)02)$/.test(r.name) ? 'openChest' : 'chest')(pen, r),
  },
  campaignChest: {
    size: [110, 110],
    draw(pen, request) {
      const [x, y, size] = centred(request);
      // The detail is the digit that the rule captures from wmcjbx_bg_0; 2 gives the colours of
      // the small chest and any other digit those of the large one.
      drawItem(pen, 'chest', x, y, size * 0.9, { colour: CHEST_COLOURS[request.detail === '2' ? 'small' : 'large'] });
    },
  },
  smile: {
    size: [72, 72],
    draw(pen, request) {
      // Takes the first two numbers found anywhere in the path as set and mood. Thus chatface/3/12
      // is mood 12 of set 3. A lone number is the mood and not the set, so icon/chat/7 is mood 7
      // of set 0; without any number it is mood 1 of set 0.
      const [set, mood] = request.path.match(/\d+/g)?.map(Number) ?? [];
      emoticon(pen, mood === undefined ? 0 : (set ?? 0), mood ?? set ?? 1, ...centred(request));
    },
  },
  pet: { size: [420, 420], draw: (pen, r) => creature(pen, r.detail || r.name, ...centred(r)) },
  furnace: {
    size: [800, 400],
    draw: (pen, r) => alchemy(pen, r.width, r.height),
  },
  medicine: {
    size: [48, 48],
    draw(pen, r) {
      const [x, y, size] = centred(r);
      // The level colours the pill: its tint and frame colours shade the ball, and a dark line
      // round it keeps pale levels visible on light paper.
      const { frame, tint } = quality(levelOf(r));
      circle(pen, x, y, size * 0.36);
      fill(pen, round(pen, x, y, size * 0.36, tint, frame));
      pen.strokeStyle = NIGHT.deep;
      pen.lineWidth = size * 0.05;
      pen.stroke();
    },
  },
  petHead: { size: [132, 132], draw: (pen, r) => creature(pen, r.detail, ...centred(r)) },

  // Signs
  sign: { size: [100, 100], draw: sign() },
  encounter: { size: [400, 400], draw: (pen, r) => encounterCard(pen, r.width, r.height, r.name) },
  buff: {
    size: [44, 44],
    draw(pen, r) {
      const [x, y, size] = centred(r);
      // Slice drops the pattern and leaves sign and colour; the cast is needed because slice
      // forgets the types of the single places. If no row fits, find gives undefined and the hash
      // of the name chooses a fallback.
      const [shown, colour] =
        (BUFF_SIGNS.find(([pattern]) => pattern.test(r.name))?.slice(1) as [Sign, controls.RoundColour] | undefined) ??
        pick(BUFF_FALLBACKS, hash(r.name) % BUFF_FALLBACKS.length);
      signButton(pen, shown, x, y, size * 0.46, colour);
    },
  },
  wordSign: {
    size: [96, 96],
    draw(pen, request) {
      const [x, y, size] = centred(request);
      // The sign stays in the middle whether there are words or not. The words are written over
      // its lower part at 87 % of the height, so the dark outline is needed to part them from it.
      signButton(pen, signFor(request.name), x, y, size * 0.44);
      if (request.words)
        write(pen, request.words, x, request.height * 0.87, size * 0.22, PAPER.light, {
          align: 'center',
          outline: size * 0.028,
          outlineColour: alpha(NIGHT.base, 0.9),
        });
    },
  },

  // Buttons
  button: { size: [280, 84], slice: SLICE_BUTTON, draw: (pen, r) => drawButton(pen, r, '') },
  smallButton: { size: [168, 66], slice: SLICE_BUTTON, draw: (pen, r) => drawButton(pen, r, '') },
  wordButton: { size: [220, 76], slice: SLICE_BUTTON, draw: (pen, r) => drawButton(pen, r, r.words) },
  tab: {
    size: [168, 70],
    slice: [18, 18, 14, 18],
    states: 2,
    // Both forms reach the lower edge, but the open tab starts at 2 and the closed one at 8. At a
    // height of 70 they are 68 and 62 high, so the open tab stands 6 pixels taller in the row.
    draw: (pen, r) => controls.tab(pen, 2, r.state ? 2 : 8, r.width - 4, r.height - (r.state ? 2 : 8), r.state > 0),
  },
  wordTab: {
    size: [168, 70],
    states: 2,
    draw(pen, r) {
      const open = r.state > 0;
      controls.tab(pen, 2, 3, r.width - 4, r.height - 3, open);
      const letters = breadthOf(r.words);
      // Without words the tab shows a sign instead of staying blank. Chinese words shrink to 82 %
      // of the width: at 168 by 70 the height allows 29.4, which four characters keep, while five
      // go down to 27.6. Words in other writing are passed on at the height's size.
      if (letters)
        controls.tabLabel(
          pen,
          r.words,
          r.width / 2,
          r.height * 0.5,
          isChinese(r.words) ? Math.min(r.height * 0.42, (r.width * 0.82) / letters) : r.height * 0.42,
          open,
        );
      else signButton(pen, signFor(r.name), r.width / 2, r.height * 0.5, r.height * 0.34);
    },
  },
  back: { size: [84, 72], draw: (pen, r) => controls.backButton(pen, 3, 3, r.width - 6, r.height - 8) },
  close: { size: [72, 72], draw: mark('close', 'red') },
  help: { size: [60, 60], draw: mark('?') },
  add: { size: [44, 44], draw: mark('add', 'jade') },
  search: { size: [60, 60], draw: mark('search') },
  barrage: { size: [72, 72], draw: (pen, r) => sign('chat')(pen, r) },

  // Small marks
  redDot: {
    size: [28, 28],
    draw: (pen, r) => controls.redDot(pen, r.width / 2, r.height / 2 - 1, Math.min(r.width, r.height) * 0.4),
  },
  star: {
    size: [40, 40],
    draw(pen, r) {
      const [x, y, size] = centred(r);
      // A star is lit unless its name ends in one of these marks, so a new name for an empty star
      // has to be added here or it will shine.
      controls.star(pen, x, y + size * 0.03, size * 0.44, !/(_00|bg_01|xing02|grey|gray|_off)$/.test(r.name));
    },
  },
  tick: {
    size: [60, 60],
    draw: (pen, r) => controls.mark(pen, 'tick', ...centred(r), /03$/.test(r.name) ? '#8FD29B' : VERMILION.light, 0.24),
  },
  tickBox: {
    size: [40, 40],
    states: 2,
    // State 1 is ticked in any case. State 0 follows the name, so a name that isOff does not
    // recognise shows a tick in both states.
    draw: (pen, r) => controls.tickBox(pen, 3, 3, Math.min(r.width, r.height) - 6, r.state === 1 || !isOff(r.name)),
  },
  lock: { size: [48, 48], draw: mark('lock') },
  openLock: { size: [48, 48], draw: mark('unlock', 'jade') },
  arrow: {
    size: [60, 60],
    draw(pen, r) {
      // The tests run in the order left, up, down, and what remains points right. The words must
      // stand at the end of the name, followed by digits at most, so jiantou_zuo2 points left.
      const direction = /(zuo|left|_l)\d*$/.test(r.name)
        ? 'left'
        : /(shang|up|skip|bg_01)\d*$/.test(r.name)
          ? 'up'
          : /(xia|down|bg_02)\d*$/.test(r.name)
            ? 'down'
            : 'right';
      // The colour carries a meaning of its own: green for up, red for down and gold for the two
      // sideways directions.
      controls.arrow(
        pen,
        r.width / 2,
        r.height / 2,
        Math.min(r.width, r.height) * 0.94,
        direction,
        direction === 'up' ? '#5DB274' : direction === 'down' ? VERMILION.light : GOLD.base,
      );
    },
  },
  point: {
    size: [44, 44],
    // Names ending in 02, _no or 1 are off, but 01 is taken back from that group. So dot_01 is on,
    // while dot_02 and dot_11 are off.
    draw: (pen, r) => play.step(pen, ...centred(r), !/(02|_no|1)$/.test(r.name) || /01$/.test(r.name)),
  },
  line: {
    size: [120, 10],
    slice: NO_EDGES,
    draw: (pen, r) => play.connector(pen, 0, 0, r.width, r.height, !/(barbg|line01|wjhline)/.test(r.name)),
  },
  divider: { size: [560, 20], draw: (pen, r) => controls.divider(pen, r.width / 2, r.height / 2, r.width * 0.96) },
  shadow: {
    size: [120, 60],
    draw: (pen, r) => softOval(pen, r.width / 2, r.height / 2, r.width / 2, r.height / 2, NIGHT.deep, 0.6),
  },
  slider: {
    size: [44, 44],
    draw: (pen, r) => controls.sliderKnob(pen, r.width / 2, r.height / 2, Math.min(r.width, r.height) * 0.44),
  },
  hangingName: {
    size: [60, 190],
    // Words that are missing are replaced by a general pair of characters, so that the plaque
    // never hangs there without a name.
    draw: (pen, r) => controls.hangingPlaque(pen, r.width / 2, 14, r.words || '江湖', r.width * 0.43),
  },
  /** Room for that many characters, which the client writes. */
  emptyName: {
    size: [60, 210],
    // The blanks are full-width ones, each as wide as a Chinese character, so the plaque is as
    // long as it would be with a real name. The number comes from the digit after mingpai_; a
    // detail that is empty or 0 gives room for three.
    draw: (pen, r) => controls.hangingPlaque(pen, r.width / 2, 14, '　'.repeat(Number(r.detail) || 3)),
  },
  hand: { size: [112, 112], draw: (pen, r) => play.pointingHand(pen, ...centred(r)) },
  spinner: { size: [96, 96], draw: (pen, r) => play.spinner(pen, ...centred(r)) },

  // Bars
  barTrack: {
    size: [300, 24],
    slice: [8, 12, 8, 12],
    draw: (pen, r) => controls.barTrack(pen, 1, 1, r.width - 2, r.height - 2),
  },
  barFill: {
    size: [296, 20],
    slice: [6, 10, 6, 10],
    // The name chooses the colour, and the words for life are asked before those for anger: a name
    // with both hp and yellow becomes a foe's bar. Everything else is jade.
    draw: (pen, r) =>
      controls.barFill(
        pen,
        0,
        0,
        r.width,
        r.height,
        /(xue|hp|red)/.test(r.name) ? 'foe' : /(nuqi|anger|yellow)/.test(r.name) ? 'anger' : 'jade',
      ),
  },

  // Grounds
  panel: {
    size: [640, 480],
    slice: SLICE_PANEL,
    draw: (pen, r) => controls.panel(pen, 3, 3, r.width - 6, r.height - 6, { shadow: false }),
  },
  innerPanel: {
    size: [300, 160],
    slice: SLICE_SMALL,
    draw: (pen, r) => controls.innerPanel(pen, 1, 1, r.width - 2, r.height - 2),
  },
  plaque: {
    size: [240, 56],
    slice: SLICE_SMALL,
    draw: (pen, r) => controls.plaque(pen, 1, 1, r.width - 2, r.height - 2, { shadow: false }),
  },
  pictureFrame: {
    size: [120, 120],
    slice: [24, 24, 24, 24],
    draw: (pen, r) => controls.pictureFrame(pen, r.width, r.height),
  },
  /** What joins two heroes: warm or cool. */
  bondPlate: {
    size: [95, 40],
    slice: [14, 18, 14, 18],
    draw(pen, r) {
      // The cool pair is built with the names base and dark, so both choices can be read alike.
      // Any number but 2 gives the cool plate.
      const { base, dark } = lastNumber(r.name) === 2 ? VERMILION : { base: NIGHT.pale, dark: NIGHT.base };
      controls.plaque(pen, 1, 1, r.width - 2, r.height - 2, {
        shadow: false,
        paint: down(pen, 0, r.height, base, dark),
      });
    },
  },
  titlePlaque: {
    size: [420, 76],
    slice: [24, 50, 24, 50],
    draw: (pen, r) => controls.titlePlaque(pen, 3, 2, r.width - 6, r.height - 8),
  },
  titleBar: { size: [900, 112], draw: (pen, r) => controls.titleBar(pen, 0, 0, r.width, r.height) },
  titleSide: { size: [100, 16], draw: (pen, r) => controls.titleSide(pen, 0, r.height / 2, r.width) },
  goldPlate: {
    size: [104, 36],
    slice: [10, 14, 10, 14],
    draw: (pen, r) => controls.goldPlate(pen, 1, 1, r.width - 2, r.height - 2),
  },
  pill: {
    size: [190, 40],
    slice: [18, 20, 18, 20],
    // Carved beams behind it would show through the numbers.
    draw: (pen, r) => controls.barTrack(pen, 1, 1, r.width - 2, r.height - 2, 0.96),
  },
  row: {
    size: [820, 156],
    slice: SLICE_SMALL,
    // The endings listed here mark a row that stands out from its neighbours. Among the names the
    // rules send here, vq_textbg_05 is marked and vq_textbg_04 is not.
    draw: (pen, r) => controls.listRow(pen, 3, 2, r.width - 6, r.height - 7, /(sel|own|xz|02|05)$/.test(r.name)),
  },
  rankRow: {
    size: [820, 156],
    slice: SLICE_SMALL,
    draw(pen, r) {
      // The last two letters give the metal: dy is gold, dr is silver, and every other name gets
      // bronze.
      const metal = /dy$/.test(r.name) ? GOLD.light : /dr$/.test(r.name) ? '#D5DEDC' : '#E9CDB0';
      const [width, height] = [r.width - 6, r.height - 7];
      controls.listRow(pen, 3, 2, width, height);
      notched(pen, 5, 4, width - 4, height - 4, 11);
      // The metal is laid over the finished row and fades to nothing at 70 % of its width, so the
      // right side keeps the look of an ordinary row. At a width of 820 the fading ends near 570.
      fill(pen, across(pen, 0, width * 0.7, alpha(metal, 0.95), alpha(metal, 0)));
    },
  },
  heading: {
    size: [757, 59],
    slice: [10, 60, 10, 40],
    draw: (pen, r) => controls.headingStrip(pen, 0, 0, r.width, r.height),
  },
  textShade: {
    size: [400, 60],
    slice: [4, 120, 4, 120],
    draw: (pen, r) => controls.textShade(pen, 0, 0, r.width, r.height),
  },
  /** Keeps words and pictures of a text apart. */
  spacer: { size: [60, 36], draw: () => {} },
  /** A name lies on it; its colour says how good the thing is. */
  qualityBand: {
    size: [400, 50],
    slice: SLICE_SMALL,
    draw(pen, r) {
      // The position in the list plus 1 is the level: gn 1, bu 2, vt 3, og 4. For any other detail
      // indexOf gives -1, which lands on level 0 without a test of its own.
      const { frame, tint } = quality(['gn', 'bu', 'vt', 'og'].indexOf(r.detail ?? '') + 1);
      notched(pen, 0, 0, r.width, r.height, 10);
      fill(pen, across(pen, 0, r.width, alpha(tint, 0.95), alpha(tint, 0.7), alpha(tint, 0)));
      notched(pen, 0, 0, r.width, r.height, 10);
      stroke(pen, across(pen, 0, r.width, frame, alpha(frame, 0.5), alpha(frame, 0)), 3);
    },
  },
  veil: {
    size: [64, 64],
    slice: NO_EDGES,
    draw(pen, r) {
      // The veil is see-through, so it must be laid over what it darkens; two veils on each other
      // would be darker than one.
      pen.fillStyle = alpha(NIGHT.deep, 0.66);
      pen.fillRect(0, 0, r.width, r.height);
    },
  },
  /** Fills the frame of a cell. */
  cellVeil: {
    size: [122, 122],
    draw(pen, r) {
      notched(pen, 0, 0, r.width, r.height, 11);
      fill(pen, alpha(NIGHT.deep, 0.66));
    },
  },
  bottomBar: { size: [900, 160], draw: (pen, r) => controls.bottomBar(pen, 0, 0, r.width, r.height) },
  nightGround: { size: [900, 1600], draw: (pen, r) => controls.nightGround(pen, 0, 0, r.width, r.height) },
  ribbon: {
    size: [200, 52],
    draw(pen, r) {
      controls.ribbon(pen, 0, 0, r.width, r.height);
      if (r.words)
        write(pen, r.words, r.width / 2, r.height * 0.46, r.height * 0.5, '#FFF6E2', { align: 'center', spacing: 2 });
    },
  },
  softFrame: {
    size: [300, 300],
    slice: [60, 60, 60, 60],
    draw(pen, r) {
      controls.selection(pen, 2, 2, r.width - 4, r.height - 4);
    },
  },

  // Frames by quality
  cell: {
    size: [132, 132],
    slice: [40, 40, 40, 40],
    // Level 0 has two meanings that must be kept apart: a thing of the lowest quality, or a cell
    // without any. Names with white or grey get the coloured ground even at 0, while lxcz_state3,
    // whose rule fixes '0', becomes an empty cell.
    draw: (pen, r) =>
      levelOf(r) || /(white|grey)/.test(r.name)
        ? controls.cellGround(pen, 0, 0, Math.min(r.width, r.height), levelOf(r))
        : controls.emptyCell(pen, 0, 0, Math.min(r.width, r.height)),
  },
  headFrame: {
    size: [150, 150],
    draw(pen, r) {
      // The digits are compared as text, so the leading zero matters: rolebg_05 finds level 4,
      // rolebg_5 finds nothing.
      const level = HEAD_FRAME_LEVELS[/(\d+)$/.exec(r.name)?.[1] ?? ''];
      // Three cases meet here. A number in the table above 0 uses its level; 01 is level 0 and
      // gives an empty cell; an unknown number is undefined and asks levelOf, so that rolebg_06
      // ends at level 5. Testing for undefined first keeps the last case from looking like the
      // empty one.
      if (level === undefined || level)
        controls.cellGround(pen, 0, 0, Math.min(r.width, r.height), level ?? levelOf(r));
      else controls.emptyCell(pen, 0, 0, Math.min(r.width, r.height));
    },
  },
  rolePicture: {
    size: [180, 180],
    draw: (pen, r) => headFrame(pen, 0, 0, Math.min(r.width, r.height), r.name, r.known),
  },
  /** The same frame as a thing among others: it holds nobody yet. */
  emptyFrame: {
    size: [120, 120],
    draw(pen, r) {
      const [x, y, size] = centred(r);
      const side = size * 0.8;
      at(
        pen,
        x,
        y,
        () => {
          // The figure is drawn in units of a hundredth of the side, around the middle of the
          // frame. The clip of 88 units keeps it within the frame's opening; at a picture of 120
          // the side is 96 and the opening 84.5.
          pen.beginPath();
          pen.rect(-44, -44, 88, 88);
          pen.clip();
          pen.fillStyle = PAPER.mid;
          pen.fillRect(-44, -44, 88, 88);
          // Two discs make a person: the shoulders, centred on the lower edge so that the clip
          // cuts them in half, and the smaller head above.
          for (const [middle, half] of [
            [44, 34],
            [-10, 18],
          ] as const) {
            pen.beginPath();
            pen.arc(0, middle, half, 0, Math.PI * 2);
            fill(pen, PAPER.line);
          }
        },
        side / 100,
      );
      // The frame comes last and is wider than the clipped square, so it covers the hard edge of
      // the figure.
      headFrame(pen, x - side / 2, y - side / 2, side, r.name, r.known);
    },
  },
  card: {
    size: [180, 260],
    slice: [40, 40, 40, 40],
    draw: (pen, r) => play.card(pen, 0, 0, r.width, r.height, levelOf(r), !/grey|back|bei/.test(r.name)),
  },
  colourPanel: {
    size: [260, 120],
    slice: SLICE_SMALL,
    draw(pen, r) {
      // Silver has to be asked for first: levelOf gives it level 5, the same as red, and the two
      // would look alike.
      const { frame, tint } = /silver/.test(r.name) ? MOONLIGHT : quality(levelOf(r));
      controls.innerPanel(pen, 2, 2, r.width - 4, r.height - 4, {
        paint: down(pen, 0, r.height, PAPER.light, tint, alpha(frame, 0.85)),
      });
    },
  },
  /** Night silk in the colour of its quality, for cards with light texts. */
  cardGround: {
    size: [260, 120],
    slice: SLICE_PANEL,
    draw(pen, r) {
      const { frame } = quality(levelOf(r));
      // The colour of the quality is mixed into the dark silk, 40 % at the top and 15 % at the
      // bottom. The ground stays dark at every level, which the light texts on it depend on.
      controls.plaque(pen, 3, 3, r.width - 6, r.height - 9, {
        radius: 20,
        paint: down(pen, 0, r.height, mix(NIGHT.raised, frame, 0.4), mix(NIGHT.deep, frame, 0.15)),
      });
    },
  },
  skillGround: {
    size: [116, 116],
    draw(pen, r) {
      const [x, y, size] = centred(r);
      const { frame, tint } = quality(levelOf(r));
      circle(pen, x, y, size * 0.47);
      fill(pen, round(pen, x, y, size * 0.47, tint, frame));
      pen.strokeStyle = GOLD.light;
      pen.lineWidth = size * 0.03;
      pen.stroke();
    },
  },

  // Badges and words
  badge: {
    size: [44, 44],
    draw(pen, r) {
      // A badge without words gets one of four characters. The hash of the name picks it, so the
      // same name always shows the same one.
      const text = r.words || pick(['侠', '武', '道', '义'], hash(r.name) % 4);
      // Badges for gifts and titles are coloured by quality. The others are looked up by the first
      // character that writtenIn gives for the path, not by the words shown, because the table is
      // keyed by Chinese characters and the words may be in another language.
      const colour = /zizhi|xiayi|xktitle/.test(r.name)
        ? quality(levelOf(r)).frame
        : (BADGE_COLOURS[writtenIn(r.path).charAt(0)] ?? NIGHT.pale);
      play.badge(pen, 0, 0, r.width, r.height, text, colour);
    },
  },
  wideBadge: {
    size: [92, 40],
    draw(pen, r) {
      // Draws with the measures of its own request, so just the natural size differs from badge. A
      // change to the badge shows here too.
      KINDS.badge.draw(pen, r);
    },
  },
  fragmentCorner: { size: [46, 46], draw: (pen, r) => controls.cornerTag(pen, Math.min(r.width, r.height), r.words) },
  title: { size: [320, 64], draw: drawTitle },
  /** A title that brings its own ground. */
  titleOnPlaque: {
    size: [330, 76],
    draw(pen, r) {
      KINDS.titlePlaque.draw(pen, r);
      // The words get 6 pixels less height and so move up with the plaque, which leaves room at
      // its foot: at 76 their line lies at 36.4 instead of 39.5.
      drawWords(pen, { ...r, height: r.height - 6 });
    },
  },
  /** What a number counts, beside it; it is read on paper and on dark plates. */
  unitWord: {
    size: [40, 40],
    // The size of 32 is fixed and does not follow the picture, so the word keeps its proportion to
    // the number beside it; a picture much smaller than 40 would cut it.
    draw: (pen, r) => write(pen, r.words, r.width / 2, r.height / 2, 32, '#b8652a', { align: 'center' }),
  },
  artTitle: {
    size: [420, 120],
    draw(pen, r) {
      if (r.words)
        inkTitle(pen, r.words, 0, 0, r.width, r.height, {
          colours: ['#FFF8E0', '#F0CF8A'],
          halo: alpha(NIGHT.deep, 0.9),
        });
      else drawTitle(pen, r);
    },
  },
  /** The same on paper. */
  paperTitle: {
    size: [340, 88],
    draw: (pen, r) =>
      inkTitle(pen, r.words, 0, 0, r.width, r.height, {
        colours: [VERMILION.base, VERMILION.dark],
        halo: alpha(PAPER.light, 0.9),
      }),
  },
  /** The name of a place over its picture, on ink that keeps it clear of light skies. */
  placeName: {
    size: [340, 96],
    draw(pen, r) {
      pen.save();
      // The transparency is meant for the band alone. Restoring before the title is drawn keeps
      // the letters at full strength.
      pen.globalAlpha = 0.6;
      brushBand(pen, 0, 0, r.width, r.height, NIGHT.deep, r.name);
      pen.restore();
      inkTitle(pen, r.words, 0, 0, r.width * 0.94, r.height, { colours: ['#FFFDF0', '#F0DDAC'], halo: NIGHT.deep });
    },
  },
  brushName: {
    size: [340, 96],
    draw(pen, r) {
      if (r.words) {
        inkTitle(pen, r.words, 0, 0, r.width, r.height, {
          colours: ['#FFFDF0', '#BFE6F0'],
          halo: alpha(NIGHT.deep, 0.9),
        });
        return;
      }
      // Without words the band carries three diamonds instead. They sit around 46 % of the width
      // and not in the exact middle.
      brushBand(pen, 0, 0, r.width, r.height, NIGHT.base, r.name);
      for (const part of [0.26, 0.46, 0.66])
        controls.diamond(pen, r.width * part, r.height / 2, r.height * 0.14, GOLD.light);
    },
  },
  gameTitle: {
    size: [210, 600],
    draw(pen, { words, width, height }) {
      // The words keep to 84 % of the width, and the seal sits at a fixed distance from the lower
      // right corner. At 210 by 600 it covers 158 to 206 across and 504 to 552 down, so a much
      // smaller picture would let it run over the title.
      inkTitle(pen, words, 0, 0, width * 0.84, height, {
        colours: ['#22343B', '#14212A'],
        halo: alpha('#FFF6E0', 0.9),
      });
      controls.seal(pen, width - 52, height - 96, 48, '添灯', VERMILION.base);
    },
  },
  systemName: {
    size: [260, 64],
    draw: (pen, r) =>
      inkTitle(pen, r.title || r.words, 0, 0, r.width, r.height, {
        colours: ['#FFFDF0', '#F0DDAC'],
        halo: alpha(NIGHT.deep, 0.9),
      }),
  },
  chapterTitle: {
    size: [760, 200],
    draw: (pen, r) =>
      inkTitle(pen, r.title || r.words, 0, 0, r.width, r.height, {
        colours: ['#FFFDF0', '#F0DDAC'],
        halo: alpha(NIGHT.deep, 0.9),
      }),
  },
  /** Round a head in the queue of turns: green for the player's side, red for the others. */
  turnRing: {
    size: [84, 84],
    draw(pen, request) {
      const [x, y, size] = centred(request);
      circle(pen, x, y, size * 0.49);
      // Fills a whole disc and not a ring: the head laid on top hides all but the rim. It
      // therefore has to be drawn before the head.
      fill(pen, lastNumber(request.name) === 1 ? JADE.base : VERMILION.base);
    },
  },
  firstMark: { size: [48, 48], draw: (pen, r) => controls.seal(pen, 0, 0, r.width, '先', VERMILION.base) },
  chapterSeal: { size: [96, 96], draw: (pen, r) => controls.seal(pen, 0, 0, r.width, '添灯') },
  /** Ink across the whole screen; whoever stands on it is cut off by its gold edge. */
  skillBand: { size: [900, 240], draw: (pen, r) => edgedStroke(pen, r, NIGHT.deep) },
  /** Red for an enemy who is stronger than others. */
  warningBand: { size: [900, 380], draw: (pen, r) => edgedStroke(pen, r, VERMILION.dark) },
  brushGround: { size: [640, 110], draw: (pen, r) => brushBand(pen, 0, 0, r.width, r.height, NIGHT.base, r.name) },
  stamp: {
    size: [130, 90],
    draw: (pen, r) =>
      controls.stamp(
        pen,
        0,
        0,
        r.width,
        r.height,
        r.words || unnamed(r.name),
        /(ygq|ysq|sb|baiya|yidu)/.test(r.name) ? '#66706E' : VERMILION.base,
      ),
  },
  battleWord: {
    size: [108, 48],
    draw(pen, r) {
      // The tests run from top to bottom and the first that fits gives the style, so a name with
      // baoji is 'crit' even if it holds other marks. Names that fit nowhere are 'crit' as well.
      const style: DigitStyle = /baoji|^bj_/.test(r.name)
        ? 'crit'
        : /nuqi/.test(r.name)
          ? 'anger'
          : /(wz_xs|ft)/.test(r.name)
            ? 'absorb'
            : /zzl/.test(r.name)
              ? 'heal'
              : /(sb|my|wd)/.test(r.name)
                ? 'pale'
                : 'crit';
      battleWord(pen, r.words || '妙', 0, 0, r.width, r.height, style);
    },
  },
  place: {
    size: [90, 90],
    draw: (pen, r) =>
      controls.medal(
        pen,
        r.width / 2,
        r.height / 2,
        Math.min(r.width, r.height) * 0.46,
        /(diyi|guanjun)/.test(r.name) ? 1 : /(dier|yajun)/.test(r.name) ? 2 : 3,
      ),
  },
  seat: {
    size: [60, 60],
    draw(pen, r) {
      const [x, y, size] = centred(r);
      // The number of the seat is written as a Chinese numeral. Numbers above 10 have no entry and
      // get a neutral character instead.
      controls.seal(
        pen,
        x - size * 0.44,
        y - size * 0.44,
        size * 0.88,
        COUNTED[lastNumber(r.name)] ?? '侠',
        NIGHT.raised,
      );
    },
  },
  honour: {
    size: [200, 56],
    draw(pen, r) {
      // The hash gives 0 to 3, which makes levels 2 to 5: an honour never has the colour of the
      // two lowest qualities, and each name keeps its own.
      controls.ribbon(pen, 0, 2, r.width, r.height - 4, quality(2 + (hash(r.name) % 4)).frame);
      // The breadth is a divisor below, so the branch for empty words is needed and shows a star.
      // The 2 taken off makes up for the spacing between letters. At 200 by 56 the height allows
      // 25.8; a breadth of 5 keeps that, a breadth of 6 goes down to 22.
      if (r.words)
        // Between the folds of the ribbon.
        write(
          pen,
          r.words,
          r.width / 2,
          r.height * 0.46,
          Math.min(r.height * 0.46, (r.width * 0.72) / breadthOf(r.words) - 2),
          '#FFF8E6',
          {
            align: 'center',
            spacing: 2,
            shadow: 'rgba(0,0,0,.45)',
            shadowBlur: 3,
          },
        );
      else controls.star(pen, r.width / 2, r.height * 0.45, r.height * 0.24, true);
    },
  },
  digits: { size: [320, 42], draw: (pen, r) => drawDigitSheet(pen, r.name, r.width, r.height) },
  /** The ring alone, for digits that the client writes. */
  countdownRing: { size: [200, 200], draw: (pen, r) => countdown(pen, '', ...centred(r)) },
  countdown: {
    size: [200, 200],
    // Words go before the number, so a countdown can end in a word; without words the number from
    // the name is shown, a 0 included.
    draw: (pen, r) => countdown(pen, r.words || String(lastNumber(r.name)), ...centred(r)),
  },

  // Games and events
  /** Six places on a ring. */
  starWheel: {
    size: [520, 520],
    draw(pen, r) {
      // Measures in both directions come from the width, so the wheel sits in the middle of a
      // square picture alone. At 520 the rings have radii of 244, 178 and 104.
      const centre = r.width / 2;
      for (const [radius, colour, width] of [
        [0.47, alpha(GOLD.base, 0.5), 3],
        [0.342, alpha(GOLD.light, 0.8), 2],
        [0.2, alpha(GOLD.base, 0.5), 3],
      ] as const) {
        circle(pen, centre, centre, r.width * radius);
        stroke(pen, colour, width);
      }
      // The dark centre is filled after the rings, so it dims the inner half of the smallest one,
      // and the diamond has to follow it to stay bright.
      circle(pen, centre, centre, r.width * 0.2);
      fill(pen, alpha(NIGHT.deep, 0.5));
      controls.diamond(pen, centre, centre, 26, GOLD.light);
    },
  },
  wheelSlice: {
    size: [210, 260],
    draw: (pen, r) => play.wheelSlice(pen, 0, 0, r.width, r.height, levelOf(r), /plate/.test(r.name)),
  },
  flag: { size: [90, 90], draw: (pen, r) => play.armyFlag(pen, 0, 0, r.width, r.height, r.name) },
  redPacket: { size: [272, 372], draw: (pen, r) => redPacket(pen, r.width, r.height, /open$/.test(r.name)) },
  openingCoin: { size: [220, 220], draw: (pen, r) => openingCoin(pen, ...centred(r), r.words || '开') },
  wishLantern: {
    size: [100, 110],
    draw: (pen, r) => play.wishLantern(pen, 0, 0, r.width, r.height, !/(01|0)$/.test(r.name)),
  },
  puzzle: { size: [200, 200], draw: (pen, r) => play.puzzlePicture(pen, 0, 0, r.width, r.height, r.name) },
  ...EVENT_KINDS,
  ...GAME_KINDS,

  // Places
  background: {
    size: [SCREEN.width, SCREEN.height],
    draw: (pen, r) => placeOrHung(pen, r.width, r.height, () => background(pen, r)),
  },
  windowPlace: { size: [SCREEN.width, PLACE_HEIGHT], draw: background },
  /** The last two digits of a map's number choose its place. */
  battleGround: {
    size: [SCREEN.width, LONGEST_SCREEN],
    // The remainder by 100 keeps the last two digits: a map ending in 207 asks for place 7. The
    // name is handed on too, so maps with the same place can still differ. Numbers of seven digits
    // that begin with 22 do not come here, as the rule for storyField stands earlier.
    draw: (pen, r) => battleField(pen, r.width, r.height, pick(FIELD_PLACES, lastNumber(r.name) % 100), r.name),
  },
  /** Where the stages of a chapter are played: wider and higher than any screen. */
  stageGround: { size: [1800, 2048], draw: background },
  rainyPost: { size: [1800, 2048], draw: (pen) => rainyPost(pen) },
  /** Two piers side by side: phones see the first, wide screens a part of the second. */
  ferryStage: {
    size: [1800, 2048],
    draw: (pen) => {
      // Both halves are 900 wide and together fill the 1800 of the picture. The second is drawn by
      // moving the origin, which is not moved back, so anything added after it would start at 900.
      battleField(pen, 900, 2048, 'ferry');
      pen.translate(900, 0);
      battleField(pen, 900, 2048, 'ferry');
    },
  },
  gardenGround: { size: [1000, 2048], draw: (pen, r) => gardenGround(pen, lastNumber(r.name), r.width, r.height) },
  herbField: { size: [340, 200], draw: (pen, r) => herbField(pen, r.width) },
  wayStrip: { size: [1800, 460], draw: (pen, r) => wayStrip(pen, r.width, r.height) },
  mapPin: { size: [140, 184], draw: (pen, r) => mapPin(pen, r.width, r.height) },
  banner: { size: [SCREEN.width, 360], draw: background },
  /** Lies on a row of a list. */
  rowView: {
    size: [SCREEN.width, 360],
    draw: (pen, r) => hung(pen, r.width, r.height, () => background(pen, r)),
  },
  picture: {
    size: [360, 240],
    slice: SLICE_SMALL,
    draw(pen, r) {
      background(pen, r);
      // The panel is given a wholly transparent paint, so just its edge is added. With its usual
      // paint it would hide the place drawn before it.
      controls.innerPanel(pen, 3, 3, r.width - 6, r.height - 6, { paint: 'rgba(0,0,0,0)' });
    },
  },
  envelope: { size: [560, 360], draw: (pen, r) => envelope(pen, r.width, r.height, r.words) },
  letterSheet: { size: [640, 860], draw: (pen, r) => letterSheet(pen, r.width, r.height, r.words, r.name) },
  illustration: { size: [840, 900], draw: (pen, r) => illustration(pen, r.width, r.height, r.name) },
  bookCover: { size: [390, 480], draw: bookPicture },
  bookBanner: { size: [848, 230], draw: bookPicture },
  wayMark: { size: [138, 138], draw: (pen, r) => wayMark(pen, r.width, r.height) },
  building: {
    size: [260, 240],
    // A name that buildingFor does not know becomes a manor instead of failing; isUnknown finds
    // such names. The building stands on a line at 86 % of the height, and at 260 by 240 the width
    // limits it to 218.
    draw: (pen, r) =>
      building(
        pen,
        buildingFor(r.name) ?? 'manor',
        r.width / 2,
        r.height * 0.86,
        Math.min(r.width * 0.84, r.height * 0.96),
      ),
  },
  pagodaTop: { size: [900, 823], draw: (pen) => pagodaTop(pen) },
  pagodaFloor: { size: [900, 481], draw: (pen) => pagodaFloor(pen) },
  pagodaBase: { size: [900, 635], draw: (pen) => pagodaBase(pen) },
  pagodaDoor: { size: [170, 200], draw: (pen, r) => pagodaDoor(pen, r.name.endsWith('02')) },
  cityFar: { size: [CITY.width, CITY.height], draw: (pen) => cityFar(pen) },
  cityNear: { size: [CITY.width, CITY.height], draw: (pen) => cityNear(pen) },
  cityFarAtDusk: { size: [CITY.width, CITY.height], draw: (pen) => cityFarAtDusk(pen) },
  cityNearAtDusk: { size: [CITY.width, CITY.height], draw: (pen) => cityNearAtDusk(pen) },
  cityFarByNight: { size: [CITY.width, CITY.height], draw: (pen) => cityFarByNight(pen) },
  cityNearByNight: { size: [CITY.width, CITY.height], draw: (pen) => cityNearByNight(pen) },
  town: {
    size: [220, 180],
    // The number in the name picks the town. Without one, or with 0, the hash of the name gives a
    // steady choice from 1 to 5.
    draw: (pen, r) =>
      townThumbnail(
        pen,
        r.width / 2,
        r.height * 0.68,
        Math.min(r.width * 0.8, r.height),
        lastNumber(r.name) || 1 + (hash(r.name) % 5),
        r.name,
      ),
  },
  /** A city on a small map; its colour says whose it is. */
  cityMark: {
    size: [78, 62],
    draw(pen, { name, width, height }) {
      // Ownership is told by a word in some names and by a number in others: wofang and bao_bg_03
      // or 05 are one's own, difang and bao_bg_02 or 06 belong to others. A name that fits neither
      // test, such as bao_bg_04, is nobody's and turns gold.
      const isOwn = /wofang|bao_bg_0[35]/.test(name);
      const isOther = /difang|bao_bg_0[26]/.test(name);
      // In the corner of the screen there is room for a dot only.
      if (/li_bg_03|fang_bg_03|bao_bg_0[4-6]/.test(name)) {
        // A light disc under a smaller coloured one makes a rim that shows on any ground.
        // Returning here keeps the house from being drawn over the dot; bao_bg_05, for example,
        // ends as a jade dot with this rim.
        circle(pen, width / 2, height / 2, Math.min(width, height) * 0.46);
        fill(pen, PAPER.light);
        circle(pen, width / 2, height / 2, Math.min(width, height) * 0.36);
        fill(pen, isOwn ? JADE.base : isOther ? VERMILION.base : GOLD.dark);
        return;
      }
      // Pairs of x and y as fractions of the picture, clockwise from the tip of the roof: down to
      // the right eave, in to the wall, along the floor and back up the left side. A new corner
      // needs both its numbers.
      const house = [0.5, 0.05, 0.95, 0.5, 0.8, 0.5, 0.8, 0.94, 0.2, 0.94, 0.2, 0.5, 0.05, 0.5];
      pen.beginPath();
      // On a fresh path the first lineTo acts as a moveTo, so no separate start is needed.
      // closePath joins the left eave to the tip, which gives the stroke a round corner there too.
      for (let i = 0; i < house.length; i += 2) pen.lineTo(width * house[i]!, height * house[i + 1]!);
      pen.closePath();
      pen.fillStyle = isOwn ? JADE.base : isOther ? VERMILION.light : GOLD.light;
      pen.strokeStyle = NIGHT.deep;
      pen.lineWidth = height * 0.09;
      pen.lineJoin = 'round';
      pen.fill();
      pen.stroke();
    },
  },
  townMark: {
    size: [80, 80],
    draw(pen, r) {
      // The letters in the name choose the colour of the disc under the town, and names without
      // any of the three pairs get grey.
      const colour = /ql/.test(r.name)
        ? '#D9A94B'
        : /wd/.test(r.name)
          ? '#4583B8'
          : /bs/.test(r.name)
            ? '#9368BA'
            : '#8B9A9E';
      const [x, y, size] = centred(r);
      circle(pen, x, y + size * 0.14, size * 0.34);
      fill(pen, alpha(colour, 0.75));
      // The numbers run against each other: 1 in the name asks for town 3, and 3 for town 1. From
      // 4 upwards the lower limit holds it at 1.
      townThumbnail(pen, x, y + size * 0.22, size * 0.78, Math.max(1, 4 - lastNumber(r.name)), r.name);
    },
  },
  mapTile: {
    size: [TILE_SIZE, TILE_SIZE],
    draw(pen, r) {
      // Reads country, column and row from the end of the path and skips a folder called map:
      // worldmap/north/map/3_12 is column 3, row 12 of north. If the path does not fit, the
      // defaults ask for tile 0, 0 without a country instead of breaking.
      const [, id = '', column = '0', row = '0'] = /([^/]+)\/(?:map\/)?(\d+)_(\d+)$/.exec(r.path) ?? [];
      mapTile(pen, id, Number(column), Number(row), r.width);
    },
  },
  mapThumb: {
    size: [TILE_SIZE, TILE_SIZE],
    draw(pen, r) {
      // The whole map in the shape of the space; a caller who knows its tiles uses mapRegion and gets an exact one.
      const size = Math.max(r.width, r.height) / 6;
      // The country is the last folder of the path. The longer side shows six tiles and the other
      // as many as fit: 600 by 300 gives tiles of 100, six across and three down.
      mapRegion(pen, r.path.split('/').at(-2) ?? '', 0, 0, r.width / size, r.height / size, size);
    },
  },
  /** The country that a caravan crosses. */
  tradeMap: {
    size: [1024, 700],
    // Shows four tiles across, whatever the width, and as many down as the shape allows. At 1024
    // by 700 a tile is 256 wide and 2.7 rows are seen.
    draw: (pen, r) => mapRegion(pen, r.name, 0, 0, 4, (4 * r.height) / r.width, r.width / 4),
  },
  hexagonRim: {
    size: [242, 242],
    draw: (pen, r) => hexHighlight(pen, r.width / 2, r.height / 2, Math.min(r.width, r.height) * 0.49),
  },
  fogTile: {
    size: [242, 242],
    draw: (pen, r) => fogTile(pen, r.width, r.height),
  },
  hexagon: {
    size: [242, 242],
    // Fog is asked for by name, and the other names get a steady terrain from their hash, with an
    // index from 0 to 8. centred gives three numbers, so the size is cut off before the middle is
    // spread into the call.
    draw: (pen, r) =>
      hexCell(
        pen,
        /yingkuai/.test(r.name) ? 'fog' : pick(TERRAINS, hash(r.name) % 9),
        ...(centred(r).slice(0, 2) as [number, number]),
        Math.min(r.width, r.height) * 0.49,
        r.name,
      ),
  },

  ...WAR_KINDS,
  ...CONTEST_KINDS,
  ...PLACE_PICTURES,
  ...ROOM_PICTURES,
  ...SEASON_KINDS,
  ...STORY_KINDS,

  // Effects
  effect: {
    size: [1024, 768],
    draw(pen, r) {
      const kind = effectFor(r.name);
      const { frames, columns, rows } = effectLayout(kind);
      // The frames are squares, and the smaller of the two measures makes the whole grid fit. If
      // the shape of the picture differs from that of the grid, the rest stays empty at the right
      // or below.
      const size = Math.min(r.width / columns, r.height / rows);
      for (let i = 0; i < frames; i++) {
        // Frames run from left to right and then down: in a grid of four columns, frame 5 lies in
        // column 1 of row 1, both counted from 0. A player of the effect has to read them in the
        // same order.
        const left = (i % columns) * size;
        const top = Math.floor(i / columns) * size;
        // Clips add up, so each frame needs its own save and restore. Without them the second
        // frame would be cut by the square of the first as well, and nothing of it would be seen.
        // The clip keeps sparks from reaching into the neighbouring frame.
        pen.save();
        pen.beginPath();
        pen.rect(left, top, size, size);
        pen.clip();
        effectFrame(pen, kind, left + size / 2, top + size / 2, size, frameTime(kind, i), r.name);
        pen.restore();
      }
    },
  },
  glow: {
    size: [200, 200],
    draw: (pen, r) =>
      play.prizeRays(pen, ...(centred(r).slice(0, 2) as [number, number]), Math.min(r.width, r.height) * 0.49),
  },
  moneyTree: {
    size: [420, 420],
    draw: (pen, r) => moneyTree(pen, r.width / 2, r.height * 0.97, r.height * 0.95),
  },
  plantedMoneyTree: {
    size: [420, 420],
    draw: (pen, r) => at(pen, r.width / 2, r.height / 2, () => plantedMoneyTree(pen), r.height / 200),
  },
  prizeSeal: {
    size: [640, 340],
    draw: (pen, r) => play.prizeSeal(pen, r.width / 2, r.height / 2, r.height * 0.324, r.words || '得'),
  },
  lostSeal: {
    size: [640, 340],
    draw: (pen, r) => play.prizeSeal(pen, r.width / 2, r.height / 2, r.height * 0.324, r.words || '负', false),
  },
} satisfies Record<string, Kind>;

/**
 * The table is checked with satisfies and not given a type, so its keys stay exact. A rule that
 * names a kind missing from KINDS then fails to compile.
 */
export type KindName = keyof typeof KINDS;

// ---------------------------------------------------------------- from the path to the kind

interface Rule {
  /**
   * Tried on the path in lower case, without root folder, extension and size. It must not have the
   * g flag: exec would then remember where it stopped, and the same rule would answer differently
   * on the next call.
   */
  pattern: RegExp;
  /**
   * One of the keys of KINDS; sizeOf looks up the natural size under it.
   */
  kind: KindName;
  /** Fixed detail for the drawing, such as the object a resource icon shows. */
  detail?: string;
}

/**
 * Leaves the detail out altogether when none is given, so that readPath goes on to the captured
 * group. The text '0' counts as given, which lxcz_state3 relies on.
 */
const rule = (pattern: RegExp, kind: KindName, detail?: string): Rule => ({
  pattern,
  kind,
  ...(detail ? { detail } : {}),
});

/** Icons of resources and attributes, by their number. */
const RESOURCES: Record<string, ItemKind> = {
  103: 'star',
  104: 'orb',
  105: 'ingot',
  106: 'coin',
  107: 'meat',
  108: 'crown',
  109: 'crown',
  110: 'flame',
  113: 'gourd',
  115: 'ingot',
  117: 'shoe',
  120: 'soul',
  122: 'hammer',
  124: 'page',
  125: 'medal',
  127: 'banknote',
  129: 'dice',
  130: 'star',
  131: 'flag',
  133: 'tally',
  137: 'seal',
  138: 'medal',
  140: 'knot',
  141: 'mirror',
  150: 'lotus',
  152: 'coinString',
  158: 'compass',
  159: 'scroll',
  160: 'token',
  163: 'silver',
  164: 'saddle',
  166: 'sabre',
  167: 'shield',
  169: 'book',
  170: 'token',
  171: 'sword',
  174: 'tally',
  178: 'smile',
  179: 'robe',
  180: 'star',
  182: 'drum',
  183: 'bell',
  186: 'orb',
  187: 'letter',
  188: 'drum',
  201: 'heart',
  202: 'heart',
  203: 'sword',
  204: 'shield',
  205: 'lightning',
  206: 'lightning',
  207: 'flame',
  217: 'boots',
  261: 'star',
  264: 'lotus',
};

/** What somebody in an office has in his hands; it lies on his seat while nobody sits there. */
const OFFICES: Record<string, ItemKind> = {
  boss: 'seal',
  second: 'token',
  purse: 'coinString',
  scout: 'map',
  drum: 'drum',
  kitchen: 'soupBowl',
  stable: 'saddle',
  flag: 'flag',
  night: 'lantern',
  key: 'brassKey',
  lamp: 'oilLamp',
  umbrella: 'paperUmbrella',
};

/** A picture that every event has in its own folder. */
const ofEvent = (name: string, kind: KindName): Rule =>
  rule(new RegExp(`(?:act\\d{6}|${UNDATED_EVENTS.join('|')})/${name}$`), kind);

/** Read from top to bottom; the first pattern that fits the path decides. Group 1 of a pattern is the detail. */
const RULES: readonly Rule[] = [
  // Events, small games, wars and rooms
  ofEvent('banner', 'eventBanner'),
  ofEvent('banner_high', 'eventBannerHigh'),
  ofEvent('ground', 'eventGround'),
  ofEvent('painting', 'eventPainting'),
  ofEvent('view', 'eventView'),
  ofEvent('thing_(\\w+?)(?:_\\d+x\\d+)?', 'eventThing'),
  ofEvent('(pic\\d)', 'eventThing'),
  ofEvent('libao0\\d', 'eventSeat'),
  ofEvent('page', 'eventPage'),
  ofEvent('stage(?:_(bare|afloat))?', 'eventStage'),
  ofEvent('place', 'eventPlace'),
  ofEvent('door_(\\w+)', 'eventDoor'),
  ofEvent('title', 'eventTitle'),
  ofEvent('tab', 'eventTab'),
  ofEvent('sign_(\\w+)', 'eventSign'),
  ofEvent('row\\d*', 'eventRow'),
  ofEvent('day(?:_(today|last))?', 'eventDay'),
  ofEvent('wheel', 'prizeWheel'),
  ofEvent('light', 'wheelLight'),
  ofEvent('gauge(?:_(full))?', 'wheelGauge'),
  rule(/(?:act\d{6}|acttage|actelement|goldzp|activitymingxing2?)\/\w+_(?:sector|plate)_0\d$/, 'wheelSector'),
  rule(/^comp\/image$/, 'spacer'),
  rule(/ydgame\/xyx_bg/, 'survivalField'),
  rule(/ydgame\/xyx_fxjt/, 'headingArrow'),
  rule(/ydgame\/joystick$/, 'joystickBase'),
  rule(/ydgame\/knob$/, 'joystickKnob'),
  rule(/ydgame\/pearl_\d$/, 'pearl'),
  rule(/ydgame\/sword(?:_(jade|frost|gold))?$/, 'flyingSword'),
  rule(/archery\/range$/, 'archeryRange'),
  rule(/archery\/target$/, 'target'),
  rule(/archery\/yard$/, 'stoneYard'),
  rule(/archery\/lid$/, 'lidTarget'),
  rule(/archery\/arrow$/, 'flyingArrow'),
  rule(/archery\/aim$/, 'aimMark'),
  rule(/archery\/bow(?:_\d)?$/, 'heldBow'),
  rule(/archery\/hand(?:_\d)?$/, 'heldStone'),
  rule(/archery\/stone$/, 'pebble'),
  rule(/archery\/flag$/, 'windFlag'),
  rule(/(?:paoku|act\d{6}|longzhou)\/map\/1$/, 'roadTile'),
  rule(/(?:paoku|act\d{6}|longzhou)\/map\/2$/, 'roadSky'),
  rule(/(?:paoku|act\d{6}|longzhou)\/map\/3$/, 'roadTrees'),
  rule(/(?:paoku|act\d{6}|longzhou)\/build\/\d+$/, 'roadside'),
  rule(/(?:paoku|act\d{6}|longzhou)\/unit\/\d+$/, 'harvestIcon'),
  rule(/paoku\/heart_[012]$/, 'lifeHeart'),
  rule(/flyrace\/bg_0\d$/, 'rooftops'),
  rule(/flyrace\/(start|end)$/, 'coursePole'),
  rule(/battlelight\/field$/, 'campField'),
  rule(/battlelight\/jzqlf1[56]$/, 'campFlag'),
  rule(/battlelight\/jzqlf(?:19|20)$/, 'campPanel'),
  rule(/battlelight\/jzqlf2[23]$/, 'campTool'),
  rule(/battlelight\/jzqlf[23]6$/, 'campEnd'),
  rule(/battlelight\/jzqlf3[34]$/, 'campPhase'),
  rule(/battlelight\/jzqlf(?:1[78]|2[78]|30)$/, 'artTitle'),
  rule(/battlelight\/tm_(hong|lan)$/, 'campShade'),
  rule(/travel\/land$/, 'ferryLand'),
  rule(/travelpickdiff\/ferry_(\w+)$/, 'ferryMorning'),
  rule(/travelpickdiff\/nets_(\w+)$/, 'dryingNets'),
  rule(/travelpickdiff\/inn_(\w+)$/, 'moonInn'),
  rule(/travelpickdiff\/btn_qx01$/, 'foundRing'),
  rule(/travelpuzzle\/bgs\//, 'paintingGround'),
  rule(/travelpuzzle\/icons\/\w+\/\w+_\d(?:04|08|12)$/, 'paintingEnd'),
  rule(/travelpuzzle\/icons\//, 'paintingPiece'),
  rule(/travelrescue\/(\w+)_block$/, 'rescueBlock'),
  rule(/travelrescue\/\w+_pin$/, 'rescuePin'),
  rule(/travelrescue\/trap$/, 'rescueTrap'),
  rule(/travelrescue\/ground_\d$/, 'rescueGround'),
  rule(/travelgame\/puzzle_card_\d$/, 'puzzleCard'),
  rule(/travelgame\/btn_xyxdz0\d$/, 'likeHeart'),
  rule(/travel\/page_\d$/, 'journeyPage'),
  rule(/travel\/bowl$/, 'diceBowl'),
  rule(/(?:travel|talk)\/edge$/, 'eveningEdge'),
  rule(/travel\/youli_bg_xuan_/, 'chosenCountry'),
  rule(/travel\/bg_sz_/, 'die'),
  rule(/travel\/youli_(?:xingshang|zhandou)/, 'eventToken'),
  rule(/travel\/youli\w+se_bg/, 'stepLight'),
  rule(/jianghu\/(?:cc_0[123]|city\/[a-z]+(?:_\d)?)$/, 'mapCity'),
  rule(/saiji2\/machine\//, 'siegeMachine'),
  rule(/saiji2\/yuanjun\/(?!title|yj_bg)/, 'reinforcement'),
  rule(/wendingjh\/arrow_01/, 'routeEnd'),
  rule(/wendingjh\/arrow_02/, 'routeStep'),
  rule(/banghuiyunbiao\/hblx_bg_0[1-4]$/, 'cartStep'),
  rule(/wendingjh\/(400118\d)/, 'warGood'),
  rule(/wendingjh\/icon_flag/, 'carriedBanner'),
  rule(/^dungeon\/[a-z]+(?:_\d)?$/, 'dungeonCell'),
  rule(/^war\/gate_([a-z]+)/, 'gate'),
  rule(/^war\/tower_([a-z]+)/, 'tower'),
  rule(/^war\/barricade$/, 'barricade'),
  rule(/^war\/banner_/, 'powerBanner'),
  rule(/^war\/held_([a-z]+)/, 'heldBy'),
  rule(/^war\/mark_([a-z]+)/, 'mapMark'),
  rule(/^war\/own$/, 'ownSeal'),
  rule(/^jianghuplus\/power\/txds_0[34]$/, 'pactMark'),
  rule(/^war\/ring_([a-z]+)/, 'sideRing'),
  rule(/^war\/name_([a-z]+)/, 'sideName'),
  rule(/^war\/queue_([a-z]+)/, 'queueCard'),
  rule(/^contest\/stand(?:_(waits))?$/, 'championStand'),
  rule(/^contest\/relic_\d$/, 'relicCard'),
  rule(/^contest\/tower$/, 'towerNight'),
  rule(/^contest\/land$/, 'paleLand'),
  rule(/^contest\/place_([a-z]+)/, 'contestPlace'),
  rule(/^biaoju\/(?:(guild)_)?cart_[1-6]$/, 'escortCart'),
  rule(/^duijue\/tier_[1-6]$/, 'tierBadge'),
  rule(/^daojianwar\/name\//, 'namePlate'),
  rule(/^daojianwar\/lihui\/([2-8]0)$/, 'master'),
  rule(/^goldfp\/card(\d)_[12]$/, 'goldCardFace'),
  rule(/^goldfp\/(?:back(\d)|ybfp)_0?[12](?:_grey)?$/, 'goldCardBack'),
  rule(/^(?:season|saiji)\/place_([a-z]+)$/, 'seasonPlace'),
  rule(/^saiji2?\/(?:[a-z]+\/)?icon_(?!bx)/, 'sign'),
  rule(/^qiyu\/icon\//, 'encounter'),
  rule(/^qunxiahuicui\/qxzl_bg03$/, 'mountainTile'),
  rule(/^xuanshang\/poster_[0-5]$/, 'poster'),
  rule(/^zhanyi\/canjuan\/relic_\d+$/, 'relic'),
  rule(/^room\/pedestal_([a-z]+)$/, 'pedestal'),
  rule(/^room\/light$/, 'placeLight'),
  rule(/^room\/wash_\d+$/, 'rowWash'),
  rule(/^room\/flame$/, 'roomFlame'),
  rule(/^room\/steam$/, 'roomSteam'),
  rule(/^room\/bird$/, 'roomBird'),
  rule(/^room\/nobody(?:_\d)?$/, 'nobody'),
  rule(/^room\/frame$/, 'pictureEdge'),
  rule(/^room\/wishes$/, 'wishLights'),
  rule(/^room\/empty_seat$/, 'emptySeat'),
  rule(/^room\/hosts_([a-z]+)/, 'roomHosts'),
  rule(/^room\/whole_([a-z]+)/, 'wholeHall'),
  rule(/^room\/near_([a-z]+)/, 'nearRoom'),
  rule(/^room\/edge_([a-z]+)/, 'roomEdge'),
  rule(/^room\/([a-z]+)/, 'room'),

  // Whole folders of one kind
  ...Object.entries(RESOURCES).map(([id, kind]) =>
    rule(new RegExp(`(common/resicon|icon/item)/${id}a?$`), 'namedItem', kind),
  ),
  ...Object.entries(OFFICES).map(([office, kind]) =>
    rule(new RegExp(`jianghu/office/${office}(?:_\\d)?$`), 'largeItem', kind),
  ),
  rule(/^season\/token_(\w+)$/, 'largeItem'),
  rule(/secret\/wheel/, 'starWheel'),
  rule(/icon\/item\/frame\d+$/, 'emptyFrame'),
  rule(/common\/resicon\/|icon\/item\/|secret\/|zhanyi\/canjuan\/(?!wmcj)/, 'item'),
  rule(/icon\/shenbing\/|icon\/shengbingcircle\//, 'item'),
  rule(/^shenbing\/sb_lock$/, 'lock'),
  rule(/^shenbing\/sb_unlock$/, 'openLock'),
  rule(/^shenbing\/(?!.*(bg|pz|title))/, 'namedItem', 'sword'),
  rule(/icon\/head\/(?:squarebig|round)\/(\d{1,2})$/, 'petHead'),
  rule(/icon\/head\/round\/(.+)$/, 'roundHead'),
  rule(/icon\/head\/squarebig\/(.+)$/, 'head'),
  rule(/icon\/head\/half(?:body|xie)\/(.+)$/, 'halfBody'),
  rule(/shop\/keeper_(\d+)$/, 'shopkeeper'),
  rule(/icon\/head\/(?:[^/]+\/)?(.+)$/, 'head'),
  rule(/model\/role\/(?:[^/]+\/)?([^/]+)$/, 'action'),
  rule(/model\/magic\//, 'effect'),
  rule(/model\/skeleton\/chongwu\//, 'pet', '1'),
  rule(/model\/skeleton\/xyzs\/(\d{1,2})\//, 'pet'),
  rule(/model\/skeleton\/(?:xyzs|role|xiake)\/([^/]+)/, 'person'),
  rule(/model\/skeleton\/(?:fuben|story)/, 'background'),
  rule(/model\/skeleton\/mainscene\/.*\/r$/, 'glow'),
  rule(/model\/skeleton\/mainscene\/2100002\/far$/, 'cityFarByNight'),
  rule(/model\/skeleton\/mainscene\/2100002\/near$/, 'cityNearByNight'),
  rule(/model\/skeleton\/mainscene\/2100003\/far$/, 'cityFarAtDusk'),
  rule(/model\/skeleton\/mainscene\/2100003\/near$/, 'cityNearAtDusk'),
  rule(/model\/skeleton\/mainscene\/.*far$/, 'cityFar'),
  rule(/model\/skeleton\/mainscene\/.*near$/, 'cityNear'),
  rule(/model\/skeleton\/mainscene\//, 'building'),
  rule(/daojianwar\/lihui\/(.+)$|general\/pifu\/(\d+)$/, 'person'),
  rule(/icon\/skillname\/|icon\/xiakename\/|petlingzhi\/kwname\//, 'brushName'),
  rule(/icon\/skill\/|petlingzhi\/xlicon/, 'skill'),
  rule(/icon\/bufficon\/|fightlistwar\/(?!icon)/, 'buff'),
  rule(/icon\/chat\/|chatface\//, 'smile'),
  rule(/^chat\/lt_|general\/pifu\/pf_/, 'wideBadge'),
  rule(/^pet\/guang/, 'glow'),
  rule(/liandan\/lu$/, 'furnace'),
  rule(/liandan\/ldicon_/, 'medicine'),
  rule(/(?:worldmap|travelmap)\/.*\d+_\d+$/, 'mapTile'),
  rule(/(?:worldmap|travelmap)\/.*thumb$/, 'mapThumb'),
  rule(/fuben\/newmap\/scene_(.+)$/, 'storyScene'),
  rule(/taskchapter\/icon\/chapter_|map\/chapter_/, 'chapterOpening'),
  rule(/fuben\/newmap\/ye_yizhan/, 'rainyPost'),
  rule(/fuben\/newmap\/qiu_gudu/, 'ferryStage'),
  rule(/fuben\/newmap\//, 'stageGround'),
  rule(/fuben\/zj_/, 'chapterCard'),
  rule(/\/jxyg_/, 'headFrame'),
  rule(/fuben\/yg_/, 'sign'),
  rule(/story\/xszy_kapai/, 'card', '4'),
  rule(/story\/jqskip_03/, 'wayMark'),
  rule(/story\/feng_/, 'envelope'),
  rule(/story\/xin_/, 'letterSheet'),
  rule(/story\/hua_/, 'illustration'),
  rule(/jianwenlu\/cj_jhjwl_/, 'bookCover'),
  rule(/jianwenlu\/img_jhjwl_/, 'bookBanner'),
  rule(/fuben\/movebg/, 'wayStrip'),
  rule(/fuben\/head_pin/, 'mapPin'),
  rule(/loading\/logo/, 'gameTitle'),
  rule(/^(?:res\w+\/)?map\/22\d{5}$/, 'storyField'),
  rule(/^(?:res\w+\/)?map\/\d+$/, 'battleGround'),
  rule(/caiyao\/cy_bg_/, 'gardenGround'),
  rule(/^map\/cangjingge/, 'wholeHall', 'library'),
  rule(/^map\/kezhan_pai/, 'wholeHall', 'cards'),
  rule(/^map\/kezhan$/, 'wholeHall', 'inn'),
  rule(/^dati\/bg_max/, 'wholeHall', 'palace'),
  rule(/^dati\/bg/, 'wholeHall', 'exam'),
  rule(/caiyao\/cy_field/, 'herbField'),
  rule(/xingshang\/map\//, 'tradeMap'),
  rule(/^map\/(?:arenafight|tiaozhan_ta|toplight_snow|leitai_boss)$|^fish\/bg$/, 'windowPlace'),
  rule(/^map\/|\/map\/\d+$|jqbg_|loading\/l_/, 'background'),
  rule(/toplight\/jzqlf_tzzmr/, 'title'),
  rule(/role\/(?:title|touxian)\/|toplight\/jzqlf/, 'honour'),
  rule(/role\/frame\//, 'rolePicture'),

  rule(/^wanansi\/was_ta_01/, 'pagodaTop'),
  rule(/^wanansi\/was_ta_02/, 'pagodaFloor'),
  rule(/^wanansi\/was_ta_03/, 'pagodaBase'),
  rule(/^wanansi\/was_men_0/, 'pagodaDoor'),
  rule(/^(?:tiaozhan|sgame)\/art_/, 'rowView'),
  rule(/^(?:tiaozhan|sgame)\/name_/, 'placeName'),

  // Names that a later, wider rule would take
  rule(/fightresult\/bg_sb/, 'lostSeal'),
  rule(/prize_?seal|fightresult\/bg_sl/, 'prizeSeal'),
  rule(/buyres\/tree$/, 'plantedMoneyTree'),
  rule(/buyres\/tree/, 'moneyTree'),
  rule(/buyres\/bj_/, 'battleWord'),
  rule(/signin\/qd_word_[1-9]/, 'paperTitle'),
  rule(/activityfuli\/\w+\/q\w+_word/, 'title'),
  rule(/title_?side/, 'titleSide'),
  rule(/title_?bar|top_?bar|back_hd/, 'titleBar'),
  rule(/bottom_?bar/, 'bottomBar'),
  rule(/res_?pill/, 'pill'),
  rule(/inner_?panel/, 'innerPanel'),
  rule(/picture_?frame/, 'pictureFrame'),
  rule(/night_?bg|full_?bg|bottom_?bg/, 'nightGround'),
  rule(/qrqd_dl0/, 'plainDay'),
  rule(/info_?bg|plaque/, 'plaque'),
  rule(/gxpanel/, 'bondPlate'),
  rule(/titlebg_vip/, 'goldPlate'),
  rule(/titlebg_/, 'titlePlaque'),
  rule(/jzqlf2|shilian\/tab_\d/, 'row'),
  rule(/tj_(?:xiayi|xktitle)_0(\d)/, 'wideBadge'),
  rule(/faction\/label_/, 'wideBadge'),
  rule(/faction\/jxicon_01/, 'namedItem', 'coin'),
  rule(/faction\/jxicon_02/, 'namedItem', 'silver'),
  rule(/faction\/jxicon_03/, 'namedItem', 'ingot'),
  rule(/factionboss\/xinfa/, 'skill'),
  rule(/vq_textbg_0[45]/, 'row'),
  rule(/vq_namebg_hb/, 'titleOnPlaque'),
  rule(/factionrp\/hongbao/, 'redPacket'),
  rule(/factionrp\/btn_/, 'openingCoin'),
  rule(/skill_bg/, 'skillBand'),
  rule(/fightqiangd\/qdlx_bg/, 'warningBand'),
  rule(/image_wszsmall/, 'cell'),
  rule(/jhsl_(?:kq|xz|wkq)$/, 'point'),
  rule(/touying/, 'shadow'),
  rule(/fljlh_bg/, 'cardGround', '4'),
  rule(/fljll_bg/, 'cardGround', '3'),
  rule(/yjgm_0[13]$/, 'button'),
  rule(/yjgm_02$/, 'wordButton'),
  rule(/lxcz_state$/, 'cell', '5'),
  rule(/lxcz_state2$/, 'cell', '1'),
  rule(/lxcz_state3$/, 'cell', '0'),
  rule(/recharge\/goods_ingots\d$/, 'ingotHeap'),
  rule(/phbbg|bg_sldb|chanye_ground|bigimage_|zhanyi\/icon\/(?!zytitle)/, 'rowView'),

  // Marks whose name says everything
  rule(/(btn_close|_close\d*$)/, 'close'),
  rule(/mainbtn_back|vq_back|btn_back/, 'back'),
  rule(/questionicon|btn_help|btn_wen|_wenhao|kfcb_wen/, 'help'),
  rule(/vq_add_|btn_add|jiahao/, 'add'),
  rule(/main\/tips_01|element\/tips_01|img_red|hongdian/, 'redDot'),
  rule(/pinzhistar|bg_xing|ylxing|chongicon|_star\d*$|xingxing/, 'star'),
  rule(/vq_dui_0/, 'tick'),
  rule(/gouxuan|check/, 'tickBox'),
  rule(/ksl_lock|_lock$|suo_?\d*$/, 'lock'),
  rule(/finger/, 'hand'),
  rule(/juhua/, 'spinner'),
  rule(/slider|huakuai/, 'slider'),
  rule(/mingpai_(\d)$/, 'emptyName'),
  rule(/mingpai|shupai/, 'hangingName'),
  rule(/danmu/, 'barrage'),
  rule(/mask_0|heidi/, 'veil'),
  rule(/mask_cell/, 'cellVeil'),
  rule(/gg_2002/, 'softFrame'),
  rule(/jiantou|arrow|jqskip_02|fxjt/, 'arrow'),
  rule(/csuipian/, 'fragmentCorner'),

  // Numbers
  rule(/qgdi_bg/, 'countdownRing'),
  rule(/bg_ksdi_|qg_textnum_\w+$|jhsl_number|number_?\d$/, 'countdown'),
  rule(/(?:bz_zw|ccsx_|jy_jiemei|jy_xiongdi)0?\d/, 'seat'),

  rule(/rank\/text_(?:mu|ceng)/, 'unitWord'),

  // Chests, wheels, cards
  rule(/wmcjbx_bg_0(\d)/, 'campaignChest'),
  rule(/yqyl_box|baoxiang|picbx|wgfd_icon|ico?n_bx|shouyi_0|_box\d*$/, 'chest'),
  rule(/(?:sector|plate)_0/, 'wheelSlice'),
  rule(/fuyun_ka|kpbg_|xszy_kapai/, 'card'),
  rule(/btn_denglong|dw_light/, 'wishLantern'),
  rule(/pingtu\/|\/pic_|act\d+\/pic|travelpuzzle|puzzle/, 'puzzle'),
  rule(/libao0?\d|shouchong\/(?!sc_)/, 'namedItem', 'gift'),
  rule(/kezhan\/zml/, 'namedItem', 'token'),
  rule(/mail_xintiao/, 'row'),
  rule(/mail\/icon_mail/, 'namedItem', 'letter'),
  rule(/main_fujian/, 'namedItem', 'gift'),
  rule(/bk_icon0|bk_images/, 'chest'),
  rule(/zhanyi\/.*(?:xuanzhong|select)/, 'hexagonRim'),
  rule(/zhanyi\/yingkuai/, 'fogTile'),
  rule(/yingkuai|dixing/, 'hexagon'),
  rule(/flag|qizi/, 'flag'),
  rule(/wulinfenzheng\/icon/, 'townMark'),

  // Frames and badges in the colours of quality
  rule(/rolebg_/, 'headFrame'),
  rule(/vq_ritem_/, 'skillGround'),
  rule(/vq_dot_/, 'point'),
  rule(/hd_textbg_([a-z]+)$/, 'qualityBand'),
  rule(/itembg|hd_.*bg_|pinzhi.*bg/, 'cell'),
  rule(/skillbg_|zhiyebg|tfbg_|\/zr_/, 'skillGround'),
  rule(/gfpanel_|wmcj|pinzhi_0|pricebg/, 'colourPanel'),
  rule(/zhiyeicon|vq_suiji|vq_gailv|vq_zixuan|team_ti$/, 'badge'),
  rule(/dingweicon|skilllabel|zizhibg|\/label_0|bh_label|team_tui|txt_st|sgxs_tag/, 'wideBadge'),
  rule(/vq_jz_bq|text_(?:ff|ld)$/, 'ribbon'),

  // Words
  rule(/diyiming|dierming|disanming|guanjun|yajun|jijun/, 'place'),
  rule(
    /vq_yz_|artword\/vq_text_(?:wkq|yjs)|qrqd_ylq|mail_yidu|mail_yilingqu|shengya|baiya|txdy_sc|dz_0[12]$|wldh_[rdt]b$/,
    'stamp',
  ),
  rule(/vq_bg_s[lb]$|ltqy_sb/, 'battleWord'),
  rule(/^fight\/btn_role\d+$/, 'turnRing'),
  rule(/^fight\/xian$/, 'firstMark'),
  rule(/fight\/.*(?:baojiz|baojihf|nuqiz|wz_|title_[zx])|fightnum\/|fight\/wz/, 'battleWord'),
  rule(/tab_fuyun|btn_tabbtn|vq_tabbtn/, 'tab'),
  rule(/(?:^|\/)tab_|ssc_tab|double11_tab/, 'wordTab'),
  rule(/vq_mainbtn/, 'button'),
  rule(/vq_smallbtn/, 'smallButton'),
  rule(/jianghu\/btn\/|_icon_\d+$/, 'wordSign'),
  rule(/(?:^|\/)(?:btn_|cjg_..cq|yjgm)|tiaoguojiqing/, 'wordButton'),
  rule(
    /common\/artword|zhanyi\/title|qiyu\/title|jianghuplus\/honour|font_|tltle|kfjz_word|_word_|text_|txt_/,
    'artTitle',
  ),
  rule(
    /title|titile|jzqlf\d|sldt_02|slxz02|slxx_02|slmb_01|sjtq1|chanye_[12]0|tiele|fxgz4|market_jishi|qd_word|dzdzlb_bg/,
    'title',
  ),

  // Bars, lines and grounds
  rule(/barbg_|wldh_line|jhline|wendingjh\/bar_|theonenew\/.*line/, 'line'),
  rule(/pro(?:gress)?bg|jindutiao_?bg|vq_bar_bg/, 'barTrack'),
  rule(/progress|jindutiao|(?:^|\/|_)bar/, 'barFill'),
  rule(/jianghu\/(?:xiaochengbao|zhongli|wofang|difang)_bg/, 'cityMark'),
  rule(/point|cw_(?:fgd|wzd)|wldhmzd/, 'point'),
  rule(/bg_pmd[yrs]/, 'rankRow'),
  rule(/listbg_02/, 'heading'),
  rule(/listbg|rowbg|wdpanel/, 'row'),
  rule(/textbg|typebg|chbg|tm_(?:hong|lan)|bg_zsh|bg_zzl|qdlx|tipsbg|wenan|bbsf|sc_pinzhi|biaoqian/, 'textShade'),
  rule(/vq_panel_hills$/, 'hillPaper'),
  rule(/panel/, 'panel'),
  rule(/vq_image|top_?bg|slxx_01|yj_bg|qxzl_bg|xyx_bg|qgdi/, 'banner'),

  // Places and systems
  rule(/taskchapter\/starticon\//, 'chapterTitle'),
  rule(/taskchapter\/ink/, 'brushGround'),
  rule(/taskchapter\/seal/, 'chapterSeal'),
  rule(/\/build\/|jianghu\/(?:city|jz)|saiji\/build|chanye\/|taskchapter\/|room\d?_|was_ta/, 'building'),
  rule(/jianghu\/.*(?:cc_|min|city)|jianghuplus\/min/, 'town'),
  rule(/story\/fuben|zhanyi\/(?:event|icon)|fuben\/newmap|travelmap/, 'picture'),
  rule(/resicon|unit\//, 'item'),
  rule(/funcicon|funcuntext|icon|speres|uplv|btn|main\/|icon_/, 'sign'),
  rule(/guang|light|glow/, 'glow'),
  rule(/line|fenge/, 'divider'),
];

/** When no name helps, the size does: large pictures are places, middle ones grounds, small ones signs. */
function kindBySize(extension: string, width: number, height: number): KindName {
  // Comes before the test of the extension, so a large picture is a place in any format.
  if (width >= 600 && height >= 600) return 'background';
  // For a jpg three cases remain: narrower than 600 is a picture, wider but low is a banner, and
  // one whose measures are not known is taken for a whole background.
  if (extension === 'jpg') return width && width < 600 ? 'picture' : width && height ? 'banner' : 'background';
  // Wide pictures split by height: 700 by 100 is a row of a list, 700 by 300 a banner.
  if (width >= 600) return height < 130 ? 'row' : 'banner';
  if (width >= 120 && height >= 40) return 'innerPanel';
  // Reached by pictures that are too small for a panel: 120 by 30 is more than three times as wide
  // as high and becomes a shade for text. The test of the height keeps an unknown height of 0 from
  // looking endlessly long.
  if (width > height * 3 && height > 0) return 'textShade';
  // Takes the small pictures that are left, and also those whose size is unknown, since 0 by 0
  // passes all the tests above unless it is a jpg.
  return 'sign';
}

/**
 * What readPath finds out about a picture. sizeOf needs it to give the measures, and isUnknown to
 * tell whether the picture has a meaning.
 */
export interface PicturePath {
  /**
   * In lower case, without root folder, extension, query and size, so that differently written
   * requests for one picture meet in the same path.
   */
  path: string;
  /**
   * The last part of the path. Most drawings read colours, states and numbers from its end, so the
   * size must be off it by then.
   */
  name: string;
  kind: KindName;
  /**
   * An empty string when neither the rule nor its pattern gives one, never undefined.
   */
  detail: string;
  /**
   * What wordsOf knows for the path. If no rule fits, having words is enough to make the picture a
   * title.
   */
  words: string;
  /** From a name that ends in its size, such as garden_900x640. */
  size?: readonly [width: number, height: number];
}

/**
 * Takes off one root, or resjianti together with a second one: resjianti/res/icon/x and
 * resjianti/icon/x both become icon/x. The rules that begin with ^ depend on this. Other folders
 * beginning with res stay, which is why some map rules allow for them.
 */
const ROOT = /^(?:resjianti\/)?(?:res|resself|resselflow|resjianti)\//;

/** The end of a name that tells the size of its picture. */
const SIZE = /_(\d+)x(\d+)$/;

/** Reads a path as the game writes it, with or without root folder and extension. */
export function readPath(original: string, width = 0, height = 0): PicturePath {
  // Lower case comes first because ROOT and the rules are written in small letters. The query goes
  // before the extension is looked for, since that is expected at the very end. So
  // Res/Icon/Head/Round/1001.PNG?v=2 becomes icon/head/round/1001.png here and ends as a roundHead
  // with the detail 1001.
  const clean = original
    .toLowerCase()
    .replace(/[?#].*$/, '')
    .replace(ROOT, '');
  // Has to be read before the next line cuts it off; kindBySize still needs it to tell a jpg from
  // the rest.
  const extension = /\.(\w+)$/.exec(clean)?.[1] ?? '';
  const full = clean.replace(/\.\w+$/, '').replace(/\/$/, '');
  // The size is noted first and then removed, because many rules and drawings look at the end of
  // the name. garden_900x640 is thus the path garden with a size of 900 by 640.
  const size = SIZE.exec(full);
  const path = full.replace(SIZE, '');
  const name = path.split('/').at(-1) ?? '';
  const words = wordsOf(path);
  // The parts that are the same for every outcome below. The size is left out when the name has
  // none, so that sizeOf can go on to its next source.
  const known = { path, name, words, ...(size ? { size: [Number(size[1]), Number(size[2])] as const } : {}) };
  // Sheets of digits are told by their name before any rule is tried, since wide patterns further
  // down could otherwise claim them.
  if (isDigitSheet(name)) return { ...known, kind: 'digits', detail: '' };
  for (const { pattern, kind, detail } of RULES) {
    const found = pattern.exec(path);
    // A detail fixed by the rule wins over a captured one: icon/item/103 captures its folder, yet
    // the detail is 'star'. Otherwise the first group that holds something counts, which serves
    // patterns with alternatives: general/pifu/12 leaves the first group undefined and gives 12
    // from the second.
    if (found) return { ...known, kind, detail: detail ?? found.slice(1).find(Boolean) ?? '' };
  }
  // No rule fits. Words make a title, and just without them does the size decide; a caller who
  // gives no size gets 0 by 0 there.
  return { ...known, kind: words ? 'title' : kindBySize(extension, width, height), detail: '' };
}

/**
 * Kinds that show a place. isUnknown asks placeOf about them, so a new kind that draws a scene
 * from its path belongs in this list, or its unnamed places go unnoticed.
 */
const SHOW_PLACES: readonly KindName[] = [
  'background',
  'windowPlace',
  'stageGround',
  'banner',
  'rowView',
  'picture',
  'bookCover',
  'bookBanner',
  'illustration',
];

/**
 * Kinds whose sign is looked up by a word. They are asked for in signOf, which unlike the drawing
 * can answer that it knows none.
 */
const SHOW_SIGNS: readonly KindName[] = ['sign', 'wordSign', 'eventSign'];

/** Whether nobody has said which place, building or sign a picture shows: it would be drawn as any. */
export function isUnknown(original: string): boolean {
  // No size is passed, so a path that fits no rule and has no words is judged as a background if
  // it is a jpg and as a sign otherwise.
  const { kind, path, name, detail } = readPath(original);
  // The name of an event's sign is the part after sign_, which the rule puts in the detail; the
  // other two kinds are known by the whole name.
  if (SHOW_SIGNS.includes(kind)) return !signOf(kind === 'eventSign' ? detail : name);
  // The drawing would put a manor here without a word, so this is the place where a missing
  // building comes to light.
  if (kind === 'building') return !buildingFor(name);
  // Names beginning with hua_scene_ are let through without a place. Kinds outside the list are
  // never unknown, whatever their name.
  return SHOW_PLACES.includes(kind) && !name.startsWith('hua_scene_') && !placeOf(path);
}

/** Sizes that depend on the picture and not only on its kind. */
export function sizeOf({ kind, name, path, size }: PicturePath): readonly [width: number, height: number] {
  // The size written in the name goes first, then the one kept for this path, and the natural size
  // of the kind last. Thus garden_900x640 is 900 by 640 whatever its kind says.
  const own = size ?? ownSize(path);
  if (own) return own;
  // Every kind but digits has one natural size. The size in KINDS for digits is not used here,
  // because a sheet grows with its characters.
  if (kind !== 'digits') return KINDS[kind].size;
  const { glyphs, cell } = digitSheet(name);
  // The glyphs lie side by side in one row of equal cells: ten glyphs in cells of 32 by 42 make a
  // sheet of 320 by 42.
  return [glyphs.length * cell[0], cell[1]];
}
