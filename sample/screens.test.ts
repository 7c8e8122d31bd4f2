import { readdirSync } from 'node:fs';
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import '../src/gfx';
import '../src/framework/openers';
import '../src/ui/widgets';
import '../src/ui/prompts';
import '../src/login';
import '../src/features';
import { PBrole } from '../src/core/data/PBrole';
import { EventMng } from '../src/core/data/registry/EventMng';
import { findOpener, type Openers, UIOpen } from '../src/core/data/registry/openers';
import { Store } from '../src/core/data/Store';
import { TableMng } from '../src/core/data/TableMng';
import { StageLayers } from '../src/core/host/StageLayers';
import { ProtoReg } from '../src/core/net/ProtoReg';
import { clock, type Node } from '../src/engine';
import { BattleMng } from '../src/features/battle/fight/BattleMng';
import { SceneMng } from '../src/framework/SceneMng';
import { SysOpenMng } from '../src/framework/SysOpenMng';
import { UIHelp } from '../src/framework/UIHelp';
import { UILayerMng } from '../src/framework/UILayerMng';
import { neighbours } from '../tools/resources/neighbours';
import { isUnknown } from './art/src/kinds';
import { LocalGame } from './LocalGame';
import { buttonsIn, prompt, touch } from './onScreen';
import { argumentsOf } from './openerArguments';
import { tellsUnknown } from './unknown';

let game: LocalGame;
/** What lies in the layers of the stage when the city alone is open. */
let atHome: ReadonlySet<Node>;

const inLayers = (): Node[] => StageLayers.rootNode.children.flatMap((layer) => layer.children);
const systems = (): number[] =>
  (['open', 'openchild'] as const).flatMap((table) => TableMng.getTB(table).aIds.map(Number));

/** Each has tests of its own: npx vitest run sample/screens.test.ts -t BagShow */
const SCREENS = Object.keys(UIOpen);

/** Whom `BattleQiangDi` announces. */
const STRONG_ENEMY = 1_000_602;

function open(name: string): void {
  BattleMng.gInst().record.qiangDLX = STRONG_ENEMY;
  findOpener(name)?.(...(argumentsOf()[name as keyof Openers] ?? []));
}

/** One of each kind: the rows of a list have the same. */
function different(buttons: readonly Node[]): Node[] {
  const kinds = new Map(buttons.map((button) => [`${button.parent?.constructor.name} ${button.name}`, button]));
  return [...kinds.values()];
}

/** Does something, goes home, and gives the errors on the way. */
async function errorsOf(name: string, act: () => unknown): Promise<string[]> {
  game.errors.length = 0;
  try {
    await act();
    await game.settle(300);
  } catch (error) {
    game.errors.push(error);
  }
  await game.goHome();
  return game.errors.map(
    (error) => `${name}: ${error instanceof Error ? error.stack?.split('\n', 3).join('') : error}`,
  );
}

const privateMap = <Key, Value>(holder: object, name: string): Map<Key, Value> => Reflect.get(holder, name);

/** Whose timers and listeners there are without any scene, by class. */
async function footprint(): Promise<string[]> {
  // The last screens may have waited for an answer, and come late.
  await game.settle(1000);
  await game.goHome();
  SceneMng.gInst().Clear();
  await game.settle(5000);
  const owners = [
    ...privateMap<object, unknown>(Reflect.get(clock, 'owners'), 'heads').keys(),
    ...[...privateMap<string, { owner: object }[]>(EventMng.instance, 'listeners').values()]
      .flat()
      .map(({ owner }) => owner),
  ];
  return owners.map((owner) => (typeof owner === 'function' ? owner.name : owner.constructor.name)).sort();
}

