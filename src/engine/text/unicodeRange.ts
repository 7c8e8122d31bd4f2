/** Reads "U+4E00-4E10, U+FF0C, U+26??" into a test for texts that have a character of it. */
export function unicodeRange(ranges: string): (text: string) => boolean {
  const bounds = ranges.split(',').map((range) => {
    const [first, last] = range.trim().replace(/^u\+/i, '').split('-');
    const from = Number.parseInt(first!.replace(/\?/g, '0'), 16);
    return [from, Number.parseInt((last ?? first!).replace(/\?/g, 'F'), 16)] as const;
  });
  const covers = (code: number) => bounds.some(([from, to]) => code >= from && code <= to);
  return (text) => {
    for (const character of text) if (covers(character.codePointAt(0)!)) return true;
    return false;
  };
}
