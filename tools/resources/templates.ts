import type { Table } from '../../sample/assets/tables';
import { columnsOf } from './columns';

/** Paths that the code puts together: `res/icon/item/${TableMng.v_s('drug', recipe, 'icon')}.png`. */
const HOLE = /\$\{(?:[^{}`]|\{[^{}]*\}|`[^`]*`)*\}/;
const HOLES = new RegExp(HOLE, 'g');
const TEMPLATE = new RegExp(`(?<=\`)(?:res|comp)\\w*/(?:[^\`$\\n]|${HOLE.source})*\\.(?:png|jpg|mp3)(?=\`)`, 'g');
const COLUMN = /^\$\{TableMng\.v_[sn]\('(\w+)', .*, '(\w+)'\)\}$/;
const CHOICE = /\? '(\w*)' : '(\w*)'\}$/;

const templatesIn = (code: string): ReadonlySet<string> => new Set(code.match(TEMPLATE));

/** The paths whose changing parts stand in a column of a table, or beside each other in the code. */
export function filledTemplates(code: string, tables: readonly Table[]): string[] {
  const columns = columnsOf(tables);
  const valuesOf = (hole: string): readonly string[] => {
    const [, table, column] = COLUMN.exec(hole) ?? [];
    if (table) return [...(columns.get(`${table}.${column}`) ?? [])].filter((value) => /^\w+$/.test(value));
    return CHOICE.exec(hole)?.slice(1) ?? [];
  };
  const fill = (path: string): string[] => {
    const [hole] = HOLE.exec(path) ?? [];
    return hole ? valuesOf(hole).flatMap((value) => fill(path.replace(hole, () => value))) : [path];
  };
  return [...templatesIn(code)].flatMap(fill);
}

/** The templates to which none of these paths belongs. */
export function unseenTemplates(code: string, paths: Iterable<string>): string[] {
  const all = [...paths].join('\n');
  return [...templatesIn(code)].filter((template) => {
    const form = template.split(HOLES).map((part) => part.replaceAll('.', '\\.'));
    return !new RegExp(`^${form.join('.+')}$`, 'm').test(all);
  });
}
