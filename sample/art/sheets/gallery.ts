/** Everything the library can draw, kind by kind. */

import { BUILDING_KINDS, building, townThumbnail } from '../src/buildings';
import { at, type Pen, write } from '../src/canvas';
import { cellGround } from '../src/controls';
import { creature } from '../src/creatures';
import { EFFECT_KINDS, effectFrame, effectLayout, frameTime } from '../src/effects';
import { drawItem, ITEM_KINDS, itemColour } from '../src/items';
import { hexCell, mapRegion, mapTile, TERRAINS, TILE_SIZE } from '../src/maps';
import { INK, PAPER } from '../src/palette';
import { SIGN_NAMES, signButton } from '../src/pictograms';
import { SCENE_KINDS, scene } from '../src/scenery';
import { save } from './node';

/** A named picture in each cell of a table. */
function table<T extends string>(
  file: string,
  names: readonly T[],
  columns: number,
  width: number,
  height: number,
  ground: string,
  draw: (pen: Pen, name: T, index: number) => void,
): void {
  // The sheet grows by whole rows: 13 names in 12 columns take two.
  save(
    file,
    columns * width,
    Math.ceil(names.length / columns) * height,
    (pen) => {
      names.forEach((name, i) => {
        // The origin moves to the cell's corner, so each draw callback counts its points from
        // there and needn't know its column or row. The name is written after the picture and lies
        // over it where they meet.
        at(pen, (i % columns) * width, Math.floor(i / columns) * height, () => {
          draw(pen, name, i);
          write(pen, name, width / 2, height - 12, 16, INK.text, { align: 'center', sans: true });
        });
      });
    },
    ground,
  );
}

// The index varies the cells: the six grounds take turns, and every second item carries a letter.
table('items', ITEM_KINDS, 12, 148, 168, '#E9E3D2', (pen, kind, i) => {
  cellGround(pen, 8, 6, 132, i % 6);
  drawItem(pen, kind, 74, 70, 104, { letter: i % 2 ? '雪' : '', colour: itemColour(kind, kind) });
});
table('signs', SIGN_NAMES, 14, 108, 126, '#E9E3D2', (pen, name) => signButton(pen, name, 54, 52, 46));
table('buildings', BUILDING_KINDS, 5, 300, 300, '#CFDABF', (pen, kind) => building(pen, kind, 150, 250, 250));
// The names are the levels themselves, so each serves as a number for the level and as a text.
table('towns', ['1', '2', '3', '4', '5'], 5, 300, 260, '#CFDABF', (pen, level) =>
  townThumbnail(pen, 150, 170, 210, Number(level), level),
);
table('pets', ['1', '2', '3', '5', '6', '8', '9', '11'], 4, 260, 280, '#CFDABF', (pen, id) =>
  creature(pen, id, 130, 130, 230),
);
table('hexagons', TERRAINS, 5, 200, 230, '#35535C', (pen, terrain) => hexCell(pen, terrain, 100, 104, 96));

// Nine neighbouring tiles, columns 2 to 4 and rows 1 to 3, are laid edge to edge, so a seam that
// doesn't match shows.
save('map-tiles', TILE_SIZE * 3, TILE_SIZE * 3, (pen) => {
  for (let row = 0; row < 3; row++)
    for (let column = 0; column < 3; column++) {
      at(pen, column * TILE_SIZE, row * TILE_SIZE, () => mapTile(pen, '1', column + 2, row + 1));
    }
});
save('map-lands', 1600, 800, (pen) => {
  // Four lands fill the sheet two by two, each in a field of 800 by 400.
  ['2', '5', '7', '3'].forEach((id, i) => {
    at(pen, (i % 2) * 800, Math.floor(i / 2) * 400, () => mapRegion(pen, id, 3, 4, 2, 1, 400));
  });
});

const FRAME = 120;
// The first 110 points of a row hold the name, and twelve frames fit beside it. A kind with more
// would run off the right edge.
save(
  'effects',
  110 + 12 * FRAME,
  EFFECT_KINDS.length * FRAME,
  (pen) => {
    EFFECT_KINDS.forEach((kind, row) => {
      write(pen, kind, 8, (row + 0.5) * FRAME, 18, PAPER.light, { sans: true });
      for (let i = 0; i < effectLayout(kind).frames; i++)
        effectFrame(pen, kind, 110 + (i + 0.5) * FRAME, (row + 0.5) * FRAME, FRAME, frameTime(kind, i));
    });
  },
  '#4F6A70',
);

// Each scene also gets a file of its own in full size, as the table below shows it at a quarter.
for (const kind of SCENE_KINDS) save(`background-${kind}`, 900, 1600, (pen) => scene(pen, kind, 900, 1600));
const COLUMNS = 9;
save('backgrounds', COLUMNS * 225, Math.ceil(SCENE_KINDS.length / COLUMNS) * 400, (pen) => {
  SCENE_KINDS.forEach((kind, i) => {
    // A quarter would fill the field of 225 by 400 exactly. At 0.249 a scene is about 224 by 398,
    // which leaves a thin line of ground between neighbours.
    at(pen, (i % COLUMNS) * 225, Math.floor(i / COLUMNS) * 400, () => scene(pen, kind, 900, 1600), 0.249);
  });
});
