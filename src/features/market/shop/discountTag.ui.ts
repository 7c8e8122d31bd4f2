/*
 * Builds the corner tag with its label centred inside. It starts hidden and without text, so the
 * caller has to fill `lb_disc` and show it.
 */
import { image, label } from '../../../engine';

/** The discount on the corner of a cell. */
/* @__NO_SIDE_EFFECTS__ */
export function discountTag(x: number, y: number) {
  return image(
    'res/common/element/vq_jz_bq.png',
    { x, y, width: 104, height: 36, sliceGrid: '12,36,12,36', visible: false },
    {
      lb_disc: label('', {
        width: 104,
        height: 36,
        align: 'center',
        valign: 'middle',
        font: 'serif',
        bold: true,
        fontSize: 24,
        color: '#fff6e2',
      }),
    },
  );
}
