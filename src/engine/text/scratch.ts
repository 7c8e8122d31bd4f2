import { ExtensionType, extensions, type GlTexture, type TextureSource } from '../display/pixi';
import { platform } from '../platform/current';

/** Browsers hand a canvas on as a whole, so a single line has a small one. */
const SHARED = [
  { width: 512, height: 64 },
  { width: 1024, height: 64 },
  { width: 1024, height: 256 },
] as const;

const pens = new Map<object, CanvasRenderingContext2D>();

/** A clear canvas of at least this size for one painting; all but very large paintings share theirs. */
export function scratchPen(width: number, height: number): CanvasRenderingContext2D {
  const size = SHARED.find((one) => width <= one.width && height <= one.height);
  if (!size) return newPen(width, height);
  const pen = pens.get(size) ?? newPen(size.width, size.height);
  pens.set(size, pen);
  pen.resetTransform();
  // Cleared as a whole, so that nothing of the last painting has to be copied.
  pen.clearRect(0, 0, size.width, size.height);
  return pen;
}

function newPen(width: number, height: number): CanvasRenderingContext2D {
  const canvas = platform.page!.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  return canvas.getContext('2d')!;
}

/** Fills a texture with as much of its canvas as it is large. */
function upload(source: TextureSource, texture: GlTexture, gl: WebGL2RenderingContext, version: number): void {
  const { pixelWidth: width, pixelHeight: height } = source;
  const canvas = source.resource as HTMLCanvasElement;
  if (version === 1) {
    // WebGL 1 takes nothing but whole pictures.
    const part = canvas.getContext('2d')!.getImageData(0, 0, width, height);
    gl.texImage2D(texture.target, 0, texture.internalFormat, texture.format, texture.type, part);
    return;
  }
  if (texture.width === width && texture.height === height) {
    gl.texSubImage2D(texture.target, 0, 0, 0, width, height, texture.format, texture.type, canvas);
    return;
  }
  gl.texImage2D(texture.target, 0, texture.internalFormat, width, height, 0, texture.format, texture.type, canvas);
  texture.width = width;
  texture.height = height;
}

/** The upload method of textures that are painted on a scratch canvas. */
export const SCRATCH_UPLOAD = 'scratch';

extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: SCRATCH_UPLOAD, ref: { id: SCRATCH_UPLOAD, upload } });
