/**
 * Writes a resource folder for any web server: npm run resources -- FOLDER VERSION. It holds the files of the folder "own",
 * and of the sample world what players of this copy were ever shown or older versions in the folder have. Their files stay:
 * who is playing still fetches them.
 */
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { Assets } from '../sample/assets/Assets';
import { digest } from '../sample/assets/digest';
import { versionedName } from '../sample/assets/versions';

/** These come with the built client. */
const LAYOUTS = 'res/ui.json';

/** Rooms follow the hour, and their near ends the height of the screen: who has played here has seen only some. */
const ROOM = /^(res\/room\/(near_)?[a-z]+)_\d_(\d+)x(\d+)\.jpg$/;
const HOURS = [1, 2, 3];
const NEAR_HEIGHTS = [700, 800, 900, 1000, 1100, 1200, 1300, 1400, 1500, 1600, 1700];

function withOtherHours(path: string): string[] {
  const [, room, near, width, height] = ROOM.exec(path) ?? [];
  if (!room) return [path];
  const heights = near ? NEAR_HEIGHTS : [height];
  return HOURS.flatMap((hour) => heights.map((high) => `${room}_${hour}_${width}x${high}.jpg`));
}

const [folder, version = '1'] = process.argv.slice(2);
if (!folder || !/^[1-9]\d*$/.test(version)) throw new Error('npm run resources -- FOLDER VERSION, as in: out 7');

/** The copy forgets in time what it has shown. */
function earlierPaths(): string[] {
  if (!existsSync(folder!)) return [];
  const versions = readdirSync(folder!).filter((name) => /^version\d+\.json$/.test(name));
  return versions.flatMap((name) => Object.keys(JSON.parse(readFileSync(join(folder!, name), 'utf8')) as object));
}

function write(path: string, content: string | Uint8Array): void {
  const place = join(folder!, path);
  mkdirSync(dirname(place), { recursive: true });
  writeFileSync(place, content);
}

const assets = new Assets();
const editions: Record<string, string> = {};
const paths = new Set([...(await assets.paths()), ...earlierPaths()].flatMap(withOtherHours));
paths.delete(LAYOUTS);
for (const path of paths) {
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
