/*
 * Measures one tick of the main loop, first with an empty queue and then with a backlog of packed
 * messages. Samples of four kinds are put straight into the socket's queue, and onUpdate is called
 * by hand to take them out. What is still queued at the end is reported too, so a tick can't look
 * quick by leaving work undone.
 */
import { NetSocket } from '../../src/core/net/NetSocket';
import { ProtoReg } from '../../src/core/net/ProtoReg';
import { GameMain } from '../../src/login/session/GameMain';
import { type Fields, type Messages, pack } from '../../src/proto';
import '../../src/framework/ClientRedMng';
import type { Measure } from '../bench';

const TICKS = 10_000;
const MESSAGES = 1000;
const ROUNDS = 20;

const list = <T>(length: number, make: (index: number) => T) => Array.from({ length }, (_, index) => make(index));

/** What a busy minute brings: attributes, bags, chat, red dots. */
const SAMPLES: readonly (() => ReturnType<typeof envelope>)[] = [
  () => envelope('GC_1002', { attrs: list(5, (key) => ({ key, value: '1234567' })) }),
  () => envelope('GC_1201', { itemList: list(10, (id) => ({ id, unitId: String(1e12 + id), num: 5, type: 111 })) }),
  () => envelope('GC_1005', { type: 1, content: '檐雨驿的长檐又漏了，雨天请靠里坐。' }),
  () => envelope('GC_1010', { updateIcon: list(5, (id) => ({ id, cnt: 1, leftTime: 0 })) }),
];

function envelope<Name extends keyof Messages & `GC_${number}`>(name: Name, fields: Fields<Messages[Name]>) {
  // The number of the message is read from its name: GC_1002 gives cmd 1002.
  return { cmd: Number(name.slice(3)), data: pack(name, fields), time: '1700000000000' };
}

function timeOf(act: () => void): number {
  const start = performance.now();
  act();
  return performance.now() - start;
}

/** The tick of the main loop, idle and with a long queue; the handlers of the messages do nothing. */
export default async function mainLoop(): Promise<Measure[]> {
  console.log = () => undefined;
  const game = GameMain.gInst();
  // This is the socket's own array, not a copy: what drain pushes here is what the tick finds.
  const { arrProto } = NetSocket.gInst();
  // Each sample is built once here just for its cmd, under which an empty handler replaces any
  // that was registered.
  for (const sample of SAMPLES) ProtoReg.funcpb.set(sample().cmd, () => undefined);
  const idle = timeOf(() => {
    for (let i = 0; i < TICKS; i++) game.onUpdate();
  });
  const drain = (count: number) => {
    // Packing and queueing happen before the clock starts. The kinds take turns, so 1000 messages
    // are 250 of each.
    arrProto.push(...list(count, (index) => SAMPLES[index % SAMPLES.length]!()));
    return timeOf(() => game.onUpdate());
  };
  // The login has brought messages of all kinds before a backlog can gather.
  drain(100);
  // Each drain is a single tick, and anything it left would stay in the queue for the next one.
  const drains = list(ROUNDS, () => drain(MESSAGES));
  return [
    { name: 'tick without messages', value: (1000 * idle) / TICKS, unit: 'µs', limit: 100 },
    {
      name: `tick with ${MESSAGES} messages, the longest of ${ROUNDS}`,
      value: Math.max(...drains),
      unit: 'ms',
      limit: 50,
    },
    { name: 'messages left behind', value: NetSocket.gInst().arrProto.length, unit: '', limit: 0 },
  ];
}
