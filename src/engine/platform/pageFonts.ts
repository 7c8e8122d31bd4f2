type Listener = (unicodeRanges: readonly string[]) => void;

const EVERYTHING = 'U+0-10FFFF';
const listeners: Listener[] = [];
/** Without the wide blank: it looks the same in every font. */
const CHINESE = /[\u2e80-\u2fff\u3001-\u9fff\uf900-\uffef]/;
const SAMPLE_SIZE = '20px';
const OWN_FONT = `${SAMPLE_SIZE} sans-serif`;
/** Characters with their fonts. */
const drawn = new Set<string>();
let hasOwnChinese: boolean | undefined;

function tell(ranges: readonly string[]): void {
  // Fonts that couldn't be fetched end the loading as well, and change nothing.
  if (ranges.length === 0) return;
  for (const listener of listeners) listener(ranges);
}

const rangesOf = (faces: readonly FontFace[]) => faces.map((face) => face.unicodeRange);

const isStyleSheet = (target: EventTarget | null) => target instanceof HTMLLinkElement && target.rel === 'stylesheet';

/** Told of the page's own fonts and of those added here. */
export function onFontsLoaded(listener: Listener): void {
  if (listeners.length === 0) {
    document.fonts.addEventListener('loadingdone', (event) =>
      tell(rangesOf((event as FontFaceSetLoadEvent).fontfaces)),
    );
    // Its fonts are fetched only for texts that are drawn after the style sheet has come.
    document.addEventListener('load', ({ target }) => isStyleSheet(target) && tell([EVERYTHING]), true);
  }
  listeners.push(listener);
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
  hasOwnChinese ??= picture(OWN_FONT, '灯') !== picture(OWN_FONT, '驿');
  if (hasOwnChinese || !CHINESE.test(text) || document.fonts.check(cssFont, text)) return true;
  // A smaller font may have come ahead. Who looks for a character has the browser fetch it.
  return [...text].filter((character) => !isDrawn(cssFont, character)).length === 0;
}

function isDrawn(cssFont: string, character: string): boolean {
  if (!CHINESE.test(character)) return true;
  const font = cssFont.replace(/[\d.]+px/, SAMPLE_SIZE);
  const key = `${character} ${font}`;
  if (drawn.has(key)) return true;
  const box = picture(font.replace(/px .*/, 'px sans-serif'), character);
  if (picture(font, character) === box) return false;
  drawn.add(key);
  return true;
}

function picture(font: string, character: string): string {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 24;
  const pen = canvas.getContext('2d');
  if (pen) pen.font = font;
  pen?.fillText(character, 2, 20);
  return canvas.toDataURL();
}
