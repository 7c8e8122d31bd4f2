import type { Columns } from './columns';

/** Paths that the code puts together: `res/icon/item/${TableMng.v_s('drug', recipe, 'icon')}.png`. */
const HOLE = /\$\{(?:[^{}`]|\{[^{}]*\}|`[^`]*`)*\}/;
const HOLES = new RegExp(HOLE, 'g');
const TEMPLATE = new RegExp(`(?<=\`)(?:res|comp)\\w*/(?:[^\`$<\\n]|${HOLE.source})*\\.(?:png|jpg|mp3)(?=\`)`, 'g');
/** `TableMng.v_s('drug', recipe, 'icon')`, or `row.v_s('icon')` of a table that the module names elsewhere. */
const COLUMN = /'(\w+)'\)(?: (?:\|\||\?\?) [\w']+)?$/;
const CHOICE = /\? '?(\w*)'? : '?(\w*)'?$/;
const ENTRY = /^([A-Z]\w+)\[/;
const MEMBER = /^([A-Z]\w+)\.(\w+)$/;
const VARIABLE = /^\w+$/;
const TEXT = /(?<=')\w+(?=')/g;
/** Behind these stands a number, and most of what is numbered is less than ten. */
const COUNTED = /_0?$|[a-z]0$/;
const DIGITS = [...'123456789'];
/** The columns of names that a module gets from another one, besides those that it reads itself. */
const HANDED_ON: Readonly<Record<string, readonly string[]>> = {
  'res/chatface/': ['xhdatibiaoqing.biaoqing'],
  'res/common/funcuntext/': ['gnkqbx.dytb', 'gnkqts.dytb'],
  'res/icon/bufficon/': ['bufferin.uitex'],
  'res/icon/shenbing/': ['skillsys.jinengmz'],
  'res/icon/shengbingcircle/': ['shenb.icon'],
  'res/icon/skillname/': ['skillsys.jinengmz'],
  'res/secret/small_icon/': ['secret_parts.id'],
};

const templatesIn = (code: string): ReadonlySet<string> => new Set(code.match(TEMPLATE));

/** What the module says of a name behind its `=`. */
const writtenAs = (name: string, module: string): string =>
  new RegExp(`const ${name}\\b[^=]*= ([^;]*);`).exec(module)?.[1] ?? '';

/**
 * The paths of a module whose changing parts stand in a column of a table that it reads, or in the module itself. Where
 * nothing says how many there are, those count that are known.
 */
export function filledTemplates(
  module: string,
  columns: Columns,
  isKnown: (path: string) => boolean = () => true,
): string[] {
  const tables = new Set(module.match(TEXT));
  const valuesOf = (expression: string): readonly string[] => {
    if (VARIABLE.test(expression)) return valuesOf(writtenAs(expression, module) || ' ');
    const [, column] = COLUMN.exec(expression) ?? [];
    const [, constant] = ENTRY.exec(expression) ?? [];
    if (constant) return writtenAs(constant, module).match(TEXT) ?? [];
    const [, object, member] = MEMBER.exec(expression) ?? [];
    if (object) return new RegExp(`\\b${member}: '?(\\w+)`).exec(writtenAs(object, module))?.slice(1) ?? [];
    if (!column) return CHOICE.exec(expression)?.slice(1) ?? [];
    return [...tables].flatMap((table) => [...(columns.get(`${table}.${column}`) ?? [])]).filter(isName);
  };
  const fill = (path: string): string[] => {
    const [hole] = HOLE.exec(path) ?? [];
    if (!hole) return [path];
    const [before = '', after = ''] = path.split(hole);
    const handedOn = (HANDED_ON[before] ?? []).flatMap((column) => [...(columns.get(column) ?? [])]).filter(isName);
    const values = [...new Set([...handedOn, ...valuesOf(hole.slice(2, -1))])];
    const isCounted = values.length === 0 && COUNTED.test(before) && !HOLE.test(after);
    const filled = (isCounted ? DIGITS : values).flatMap((value) => fill(path.replace(hole, () => value)));
    return isCounted ? filled.filter(isKnown) : filled;
  };
  return [...templatesIn(module)].flatMap(fill);
}

const isName = (value: string): boolean => VARIABLE.test(value);

/** The templates to which none of these paths belongs, as in `res/flag/*.png`. */
export function unseenTemplates(code: string, paths: Iterable<string>): string[] {
  const all = [...paths].join('\n');
  const unseen = [...templatesIn(code)].filter((template) => {
    const form = template.split(HOLES).map((part) => part.replaceAll('.', '\\.'));
    return !new RegExp(`^${form.join('.+')}$`, 'm').test(all);
  });
  return [...new Set(unseen.map((template) => template.replaceAll(HOLES, '*')))];
}
