import { expect, it, vi } from 'vitest';
import { NetResend } from '../../core/net/NetResend';
import { CnnStatus, NetSocket } from '../../core/net/NetSocket';
import { ProtoReg } from '../../core/net/ProtoReg';
import { framed, frameOf, TestServer } from '../../core/net/testingServer';
import { GameMain } from './GameMain';

const FRAMES = 100_000;
/** A line that breaks sooner is made anew only after a pause. */
const HOLDS = 21_000;
/** Frames without any effect after which the watchdog of a real run would have noticed the silence. */
const SILENCE = 100;

const nothing = () => undefined;
vi.stubGlobal('console', { ...console, log: nothing, error: nothing });

const net = NetSocket.gInst();
const game = GameMain.gInst();
const server = new TestServer();
const random = server.platform.random;
const below = (limit: number) => Math.floor(random() * limit);
const randomBytes = (length: number) => Uint8Array.from({ length }, () => below(256));

/** Damage that leaves the next frame readable. */
function damagedBody(frame: Uint8Array): Uint8Array {
  return below(2) ? framed(randomBytes(below(60))) : framed(frame.subarray(4, 4 + below(frame.length - 4)));
}

/** Damage that shifts everything behind it. */
function damagedLength(frame: Uint8Array): Uint8Array {
  const kind = below(4);
  if (kind === 0) return frame.subarray(0, 1 + below(frame.length - 1));
  if (kind === 1) return Uint8Array.from([...frame, ...randomBytes(1 + below(9))]);
  if (kind === 2) return framed(frame.subarray(4), below(2 ** 32) - 2 ** 31);
  return randomBytes(1 + below(60));
}

function sendSplit(bytes: Uint8Array): void {
  const at = below(bytes.length + 1);
  server.send(bytes.subarray(0, at), bytes.subarray(at));
}

/** A message that is no good throws, and the next tick goes on. */
function tick(): void {
  try {
    game.onUpdate();
  } catch {
    // The global error handler hears of it.
  }
}

it(`survives ${FRAMES} frames, many of them damaged`, () => {
  let lastId = 0;
  ProtoReg.funcpb.set(0, ({ id }: { id: number }) => {
    lastId = id;
  });
  net.connect('ws://server', null, null);
  let connections = 0;
  let isReadable = false;
  let unheard = 0;
  let handled = 0;
  for (let id = 1; id <= FRAMES; id++) {
    if (server.urls.length > connections) {
      connections = server.urls.length;
      server.open();
      server.platform.runFrame(HOLDS);
      NetResend.autoConn_Count = 0;
      isReadable = true;
    }
    const frame = frameOf('GC_0', { id, str: 'x'.repeat(below(40)) });
    const luck = random();
    if (luck < 0.7) sendSplit(frame);
    else if (luck < 0.99) sendSplit(damagedBody(frame));
    else {
      sendSplit(damagedLength(frame));
      isReadable = false;
    }
    for (let ticks = net.arrProto.length; ticks >= 0; ticks--) tick();
    if (isReadable && luck < 0.7 && lastId !== id) throw new Error(`frame ${id} was not handled`);
    if (lastId === id) handled++;
    unheard = lastId === id ? 0 : unheard + 1;
    if (unheard > SILENCE) {
      unheard = 0;
      net.breakOff();
    }
  }
  expect(connections).toBeGreaterThan(100);
  expect(handled).toBeGreaterThan(FRAMES / 4);
  expect([net.arrProto.length, net.cnnStatus]).toEqual([0, CnnStatus.open]);
});
