// Writes the columns of the sample tables and the keys of the sample texts as types, so that a misspelt one doesn't
// compile, and the texts themselves, which stand in where an installation's files are older than a key. Where the sample
// world was left out, the client takes any.
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Language } from '../sample/assets/language';

const root = join(import.meta.dirname, '..');
const sample = join(root, 'sample');
const folder = join(root, 'src/defs/gen');

async function columns(): Promise<string[]> {
  const { readTables } = await import('../sample/assets/tables');
  return readTables(join(sample, 'tables')).map(({ name, fields }) => {
    const columns = fields.map((field) => `'${field}'`).join(' | ');
    return `    ${name}: ${columns};\n`;
  });
}

async function texts(): Promise<Language> {
  const { readLanguage } = await import('../sample/assets/language');
  return readLanguage(join(sample, 'lang'));
}

function textKeys(language: Language): string[] {
  return Object.entries(language).map(([section, entries]) => {
    const keys = entries.map((entry) => `'${entry.slice(0, entry.indexOf('='))}'`).join(' | ');
    return `    ${section}: ${keys || 'never'};\n`;
  });
}

function write(file: string, name: string, lines: readonly string[]): void {
  writeFileSync(
    join(folder, file),
    `import '../${name}';\n\ndeclare module '../${name}' {\n  interface ${name} {\n${lines.join('')}  }\n}\n`,
  );
}

const isThere = existsSync(sample);
mkdirSync(folder, { recursive: true });
write('tables.ts', 'Tables', isThere ? await columns() : []);
const language = isThere ? await texts() : {};
write('texts.ts', 'Texts', textKeys(language));
const declaration = 'export const ownTexts: Readonly<Record<string, readonly string[]>>';
writeFileSync(join(folder, 'ownTexts.ts'), `${declaration} = ${JSON.stringify(language)};\n`);