beforeAll(async () => {
  for (const method of ['log', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation((text) => {
    if (tellsUnknown(String(text))) game?.errors.push(new Error(text));
  });
  game = await LocalGame.enter();
  await game.goHome();
  atHome = new Set(inLayers());
});

afterAll(() => game.close());

it('opens every system without an error', async () => {
  const errors: string[] = [];
  for (const id of systems()) errors.push(...(await errorsOf(`system ${id}`, () => SysOpenMng.gInst().OpenSys(id))));
  expect(errors).toEqual([]);
});

describe('a screen', () => {
  const left = new Map<Node, string>();
  let before: string[];

  beforeAll(async () => {
    before = await footprint();
  });

  it.each(SCREENS)('%s opens without an error', async (name) => {
    expect(await errorsOf(name, () => open(name))).toEqual([]);
    for (const node of inLayers()) if (!atHome.has(node) && !left.has(node)) left.set(node, name);
  });

  // Nothing is kept of those that have closed.
  afterAll(async () => {
    const after = await footprint();
    const remains = [...left].filter(([node]) => node.parent && node.numChildren > 0);
    expect(remains.map(([, name]) => name)).toEqual([]);
    // A timer of the first minute may have ended meanwhile.
    for (const owner of before) if (after.includes(owner)) after.splice(after.indexOf(owner), 1);
    expect(after).toEqual([]);
  });
});

describe('the buttons', () => {
  const seen = new Set<string>();
  let touched = 0;
  let reached = 0;

  /** Opens a screen and touches one of its buttons; gives how many there are. */
  async function touchOne(name: string, index: number): Promise<number> {
    // Without the touch that opens it, a view would take the player for somebody who still reads the last dialogue.
    UIHelp.lastClick = clock.now;
    open(name);
    await game.settle(320);
    const shown = prompt() ?? UILayerMng.gInst().gCLayer()?.scene;
    const kind = shown?.constructor.name ?? '';
    if (!shown || (index === 0 && seen.has(kind))) return 0;
    seen.add(kind);
    const buttons = different(buttonsIn(shown));
    const button = buttons[index];
    if (!button) return 0;
    touched++;
    button.once('mousedown', button, () => reached++);
    touch(button);
    return buttons.length;
  }

  it.each(SCREENS)('of %s can be touched without an error', async (name) => {
    const errors: string[] = [];
    let count = 1;
    for (let index = 0; index < count; index++) {
      const act = async () => {
        count = await touchOne(name, index);
      };
      errors.push(...(await errorsOf(`button ${index} of ${name}`, act)));
    }
    expect(errors).toEqual([]);
  });

  // The others lie below something, or scroll; on a single screen those may be all.
  afterAll(() => {
    if (seen.size > 1) expect(reached).toBeGreaterThan(0.75 * touched);
  });
});

it('knows which place and which sign every picture shows', () => {
  const files = [...game.asked, ...neighbours(game.asked, game.world.assets.tables)];
  // Several pictures on one sheet are asked for, too; the sample world has none.
  const pictures = files.filter((path) => /^(?:comp|res(?!\/atlas))\/.+\w\.(?:png|jpg)$/.test(path));
  expect(pictures.filter(isUnknown)).toEqual([]);
});

it('knows the opener of every system', () => {
  const names = (['open', 'openchild'] as const).flatMap((table) =>
    TableMng.getTB(table).aIds.map((id) => TableMng.v_s(table, id, 'func')),
  );
  expect(names.filter((name) => name && !findOpener(name))).toEqual([]);
});

// The role's store is emptied by that of the role's messages.
it('registers every store', async () => {
  const folder = `${import.meta.dirname}/../src/`;
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) => /\bPB\w+\.ts$/.test(file));
  const modules: object[] = await Promise.all(files.map((file) => import(folder + file)));
  const stores = modules
    .flatMap((module) => Object.values(module))
    .filter((store) => store instanceof Store && store !== PBrole);
  const registered: ReadonlySet<object> = Reflect.get(ProtoReg, 'stores');
  expect(stores.length).toBeGreaterThan(50);
  expect(stores.filter((store) => !registered.has(store)).map((store) => store.constructor.name)).toEqual([]);
});
