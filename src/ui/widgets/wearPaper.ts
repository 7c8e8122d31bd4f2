import type { Image } from '../../engine';

const PLAIN = { skin: 'res/common/element/vq_listbg_01.png', sliceGrid: '20,20,20,20' };
/** Keeps the ornament in the corner whole. */
const ORNAMENTED = '80,170,30,30';

/** A row wears an event's paper, but below a ribbon its ornament would show in pieces. */
export function wearPaper(row: Image, paper: string, hasRibbon: boolean): void {
  Object.assign(row, hasRibbon ? PLAIN : { skin: paper, sliceGrid: ORNAMENTED });
}
