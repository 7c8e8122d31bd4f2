import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { TEXT_PROPS } from '../src/engine/layout/texts';
import { packLayouts } from './layouts';

/** Whole texts of the code. Those of layouts come from the layouts themselves, where they may be put together. */
const LITERALS = /'((?:[^'\\\n]|\\.)*\p{Script=Han}(?:[^'\\\n]|\\.)*)'/gu;

/** Every text that a language pack may translate: those of the layouts, and those that stand in the code. */
export async function packTexts(root: string): Promise<ReadonlySet<string>> {
  const texts = new Set<string>();
  const take = (value: unknown, name: string): void => {
    if (typeof value === 'string') {
      if (TEXT_PROPS.has(name) && /\p{Script=Han}/u.test(value)) texts.add(value);
    } else if (typeof value === 'object' && value !== null) {
      for (const [key, inner] of Object.entries(value)) take(inner, Array.isArray(value) ? name : key);
    }
  };
  take(await packLayouts(root), '');
  const files = readdirSync(join(root, 'src'), { recursive: true, encoding: 'utf8' });
  for (const file of files.filter((name) => /(?<!\.test|\.ui)\.ts$/.test(name))) {
    for (const [, text = ''] of readFileSync(join(root, 'src', file), 'utf8').matchAll(LITERALS)) {
      texts.add(text.replaceAll('\\n', '\n'));
    }
  }
  return texts;
}
