import { readdirSync, readFileSync } from 'node:fs';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import '../src/gfx';
import '../src/ui/framework/openers';
import '../src/ui/widgets';
import '../src/ui/prompts';
import '../src/login';
import '../src/features';
import { PBrole } from '../src/core/data/PBrole';
import { findOpener, UIOpen } from '../src/core/data/registry/openers';
import { TableRow } from '../src/core/data/TableRow';
import { StageLayers } from '../src/core/host/StageLayers';
import { Lang } from '../src/core/text/Lang';
import { setLayoutTexts, type Node } from '../src/engine';
import { SceneMng } from '../src/ui/framework/SceneMng';
import { SysOpenMng } from '../src/ui/framework/SysOpenMng';
import { UILayerMng } from '../src/ui/framework/UILayerMng';
import { ReachTarget } from '../src/ui/framework/ReachTarget';
import { TableMng } from '../src/core/data/TableMng';
import { packLayouts } from '../tools/layouts';
import { LocalGame } from './LocalGame';
import { TEXT_PROPS } from '../src/engine/layout/texts';

const translated = (text: string): string => text.replace(/\p{Script=Han}/gu, 'ж');
const deep = (value: unknown): unknown => {
  if (typeof value === 'string') return translated(value);
  if (value instanceof Uint8Array || typeof value !== 'object' || value === null) return value;
  for (const key of Object.keys(value)) Reflect.set(value, key, deep(Reflect.get(value, key)));
  return value;
};

vi.mock('../src/proto', async (original) => {
  const proto = await original<typeof import('../src/proto')>();
  return { ...proto, decode: (command: number, bytes: Uint8Array) => deep(proto.decode(command, bytes)) };
});

let game: LocalGame;

const textsIn = (node: Node): string[] => {
  if (!node.visible) return [];
  const runs = Reflect.get(node, 'runs') as (() => { text?: string }[]) | undefined;
  const own = typeof runs === 'function' ? runs.call(node).map(({ text = '' }) => text) : [];
  const prompt = Reflect.get(node, 'prompt');
  if (typeof prompt === 'string') own.push(prompt);
  return [...own, ...node.children.flatMap(textsIn)];
};

beforeAll(async () => {
  const pack: Record<string, string> = {};
  const take = (value: unknown, key = ''): void => {
    if (typeof value === 'string' && TEXT_PROPS.has(key)) pack[value] = translated(value);
    else if (typeof value === 'object' && value) for (const [name, inner] of Object.entries(value)) take(inner, Array.isArray(value) ? key : name);
  };
  take(await packLayouts());
  for (const file of readdirSync('src', { recursive: true, encoding: 'utf8' }))
    if (/(?<!test)\.ts$/.test(file))
      for (const [, text = ''] of readFileSync(`src/${file}`, 'utf8').matchAll(/'((?:[^'\\\n]|\\.)*\p{Script=Han}(?:[^'\\\n]|\\.)*)'/gu))
        pack[text.replace(/\\n/g, '\n')] = translated(text);
  setLayoutTexts(pack);
  console.log('PACK', Object.keys(pack).length);
  for (const method of ['log', 'warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  const v = Lang.v.bind(Lang);
  vi.spyOn(Lang, 'v').mockImplementation(((section: never, key: never) => translated(v(section, key))) as never);
  const v_s = TableRow.prototype.v_s;
  vi.spyOn(TableRow.prototype, 'v_s').mockImplementation(function (this: TableRow, field: string) { return translated(v_s.call(this, field)); });
  game = await LocalGame.enter();
}, 60_000);
afterAll(() => game.close());

it('speaks', async () => {
  const found = new Map<string, string>();
  const look = async (name: string, act: () => unknown) => {
    try { act(); await game.settle(300); } catch (e) { process.stderr.write(`${name} ${String(e).slice(0,150)}\n`); }
    for (const text of textsIn(StageLayers.rootNode)) if (/\p{Script=Han}/u.test(text) && !found.has(text)) found.set(text, name);
    const role = PBrole.rBInfo?.rid;
    UILayerMng.gInst().removeAll(); ReachTarget.clear();
    if (!role) await game.login();
    const scenes = SceneMng.gInst();
    if (!scenes.activityScene) SceneMng.OpenFuncScene();
    else if (scenes.activityScene.configureName !== 'FuncScene') scenes.RemoveActive();
    for (const layer of [StageLayers.breakTips, StageLayers.tipLayer, StageLayers.comfireLayer]) for (const c of [...layer.children]) c.destroy();
    await game.settle(100);
  };
  for (const table of ['open', 'openchild'] as const)
    for (const id of TableMng.getTB(table).aIds) await look(`system ${id} ${TableMng.v_s(table, id, 'func')}`, () => SysOpenMng.gInst().OpenSys(Number(id)));
  for (const name of Object.keys(UIOpen)) await look(name, () => findOpener(name)?.());
  process.stderr.write(`${[...found].map(([text, name]) => `${name}\t${JSON.stringify(text)}`).join('\n')}\n`);
}, 400_000);
