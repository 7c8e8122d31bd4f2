/*
 * Loads a folder of text files into one record, with a section for each file, named after it.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { readText } from './readText';

/** The texts of every section, one "key=text" a line. */
export type Language = Record<string, string[]>;

export function readLanguage(folder: string): Language {
  const files = readdirSync(folder).filter((file) => file.endsWith('.txt'));
  return Object.fromEntries(
    files.sort().map((file) => {
      const lines = readText(join(folder, file)).split(/\r\n?|\n/);
      // Empty lines pass here and are dropped below; "=text" fails, since a key needs at least one
      // character.
      const wrong = lines.find((line) => line && !/^[^=]+=/.test(line));
      if (wrong) throw new Error(`${file}: no key in "${wrong}"`);
      return [file.slice(0, -4), lines.filter(Boolean)];
    }),
  );
}
