/** Sounds as MP3 files, for the side that serves them. */

import { createMp3Encoder } from 'wasm-media-encoders';
import type { Rendered } from './index';

/** Thousand bits in a second. */
const MUSIC_RATE = 112;
const EFFECT_RATE = 64;
/** Samples in one frame, and those the encoder puts before the sound. */
const FRAME = 1152;
const DELAY = 576;

/** The file says where the sound begins and ends in it, so that loops have no gap and clicks no delay. */
export async function encodeMp3({ samples, sampleRate, loop }: Rendered): Promise<Uint8Array> {
  const length = samples[0]?.length ?? 0;
  const channels = samples.length === 2 ? 2 : 1;
  // A loop is led in by its own end and out by its own beginning; what is cut off later meets no edge.
  const around = loop ? FRAME : 0;
  const whole = loop
    ? samples.map((sound) => join([sound.subarray(length - around), sound, sound.subarray(0, around)], Float32Array))
    : samples;

  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate, channels, bitrate: channels === 2 ? MUSIC_RATE : EFFECT_RATE });
  const sound = join([encoder.encode(whole).slice(), encoder.finalize().slice()], Uint8Array);
  const frames = countFrames(sound, sampleRate);
  const before = DELAY + around;
  return join([infoFrame(sound, frames, before, frames * FRAME - before - length, sampleRate), sound], Uint8Array);
}

function join<T extends Uint8Array | Float32Array>(parts: readonly T[], List: new (length: number) => T): T {
  const whole = new List(parts.reduce((sum, part) => sum + part.length, 0));
  let at = 0;
  for (const part of parts) {
    whole.set(part, at);
    at += part.length;
  }
  return whole;
}

const BIT_RATES = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320] as const;

function frameSize(third: number, sampleRate: number): number {
  return Math.floor((144000 * (BIT_RATES[third >> 4] ?? 0)) / sampleRate) + ((third >> 1) & 1);
}

function countFrames(sound: Uint8Array, sampleRate: number): number {
  let frames = 0;
  for (let at = 0; at + 4 <= sound.length; at += frameSize(sound[at + 2] as number, sampleRate)) frames++;
  return frames;
}

/** A silent first frame that tells players the length of the file and how many samples to leave out at both ends. */
function infoFrame(sound: Uint8Array, frames: number, before: number, after: number, sampleRate: number): Uint8Array {
  const third = (sound[2] as number) & ~2;
  const frame = new Uint8Array(frameSize(third, sampleRate));
  const view = new DataView(frame.buffer);
  const text = (at: number, letters: string) =>
    frame.set(
      [...letters].map((letter) => letter.charCodeAt(0)),
      at,
    );
  frame.set([sound[0] as number, sound[1] as number, third, sound[3] as number]);
  const mono = (sound[3] as number) >> 6 === 3;
  const start = mono ? 21 : 36;
  text(start, 'Info');
  view.setUint32(start + 4, 0b1111);
  view.setUint32(start + 8, frames);
  view.setUint32(start + 12, frame.length + sound.length);
  for (let i = 0; i < 100; i++) frame[start + 16 + i] = Math.floor(i * 2.56);
  const maker = start + 120;
  text(maker, 'LAME3.100');
  frame[maker + 9] = 1;
  frame[maker + 21] = before >> 4;
  frame[maker + 22] = ((before & 15) << 4) | (after >> 8);
  frame[maker + 23] = after & 255;
  view.setUint32(maker + 28, frame.length + sound.length);
  view.setUint16(maker + 34, checksum(frame.subarray(0, maker + 34)));
  return frame;
}

function checksum(bytes: Uint8Array): number {
  let sum = 0;
  for (const byte of bytes) {
    sum ^= byte;
    for (let bit = 0; bit < 8; bit++) sum = sum & 1 ? (sum >> 1) ^ 0xa001 : sum >> 1;
  }
  return sum;
}
