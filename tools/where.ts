/** Where a class or store stands, and what it is for: npm run where Bag */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const ROOT = join(import.meta.dirname, '..');
const wanted = new RegExp(process.argv[2] ?? '', 'i');
/** A class with the first line of the comment above it. */
const CLASSES = /(?:^\/\*\*(?:\n \*)? *((?:(?!\*\/).)*)(?:(?!\*\/)[\s\S])*\*\/\n)?^export .*?\bclass (\w+)/gm;

for (const file of readdirSync(join(ROOT, 'src'), { recursive: true, encoding: 'utf8' }).sort()) {
  if (!/(?<!\.(test|ui))\.ts$/.test(file)) continue;
  for (const [, comment = '', name = ''] of readFileSync(join(ROOT, 'src', file), 'utf8').matchAll(CLASSES))
    if (wanted.test(name)) console.log(`${name}  src/${file}  ${comment}`);
}
