import type { Node } from '../display/Node';

const controls = new Map<string, new () => Node>();

/** Makes a control known to the layouts under its type name. */
export function registerControl(type: string, control: new () => Node): void {
  controls.set(type, control);
}

export function findControl(type: string): (new () => Node) | undefined {
  return controls.get(type);
}
