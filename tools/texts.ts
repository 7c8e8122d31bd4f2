/** Writes what a language pack of the client has to translate: npx tsx tools/texts.ts > pack.json */
import { join } from 'node:path';
import { packTexts } from './packTexts';

const texts = await packTexts(join(import.meta.dirname, '..'));
console.log(JSON.stringify(Object.fromEntries([...texts].sort().map((text) => [text, text])), null, 2));
