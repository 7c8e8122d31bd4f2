import { spawnSync } from 'node:child_process';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { argumentsOf } from '../../sample/openerArguments';
import { showMembers } from '../../sample/server/features/guild/guildWorld';
import { countOf, give, itemsOf, take } from '../../sample/server/state/bag';
import { guildOf, sendSummary } from '../../sample/server/state/people/guilds';
import { recover } from '../../sample/server/state/recovery';
import { AttrId } from '../../src/defs/GameEnum';
import type { Node } from '../../src/engine';
import { Player } from './Player';

/**
 * Each view shows after a change what it shows when it opens after it. A run looks at some of them, others at each commit;
 * `STALE=all` looks at all, `STALE=BagShow,ShopShow` at these.
 */
const DAY = 86_400_000;
const PARTS = 30;
/** All views take three minutes, on a busy machine ten. */
const LONGEST = 3_600_000;
const asked = process.env.STALE ?? '';
/** What was right stays right: a commit looks at the same ones on every day. */
const { stdout: head } = spawnSync('git', ['rev-parse', 'HEAD'], { encoding: 'utf8' });
const commit = Number.parseInt(head?.slice(0, 8) || '0', 16);
const part = commit % PARTS;

/**
 * What opens without a view of its own, ends the game, or shows what has just happened; rankings, which stay as they were
 * asked for; the guild's front, which tells its news once, a race, and pages that keep the chosen day; and the ring, where
 * somebody may call on the player before each look.
 */
const OTHERS =
  /Login|Loading|Notice|ForceRef|UnClick|Logo|CrtRole|Create|Tip$|Close|Exit|Out$|Clear|appCallBack|^(RankShow|TheOneShow|FactionMainShow|FlyRaceShow|FirstGiftShow_SUI|JingCaiActAsk|XiakeShilianAsk|ArenaFightAsk|Ringfight_SUI)$/;
/** Without what comes back by itself. */
const MONEY = [104, 105, 106, 110, 113, 114, 115, 120, 125, 131, 140, 150, 163, 166, 187];
const LEVEL = 68;

/**
 * What goes on by itself: the ways to its windows, how it begins, and its steps, each a line of the testers' console or
 * some minutes. A run looks at one of them, `STALE=all` at all.
 */
interface GoingOn {
  readonly ways: readonly string[];
  readonly begins: readonly string[];
  readonly steps: readonly (string | number)[];
}
const DAYS = 1440;
const GOING_ON: readonly GoingOn[] = [
  { ways: ['TheOneShow', 'TheOneShow btn_saic'], begins: ['tournament 4'], steps: [5, 5, 5, 5] },
  { ways: ['TheOneShow btn_cai'], begins: ['tournament 19'], steps: [5, 5, 3] },
  { ways: ['TiaozhanSysShow'], begins: ['tournament 0'], steps: [5] },
  { ways: ['BangHuiYunBiaoAsk'], begins: ['escort'], steps: ['escort guards', 'escort run', 15] },
  {
    ways: ['JiangHuWarHotShow', 'JiangHuManorShow'],
    begins: ['season 1 day 20', 'hour 19'],
    steps: ['war city 15', 'cityevent 3', 'city 16'],
  },
  { ways: ['JiangHuPlusHotShow'], begins: ['season 2 day 20', 'hour 19'], steps: ['cityevent 3', 'cityevent 4'] },
  { ways: ['JiangHuPlusGoldShow'], begins: ['season 2 day 20', 'hour 19', 'city 10'], steps: [65] },
  { ways: ['SaijiSysShow'], begins: ['season 1 day 59'], steps: [2 * DAYS] },
  { ways: ['SaijiSys2Show'], begins: ['season 2 day 59'], steps: [2 * DAYS] },
  { ways: ['JiangHuBigShow'], begins: ['war big end'], steps: ['war big', 2, 'war big end'] },
  { ways: ['BiaoJuShow'], begins: ['cart'], steps: ['cart rob', 'cart home'] },
];
const [SECOND, MINUTE] = [1000, 60_000];
const NEWS = ': !';
const TIMES = /\d+[天时分秒]/g;

let player: Player;
let openers: Readonly<Record<string, (...given: readonly unknown[]) => void>>;
const given: Readonly<Record<string, readonly unknown[]>> = argumentsOf();
let isRich = true;

beforeAll(async () => {
  player = await Player.enter('achi');
  openers = player.client.UIOpen as never;
  // Greetings and winds would be others at each look.
  player.client.usePlatform({ random: () => 0.5 });
});
afterAll(() => player.close());

/** Money, goods, level, guild and day become others. */
async function change(): Promise<void> {
  const { role, server } = player;
  isRich = !isRich;
  const tools = itemsOf(role!).filter(({ type }) => type === AttrId.Tool);
  const goods = tools.map(({ type, id }) => ({ type, id, num: 900 }));
  if (isRich) give(role!, goods, null);
  else for (const one of goods) take(role!, [{ ...one, num: Math.min(900, countOf(role!, one.type, one.id) - 1) }]);
  role!.set(...MONEY.map((id) => [id, isRich ? 5_000_000 : 3] as const), [AttrId.Lv, LEVEL - 1]);
  const guild = guildOf(server, role!.rid)!;
  guild.notice = isRich ? '灯亮着' : '灯灭了';
  guild.experience += 10;
  sendSummary(role);
  showMembers(server, guild);
  server.turnClock(DAY);
  recover(role!);
  await player.run(2500);
}

