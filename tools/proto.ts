// Generates src/proto/gen from the message definitions. Does nothing while they are unchanged.
import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import {
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const source = join(root, 'src/proto');
const target = join(source, 'gen');
const require = createRequire(import.meta.url);

const inputs = readdirSync(source)
  .filter((name) => /\.(proto|yaml)$/.test(name))
  .sort()
  .map((name) => join(source, name));

function hashInputs(): string {
  const hash = createHash('sha256');
  const generators = ['buf', 'protoc-gen-es'].map((name) => require.resolve(`@bufbuild/${name}/package.json`));
  for (const file of [fileURLToPath(import.meta.url), ...generators, ...inputs])
    hash.update(file.slice(root.length)).update(readFileSync(file));
  return hash.digest('hex');
}

/** Runs the generator; its modules hydrate every descriptor on load, so they only serve as the source of what follows. */
function generate(folder: string): Map<string, string> {
  // The script finds the binary in its platform package, also where npm may not run install scripts.
  const buf = join(require.resolve('@bufbuild/buf/package.json'), '../bin/buf');
  execFileSync(process.execPath, [buf, 'generate', '--output', folder], { cwd: source, stdio: 'inherit' });
  const modules = readdirSync(folder).sort();
  return new Map(modules.map((name) => [name.replace('_pb.ts', ''), readFileSync(join(folder, name), 'utf8')]));
}

const MESSAGE = /^export type (\w+) = Message<[^>]*> & \{\n(.*?)^\};/gms;
/** What a definition says about its message stands before the mark of where it comes from. */
const ABOUT = /^\/\*\*\n \* (.*)\n \*\n \* @generated from message pb\.(\w+)\n/gm;
const FIELD = /@generated from field: (\w+) [^=]* (\w+) = .*\n {3}\*\/\n {2}\w+(\??): (.*?)(?: \| undefined)?;/g;
const ENUM = /^export enum \w+ \{\n.*?^\}/gms;
const COMMENT = /^ *\/\*\*\n(?: *\*.*\n)+|^\n/gm;

/** A required record is always there, since messages without it are refused. */
function writeFields(body: string): string {
  const fields = [...body.matchAll(FIELD)];
  return fields
    .map(([, label, name, mark, type]) => `  ${name}${label === 'required' ? '' : mark}: ${type};\n`)
    .join('');
}

const writeInterface = (name: string, fields: string, about = '') =>
  `${about && `/** ${about} */\n`}export interface ${name} {\n${fields}}\n`;

/** Plain interfaces, with the field names letter by letter as the definitions have them. */
function writeTypes(modules: Map<string, string>): string {
  const messages = [...modules.values()].flatMap((text) => [...text.matchAll(MESSAGE)]);
  const about = new Map(
    [...modules.values()].flatMap((text) => [...text.matchAll(ABOUT)].map(([, words, name]) => [name, words])),
  );
  const names = messages.map(([, name = '']) => name);
  const mapOf = (prefix: string) =>
    names.filter((name) => name.startsWith(prefix)).map((name) => `  ${name.slice(prefix.length)}: ${name};\n`);
  return [
    ...messages.map(([, name = '', body = '']) => writeInterface(name, writeFields(body), about.get(name))),
    writeInterface('Messages', mapOf('').join('')),
    writeInterface('Requests', mapOf('CG_').join('')),
    writeInterface('Responses', mapOf('GC_').join('')),
  ].join('\n');
}

function writeEnums(modules: Map<string, string>): string {
  const enums = [...modules.values()].flatMap((text) => text.match(ENUM) ?? []);
  return `${enums.map((text) => text.replace(COMMENT, '')).join('\n\n')}\n`;
}

/** For each definition file: its descriptor, the names of its messages in order, and the files that it imports. */
function writeCatalogue(modules: Map<string, string>): string {
  const lines = [...modules].map(([name, text]) => {
    const [, descriptor, imports = ''] = /fileDesc\("([^"]*)"(?:, \[([^\]]*)\])?\)/.exec(text) ?? [];
    if (!descriptor) throw new Error(`no descriptor in ${name}`);
    const messages = [...text.matchAll(MESSAGE)].map(([, message]) => message).join(' ');
    const files = imports.split(', ').map((file) => file.replace('file_', ''));
    return `  ${name}: ${JSON.stringify([descriptor, messages, files.join(' ')])},\n`;
  });
  return `export const catalogue: Record<string, [descriptor: string, messages: string, imports: string]> = {\n${lines.join('')}};\n`;
}

const hash = hashInputs();
const stamp = join(target, 'inputs.sha256');
if (!existsSync(stamp) || readFileSync(stamp, 'utf8') !== hash) {
  mkdirSync(join(root, '.cache'), { recursive: true });
  const folder = mkdtempSync(join(root, '.cache/proto-'));
  try {
    const modules = generate(folder);
    const files = {
      'types.ts': writeTypes(modules),
      'enums.ts': writeEnums(modules),
      'catalogue.ts': writeCatalogue(modules),
      'inputs.sha256': hash,
    };
    mkdirSync(target, { recursive: true });
    for (const [name, text] of Object.entries(files)) {
      // Renamed into place: another process may be reading the old one.
      writeFileSync(join(folder, name), text);
      renameSync(join(folder, name), join(target, name));
    }
    console.log(`proto: ${modules.size} files generated`);
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}
