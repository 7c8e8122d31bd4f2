import type { GameServer } from '../core/GameServer';

const ROW_DEPTH = 100;
const ROWS_AHEAD = 40;
const GIVES = '1';

/** The highest score that a road can give: no runner is on more than one lane of a row. `prefix` names its tables. */
export function mostPoints(server: GameServer, prefix: string): number {
  const number = (row: number) => Number(server.row(`${prefix}cont`, row)?.args);
  const pointsOf = (id: string) => {
    const item = server.row(`${prefix}pkgrid`, Number(id));
    return item?.type === GIVES ? Number(item.value) : 0;
  };
  const [first = { points: 0, rows: 1 }, ...others] = server.idsOf(`${prefix}pkdata`).map((id) => {
    const rows = (server.row(`${prefix}pkdata`, id)?.data ?? '').split('_');
    const points = rows.reduce((sum, row) => sum + Math.max(...[...row].map(pointsOf)), 0);
    return { points, rows: rows.length };
  });
  const distance = number(9) * number(3) + number(10) * number(3) ** 2;
  const shortest = first.rows + Math.min(...others.map(({ rows }) => rows));
  const pairs = Math.ceil((distance / ROW_DEPTH + ROWS_AHEAD) / shortest);
  return pairs * (first.points + Math.max(...others.map(({ points }) => points)));
}