async function goHome(): Promise<void> {
  const { use, client } = player;
  if (use('SceneMng')!.gInst().isInBattle()) use('BattleFlowMng')!.gInst().end();
  use('UILayerMng')!.gInst().removeAll();
  await player.run(300);
  for (let i = 0; i < 3 && player.shows('btn_black'); i++) await player.touchAt(450, 1590);
  use('UILayerMng')!.gInst().removeAll();
  client.stage.getChildByName('rootNode')?.getChildByName('comfireLayer')?.destroyChildren();
}

/** Opens a view, and touches the buttons that lead on from there. */
async function look(way: string): Promise<string[]> {
  await goHome();
  const [opener = '', ...buttons] = way.split(' ');
  openers[opener]!(...(given[opener] ?? []));
  await player.run(1500);
  for (const button of buttons) {
    await player.touch(button);
    await player.run(1500);
  }
  return seen();
}

async function goOn(step: string | number): Promise<void> {
  if (typeof step === 'string') player.client.VexGlobal.sendMsg(1, { gmStr: step });
  else if (step < DAYS) await player.world.run(step * MINUTE, SECOND);
  else player.server.turnClock(step * MINUTE);
  await player.run(2500);
}

/** Texts with their colours, signs of news and grey buttons of the view in front. */
function seen(): string[] {
  const lines: string[] = [];
  const visit = (node: Node, place: string, isGray: boolean) => {
    if (!node.visible) return;
    const { text, html, color, skin } = node as Node & Partial<Record<string, string>>;
    const gray = isGray || node.gray;
    const words = (typeof text === 'string' && text) || html;
    if (words === '新' || (/red/i.test(node.name) && skin)) lines.push(`${place}/${node.name}${NEWS}`);
    else if (words || node.name.startsWith('btn')) {
      lines.push(`${place}/${node.name}: ${words?.replace(TIMES, '') ?? ''} ${color ?? ''}${gray ? ' grey' : ''}`);
    }
    for (const child of node.children) visit(child, node.name || place, gray);
  };
  const front = player.use('UILayerMng')!.gInst().gCLayer();
  if (front?.scene) visit(front.scene, '', false);
  return lines;
}

/** Lines of the first that the second lacks. */
function without(lines: readonly string[], others: readonly string[]): string[] {
  const left = [...others];
  return lines.filter((line) => {
    const index = left.indexOf(line);
    if (index >= 0) left.splice(index, 1);
    return index < 0;
  });
}

const differences = (a: readonly string[], b: readonly string[]) => [...without(a, b), ...without(b, a)];

async function staleIn(opener: string, pass = change): Promise<string[]> {
  player.role!.set([AttrId.Lv, LEVEL]);
  await look(opener);
  const views = player.use('UILayerMng')!.gInst();
  const view = views.gCLayer();
  if (!view) return [];
  await pass();
  // The change may have closed it, or brought something that lies over it.
  if (views.gCLayer() !== view) return [];
  const shown = seen();
  const fresh = await look(opener);
  // What it was about may be over; an open window of an event stays to be looked at then.
  if (fresh.length === 0 || shown.some((line) => line.includes('/btn_hold:'))) return [];
  if (without(shown, fresh).length + without(fresh, shown).length === 0) return [];
  // What moves by itself is another at each look, or a little later.
  const again = await look(opener);
  await player.run(4000);
  const later = seen();
  const moving = new Set([...differences(fresh, again), ...differences(again, later)].map(placeOf));
  const still = (lines: readonly string[]) => lines.filter((line) => !moving.has(placeOf(line))).slice(0, 4);
  // News is old once somebody has looked at it.
  const old = still(without(shown, fresh).filter((line) => !line.endsWith(NEWS)));
  const lacks = still(without(fresh, shown));
  return old.length + lacks.length > 0 ? [`${opener} shows ${old.join(' | ')} instead of ${lacks.join(' | ')}`] : [];
}

const placeOf = (line: string) => line.slice(0, line.indexOf(':'));

test(
  `views show what is so, ${asked || `part ${part} of ${PARTS}`}`,
  async () => {
    const needy = new Set(Object.keys(given));
    const all = Object.keys(openers).filter((name) => !needy.has(name) && !OTHERS.test(name));
    const named = asked.split(',').filter((name) => name !== 'all');
    const chosen = asked
      ? all.filter((name) => asked === 'all' || named.includes(name))
      : all.sort().filter((_, i) => i % PARTS === part);
    const stale: string[] = [];
    for (const opener of chosen) {
      stale.push(...(await staleIn(opener)));
    }
    expect(stale).toEqual([]);
  },
  LONGEST,
);

test(
  'views follow what goes on',
  async () => {
    const stale: string[] = [];
    const chosen = GOING_ON.filter(
      ({ ways }, i) => asked === 'all' || (asked ? ways.includes(asked) : i === commit % GOING_ON.length),
    );
    for (const { ways, begins, steps } of chosen) {
      for (const way of ways) {
        for (const line of begins) await goOn(line);
        for (const step of steps) {
          for (const one of await staleIn(way, () => goOn(step))) stale.push(`${step}: ${one}`);
        }
      }
    }
    expect(stale).toEqual([]);
  },
  LONGEST,
);
