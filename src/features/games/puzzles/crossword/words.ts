/** A gap in a sentence; `id` counts over all sentences, and is that of the card that belongs there. */
export interface Gap {
  readonly id: number;
  word: string;
}

export interface Sentence {
  /** The texts round the gaps: one more than there are gaps. */
  readonly pieces: readonly string[];
  readonly gaps: readonly Gap[];
}

export interface Card {
  readonly id: number;
  readonly word: string;
}

/** Reads "{风}雨同{舟}|…": what stands in braces is missing. */
export function readSentences(text: string): Sentence[] {
  let count = 0;
  return text.split('|').map((sentence) => {
    const pieces = sentence.split('{').map((part) => part.slice(part.lastIndexOf('}') + 1));
    return { pieces, gaps: pieces.slice(1).map(() => ({ id: count++, word: '' })) };
  });
}

/** The dealt cards: numbers in the pool, where the right words come first. */
export function readCards(data: string, pool: readonly string[]): Card[] {
  return data
    .split('_')
    .map(Number)
    .map((id) => ({ id, word: pool[id] ?? '' }));
}

export const gapsIn = (sentences: readonly Sentence[]): Gap[] => sentences.flatMap(({ gaps }) => gaps);

/** The next empty gap, round the end if need be. */
export function nextGap(sentences: readonly Sentence[], after: Gap): Gap | undefined {
  const gaps = gapsIn(sentences);
  const start = gaps.indexOf(after) + 1;
  return [...gaps.slice(start), ...gaps.slice(0, start)].find(({ word }) => word === '');
}
