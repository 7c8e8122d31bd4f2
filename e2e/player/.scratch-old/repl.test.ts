/*
 * Keeps a test alive as a room that takes commands through files in /tmp/old. It polls for a file
 * of code, runs that with the helpers of ctx as bare names, and writes what was logged, the result
 * or the error, and the time taken to another file. Players and whatever else a command stores in
 * ctx last until the room is told to quit.
 */
import { existsSync, readFileSync, renameSync, unlinkSync, writeFileSync } from 'node:fs';
import { test } from 'vitest';
import { Player } from '../Player';
import { growUp, knowAllBut } from '../grownRole';
import { runCommand } from '../../../sample/server/developer';
import * as guilds from '../../../sample/server/guilds';
import * as guildWorld from '../../../sample/server/guildWorld';
import * as powers from '../../../sample/server/powers/powers';
import * as lands from '../../../sample/server/powers/lands';
import * as season from '../../../sample/server/season';
import * as people from '../../../sample/server/people';
import * as bag from '../../../sample/server/bag';
import * as days from '../../../sample/server/days';
import * as warScore from '../../../sample/server/wars/warScore';
import * as listWars from '../../../sample/server/wars/listWars';
import { LocalClient } from '../../../sample/server/LocalClient';
import { SysId } from '../../../src/defs/SysId';
import { AttrId } from '../../../src/defs/GameEnum';
import { Player as Role } from '../../../sample/server/Player';

/**
 * Taken while the module loads, so that polling keeps to real time even if fake timers replace the
 * global later.
 */
const realTimeout = setTimeout;
/**
 * Rooms with different names use different files and can run side by side; without ROOM the
 * commands are read from /tmp/old/a.in.
 */
const name = process.env.ROOM ?? 'a';
const file = (ext: string) => `/tmp/old/${name}.${ext}`;
const sleep = (ms: number) => new Promise((done) => realTimeout(done, ms));
/**
 * The constructor of async functions is no global and has to be fetched from the prototype of one.
 */
const AsyncFunction = Object.getPrototypeOf(async () => {}).constructor;

