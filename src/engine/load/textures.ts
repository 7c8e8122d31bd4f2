import { Texture, TextureSource } from '../display/pixi';
import type { Picture } from '../platform/Platform';
import { PictureSource, type ReadPicture } from './PictureSource';

/** What is known of a loaded picture besides its pixels. */
interface PictureUse {
  readonly picture: Picture;
  readonly bytes: number;
  users: number;
  cached: boolean;
}

const BYTES_PER_PIXEL = 4;
const uses = new Map<TextureSource, PictureUse>();
let totalBytes = 0;
/** None without a screen. */
let upload: ((source: TextureSource) => void) | null = null;

/** From now on pictures are handed to the graphics card as they arrive, so that the frame that first shows them needn't. */
export function uploadWith(method: typeof upload): void {
  upload = method;
}

/** Graphics memory of all loaded pictures, those included that left the cache and are still shown. */
export function textureBytes(): number {
  return totalBytes;
}

export function textureCount(): number {
  return uses.size;
}

/** Memory of decoded pictures that haven't been drawn yet; drawn ones lie in the graphics memory alone. */
export function undrawnBytes(): number {
  let bytes = 0;
  for (const [source, use] of uses) if (source.resource) bytes += use.bytes;
  return bytes;
}

/** All loaded pictures, and how many nodes show each. */
export function liveTextures(): { readonly url: string; readonly users: number }[] {
  return [...uses].map(([{ label }, { users }]) => ({ url: label, users }));
}

/** A texture over the whole picture; it begins as cached and without users. */
export function createTexture(picture: Picture, label: string, readAgain: ReadPicture): Texture {
  const { width, height } = picture;
  const source = picture.source
    ? new PictureSource(picture, label, readAgain)
    : new TextureSource({ width, height, label });
  const bytes = width * height * BYTES_PER_PIXEL;
  uses.set(source, { picture, bytes, users: 0, cached: true });
  totalBytes += bytes;
  if (picture.source) upload?.(source);
  return new Texture({ source, label });
}

/** Whoever shows a texture holds it, and lets it go with `releaseTexture`. Parts of an atlas count for the atlas. */
export function retainTexture(texture: Texture): void {
  const use = uses.get(texture.source);
  if (use) use.users++;
}

export function releaseTexture(texture: Texture): void {
  const use = uses.get(texture.source);
  if (!use) return;
  use.users--;
  destroyUnused(texture.source, use);
}

/** The cache lets go; the picture is destroyed now or with its last user. */
export function dropTexture(texture: Texture): void {
  const use = uses.get(texture.source);
  if (!use) return;
  use.cached = false;
  destroyUnused(texture.source, use);
}

function destroyUnused(source: TextureSource, use: PictureUse): void {
  if (use.cached || use.users > 0) return;
  uses.delete(source);
  totalBytes -= use.bytes;
  source.destroy();
  use.picture.close();
}
