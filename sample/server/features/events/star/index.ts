import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { night } from './pages';

/** Stars fall, and everybody wishes for something. */
export const stars = sampleEvent({
  name: 'MingxingZhuti',
  system: SysId.ACTIVITY_MINGXING,
  days: 7,
  daily: true,
  parts: [night({ prefix: '', ticket: 1021, commands: { ask: 5341, day: 5342, chest: 5343, turn: 5344, task: 5345 } })],
});

/** They come again for the second half of the wish. */
export const wishes = sampleEvent({
  name: 'MingxingZhuti2',
  system: SysId.ACTIVITY_MINGXING2,
  days: 7,
  daily: true,
  parts: [
    night({ prefix: 'jhzl_', ticket: 1125, commands: { ask: 5941, day: 5942, chest: 5943, turn: 5944, task: 5945 } }),
  ],
});
