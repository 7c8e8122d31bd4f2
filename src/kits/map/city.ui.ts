import { image, label } from '../../engine';
import { plaque } from '../../ui/widgets/look';

const WIDTH = 140;
const HEIGHT = 42;

/** A city on a map, 250 points wide; it stands at 125, 105. */
/* @__NO_SIDE_EFFECTS__ */
export const cityPicture = () => image('', { y: -40, width: 250, height: 188 });

/** The board below it, with `lb_name`. */
/* @__NO_SIDE_EFFECTS__ */
export function cityBoard() {
  const style = { font: 'serif', bold: true, fontSize: 27, overflow: 'shrink' } as const;
  return plaque(
    { x: 55, y: 116, width: WIDTH, height: HEIGHT },
    { lb_name: label('', { width: WIDTH, height: HEIGHT, align: 'center', valign: 'middle', ...style }) },
  );
}
