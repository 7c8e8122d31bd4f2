import type { Import, SourceFile } from './imports';

/** From low to high. What stands in no other layer is a feature. */
const LAYERS: readonly (readonly string[])[] = [
  ['engine/', 'proto/', 'defs/'],
  ['core/'],
  ['gfx/'],
  ['framework/places/'],
  ['framework/'],
  ['state/'],
  ['ui/heroes/'],
  ['ui/widgets/'],
  ['ui/prompts/'],
  ['login/'],
  ['kits/'],
];

/** What the browser fetches first. Features come later. */
const ENTRY = 'main.ts';

/** Groups of features know each other's types at most. */
const GROUP = /^features\/[^/]+\//;

/** What layout files may import: they are run without the client when the layouts are packed. */
const LAYOUT_IMPORTS = /^(engine\/index\.ts|defs\/.*|ui\/widgets\/look(\/.*)?\.ts|.*\.ui\.ts)$/;

function layerOf(path: string): number {
  const layer = LAYERS.findIndex((folders) => folders.some((folder) => path.startsWith(folder)));
  return layer < 0 ? LAYERS.length : layer;
}

/** Everything that breaks the order of the layers, one sentence each. The sample's server has the same ones. */
export function layerFaults(sources: ReadonlyMap<string, SourceFile>, isServer = false): string[] {
  const faults: string[] = [];
  const homes = new Map([...sources.values()].flatMap(({ path, provides }) => provides.map((name) => [name, path])));
  for (const source of sources.values()) {
    for (const name of new Set(source.asks)) {
      if (canImport(source.path, homes.get(name))) faults.push(`${source.path} asks for ${name}, which it can import`);
    }
    for (const imported of source.imports) {
      const fault = isServer && isOfClient(imported) ? undefined : importFault(source.path, imported);
      if (fault) faults.push(`${source.path} ${fault}`);
    }
    faults.push(...baseClassCycles(source, sources));
    faults.push(...ringFaults(source, sources));
  }
  return faults;
}

/** Asking by name is for what stands higher, in another group of features, or nowhere yet. */
function canImport(path: string, home: string | undefined): boolean {
  return home !== undefined && layerOf(home) < LAYERS.length && layerOf(home) <= layerOf(path);
}

/** The server stands on the client's tables and messages. */
const isOfClient = ({ file = '' }: Import) => file.startsWith('../');

function importFault(path: string, { from, file, typeOnly, isLater }: Import): string | undefined {
  if (from === 'pixi.js' || from.startsWith('pixi.js/')) {
    return path.startsWith('engine/') ? undefined : `imports ${from}, which only the engine may`;
  }
  if (!file) return undefined;
  if (layerOf(file) > layerOf(path)) return `imports ${file} of a higher layer`;
  if (path === ENTRY && !isLater && layerOf(file) >= layerOf('kits/')) return `imports ${file}, which comes later`;
  const [group] = path.match(GROUP) ?? [];
  if (group && !typeOnly && GROUP.test(file) && !file.startsWith(group)) return `imports ${file} of another group`;
  const isLayout = path.endsWith('.ui.ts') || path === 'ui/widgets/look.ts';
  if (isLayout && !typeOnly && !LAYOUT_IMPORTS.test(file)) return `is a layout file and cannot import ${file}`;
  return undefined;
}

/** A class whose base is in a module that needs the class itself: which one loads first decides whether it works. */
function baseClassCycles(source: SourceFile, sources: ReadonlyMap<string, SourceFile>): string[] {
  return source.imports
    .filter(({ file, typeOnly, names }) => file && !typeOnly && names.some((name) => source.bases.includes(name)))
    .map(({ file = '' }) => pathBetween(file, source.path, sources))
    .filter((cycle) => cycle.length > 0)
    .map((cycle) => `extends a class that depends on it: ${cycle.join(' → ')}`)
    .map((fault) => `${source.path} ${fault}`);
}

/** Neither of packages nor of types, nor for later. */
const isLoaded = ({ file, typeOnly, isLater }: Import) => file !== undefined && !typeOnly && !isLater;

/** Of files that import each other in a ring, which one loads first may matter. */
function ringFaults({ path, imports }: SourceFile, sources: ReadonlyMap<string, SourceFile>): string[] {
  const ring = imports
    .filter(isLoaded)
    .map(({ file = '' }) => pathBetween(file, path, sources))
    .find((way) => way.length > 0);
  return ring ? [`${path} imports itself: ${ring.join(' → ')}`] : [];
}

/** The shortest way along the imports with which a file is loaded; empty when there is none. */
function pathBetween(start: string, end: string, sources: ReadonlyMap<string, SourceFile>): string[] {
  const cameFrom = new Map<string, string>([[start, '']]);
  for (const path of cameFrom.keys()) {
    if (path === end) return wayTo(path, cameFrom);
    for (const { file } of sources.get(path)?.imports.filter(isLoaded) ?? []) {
      if (file && !cameFrom.has(file)) cameFrom.set(file, path);
    }
  }
  return [];
}

function wayTo(end: string, cameFrom: ReadonlyMap<string, string>): string[] {
  const way: string[] = [];
  for (let path: string | undefined = end; path; path = cameFrom.get(path)) way.unshift(path);
  return way;
}
