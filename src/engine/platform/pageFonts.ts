type Listener = (unicodeRanges: readonly string[]) => void;

const listeners: Listener[] = [];

function tell(faces: readonly FontFace[]): void {
  // Fonts that couldn't be fetched end the loading as well, and change nothing.
  if (faces.length === 0) return;
  const ranges = faces.map((face) => face.unicodeRange);
  for (const listener of listeners) listener(ranges);
}

const isStyleSheet = (target: EventTarget | null) => target instanceof HTMLLinkElement && target.rel === 'stylesheet';

/** Told of the page's own fonts and of those added here. */
export function onFontsLoaded(listener: Listener): void {
  if (listeners.length === 0) {
    document.fonts.addEventListener('loadingdone', (event) => tell((event as FontFaceSetLoadEvent).fontfaces));
    // Its fonts are fetched only for texts that are drawn after the style sheet has come.
    document.addEventListener(
      'load',
      ({ target }) => isStyleSheet(target) && tell([{ unicodeRange: 'U+0-10FFFF' } as FontFace]),
      true,
    );
  }
  listeners.push(listener);
}

export function addFont(family: string, bytes: ArrayBuffer, done: (ok: boolean) => void): void {
  const face = new FontFace(family, bytes);
  face.load().then(
    () => {
      document.fonts.add(face);
      // The page reports only the fonts of its own style sheets.
      tell([face]);
      done(true);
    },
    () => done(false),
  );
}
