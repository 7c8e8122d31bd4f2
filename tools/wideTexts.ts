/**
 * Writes a language whose texts are twice as wide as the Chinese ones, as Vietnamese is, to see what has no room:
 * npx tsx tools/wideTexts.ts own, then "npm start" and /dev.html?LOAD_LANG_FILE=pack.json
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { readLanguage } from '../sample/assets/language';
import { packTables, readTables } from '../sample/assets/tables';
import { packTexts } from './packTexts';

const ROOT = join(import.meta.dirname, '..');
/** So many that names don't sound alike. */
const SYLLABLES = (
  'nhà đời mưa thư gió trời yên sáng đèn núi sông hoa bạn lửa tre cầu chim trà ' +
  'mây lá chợ ngõ đá cỏ phố sao xuân thu cát bến'
).split(' ');
const MARKS: Readonly<Record<string, string>> = {
  '，': ', ',
  '。': '. ',
  '、': ', ',
  '：': ': ',
  '！': '! ',
  '？': '? ',
};
/** Characters and marks that aren't part of markup or of a place for a value. */
const WORDS = /[\p{Script=Han}，。、：！？]+/gu;
/** What these tables say is compared with what players type. */
const COMPARED: ReadonlySet<string> = new Set(['maskword']);

/** A syllable for each character: numbers, markup and places for values stay. */
export function wideText(text: string): string {
  const syllable = (character: string) =>
    MARKS[character] ?? `${SYLLABLES[character.charCodeAt(0) % SYLLABLES.length]} `;
  return text.replace(WORDS, (words) =>
    [...words]
      .map(syllable)
      .join('')
      .replace(/ (?=[,.:!?])/g, '')
      .trimEnd(),
  );
}

/** The three files of a language, in a folder like `own`. */
export async function writeWideTexts(folder: string): Promise<void> {
  const write = (path: string, content: string | Uint8Array) => {
    mkdirSync(dirname(join(folder, path)), { recursive: true });
    writeFileSync(join(folder, path), content);
  };
  const texts = await packTexts(ROOT);
  write('pack.json', JSON.stringify(Object.fromEntries([...texts].map((text) => [text, wideText(text)]))));
  const sections = Object.entries(readLanguage(join(ROOT, 'sample/lang')));
  const widened = sections.map(([section, lines]) => [section, lines.map(wideText)]);
  write('resself/alllanguage.json', JSON.stringify(Object.fromEntries(widened)));
  const tables = readTables(join(ROOT, 'sample/tables')).map((table) =>
    COMPARED.has(table.name) ? table : { ...table, rows: table.rows.map((row) => row.map(wideText)) },
  );
  write('resself/data/alltbdata.bin', packTables(tables));
}

if (process.argv[1] === import.meta.filename) await writeWideTexts(process.argv[2] ?? 'own');
