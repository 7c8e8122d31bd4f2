/** Surrogates, joiners, variation selectors and combining marks: here a character is more than one code unit. */
const composed = /[\ud800-\udfff]|\u200d|[\ufe00-\ufe0f]|\p{M}/u;

const segmenter = typeof Intl.Segmenter === 'function' ? new Intl.Segmenter('zh') : null;

/** Longer than any character that somebody writes. Without an end, drawing a single one could take seconds. */
const LONGEST = 64;

/** The characters as a reader counts them; a face of several code points is one. */
export function splitCharacters(text: string): string[] {
  if (!composed.test(text)) return text.split('');
  if (!segmenter) return Array.from(text);
  return Array.from(segmenter.segment(text), (part) => part.segment.slice(0, LONGEST));
}
