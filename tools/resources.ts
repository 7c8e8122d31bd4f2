/**
 * Writes a resource folder for any web server: npm run resources -- FOLDER VERSION. It holds the files of the folder "own",
 * and of the sample world all that a tour through the game asks for, what code and tables name beside it, and what players
 * of this copy were shown. Files of older versions stay: who is playing still fetches them.
 */
import { execFileSync } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { dirname, extname, join } from 'node:path';
import { isUnknown } from '../sample/art/src/kinds';
import { Assets } from '../sample/assets/Assets';
import { digest } from '../sample/assets/digest';
import { FileMaker } from '../sample/assets/FileMaker';
import { versionedName } from '../sample/assets/versions';
import { columnsOf } from './resources/columns';
import { neighbours, numberedFiles } from './resources/neighbours';
import { allPlaces } from './resources/places';
import { progress } from './resources/progress';
import { filledTemplates, unseenTemplates } from './resources/templates';

/** What a tour asks for, and nobody puts there: the layouts come with the built client. */
const NOT_HERE = ['res/ui.json', 'version.json'];
const CODE = join(import.meta.dirname, '../src');
const TSX = join(import.meta.dirname, '../node_modules/.bin/tsx');
const TOUR = join(import.meta.dirname, 'resources/tour.ts');
const PICTURES = /(?<=['"`])(?:res|comp)\w*\/[^'"`$<]+\.(?:png|jpg)(?=['"`])/g;
/** Devices that are thought weak ask for lighter effects, by the version of the usual ones. */
const EFFECT = /^resself(?=\/model\/magic\/atlas\/)/;
const LIGHT = 'resselflow';
const DRAWN = 'drawn.json';
const PICTURE = /\.(?:png|jpg)$/;
const PACKED = 'res/atlas/';

/** What is remembered of the last time. */
interface Drawn {
  /** As long as it is the same, nothing is drawn again. */
  readonly edition: string;
  readonly files: Readonly<Record<string, string>>;
  /** What players and tours have met: the copy forgets it in time, and no tour meets everything. */
  readonly shown: readonly string[];
}

const [folder = '', version = '1'] = process.argv.slice(2);
if (!folder || !/^[1-9]\d*$/.test(version)) throw new Error('npm run resources -- FOLDER VERSION, as in: out 7');

function write(path: string, content: string | Uint8Array): void {
  const place = join(folder, path);
  mkdirSync(dirname(place), { recursive: true });
  writeFileSync(place, content);
}

function lastTime(): Partial<Drawn> {
  const file = join(folder, DRAWN);
  return existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {};
}

/** Whether the sample's art has nothing of its own for the name of a picture. One that packs others needs no name. */
const isNameless = (path: string): boolean => PICTURE.test(path) && !path.startsWith(PACKED) && isUnknown(path);

function modulesOfClient(): string[] {
  const files = readdirSync(CODE, { recursive: true, encoding: 'utf8' });
  return files.filter((file) => /(?<!\.test)\.ts$/.test(file)).map((file) => readFileSync(join(CODE, file), 'utf8'));
}

const assets = new Assets();
const { edition, tables } = assets;
const before = lastTime();
console.log('Reading the client …');
const modules = modulesOfClient();
const code = modules.join('\n');
const columns = columnsOf(tables);
// The tour tells by itself how far it is.
const asked = new Set(
  execFileSync(TSX, [TOUR], { encoding: 'utf8', stdio: ['ignore', 'pipe', 'inherit'] }).split('\n'),
);
const shown = [...new Set([...(await assets.paths()), ...(before.shown ?? []), ...asked])];
const named = [
  ...(code.match(PICTURES) ?? []),
  ...modules.flatMap((module) => filledTemplates(module, columns, (path) => !isNameless(path))),
  ...numberedFiles(code, tables),
];
const known = [...shown, ...named];
const all = new Set([...known, ...allPlaces(known), ...neighbours(asked, tables)]);
const paths = [...all, ...assets.copiesOf([...all])].filter(
  (path) => !NOT_HERE.includes(path) && !path.startsWith(LIGHT),
);

const drawn: Record<string, string> = before.edition === edition ? { ...before.files } : {};
const editions: Record<string, string> = {};
const passed = progress(`Drawing and writing ${paths.length} files`, paths.length);

/** The first file of each content. Another path with the same content gets no file, but the name of that one. */
const firsts = new Map<string, string>();

async function add(path: string, read: (path: string) => Promise<Uint8Array | undefined>): Promise<void> {
  const isMade = assets.isMade(path);
  const present = isMade ? drawn[path] : undefined;
  const kept = present?.includes('/') ? present : versionedName(path, present ?? '');
  if (present && existsSync(join(folder, kept))) {
    editions[path] = present;
    if (kept !== present) firsts.set(present + extname(path), kept);
    return;
  }
  const file = await read(path);
  if (!file) return;
  const light = EFFECT.test(path) ? await read(path.replace(EFFECT, LIGHT)) : undefined;
  const name = digest(file, ...(light ? [light] : []));
  const place = versionedName(path, name);
  const content = name + extname(path);
  const first = isMade ? firsts.get(content) : undefined;
  editions[path] = first ?? name;
  if (isMade) drawn[path] = editions[path];
  if (first) return;
  firsts.set(content, place);
  write(place, file);
  if (light) write(place.replace(EFFECT, LIGHT), light);
}

/** A picture and its frames are drawn together. */
const groups = new Map<string, string[]>();
for (const path of paths) {
  const name = path.replace(/\.\w+$/, '');
  groups.set(name, [...(groups.get(name) ?? []), path]);
}
const left = [...groups.values()];
const makers = Array.from({ length: availableParallelism() }, () => new FileMaker('./assetsWorker.ts', true));
await Promise.all(
  makers.map(async (maker) => {
    const read = (path: string) => (assets.isMade(path) ? maker.make(path).catch(() => undefined) : assets.read(path));
    for (let group = left.pop(); group; group = left.pop()) {
      for (const path of group) {
        await add(path, read);
        passed();
      }
    }
    await maker.close();
  }),
);
write(DRAWN, JSON.stringify({ edition, files: drawn, shown } satisfies Drawn));
// Last, so that nobody is sent to files that aren't there yet.
write(`version${version}.json`, JSON.stringify(editions));
console.log(`${Object.keys(editions).length} files of version ${version} in ${folder}`);

function warn(text: string, files: readonly string[]): void {
  if (files.length > 0) console.warn([text, ...files].join('\n  '));
}
warn(
  'The game asks for these files, and there are none. Put them into the folder "own", and write this one again:',
  paths.filter((path) => asked.has(path) && !editions[path] && path.includes('/')),
);
warn(
  'Nobody has drawn these, so they show any place or sign. Put yours into the folder "own", and write this one again:',
  paths.filter((path) => asked.has(path) && assets.isMade(path) && isNameless(path)),
);
warn(
  'Your tables name no files of these kinds. If the game shows some all the same, as your server may name them, let it do so once with npm start, and write this folder again:',
  unseenTemplates(code, paths),
);
await assets.close();
process.exit();
