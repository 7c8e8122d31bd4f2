/*
 * Builds the persons to draw for the figures that have clothes listed here. The tables tell which
 * hero's face belongs to a figure, `looks` gives that hero's usual appearance, and the listed
 * clothes are laid over it. The result has an entry for each listed figure, also when the tables
 * don't mention it.
 */
import type { Person } from '../art/src';
import { personOf } from '../art/src/person';
import type { Table } from './tables';

/** What awakened heroes and bought skins look like: the face of the first form in other clothes. */
const CLOTHES: Readonly<Record<string, Partial<Person>>> = {
  1000011: { robe: { cloth: '#3E6A76', trim: '#E9DFC8', sash: '#B5432F' }, headdress: 'long tail', cloak: false },
  1000012: { robe: { cloth: '#EDE6D6', trim: '#4C7F88', sash: '#C7A05A' }, headdress: 'crown', cloak: true },
  1000013: { robe: { cloth: '#8B3F33', trim: '#F0DDAC', sash: '#2F464E' }, headdress: 'crown', cloak: true },
  1000021: { robe: { cloth: '#5B8A7C', trim: '#EFE6CF', sash: '#B5432F' }, headdress: 'flower pin', cloak: false },
  1000022: { robe: { cloth: '#F1EADB', trim: '#A8505A', sash: '#C7A05A' }, headdress: 'long tail', cloak: true },
  1000023: { robe: { cloth: '#A8405A', trim: '#F0DDAC', sash: '#5C1C30' }, headdress: 'flower pin', cloak: true },
  1000102: { robe: { cloth: '#49607F', trim: '#DDE3DD', sash: '#C08A45' }, headdress: 'straw hat', cloak: true },
  1000103: { robe: { cloth: '#C9D6D2', trim: '#4C7F88', sash: '#6B4A6E' }, headdress: 'headband', cloak: true },
  1000104: { robe: { cloth: '#36434A', trim: '#C9A667', sash: '#A63A2C' }, headdress: 'long tail', cloak: true },
  1000105: { robe: { cloth: '#A8895A', trim: '#E6D6B0', sash: '#3E6A76' }, headdress: 'straw hat', cloak: true },
  1000111: { robe: { cloth: '#C6533F', trim: '#FBF1DA', sash: '#F4ECDA' }, headdress: 'buns' },
  1000112: { robe: { cloth: '#5B4A3C', trim: '#C9A667', sash: '#8B3F33' }, armoured: true, cloak: true },
  1000113: { robe: { cloth: '#E6DECB', trim: '#7C2F26', sash: '#3B5058' }, headdress: 'straw hat', cloak: true },
};

/** Whose face a figure has: that of an awakened hero's first form, or of the hero who wears the skin. */
function facesOf(tables: readonly Table[]): Map<string, string> {
  const faces = new Map<string, string>();
  // Each line gives a table, its column with the figure and its column with the hero whose face is
  // used. Skins come last, so their owner wins if a figure stands in both tables.
  for (const [name, figure, owner] of [
    ['xiake', 'moxingid', 'initialId'],
    ['pifu', 'pifzsid', 'gid'],
  ] as const) {
    const table = tables.find((other) => other.name === name);
    // A missing column gives -1, and row[-1] is undefined, so the cell counts as an empty string.
    // Without the figure column, all rows of that table fall under the empty key, which no listed
    // figure uses.
    const [figureAt, ownerAt] = [figure, owner].map((field) => table?.fields.indexOf(field) ?? -1) as [number, number];
    for (const row of table?.rows ?? []) faces.set(row[figureAt] ?? '', row[ownerAt] ?? '');
  }
  return faces;
}

/**
 * Figures are taken from CLOTHES, not from the tables, so a new skin needs an entry there to
 * appear in the result.
 */
export function clothed(tables: readonly Table[], looks: ReadonlyMap<string, Partial<Person>>): Map<string, Person> {
  const faces = facesOf(tables);
  return new Map(
    Object.entries(CLOTHES).map(([figure, clothes]) => {
      const owner = faces.get(figure) ?? '';
      // Clothes come last and win, and a robe is replaced as a whole. What they leave out comes
      // from the hero's look: 1000111 names no cloak, so the hero's own setting stays.
      return [figure, personOf(owner, { ...looks.get(owner), ...clothes })];
    }),
  );
}
