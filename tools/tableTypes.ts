// Writes the columns of the sample tables as types, so that a misspelt column doesn't compile.
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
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
