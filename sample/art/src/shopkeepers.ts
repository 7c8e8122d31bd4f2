/** Who stands behind the counter of a shop. */

import type { Pen } from './canvas';
import type { Robe } from './palette';
import type { Person } from './person';
import { bust } from './portraits';

const robe = (cloth: string, trim: string, sash: string): Robe => ({ cloth, trim, sash });

/** By the shop's number: somebody whom the game knows from elsewhere, or a face of his own. */
const KEEPERS: Readonly<Record<string, string | Partial<Person>>> = {
  1: '20931',
  2: { woman: true, age: 'grown', headdress: 'flower pin', robe: robe('#B8863A', '#FFF1D2', '#7C2319') },
  3: { woman: false, age: 'old', headdress: 'kerchief', beard: 'tuft', robe: robe('#5E6F62', '#E4DDC4', '#8A5A33') },
  4: {
    woman: false,
    age: 'grown',
    headdress: 'scholar cap',
    beard: 'thin moustache',
    mouth: 'open',
    robe: robe('#49607F', '#E9DFC8', '#C08A45'),
  },
  5: { woman: false, age: 'old', headdress: 'headband', beard: 'full', robe: robe('#8B3F33', '#F0E2C4', '#2F464E') },
  6: { woman: true, age: 'grown', headdress: 'veil', robe: robe('#36434A', '#C9A667', '#65507A') },
  7: '1000313',
  8: {
    woman: false,
    age: 'old',
    headdress: 'official cap',
    beard: 'long',
    robe: robe('#6E6A8C', '#E6DECB', '#3B5058'),
  },
  9: '1000509',
  10: '1000307',
  11: '3500005',
};
/** Of a picture 430 high: the height of the chin, and how much larger he is than on the street. */
const CLOSE = { height: 430, chin: 218, scale: 2.05 };

/** Down to the waist, which the counter hides. */
export function shopkeeper(pen: Pen, shop: string, width: number, height: number): void {
  const keeper = KEEPERS[shop] ?? {};
  const known: Partial<Person> = { weapon: 'none', armoured: false, cloak: false };
  const order =
    typeof keeper === 'string' ? { id: keeper, known } : { id: `keeper${shop}`, known: { ...known, ...keeper } };
  const size = height / CLOSE.height;
  pen.save();
  pen.translate(width / 2, CLOSE.chin * size);
  bust(pen, { ...order, mirrored: true }, CLOSE.scale * size);
  pen.restore();
}
