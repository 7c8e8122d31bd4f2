import { expect, it } from 'vitest';
import type { Node } from '../../src/engine';
import { Player } from './Player';

const HIGH = 1950;
const LOW = 1600;
/** They end the session or lead out of the game. */
const OUT = /^(LoginOut|LoginShow|ForceRef|ReConnect|QuitGame|appCallBack)/;

/** The buttons of a view with the heights at which they stand, by their paths. What scrolls can be scrolled to. */
function buttons(node: Node, path = ''): [path: string, y: number][] {
  if (!node.visible || 'maxScrollY' in node) return [];
  const { y } = node.localToGlobal({ x: 0, y: node.height / 2 });
  const own: [string, number][] = node.hasListener('click') ? [[path, y]] : [];
  return [...own, ...node.children.flatMap((child, index) => buttons(child, `${path}/${child.name || index}`))];
}

it('keeps every button in reach when the screen gets lower while a view is open', async () => {
  const player = await Player.enter('achi');
  const { stage, UIOpen } = player.client;
  const views = player.use('UILayerMng')!.gInst();
  const fit = async (height: number) => {
    stage.fit(900, height);
    await player.run(300);
  };
  const seen = new Set<string>();
  const lost: string[] = [];
  for (const [name, open] of Object.entries(UIOpen)) {
    if (OUT.test(name)) continue;
    views.removeAll();
    await fit(HIGH);
    try {
      (open as () => void)();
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
  }
  expect(seen.size).toBeGreaterThan(150);
  expect(lost).toEqual([]);
  await player.close();
});
