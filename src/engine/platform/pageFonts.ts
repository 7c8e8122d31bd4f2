type Listener = (unicodeRanges: readonly string[]) => void;

const EVERYTHING = 'U+0-10FFFF';
const listeners: Listener[] = [];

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
