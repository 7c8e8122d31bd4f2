import type { Node } from '../display/Node';
import { findControl } from './controlTypes';
import type { LayoutNode } from './LayoutNode';
import type { Script } from './Script';
import { findScript } from './scripts';
import { layoutText, TEXT_PROPS } from './texts';

type Fields = Record<string, unknown>;

/** A layout node made ready for building it many times. */
interface Template {
  /** None where the node shows another layout. */
  readonly control: (new () => Node) | undefined;
  readonly runtime: string;
  readonly name: string;
  /** The name is also a field of the view. */
  readonly isField: boolean;
  readonly keys: readonly string[];
  readonly values: readonly unknown[];
  /** Texts that pass the language pack, by property. */
  readonly texts: readonly (readonly [key: string, text: string])[];
  /** Set once the children are there: the shown page of a stack, the mask. */
  readonly late: readonly (readonly [key: string, value: unknown])[];
  readonly scripts: readonly ScriptTemplate[];
  readonly children: readonly Template[];
}

interface ScriptTemplate {
  readonly type: new () => Script;
  readonly props: Readonly<Record<string, string>>;
}

/** The class that shows the layout of a path. */
export type ClassOf = (path: string) => new () => Node;

interface Building {
  readonly fields: Fields;
  readonly classOf: ClassOf;
  /** The scripts wake when the whole tree stands. */
  readonly scripts: (readonly [owner: Node, script: ScriptTemplate])[];
}

const LATE_PROPS: ReadonlySet<string> = new Set(['mask', 'selectedIndex']);
const templates = new WeakMap<LayoutNode, Template>();

/** Builds the content of a layout into `view` and makes each named node a field of it. */
export function buildContent(view: Node, root: LayoutNode, path: string, classOf: ClassOf): void {
  let template = templates.get(root);
  if (!template) {
    template = new Preparation(view, path).template(root);
    templates.set(root, template);
  }
  const building: Building = { fields: view as unknown as Fields, classOf, scripts: [] };
  fill(view, template, building);
  for (const [owner, script] of building.scripts) owner.addScript(new script.type(), script.props);
}

function fill(node: Node, template: Template, building: Building): void {
  const target = node as unknown as Fields;
  const { keys, values } = template;
  for (let i = 0; i < keys.length; i++) target[keys[i]!] = values[i];
  for (const [key, text] of template.texts) target[key] = layoutText(text);
  if (template.control && template.runtime) target.cellClass = building.classOf(template.runtime);
  for (const child of template.children) node.addChild(build(child, building));
  for (const [key, value] of template.late) {
    target[key] = key === 'mask' ? (building.fields[String(value)] ?? null) : value;
  }
  for (const script of template.scripts) building.scripts.push([node, script]);
}

function build(template: Template, building: Building): Node {
  const node = template.control ? new template.control() : new (building.classOf(template.runtime))();
  if (template.name) node.name = template.name;
  if (template.isField) building.fields[template.name] = node;
  fill(node, template, building);
  return node;
}

/** Turns the nodes of one layout into templates, and reports once what it cannot use. */
class Preparation {
  constructor(
    private readonly view: Node,
    private readonly path: string,
  ) {}

  template(node: LayoutNode): Template {
    const props = Object.entries(node.props ?? {});
    const isText = ([key, value]: [string, unknown]) => TEXT_PROPS.has(key) && typeof value === 'string';
    const plain = props.filter((prop) => !LATE_PROPS.has(prop[0]) && !isText(prop));
    return {
      control: findControl(node.type),
      runtime: node.runtime ?? '',
      name: node.name ?? '',
      isField: this.isField(node.name),
      keys: plain.map(([key]) => key),
      values: plain.map(([, value]) => value),
      texts: props.filter(isText) as [string, string][],
      late: props.filter(([key]) => LATE_PROPS.has(key)),
      scripts: this.scripts(node),
      children: this.children(node).map((child) => this.template(child)),
    };
  }

  private children(node: LayoutNode): LayoutNode[] {
    return (node.children ?? []).filter((child) => {
      if (findControl(child.type) || (child.type === 'View' && child.runtime)) return true;
      console.error(`Layout "${this.path}": there is no control "${child.type}".`);
      return false;
    });
  }

  private isField(name: string | undefined): boolean {
    if (!name) return false;
    if (!(name in this.view)) return true;
    console.error(`Layout "${this.path}": a node cannot be called "${name}".`);
    return false;
  }

  private scripts(node: LayoutNode): ScriptTemplate[] {
    return Object.entries(node.scripts ?? {}).flatMap(([key, props]) => {
      const type = findScript(key);
      if (type) return [{ type, props }];
      console.error(`Layout "${this.path}": there is no script "${key}".`);
      return [];
    });
  }
}
