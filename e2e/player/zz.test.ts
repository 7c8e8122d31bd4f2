/*
 * Drives two entries of a list from start to end, one where words are matched with cards and one
 * where pieces are dragged into slots, and prints what the player sees. It holds no expectations:
 * it fails only when a step throws, and its result is read from the lines marked SAY on stderr.
 * The second game starts from the list to which the two closing touches lead back.
 */
import { test } from 'vitest';
import type { List, Node } from '../../src/engine';
import { SysId } from '../../src/defs/GameEnum';
import { Player } from './Player';
test('x', async () => {
  const player = await Player.enter('achi');
  const say = (t: unknown) => process.stderr.write(`SAY ${JSON.stringify(t)}\n`);
  await player.run(1000); player.use('SysOpenMng')!.gInst().OpenSys(SysId.TRAVEL); await player.run(1000);
  if (player.shows('btn_no')) await player.touch('btn_no');
  await player.touch('btn_game'); await player.run(800);
  // Scrolls so that the row has up to two rows above it: row 2 scrolls to 0, row 4 to 2. The cell
  // is looked up inside the callback, after the scroll has had 300 ms to take effect.
  const open = async (row: number) => { const l = (await player.see('list_items')) as List; l.scrollTo(Math.max(0, row - 2)); await player.run(300); await player.touchNode('b', () => (l.getCell(row) as any).btn_entrance); await player.run(800); };
  await open(2);
  // message, like, reply
  const input: any = await player.see('input_message'); input.text = '竹子说它先来的。'; await player.touch('btn_message'); await player.run(500);
  say([player.shows('btn_open_message'), player.texts().filter((t) => /竹子/.test(t))]);
  await player.touch('btn_open_message'); await player.run(800); say(player.view);
  const c: any = await player.see('input_comment'); c.text = '是_吗？'; await player.touch('btn_comment'); await player.run(500); await player.touch('btn_endorse'); await player.run(300); say(player.texts().slice(0, 9));
  await player.touch('btn_close'); await player.run(500);
  await player.touch('btn_start'); await player.run(4500);
  for (let k = 0; k < 12; k++) {
    // The wanted word is read anew in each round, since a hit changes what is selected.
    const words = (await player.see('list_words')) as List; const g: any = words.parent; const want = g.selected.id;
    // The place of the card among the cards is also its cell in the list.
    const i = g.cards.findIndex((x: any) => x.id === want); await player.touchNode('card', () => (words.getCell(i) as any).img_click);
  }
  await player.run(800); say([player.view, player.texts()]);
  await player.touch('btn_close'); await player.run(500); await player.touch('btn_close'); await player.run(800);
  await open(4); await player.touch('btn_start'); await player.run(4500);
  const p = player.client.pointer as any; const g: any = (await player.see('list_selects')).parent;
  // Stops early when the tray is empty, so that tray[0] exists in each round.
  for (let k = 0; k < 12 && g.tray.length; k++) {
    // Slots are found by the place of the id in 501 to 512: piece 503 has index 2 and goes to
    // slots[2].
    const piece = g.tray[0].piece; const ids = [...Array(12)].map((_, i) => 501 + i); const slot = g.slots[ids.indexOf(piece.id)];
    g.list_selects.scrollTo(0, 0); await player.run(100);
    // Both points are turned into global ones, as the pointer needs them. The target is the middle
    // of the slot: one at x 100 with a width of 60 gives 130 within the box.
    const o = g.list_selects.localToGlobal({ x: 90, y: 90 }); const t = g.box_drag.localToGlobal({ x: slot.x + slot.width / 2, y: slot.y + slot.height / 2 });
    // The piece is first pulled up by 140 and then across, and time passes after each pointer
    // event so that the game can handle them one by one.
    p.down(o.x, o.y); await player.run(32); p.move(o.x, o.y - 140); await player.run(32); p.move(t.x, t.y); await player.run(32); p.up(t.x, t.y); await player.run(400);
  }
  await player.run(800); say([player.view, player.texts()]); say(player.errors);
  await player.close();
});
