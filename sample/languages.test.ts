import { join } from 'node:path';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import '../src/gfx';
import '../src/framework/openers';
import '../src/ui/widgets';
import '../src/ui/prompts';
import '../src/login';
import '../src/features';
import { TableMng } from '../src/core/data/TableMng';
import { TableRow } from '../src/core/data/TableRow';
import { StageLayers } from '../src/core/host/StageLayers';
import { Lang } from '../src/core/text/Lang';
import { type Node, setLayoutTexts } from '../src/engine';
import { SceneMng } from '../src/framework/SceneMng';
import { SysOpenMng } from '../src/framework/SysOpenMng';
import { UILayerMng } from '../src/framework/UILayerMng';
import { ActivityLayer } from '../src/kits/activity/ActivityLayer';
import { packTexts } from '../tools/packTexts';
import { LocalGame } from './LocalGame';

const nothing = (): void => undefined;
/** The language of this test has one letter. */
const translated = (text: string): string => text.replace(/\p{Script=Han}/gu, 'ж');

function translateAll<Value>(value: Value): Value {
  if (typeof value === 'string') return translated(value) as Value;
  if (value instanceof Object && !(value instanceof Uint8Array)) {
    for (const [name, inner] of Object.entries(value)) Reflect.set(value, name, translateAll(inner));
  }
  return value;
}

vi.mock('../src/proto', async (original) => {
  const proto = await original<typeof import('../src/proto')>();
  return { ...proto, decode: (command: number, bytes: Uint8Array) => translateAll(proto.decode(command, bytes)) };
});

let game: LocalGame;

beforeAll(async () => {
  for (const method of ['log', 'warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(nothing);
  const texts = await packTexts(join(import.meta.dirname, '..'));
  setLayoutTexts(Object.fromEntries([...texts].map((text) => [text, translated(text)])));
  const [language, cell] = [Lang.v.bind(Lang) as (...key: string[]) => string, TableRow.prototype.v_s];
  vi.spyOn(Lang, 'v').mockImplementation((...key: string[]) => translated(language(...key)));
  vi.spyOn(TableRow.prototype, 'v_s').mockImplementation(function (this: TableRow, column) {
    return translated(cell.call(this, column));
  });
  game = await LocalGame.enter();
});

afterAll(() => game.close());

/** What can be read in a node: labels know it as runs. */
function textsIn(node: Node): string[] {
  if (!node.visible) return [];
  const runs: unknown = Reflect.get(node, 'runs');
  const own = typeof runs === 'function' ? (runs.call(node) as { text?: string }[]).map(({ text = '' }) => text) : [];
  return [...own, ...node.children.flatMap(textsIn)];
}

it('leaves no text of the code on the screens of another language', async () => {
  const left = new Map<string, string>();
  const look = async (place: string): Promise<void> => {
    await game.settle(150);
    for (const text of textsIn(StageLayers.rootNode)) if (/\p{Script=Han}/u.test(text)) left.set(text, place);
  };
  for (const table of ['open', 'openchild'] as const) {
    for (const id of TableMng.getTB(table).aIds) {
      SysOpenMng.gInst().OpenSys(Number(id));
      await look(`system ${id}`);
      const front = UILayerMng.gInst().gCLayer();
      if (front instanceof ActivityLayer) {
        for (const { funId } of front.funList) {
          front.openFunId(funId);
          await look(`page ${funId} of system ${id}`);
        }
      }
      UILayerMng.gInst().removeAll();
      if (SceneMng.gInst().activityScene?.configureName !== 'FuncScene') SceneMng.gInst().RemoveActive();
    }
  }
  expect([...left].map(([text, place]) => `${place}: ${text}`)).toEqual([]);
});
