type Listener = (unicodeRanges: readonly string[]) => void;

const EVERYTHING = 'U+0-10FFFF';
const LOOK_EVERY = 500;
const listeners: Listener[] = [];
/** Without the wide blank: it looks the same in every font. */
const CHINESE = /[\u2e80-\u2fff\u3001-\u9fff\uf900-\uffef]/;
/** So small that Firefox has no room for a character's number in the box that stands for it. */
const SAMPLE_SIZE = '8px';
const SAMPLE_SIDE = 12;
const OWN_FONT = `${SAMPLE_SIZE} sans-serif`;
/** Characters with their fonts. */
const readable = new Set<string>();
/** What stands for a character that no font has, by weight. Looking for it in all fonts of the machine takes long. */
const boxes = new Map<string, Uint8ClampedArray>();
let hasOwnChinese: boolean | undefined;
let samplePen: CanvasRenderingContext2D | undefined;

function tell(ranges: readonly string[]): void {
  // Fonts that couldn't be fetched end the loading as well, and change nothing.
  if (ranges.length === 0) return;
  readable.clear();
  for (const listener of listeners) listener(ranges);
}

const rangesOf = (faces: readonly FontFace[]) => faces.map((face) => face.unicodeRange);

const isStyleSheet = (target: EventTarget | null) => target instanceof HTMLLinkElement && target.rel === 'stylesheet';

/** Told of the page's own fonts and of those added here. */
export function onFontsLoaded(listener: Listener): void {
  if (listeners.length === 0) {
    if ('FontFaceSetLoadEvent' in globalThis) {
      document.fonts.addEventListener('loadingdone', (event) => tell(rangesOf(event.fontfaces)));
    } else {
      watchFaces();
    }
    // Its fonts are fetched only for texts that are drawn after the style sheet has come.
    document.addEventListener('load', ({ target }) => isStyleSheet(target) && tell([EVERYTHING]), true);
  }
  listeners.push(listener);
}

/** Safari up to 26.1 tells nobody that fonts have come. */
function watchFaces(): void {
  const known = new Set<FontFace>();
  setInterval(() => {
    const come = [...document.fonts].filter((face) => face.status === 'loaded' && !known.has(face));
    for (const face of come) known.add(face);
    tell(rangesOf(come));
  }, LOOK_EVERY);
}

export function addFont(family: string, bytes: ArrayBuffer, done: (ok: boolean) => void): void {
  const face = new FontFace(family, bytes);
  face.load().then(
    () => {
      document.fonts.add(face);
      // The page reports only the fonts of its own style sheets.
      tell(rangesOf([face]));
      done(true);
    },
    () => done(false),
  );
}

/** Machines without a Chinese font show boxes until the page's fonts have come. */
export function isReadable(cssFont: string, text: string): boolean {
  hasOwnChinese ??= !looksLike(picture(OWN_FONT, '灯'), picture(OWN_FONT, '驿'));
  if (hasOwnChinese) return true;
  const font = cssFont.replace(/[\d.]+px/, SAMPLE_SIZE);
  const unknown = [...text].filter((character) => CHINESE.test(character) && !readable.has(character + font));
  if (unknown.length === 0) return true;
  const hasCome = document.fonts.check(cssFont, text) && haveStyleSheetsCome();
  // A smaller font may have come ahead. Who looks for a character has the browser fetch it.
  const drawn = hasCome ? unknown : unknown.filter((character) => isDrawn(font, character));
  for (const character of drawn) readable.add(character + font);
  return drawn.length === unknown.length;
}

/** Before that the fonts they name pass for loaded. */
function haveStyleSheetsCome(): boolean {
  return [...document.querySelectorAll('link')].every((link) => !isStyleSheet(link) || link.sheet !== null);
}

function isDrawn(font: string, character: string): boolean {
  const plain = font.replace(/px .*/, 'px sans-serif');
  const box = boxes.get(plain) ?? picture(plain, character);
  boxes.set(plain, box);
  const drawn = picture(font, character);
  // Some browsers draw nothing while a font is on its way.
  return drawn.some((value) => value > 0) && !looksLike(drawn, box);
}

const looksLike = (one: Uint8ClampedArray, other: Uint8ClampedArray) =>
  one.every((value, index) => value === other[index]);

function picture(font: string, character: string): Uint8ClampedArray {
  samplePen ??= newPen();
  samplePen.clearRect(0, 0, SAMPLE_SIDE, SAMPLE_SIDE);
  samplePen.font = font;
  samplePen.fillText(character, 2, 10);
  return samplePen.getImageData(0, 0, SAMPLE_SIDE, SAMPLE_SIDE).data;
}

function newPen(): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = SAMPLE_SIDE;
  return canvas.getContext('2d', { willReadFrequently: true })!;
}
