import { ExtensionType, type GlTexture, glUploadImageResource, ImageSource } from '../display/pixi';
import type { Picture } from '../platform/Platform';
import { clock } from '../time/Clock';

const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 60_000;

/** Fetches a picture once more; null when it can't be had. */
export type ReadPicture = (use: (picture: Picture | null) => void) => void;

/** The pixels of a file. Once drawn they lie in the graphics memory alone; what the device loses there is read again. */
export class PictureSource extends ImageSource {
  constructor(
    private picture: Picture,
    label: string,
    private readonly readAgain: ReadPicture,
  ) {
    super({ resource: picture.source as ImageBitmap, label });
    this.uploadMethodId = pictureUploader.id;
    this.autoGarbageCollect = false;
  }

  letGo(): void {
    this.picture.close();
    this.resource = null as never;
  }

  /** Phones take the graphics memory back while another app is in front; the line may take longer to come back. */
  recover(pause = FIRST_PAUSE): void {
    this.readAgain((picture) => {
      if (this.destroyed) return;
      if (!picture) {
        clock.once(pause, this, this.recover, [Math.min(pause * 2, LONGEST_PAUSE)]);
        return;
      }
      this.picture = picture;
      this.resource = picture.source as ImageBitmap;
      this.update();
    });
  }
}

export const pictureUploader = {
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'picture' },
  id: 'picture',
  upload(source: PictureSource, texture: GlTexture, gl: WebGL2RenderingContext, version: number): void {
    if (source.resource) {
      glUploadImageResource.upload(source, texture, gl, version);
      source.letGo();
      return;
    }
    const { pixelWidth, pixelHeight } = source;
    gl.texImage2D(
      texture.target,
      0,
      texture.internalFormat,
      pixelWidth,
      pixelHeight,
      0,
      texture.format,
      texture.type,
      null,
    );
    source.recover();
  },
};
