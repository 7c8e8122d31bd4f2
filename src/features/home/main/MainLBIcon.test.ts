/*
 * Tests the row of warning icons through its real parts: icons arrive as a message in `PBroleSys`,
 * the row reads them there, and the tests look at the positions of the nodes. Server time, the
 * private chat flag and the chat opener are under the tests' control. Each test gets a fresh row
 * on its own parent.
 */
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { addOpeners } from '../../../core/data/registry/openers';
import { fillTables, stub } from '../../../core/data/testing';
import { ServerTime } from '../../../core/time/ServerTime';
import { ChatChannel } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { clock, pointer, Sprite, stage, startEngine } from '../../../engine';
import { PBroleSys } from '../../../login/PBroleSys';
import { create } from '../../../proto';
import { PBchat } from '../../../state/chat/PBchat';
import { MainLBIcon } from './MainLBIcon';

/**
 * In seconds, like the end times of the icons; `SetServerTime` takes milliseconds.
 */
const NOW = 1_700_000_000;
const ChatShow = vi.fn();
let hasPrivateChat = false;
let parent: Sprite;
let row: MainLBIcon;

const icons = (...list: readonly (readonly [id: number, leftTime: number])[]) => {
  // The store must have the message before the row hears of it, because the row reads its icons
  // from there.
  PBroleSys.NDGC_1011(create('GC_1011', { rightIconList: list.map(([id, leftTime]) => ({ id, cnt: 1, leftTime })) }));
  row.netResponse(1011);
};
const places = () => parent.children.map(({ x }) => x);

beforeAll(async () => {
  for (const method of ['log', 'warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  await startEngine();
  fillTables({ open: ['id name func zjmdynicon lv', '12 灯会  deng 0', '13 驿信  mail 0'] });
  stub(PBchat, { getMainPrivateTip: () => hasPrivateChat });
  addOpeners({ ChatShow });
});

beforeEach(() => {
  ServerTime.SetServerTime(NOW * 1000);
  hasPrivateChat = false;
  parent = stage.addChild(new Sprite());
  parent.pos(450, 100);
  row = new MainLBIcon(parent);
});

afterEach(() => {
  // The row removes its icons while their parent still exists.
  row.dispose();
  parent.destroy();
});

it('lines up its icons from the right and builds them anew only when others come', () => {
  icons([12, 0], [13, 0]);
  const [first] = parent.children;
  expect(places()).toEqual([-90, -180]);
  // The same icons in another order: the first node must be the one from before.
  icons([13, 0], [12, 0]);
  expect(parent.children[0]).toBe(first);
  icons([13, 0]);
  expect(places()).toEqual([-90]);
});

it('drops an icon at its end, and the store forgets it too; one without an end stays', () => {
  icons([12, 2], [13, 0]);
  // The first second is still before the end, the second one reaches it. Then 13 moves up to the
  // first place, at -90.
  for (const seconds of [1, 2]) {
    ServerTime.SetServerTime((NOW + seconds) * 1000);
    clock.step(1000);
  }
  expect([places(), PBroleSys.getDynIcon(12)]).toEqual([[-90], null]);
});

it('leads to the private chat', () => {
  hasPrivateChat = true;
  icons([12, 0]);
  // The server sent one icon; the row adds the chat itself, behind it.
  expect(places()).toHaveLength(2);
  clock.step(400);
  // The chat stands second, at x -180. With the parent at (450, 100) and the middle of the icon at
  // (40, 40), that is 450 - 180 + 40 = 310 and 100 + 40 = 140.
  pointer.down(310, 140);
  pointer.up(310, 140);
  expect(ChatShow).toHaveBeenCalledWith(ChatChannel.private);
  expect(SysId.CHAT).toBeGreaterThan(0);
});
