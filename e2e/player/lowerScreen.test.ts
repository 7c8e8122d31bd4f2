import { expect, it } from 'vitest';
import { argumentsOf } from '../../sample/openerArguments';
import type { List, Node } from '../../src/engine';
import { Player } from './Player';

const HIGH = 1950;
const LOW = 1600;
/** More rows than fit into any list. */
const MANY = 200;
/** They end the session or lead out of the game. */
const OUT = /^(LoginOut|LoginShow|ForceRef|ReConnect|QuitGame|appCallBack)/;

/** The buttons of a view with the heights at which they stand, by their paths. What scrolls can be scrolled to. */
function buttons(node: Node, path = ''): [path: string, y: number][] {
  if (!node.visible || 'maxScrollY' in node) return [];
  const { y } = node.localToGlobal({ x: 0, y: node.height / 2 });
  const own: [string, number][] = node.hasListener('click') ? [[path, y]] : [];
  return [...own, ...node.children.flatMap((child, index) => buttons(child, `${path}/${child.name || index}`))];
}

/** The lists of a view by their paths, but for those that say that they don't scroll up and down, as rows of tabs do. */
function lists(node: Node, path = ''): [path: string, list: List][] {
  if (!node.visible) return [];
  const list = 'cellClass' in node ? (node as List) : undefined;
  const own: [string, List][] = list?.cellClass && list.vertical ? [[path, list]] : [];
  return [...own, ...node.children.flatMap((child, index) => lists(child, `${path}/${child.name || index}`))];
}

function fill(list: List): void {
  list.renderHandler = null;
  list.array = Array.from({ length: MANY }, (_, index) => index);
}

/** Whether a finger gets to the last row. */
function reachesItsEnd(list: List): boolean {
  return list.scrollsY && list.localToGlobal({ x: 0, y: list.height }).y <= LOW;
}

it('keeps every button and row in reach when the screen gets lower while a view is open', async () => {
  const player = await Player.enter('achi');
  const { stage, UIOpen } = player.client;
  const views = player.use('UILayerMng')!.gInst();
  const fit = async (height: number) => {
    stage.fit(900, height);
    await player.run(300);
  };
  const given: Readonly<Record<string, readonly unknown[]>> = argumentsOf();
  const seen = new Set<string>();
  const lost: string[] = [];
  const short: string[] = [];
  let rows = 0;
  for (const [name, open] of Object.entries(UIOpen)) {
    if (OUT.test(name)) continue;
    views.removeAll();
    await fit(HIGH);
    try {
      (open as (...given: readonly unknown[]) => void)(...(given[name] ?? []));
    } catch {
      // It needs to be told what to show.
    }
    await player.run(1000);
    const view = views.gCLayer();
    if (!view?.scene || seen.has(view.uiName)) continue;
    seen.add(view.uiName);
    const reached = new Set(buttons(view.scene).flatMap(([path, y]) => (y <= HIGH ? path : [])));
    await fit(LOW);
    const below = view.scene ? buttons(view.scene).filter(([path, y]) => y > LOW && reached.has(path)) : [];
    lost.push(...below.map(([path]) => `${view.uiName}${path}`));
    const found = view.scene ? lists(view.scene) : [];
    for (const [, list] of found) fill(list);
    await player.run(100);
    short.push(...found.flatMap(([path, list]) => (reachesItsEnd(list) ? [] : `${view.uiName}${path}`)));
    rows += found.length;
  }
  expect(seen.size).toBeGreaterThan(150);
  expect(lost).toEqual([]);
  expect(rows).toBeGreaterThan(80);
  expect(short).toEqual([]);
  await player.close();
});