test('room', async () => {
  // P starts empty: commands put their players there, and seeAll without arguments goes through
  // it.
  const ctx: any = { Player, growUp, knowAllBut, runCommand, guilds, guildWorld, powers, lands, season, people, bag, days, warScore, listWars, LocalClient, SysId, AttrId, Role, P: {} };
  let out: string[] = [];
  // Reads the variable out at each call, so lines go to the list of the current command, though
  // that list is replaced every time.
  ctx.log = (...all: unknown[]) => void out.push(all.map((one) => (typeof one === 'string' ? one : JSON.stringify(one))).join(' '));
  /** Everything that reads, with the names of buttons. */
  ctx.buttons = (p: any) => {
    const found: string[] = [];
    const walk = (node: any) => {
      // A hidden node hides its children, too, so the walk stops here.
      if (!node.visible) return;
      // An exclamation mark stands for disabled or grey: a grey btn_ok with the label Go reads
      // btn_ok(Go)!.
      if (/^(btn|tab|img_add|box)/.test(node.name ?? '') ) found.push(`${node.name}${node.label ? `(${node.label})` : ''}${node.disabled||node.gray ? '!' : ''}`);
      node.children.forEach(walk);
    };
    // Looks at the scene of the layer in front when there is one, and at the whole stage
    // otherwise.
    const front = p.use('UILayerMng')?.gInst().gCLayer()?.scene ?? p.client.stage;
    walk(front);
    return found.join(' ');
  };
  ctx.see = (p: any, whole = false) => {
    ctx.log(`[${p.role?.name}] ${p.view}: ${p.texts(whole ? p.client.stage : undefined).join(' | ').slice(0, 3000)}`);
    ctx.log(`   buttons: ${ctx.buttons(p).slice(0,900)}`);
    const tips = ctx.tips(p);
    if (tips) ctx.log(`   tips: ${tips}`);
    // The splice empties the list, so each error is printed once, by the first look after it.
    if (p.errors.length) ctx.log(`   ERRORS ${p.errors.splice(0).join('\n').slice(0, 1500)}`);
  };
  // Hands over the collected tips and forgets them; without listen there are none.
  ctx.tips = (p: any) => (p.told ?? []).splice(0).join(' / ');
  /** What the server tells a client, from now on. */
  ctx.listen = (p: any) => {
    p.told = [];
    p.heard = [];
    const { role } = p;
    const proto = Object.getPrototypeOf(role);
    // The role gets a send of its own that hides the one of its prototype. As it calls the
    // prototype's, listening again starts fresh lists instead of wrapping twice.
    role.send = function (command: number, fields: any) {
      p.heard.push([command, fields]);
      // Only the latest 400 messages are kept.
      if (p.heard.length > 400) p.heard.shift();
      // Content with 28619a in it is left out of the tips but stays in heard.
      if (command === 1005 && !/28619a/.test(fields.content)) p.told.push(fields.content);
      return proto.send.call(this, command, fields);
    };
  };
  // The fields of the latest such message, or undefined when none is kept. Needs listen first, as
  // the list doesn't exist before.
  ctx.heard = (p: any, command: number) => p.heard.filter(([c]: any) => c === command).at(-1)?.[1];
  ctx.gm = (p: any, ...lines: string[]) => { for (const gmStr of lines) p.client.VexGlobal.sendMsg(1, { gmStr }); };
  ctx.send = (p: any, command: number, fields: object = {}) => p.client.VexGlobal.sendMsg(command, fields);
  ctx.open = async (p: any, system: number, child?: number) => {
    p.use('UILayerMng')!.gInst().removeAll();
    p.use('SysOpenMng')!.gInst().OpenSys(system, child);
    await p.run(1500);
  };
  ctx.touch = async (p: any, ...names: string[]) => { for (const one of names) { await p.touch(one); await p.run(600); } };
  ctx.touchIn = async (p: any, list: string, fits: any, button: string) => {
    const rows: any = await p.see(list);
    await p.touchNode(`${button} of ${list}`, () => {
      // Takes the first row that fits and scrolls to it before asking for its cell; undefined
      // means that there is nothing to touch.
      const index = rows.array.findIndex(fits);
      if (index < 0) return undefined;
      rows.scrollTo(index);
      return rows.getCell(index)[button];
    });
    await p.run(600);
  };
  ctx.touchText = async (p: any, text: string, nth = 0) => {
    await p.touchNode(`"${text}"`, () => {
      const all: any[] = [];
      const walk = (node: any) => {
        if (!node.visible) return;
        // Tags are dropped before comparing, so a node with the html <b>Go</b> is found by Go.
        if (node.label === text || node.text === text || (typeof node.html === 'string' && node.html.replace(/<[^>]+>/g, '') === text)) all.push(node);
        node.children.forEach(walk);
      };
      walk(p.client.stage);
      // Counts from 0 in the order of the walk; -1 takes the last match.
      return all.at(nth);
    });
    await p.run(600);
  };
  // Goes day by day and lets the client run a second after each, instead of leaping over all of
  // them at once.
  ctx.day = async (p: any, n = 1) => { for (let i = 0; i < n; i++) { p.server.turnClock(86_400_000); await p.run(1000); } };
  ctx.seeAll = (...who: any[]) => { for (const p of who.length ? who : Object.values(ctx.P)) ctx.see(p); };
  // Touches only while the text that asks for it is on the stage, at most n times.
  ctx.any = async (p: any, n = 4) => { for (let i = 0; i < n; i++) if (p.texts(p.client.stage).includes('点击任意处继续')) await p.touchAt(450, 1540); };
  ctx.map = async (p: any, city?: number) => { p.use('UILayerMng').gInst().removeAll(); p.client.UIOpen.JiangHuSysShow?.(city, city !== undefined); await p.run(4000); };
  ctx.power = async (p: any, ...btns: string[]) => { await ctx.map(p); await ctx.touch(p, 'btn_power', ...btns); };
  // The button may be named by its whole id or by what follows an underscore: shop also finds
  // 12_shop.
  ctx.panel = async (p: any, button: any) => { await p.touchNode(`panel ${button}`, () => { const panel = p.first((n: any) => 'cityBtns' in n); return [...(panel?.cityBtns ?? [])].find(([id]: any) => id === button || id.endsWith(`_${button}`))?.[1]; }); await p.run(1000); };
  ctx.panels = (p: any) => [...(p.first((n: any) => 'cityBtns' in n)?.cityBtns ?? [])].map(([id]: any) => id);
  ctx.mail = async (p: any) => { await ctx.open(p, SysId.MAIL); const l: any = await p.see('list_mail'); ctx.log('[mail ' + p.role.name + ']', l.array.map((m: any) => `${m.mailSysId} ${m.params?.join()} ${(m.fujian ?? []).map((f: any) => f.type + '_' + f.id + 'x' + f.num).join('+')}`)); };
  // toISOString writes UTC, so eight hours are added to read the server's time as UTC+8; the Z at
  // the end is then not to be taken literally.
  ctx.at = (p: any) => new Date(p.server.now() + 8 * 3600e3).toISOString();
  ctx.rows = async (p: any, list: string) => ((await p.see(list)) as any).array;
  ctx.no = async (p: any) => { if (p.shows('btn_no')) await ctx.touch(p, 'btn_no'); };
  // Tells whoever waits outside that the helpers exist and commands are taken.
  writeFileSync(file('ready'), '');
  for (;;) {
    if (!existsSync(file('in'))) {
      await sleep(30);
      continue;
    }
    const code = readFileSync(file('in'), 'utf8');
    // Removed before the code runs, or the next round would run it again.
    unlinkSync(file('in'));
    out = [];
    // Leaves without writing an answer, so nobody should wait for one.
    if (code.trim() === 'quit') break;
    const start = performance.now();
    try {
      // The with block makes the helpers bare names, which works because code built from a string
      // isn't strict by default. The inner async function lets a command use await and return.
      const result = await AsyncFunction('ctx', `with (ctx) { return await (async () => { ${code} })(); }`)(ctx);
      if (result !== undefined) ctx.log(result);
    } catch (error) {
      // A command that throws is answered with the top of its stack, and the room stays open.
      out.push(String((error as Error).stack ?? error).split('\n').slice(0, 14).join('\n'));
    }
    out.push(`(${Math.round(performance.now() - start)} ms)`);
    writeFileSync(file('tmp'), out.join('\n'));
    // Renamed only when fully written, so a reader that waits for the out file never gets half an
    // answer.
    renameSync(file('tmp'), file('out'));
  }
}, 100_000_000);
