import type { SKRSContext2D } from '@napi-rs/canvas';
import sharp from 'sharp';

/** How a picture is packed; whoever keeps packed pictures throws them away when this changes. */
export const PACKING = {
  usual: { quality: 75, alphaQuality: 70, effort: 5 },
  /** Long ways from a colour to nothing, which show each step. */
  fading: { quality: 75, alphaQuality: 100, effort: 5 },
  /** Their light fades softly. */
  effect: { quality: 75, alphaQuality: 75, effort: 5 },
  /** Effects for devices that are thought weak. */
  light: { quality: 35, alphaQuality: 75, effort: 5 },
} as const;

/** Packs a picture as WebP, whatever its name ends in: browsers tell the format from the content. */
export function encodePicture(canvas: SKRSContext2D['canvas'], packing: keyof typeof PACKING): Promise<Uint8Array> {
  const { width, height } = canvas;
  const { data } = canvas.getContext('2d').getImageData(0, 0, width, height);
  // Tests run in contexts with typed arrays of their own, which the packer doesn't take for such.
  return sharp(Buffer.from(data.buffer), { raw: { width, height, channels: 4 } })
    .webp(PACKING[packing])
    .toBuffer();
}
