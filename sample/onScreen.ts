import { StageLayers } from '../src/core/host/StageLayers';
import { type Node, pointer } from '../src/engine';

/** How a player leaves a prompt, the first that it has. */
const WAYS_OUT = ['btn_no', 'btn_close', 'btn_center', 'btn_ok', 'btn_black'];

/** All that takes clicks, the last drawn first. */
export function buttonsIn(node: Node): Node[] {
  if (!node.visible || node.mouseEnabled === false) return [];
  return [...[...node.drawOrder].reverse().flatMap(buttonsIn), ...(node.hasListener('click') ? [node] : [])];
}

export function touch(button: Node): void {
  const { x, y } = button.localToGlobal({ x: button.width / 2, y: button.height / 2 });
  pointer.down(x, y);
  pointer.up(x, y);
}

/** The prompt that lies over the views, if there is one. */
export function prompt(): Node | undefined {
  const { breakTips, tipLayer, comfireLayer } = StageLayers;
  return [breakTips, tipLayer, comfireLayer].flatMap((layer) => [...layer.children].reverse()).find(wayOut);
}

export function wayOut(prompt: Node): Node | undefined {
  const buttons = buttonsIn(prompt);
  return WAYS_OUT.map((name) => buttons.find((button) => button.name === name)).find(Boolean);
}
