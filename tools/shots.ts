/**
 * Takes pictures of views: npm run shots [opener…], for example "npm run shots BagShow MailShow". Each opener gives one
 * picture in the folder "shots"; "contact.png" shows them all. Without openers the sample screens are taken. Between them
 * may stand lines of the testers' console: npm run shots 'event Act230907 day 1' Act230907Ask
 * SIZE=390x844 takes them as on a phone; SHOTS names another folder; SETTINGS=PLAT_FANTI=true sets what the address may
 * set. It also tells which pictures are drawn larger than they are, or out of shape.
 */
import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { Game } from '../e2e/Game';
import { openGallery } from '../e2e/gallery/openGallery';
import { stretched } from './stretched';

const FOLDER = process.env.SHOTS ?? join(import.meta.dirname, '../shots');
const [WIDTH = 900, HEIGHT = 1600] = (process.env.SIZE ?? '').split('x').filter(Boolean).map(Number);
const SIZE = { width: WIDTH, height: HEIGHT };
/** Pictures of a new view arrive within this time, in milliseconds. */
const SETTLE = 2000;
/** On a busy machine its texts and movements take longer, but no more frames than these. */
const SETTLE_FRAMES = 30;

async function settle({ page }: Game): Promise<void> {
  const drawn = page.evaluate(
    (frames) => new Promise<void>((resolve) => void window.client?.clock.afterFrames(frames, window, resolve)),
    SETTLE_FRAMES,
  );
  await Promise.all([page.waitForTimeout(SETTLE), drawn]);
}

/** Opens one view: `BagShow`, or with what the opener takes: `ConfirmShow("确定吗？")`. */
async function open(game: Game, call: string): Promise<void> {
  const [, name = '', args = ''] = /^(\w+)(?:\((.*)\))?$/.exec(call) ?? [];
  await game.page.evaluate(
    ({ name, args }) => {
      const open = window.client?.UIOpen[name];
      if (!open) throw new Error(`There is no opener "${name}".`);
      open(...args);
    },
    { name, args: JSON.parse(`[${args}]`) as unknown[] },
  );
}

/** Openers are a single word, with or without what they take. */
const isLine = (call: string): boolean => /^\w+ /.test(call);

async function shootOpeners(calls: readonly string[]): Promise<string[]> {
  const game = await Game.enter(SIZE, process.env.SETTINGS);
  const taken: string[] = [];
  try {
    await settle(game);
    for (const call of calls) {
      if (isLine(call)) {
        await game.page.evaluate(`VexGlobal.sendMsg(1, ${JSON.stringify({ gmStr: call })})`);
        await settle(game);
        continue;
      }
      const name = call.replaceAll(/\W+/g, '-').replace(/-$/, '');
      try {
        await open(game, call);
        await settle(game);
        await game.shot(join(FOLDER, `${name}.png`));
        taken.push(name);
        for (const picture of await game.page.evaluate(stretched)) console.warn(`${call}: ${picture}`);
      } catch (error) {
        game.errors.push(`${call}: ${error}`);
      }
      await game.page.evaluate(() => window.client?.UIOpen.CloseCurrUI?.());
    }
    for (const error of game.errors) console.error(error);
    if (game.errors.length > 0) process.exitCode = 1;
  } finally {
    await game.close();
  }
  return taken;
}

async function shootGallery(): Promise<string[]> {
  const gallery = await openGallery();
  try {
    return await gallery.shoot(FOLDER);
  } finally {
    await gallery.close();
  }
}

/** All pictures side by side, a third as large, with their names. */
async function writeContactSheet(names: readonly string[]): Promise<void> {
  const columns = Math.min(5, names.length);
  const cell = { width: 316, height: 576 };
  const canvas = createCanvas(columns * cell.width, Math.ceil(names.length / columns) * cell.height);
  const pen = canvas.getContext('2d');
  pen.fillStyle = '#ffffff';
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.fillStyle = '#1b2326';
  pen.font = '20px sans-serif';
  for (const [index, name] of names.entries()) {
    const x = (index % columns) * cell.width + 8;
    const y = Math.floor(index / columns) * cell.height + 8;
    pen.drawImage(await loadImage(await readFile(join(FOLDER, `${name}.png`))), x, y, 300, 533);
    pen.fillText(name, x, y + 556);
  }
  await writeFile(join(FOLDER, 'contact.png'), await canvas.encode('png'));
}

const openers = process.argv.slice(2);
const names = openers.length > 0 ? await shootOpeners(openers) : await shootGallery();
if (names.length > 0) await writeContactSheet(names);
console.log(`${names.length} pictures in ${FOLDER}`);
