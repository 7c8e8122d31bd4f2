import { ExtensionType, extensions, type GlTexture, type TextureSource } from '../display/pixi';
import { platform } from '../platform/current';

const WIDTH = 1024;
const HEIGHT = 256;

let shared: CanvasRenderingContext2D | null = null;

/** A clear canvas of at least this size for one painting; all but very large paintings share one. */
export function scratchPen(width: number, height: number): CanvasRenderingContext2D {
  if (width > WIDTH || height > HEIGHT) return newPen(width, height);
  shared ??= newPen(WIDTH, HEIGHT);
  shared.resetTransform();
  // Cleared as a whole, so that nothing of the last painting has to be copied.
  shared.clearRect(0, 0, WIDTH, HEIGHT);
  return shared;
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
