import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative, resolve, sep } from 'node:path';

export interface Import {
  /** As written. */
  readonly from: string;
  /** Path below the source folder; none for packages. */
  readonly file: string | undefined;
  /** The import disappears when the code is built. */
  readonly typeOnly: boolean;
  /** `import('…')`: the file comes when it is wanted. */
  readonly isLater: boolean;
  readonly names: readonly string[];
}

export interface SourceFile {
  readonly path: string;
  readonly imports: readonly Import[];
  /** The classes that its own classes extend. */
  readonly bases: readonly string[];
  /** The stores and helpers that it asks for by name, and those that others can ask for. */
  readonly asks: readonly string[];
  readonly provides: readonly string[];
}

const COMMENTS = /\/\*[\s\S]*?\*\/|(^|\s)\/\/.*$/gm;
const IMPORTS =
  /^\s*(?:import|export)\b(\s+type\b(?!\s*(?:,|from\b)))?(?:([^'"`;=()]*?)\bfrom)?\s*['"]([^'"\n]+)['"]/gm;
const DYNAMIC_IMPORTS = /\bimport\(\s*['"]([^'"\n]+)['"]\s*\)/g;
const BASES = /\bclass\b[^{(]*?\bextends\s+(?:\w+\()*(\w+)/g;
const ASKS = /(?<![.\w])use\('(\w+)'\)/g;
const PROVIDES = /^provide\('(\w+)'/gm;

/** All TypeScript files below a folder, without tests, with what they import. */
export function readSources(folder: string): Map<string, SourceFile> {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test|\.d)\.ts$/.test(file))
    .map((file) => file.split(sep).join('/'));
  const known = new Set(files);
  return new Map(files.map((path) => [path, readSource(folder, path, known)]));
}

function readSource(folder: string, path: string, known: ReadonlySet<string>): SourceFile {
  const code = readFileSync(join(folder, path), 'utf8').replace(COMMENTS, '$1');
  const find = (from: string) => resolveImport(folder, path, from, known);
  const imports: Import[] = [...code.matchAll(IMPORTS)].map(([, type, names = '', from = '']) => ({
    from,
    file: find(from),
    typeOnly: Boolean(type),
    isLater: false,
    names: names.match(/\w+/g) ?? [],
  }));
  for (const [, from = ''] of code.matchAll(DYNAMIC_IMPORTS)) {
    imports.push({ from, file: find(from), typeOnly: false, isLater: true, names: [] });
  }
  const namesIn = (pattern: RegExp) => [...code.matchAll(pattern)].map(([, name = '']) => name);
  return { path, imports, bases: namesIn(BASES), asks: namesIn(ASKS), provides: namesIn(PROVIDES) };
}

function resolveImport(folder: string, path: string, from: string, known: ReadonlySet<string>): string | undefined {
  if (!from.startsWith('.')) return undefined;
  const target = relative(folder, resolve(folder, dirname(path), from))
    .split(sep)
    .join('/');
  return [`${target}.ts`, `${target}/index.ts`, target].find((file) => known.has(file)) ?? target;
}

/** What comes along with a file when the browser fetches it: all that it imports, and what that imports. */
export function reachable(sources: ReadonlyMap<string, SourceFile>, entry: string): Set<string> {
  const found = new Set([entry]);
  for (const path of found) {
    for (const { file, typeOnly, isLater } of sources.get(path)?.imports ?? []) {
      if (file && !typeOnly && !isLater) found.add(file);
    }
  }
  return found;
}
