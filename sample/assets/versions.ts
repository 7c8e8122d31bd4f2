/** File names that carry the edition of their content, so that browsers may keep the files for ever. */

const VERSION = /_v[0-9a-f]{10}(?=(?:\.\w+){0,2}$)/;

/** "res/a.png" in edition "0123456789" is fetched as "res/a_v0123456789.png". */
export function versionedName(path: string, edition: string): string {
  const end = /\.\w+$/.exec(path)?.index ?? path.length;
  return `${path.slice(0, end)}_v${edition}${path.slice(end)}`;
}

export function readName(name: string): { path: string; versioned: boolean } {
  return { path: name.replace(VERSION, ''), versioned: VERSION.test(name) };
}
