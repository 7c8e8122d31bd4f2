/** The pictures of all known paths with the kind each path asks for. */

import { write } from '../src/canvas';
import { drawPicture, naturalSize } from '../src/index';
import { readPath } from '../src/kinds';
import { INK, VERMILION } from '../src/palette';
import { paths, save } from './node';

const COLUMNS = 12;
const CELL = { width: 126, height: 150 };
/**
 * Thirteen full rows of twelve, so a full page is 1512 by 1950 points.
 */
const PER_PAGE = 156;

for (let page = 0; page * PER_PAGE < paths.length; page++) {
  // The last page is only as high as its rows: 200 paths leave 44 for page two, which makes 4 rows
  // or 600 points.
  const shown = paths.slice(page * PER_PAGE, (page + 1) * PER_PAGE);
  save(
    `contact-${page + 1}`,
    COLUMNS * CELL.width,
    Math.ceil(shown.length / COLUMNS) * CELL.height,
    (pen) => {
      shown.forEach((path, i) => {
        const x = (i % COLUMNS) * CELL.width;
        const y = Math.floor(i / COLUMNS) * CELL.height;
        const { width, height } = naturalSize(path);
        // The tighter side decides, and small pictures grow by 1.3 at most. A 900 by 1600 picture
        // gets min(0.127, 0.066), so it is about 60 by 106.
        const fit = Math.min((CELL.width - 12) / width, (CELL.height - 44) / height, 1.3);
        pen.drawImage(
          drawPicture(path),
          x + (CELL.width - width * fit) / 2,
          y + (CELL.height - 34 - height * fit) / 2,
          width * fit,
          height * fit,
        );
        // The end of a name tells more than its start, so the last 22 characters stay.
        const name = path
          .replace(/\.\w+$/, '')
          .split('/')
          .slice(-2)
          .join('/')
          .slice(-22);
        write(pen, name, x + CELL.width / 2, y + CELL.height - 25, 11, INK.title, { align: 'center', sans: true });
        write(pen, readPath(path).kind, x + CELL.width / 2, y + CELL.height - 11, 11, VERMILION.dark, {
          align: 'center',
          sans: true,
        });
      });
    },
    '#8FA3A2',
  );
}
