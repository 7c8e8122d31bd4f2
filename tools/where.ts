/**
 * Where something stands: `npm run where Bag` for a class or an opener, `3323` for a message, `规则` for words on the
 * screen.
 */
import { join } from 'node:path';
import { places } from './places';

const [wanted = ''] = process.argv.slice(2);
const found = places(join(import.meta.dirname, '..'), wanted);
console.log(found.join('\n') || `Nothing here is called "${wanted}".`);
