/** Atlas path → the folder of its pictures and their file names. */
export type AtlasIndex = Readonly<Record<string, { folder: string; images: readonly string[] }>>;

/** Tells which atlas packs a picture. */
export class AtlasLookup {
  private readonly atlases = new Map<string, string>();

  set(index: AtlasIndex): void {
    this.atlases.clear();
    for (const [atlas, { folder, images }] of Object.entries(index)) {
      for (const image of images) this.atlases.set(folder + image, atlas);
    }
  }

  atlasOf(path: string): string | undefined {
    return this.atlases.get(path);
  }
}
