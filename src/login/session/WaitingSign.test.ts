/*
 * Checks that the sign turns only for the player's own touch on a silent line. Each case leaves a
 * purchase unanswered and steps time while polling the sign. The cases share one socket and one
 * sign, so ending the purchase also hides it for the next case.
 */
import { beforeAll, expect, it, vi } from 'vitest';
import { StageLayers } from '../../core/host/StageLayers';
import { NetSocket } from '../../core/net/NetSocket';
import { request } from '../../core/net/request';
import { TestServer } from '../../core/net/testingServer';
import { Unanswered } from '../../core/net/Unanswered';
import { Box, clock, startEngine } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { WaitingSign } from './WaitingSign';

const HEARTBEAT = 1015;
const BUY = 3732;
const net = NetSocket.gInst();

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  await startEngine();
  StageLayers.Init();
});

it.each([
  { asks: 'the player', line: 'silent', isShown: true },
  { asks: 'the player', line: 'good', isShown: false },
  { asks: 'a timer', line: 'silent', isShown: false },
])('when $asks has asked a server that takes long, and the line is $line, it shows: $isShown', (one) => {
  const server = new TestServer();
  net.connect('ws://server', null, null);
  server.open();
  Unanswered.end(1001, { rid: '1' });
  const sign = () => StageLayers.loadingLayer.children.length > 0;
  const pass = () => {
    // Patience is measured on the game's clock and silence on the platform's, so both must
    // advance.
    server.platform.runFrame(500);
    clock.step(500);
    // Only the heartbeat is answered; the purchase stays open.
    if (one.line === 'good' && server.commands.at(-1) === HEARTBEAT) net.heardServer();
    WaitingSign.gInst().check();
    return sign();
  };
  const buy = () => request(BUY, { id: 1, gid: 1, num: 1 });
  const button = new Box();
  // For the timer, the touch merely polls, and the purchase follows outside it.
  UIHelp.AddClick(button, button, one.asks === 'the player' ? buy : pass);
  button.event('click');
  if (one.asks === 'a timer') buy();
  // Twenty passes of 500 ms make 10 s, beyond 2000 ms of patience plus 1500 for the heartbeat.
  expect(Array.from({ length: 20 }, pass).includes(true)).toBe(one.isShown);
  Unanswered.end(BUY);
  expect(pass()).toBe(false);
});
