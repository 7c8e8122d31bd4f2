/*
 * Writes the description of an effect as a head, the speed, the images and the actions, each list
 * after its own count.
 */
import { ByteWriter } from '../file/ByteWriter';
import { EFFECT_TAG, type EffectFile } from './EffectFile';

/** The ".cfg" file of an effect or a model's action. */
export function writeEffectFile({ framesPerSecond, images, actions }: EffectFile): Uint8Array<ArrayBuffer> {
  const writer = new ByteWriter().writeHead(EFFECT_TAG).writeShort(framesPerSecond).writeShort(images.length);
  for (const { x, y, width, height, offX, offY } of images) {
    for (const value of [x, y, width, height, offX, offY]) writer.writeShort(value);
  }
  writer.writeShort(actions.length);
  for (const action of actions) {
    // `front` is only a number: EffectRes puts that many blank frames before the images when it
    // loads the file.
    writer.writeShort(action.way).writeShort(action.front).writeShort(action.images.length);
    for (const image of action.images) writer.writeShort(image);
  }
  return writer.bytes();
}
