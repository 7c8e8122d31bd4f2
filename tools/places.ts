import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

type Files = readonly (readonly [path: string, text: string])[];

/** A class with the first line of the comment above it. */
const CLASSES = /(?:^\/\*\*(?:\n \*)? *((?:(?!\*\/).)*)(?:(?!\*\/)[\s\S])*\*\/\n)?^export .*?\bclass (\w+)/gm;
/** The systems, with the openers of their screens. */
const SYSTEMS = /^(open|openchild)\.tsv$/;

/** What a name, the number of a message or words on the screen stand for, one place a line. */
export function places(root: string, wanted: string): string[] {
  const read = (folder: string, kind: RegExp): Files =>
    readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
      .filter((file) => kind.test(file) && !/\.test\.ts$|(^|\/)gen\//.test(file))
      .sort()
      .map((file) => [`${folder}/${file}`, readFileSync(join(root, folder, file), 'utf8')]);
  if (/^\d+$/.test(wanted))
    return ofMessage(wanted, [...read('src', /\.(proto|ts)$/), ...read('sample/server', /\.ts$/)]);
  if (/\p{Script=Han}/u.test(wanted)) {
    const texts = [
      ...read('src', /\.ts$/),
      ...read('sample/lang', /\.txt$/),
      ...read('sample/tables', /\.tsv$/),
      ...read('sample/server', /\.ts$/),
      // Titles and other words that are pictures.
      ...read('sample/art/src', /(^wording|Themes)\.ts$/),
    ];
    return lines(texts, (line) => line.includes(wanted));
  }
  const code = read('src', /\.ts$/);
  const systems = read('sample/tables', SYSTEMS);
  return [
    ...classes(code, wanted),
    ...openers(code, wanted),
    ...lines(systems, (line) => line.includes(`\t${wanted}\t`)),
  ];
}

/** A message with what its definition says above it. */
const MESSAGES = /^\/\/ (.*)\n(message \w+).*/gm;

/** The message itself, the store that sends and takes it, the views that hear it, and the server that answers. */
function ofMessage(command: string, files: Files): string[] {
  const told = files.map(([path, text]) => [path, text.replace(MESSAGES, '\n$2  $1')] as const);
  const isNamed = new RegExp(`\\b(?:message [CG]{2}_|NDGC_)${command}\\b`);
  const isSent = new RegExp(`\\b(?:request\\w*|report|hear|sendMsg|on|send)\\((?:\\[[\\d, ]*)?${command}\\b`);
  return lines(told, (line) => isNamed.test(line) || isSent.test(line));
}

function classes(files: Files, wanted: string): string[] {
  const name = new RegExp(wanted, 'i');
  return files
    .filter(([path]) => !path.endsWith('.ui.ts'))
    .flatMap(([path, text]) =>
      [...text.matchAll(CLASSES)]
        .filter(([, , found = '']) => name.test(found))
        .map(([, comment = '', found]) => `${found}  ${path}  ${comment}`),
    );
}

/** Dated events open by their names with "Ask" behind, and by the opener that their record names. */
function openers(files: Files, wanted: string): string[] {
  const event = wanted.replace(/Ask$/, '');
  const entry = new RegExp(
    `^(?:.*\\{)?\\s*${wanted}(?::|\\().*(?<!void;)$|\\bopener: '${wanted}'|^  name: '${event}',`,
  );
  return lines(
    files.filter(([, text]) => /\b(addOpeners|event)\(/.test(text)),
    (line) => entry.test(line),
  );
}

function lines(files: Files, isMeant: (line: string) => boolean): string[] {
  return files.flatMap(([path, text]) =>
    text
      .split('\n')
      .flatMap((line, index) => (isMeant(line) ? `${path}:${index + 1}  ${line.trim().slice(0, 160)}` : [])),
  );
}
