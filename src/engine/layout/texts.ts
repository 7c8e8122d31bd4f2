/** Layout properties that hold texts to read. */
export const TEXT_PROPS: ReadonlySet<string> = new Set(['text', 'html', 'label', 'labels', 'prompt']);

let texts: Readonly<Record<string, string>> | null = null;

/**
 * The language pack: text as written in a layout or in the code → text to show. It acts on all that is built from now on,
 * and on labels that get a text.
 */
export function setLayoutTexts(pack: Readonly<Record<string, string>> | null): void {
  texts = pack;
}

export function layoutText(text: string): string {
  return texts && Object.hasOwn(texts, text) ? (texts[text] ?? text) : text;
}
