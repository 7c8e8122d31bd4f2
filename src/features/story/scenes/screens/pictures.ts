/** One picture of a row or column. */
export interface PicturePart {
  url: string;
  /** Where it stands in a row: top, middle or bottom. */
  place: number;
  width: number;
  height: number;
}

/** Reads "(name,width_height,…)", or with `placed` "(name,place,width_height,…)". */
export function parsePictures(text: string, placed: boolean): PicturePart[] {
  const fields = text.replace(/[()]/g, '').split(',').filter(Boolean);
  const step = placed ? 3 : 2;
  const parts: PicturePart[] = [];
  for (let index = 0; index + step <= fields.length; index += step) {
    const [width = 0, height = 0] = (fields[index + step - 1] ?? '').split('_').map(Number);
    const place = placed ? Number(fields[index + 1]) : 0;
    parts.push({ url: `res/story/fuben/${fields[index]}.png`, place, width, height });
  }
  return parts;
}
