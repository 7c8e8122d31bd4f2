/**
 * Turns XML text into lists of points by city id, checking the root, the version and then each
 * city. One wrong number or point fails the whole file; of two cities with the same id the later
 * one stays.
 */
type Border = readonly (readonly [x: number, y: number])[];

const SMALLEST_BORDER = 3;

/** The borders of cities by city id. Throws when anything in the file is wrong. */
export function readBelongsFile(text: string): Record<number, Border> {
  const document = new DOMParser().parseFromString(text, 'text/xml');
  const root = document.documentElement;
  // `DOMParser` does not throw on broken XML but puts a `parsererror` element into the document.
  const isRight = root?.tagName === 'belongs' && document.getElementsByTagName('parsererror').length === 0;
  if (!isRight) throw new Error('no file of borders');
  const version = root.getAttribute('version');
  if (version !== '1') throw new Error(`borders of version ${version}`);
  const cities = Array.from(root.getElementsByTagName('city'));
  return Object.fromEntries(cities.map((city) => [wholeNumber(city.getAttribute('id')), readBorder(city)]));
}

function readBorder(city: Element): Border {
  // "1_2,3_4,5_6" gives [1, 2], [3, 4], [5, 6]; a missing coordinate fails in `wholeNumber`.
  const points = (city.getAttribute('points') ?? '').split(',').map((point): [number, number] => {
    const [x, y, ...more] = point.split('_');
    if (more.length > 0) throw new Error(`point ${point}`);
    return [wholeNumber(x), wholeNumber(y)];
  });
  if (points.length < SMALLEST_BORDER) throw new Error(`a border of ${points.length} points`);
  return points;
}

function wholeNumber(text: string | null | undefined): number {
  if (!/^-?\d+$/.test(text ?? '')) throw new Error(`"${text}" is no number`);
  return Number(text);
}
