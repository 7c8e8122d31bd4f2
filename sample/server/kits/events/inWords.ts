/**
 * Spells a whole number up to 9999 digit by digit, then tidies zeros.
 */
const DIGITS = '零一二三四五六七八九';
const UNITS = ['', '十', '百', '千'];

/** 12 as 十二, 301 as 三百零一. */
export function inWords(value: number): string {
  const digits = [...String(value)].map(Number);
  const words = digits.map((digit, index) =>
    digit === 0 ? '零' : `${DIGITS[digit]}${UNITS[digits.length - 1 - index] ?? ''}`,
  );
  // 1005 first reads 一千零零五; a run of zeros is spoken once.
  const text = words.join('').replaceAll(/零+/g, '零');
  return (text.length > 1 ? text.replace(/零$/, '') : text).replace(/^一十/, '十');
}
