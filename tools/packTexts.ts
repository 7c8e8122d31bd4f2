import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { pictureWords } from '../sample/art/src/wording';
import { TEXT_PROPS } from '../src/engine/layout/texts';
import { packLayouts } from './layouts';

/** Whole texts of the code. Those of layouts come from the layouts themselves, where they may be put together. */
const LITERALS = /'((?:[^'\\\n]|\\.)*\p{Script=Han}(?:[^'\\\n]|\\.)*)'/gu;

/** What the code tells its developers, who read the language of the code. */
const LOG_LINES = /console\.\w+\((?:[^()]|\((?:[^()]|\([^()]*\))*\))*\)/g;
/** What a drawing writes on things and places, without the colours that may stand beside it. */
const PAINTED = /[\p{Script=Han}，。：]+/gu;
/** What drawings know things by, and the words of pictures, which are told apart above. */
const isRead = (file: string): boolean => /(?:^|[\\/])(?:items|wording)\.ts$/.test(file);
const isText = (file: string): boolean => /(?<!\.test|\.ui)\.ts$/.test(file) && !/(?:^|[\\/])gen[\\/]/.test(file);

/** Every text that a language pack may translate: those of the layouts, of the code, and the words of pictures. */
export async function packTexts(root: string): Promise<ReadonlySet<string>> {
  const texts = new Set(pictureWords());
  const take = (value: unknown, name: string): void => {
    if (typeof value === 'string') {
      if (TEXT_PROPS.has(name) && /\p{Script=Han}/u.test(value)) texts.add(value);
    } else if (typeof value === 'object' && value !== null) {
      for (const [key, inner] of Object.entries(value)) take(inner, Array.isArray(value) ? name : key);
    }
  };
  take(await packLayouts(root), '');
  for (const text of literals(join(root, 'src'))) texts.add(text.replaceAll('\\n', '\n'));
  for (const text of literals(join(root, 'sample/art/src')))
    for (const [words] of text.matchAll(PAINTED)) texts.add(words);
  return texts;
}

function literals(folder: string): string[] {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(
    (file) => isText(file) && !isRead(file),
  );
  return files.flatMap((file) => {
    const code = readFileSync(join(folder, file), 'utf8').replace(LOG_LINES, '');
    return [...code.matchAll(LITERALS)].map(([, text = '']) => text);
  });
}
