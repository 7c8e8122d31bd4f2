/** Reads "U+4E00-4E10, U+FF0C, U+26??" into a test for texts that have a character of it. */
export function unicodeRange(ranges: string): (text: string) => boolean {
  const parts = ranges.split(',').map((range) => {
    const [first = '', last = first] = range.trim().replace(/^u\+/i, '').split('-');
    return `\\u{${first.replace(/\?/g, '0')}}-\\u{${last.replace(/\?/g, 'F')}}`;
  });
  const covered = new RegExp(`[${parts.join('')}]`, 'u');
  return (text) => covered.test(text);
}
