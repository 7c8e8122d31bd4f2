/**
 * Writes a resource folder for any web server: npm run resources -- FOLDER VERSION. It holds the files of the folder "own",
 * and of the sample world all that a tour through the game asks for, what tables name beside it, and what players of this
 * copy were shown. Files of older versions stay: who is playing still fetches them.
 */
import { execFileSync } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { dirname, join } from 'node:path';
import { Assets } from '../sample/assets/Assets';
import { digest } from '../sample/assets/digest';
import { FileMaker } from '../sample/assets/FileMaker';
import { versionedName } from '../sample/assets/versions';
import { effectsIn, neighbours } from './resources/neighbours';
import { allPlaces } from './resources/places';

/** These come with the built client. */
const LAYOUTS = 'res/ui.json';
const CODE = join(import.meta.dirname, '../src');
const TSX = join(import.meta.dirname, '../node_modules/.bin/tsx');
const TOUR = join(import.meta.dirname, 'resources/tour.ts');
const PICTURES = /(?<=['"`])(?:res|comp)\w*\/[^'"`$]+\.(?:png|jpg)(?=['"`])/g;
/** Devices that are thought weak ask for lighter effects, by the version of the usual ones. */
const EFFECT = /^resself(?=\/model\/magic\/atlas\/)/;
const LIGHT = 'resselflow';
/** What was drawn for the folder, and of what: as long as that is the same, nothing is drawn again. */
const DRAWN = 'drawn.json';
const TELL_EVERY = 1000;

const [folder = '', version = '1'] = process.argv.slice(2);
if (!folder || !/^[1-9]\d*$/.test(version)) throw new Error('npm run resources -- FOLDER VERSION, as in: out 7');

function write(path: string, content: string | Uint8Array): void {
  const place = join(folder, path);
  mkdirSync(dirname(place), { recursive: true });
  writeFileSync(place, content);
}

const assets = new Assets();

/** The copy forgets in time what it has shown. */
function earlierPaths(): string[] {
  const versions = existsSync(folder) ? readdirSync(folder).filter((name) => /^version\d+\.json$/.test(name)) : [];
  return versions.flatMap((name) => Object.keys(JSON.parse(readFileSync(join(folder, name), 'utf8')) as object));
}

async function allPaths(): Promise<string[]> {
  const files = readdirSync(CODE, { recursive: true, encoding: 'utf8' }).filter((file) =>
    /(?<!\.test)\.ts$/.test(file),
  );
  const code = files.map((file) => readFileSync(join(CODE, file), 'utf8')).join('\n');
  const toured = execFileSync(TSX, [TOUR], { encoding: 'utf8' }).split('\n');
  const known = [...(await assets.paths()), ...earlierPaths(), ...(code.match(PICTURES) ?? []), ...toured];
  const effects = effectsIn(code + JSON.stringify(assets.tables));
  const paths = new Set([...allPlaces(known), ...known, ...neighbours(toured, assets.tables), ...effects]);
  paths.delete(LAYOUTS);
  return [...paths].filter((path) => !path.startsWith(LIGHT));
}

console.log('Looking for what the game shows …');
const paths = await allPaths();
const { edition } = assets;
const before = existsSync(join(folder, DRAWN)) ? JSON.parse(readFileSync(join(folder, DRAWN), 'utf8')) : {};
const drawn: Record<string, string> = before.edition === edition ? before.files : {};
const editions: Record<string, string> = {};
let done = 0;

async function add(path: string, read: (path: string) => Promise<Uint8Array | undefined>): Promise<void> {
  const isMade = assets.isMade(path);
  const known = isMade ? drawn[path] : undefined;
  if (known && existsSync(join(folder, versionedName(path, known)))) {
    editions[path] = known;
    return;
  }
  const file = await read(path);
  if (!file) return;
  const light = EFFECT.test(path) ? await read(path.replace(EFFECT, LIGHT)) : undefined;
  const name = digest(file, ...(light ? [light] : []));
  write(versionedName(path, name), file);
  if (light) write(versionedName(path, name).replace(EFFECT, LIGHT), light);
  editions[path] = name;
  if (isMade) drawn[path] = name;
}

/** A picture and its frames are drawn together. */
const groups = new Map<string, string[]>();
for (const path of paths) {
  const name = path.replace(/\.\w+$/, '');
  groups.set(name, [...(groups.get(name) ?? []), path]);
}
const left = [...groups.values()];
const makers = Array.from({ length: availableParallelism() }, () => new FileMaker('./assetsWorker.ts'));
await Promise.all(
  makers.map(async (maker) => {
    const read = (path: string) => (assets.isMade(path) ? maker.make(path).catch(() => undefined) : assets.read(path));
    for (let group = left.pop(); group; group = left.pop()) {
      for (const path of group) {
        await add(path, read);
        if (++done % TELL_EVERY === 0) console.log(`${done} of ${paths.length} files`);
      }
    }
    await maker.close();
  }),
);
write(DRAWN, JSON.stringify({ edition, files: drawn }));
// Last, so that nobody is sent to files that aren't there yet.
write(`version${version}.json`, JSON.stringify(editions));
console.log(`${Object.keys(editions).length} files of version ${version} in ${folder}`);
await assets.close();
process.exit();
