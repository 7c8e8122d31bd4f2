import { Rectangle, Texture } from '../display/pixi';

/** File of an atlas: the picture's logical path, and the places of the packed pictures by their logical paths. */
export interface AtlasFile {
  picture: string;
  frames: Record<string, [x: number, y: number, width: number, height: number]>;
}

export function isAtlasFile(data: unknown): data is AtlasFile {
  const file = data as Partial<AtlasFile> | null;
  if (typeof file?.picture !== 'string' || typeof file.frames !== 'object' || file.frames === null) return false;
  return Object.values(file.frames).every((frame) => Array.isArray(frame) && frame.every(Number.isFinite));
}

/** Many pictures in one. */
export class Atlas {
  private readonly parts = new Map<string, Texture>();

  constructor(
    readonly whole: Texture,
    frames: AtlasFile['frames'],
  ) {
    for (const [path, [x, y, width, height]] of Object.entries(frames)) {
      const frame = new Rectangle(x, y, width, height);
      this.parts.set(path, new Texture({ source: whole.source, frame, label: path }));
    }
  }

  get(path: string): Texture | undefined {
    return this.parts.get(path);
  }
}
