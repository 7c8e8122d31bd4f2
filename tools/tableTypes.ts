// Writes the columns of the sample tables and the keys of the sample texts as types, so that a misspelt one doesn't
// compile.
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { readLanguage } from '../sample/assets/language';
import { readTables } from '../sample/assets/tables';

const root = join(import.meta.dirname, '..');
const folder = join(root, 'src/defs/gen');

const lines = readTables(join(root, 'sample/tables')).map(({ name, fields }) => {
  const columns = fields.map((field) => `'${field}'`).join(' | ');
  return `    ${name}: ${columns};\n`;
});

mkdirSync(folder, { recursive: true });
writeFileSync(
  join(folder, 'tables.ts'),
  `import '../Tables';\n\ndeclare module '../Tables' {\n  interface Tables {\n${lines.join('')}  }\n}\n`,
);

const sections = Object.entries(readLanguage(join(root, 'sample/lang'))).map(([section, entries]) => {
  const keys = entries.map((entry) => `'${entry.slice(0, entry.indexOf('='))}'`).join(' | ');
  return `    ${section}: ${keys || 'never'};\n`;
});
writeFileSync(
  join(folder, 'texts.ts'),
  `import '../Texts';\n\ndeclare module '../Texts' {\n  interface Texts {\n${sections.join('')}  }\n}\n`,
);
