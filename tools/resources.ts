/**
 * Writes a resource folder for any web server: npm run resources -- FOLDER VERSION. It holds the files of the folder "own",
 * and of the sample world what players of this copy were ever shown. Files of older versions stay: who is playing still
 * fetches them.
 */
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { Assets } from '../sample/assets/Assets';
import { digest } from '../sample/assets/digest';
import { versionedName } from '../sample/assets/versions';

/** These come with the built client. */
const LAYOUTS = 'res/ui.json';

const [folder, version = '1'] = process.argv.slice(2);
if (!folder || !/^[1-9]\d*$/.test(version)) throw new Error('npm run resources -- FOLDER VERSION, as in: out 7');

function write(path: string, content: string | Uint8Array): void {
  const place = join(folder!, path);
  mkdirSync(dirname(place), { recursive: true });
  writeFileSync(place, content);
}

const assets = new Assets();
const editions: Record<string, string> = {};
for (const path of (await assets.paths()).filter((path) => path !== LAYOUTS)) {
  const file = await assets.read(path);
  if (!file) continue;
  editions[path] = digest(file);
  const name = versionedName(path, editions[path]);
  if (!existsSync(join(folder, name))) write(name, file);
}
// Last, so that nobody is sent to files that aren't there yet.
write(`version${version}.json`, JSON.stringify(editions));
console.log(`${Object.keys(editions).length} files of version ${version} in ${folder}`);
await assets.close();
