import { isMan } from '../isMan';

const MAN = '1';
const WOMAN = '2';

/** The picture for the player's sex among entries such as "1|man_portrait" and "2|woman_portrait". */
export function sexPicture(entries: readonly string[]): string {
  const sex = isMan() ? MAN : WOMAN;
  const [, picture = ''] = entries.map((entry) => entry.split('|')).find(([kind]) => kind === sex) ?? [];
  return picture;
}
