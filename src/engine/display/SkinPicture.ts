import { PictureNode } from './PictureNode';
import { Texture } from './pixi';
import { Skin } from './Skin';
import { sides } from './sides';

/** Base of the pictures by their logical path, which stretch as a whole or in nine slices. */
export abstract class SkinPicture extends PictureNode {
  private readonly source = new Skin((late) => this.pictureChanged(late));
  private grid = '';

  /** "" shows nothing. */
  get skin(): string {
    return this.source.path;
  }
  set skin(value: string) {
    if (!this.destroyed) this.source.path = value;
  }

  /** Widths of the borders that are not stretched: "top,right,bottom,left". */
  get sliceGrid(): string {
    return this.grid;
  }
  set sliceGrid(value: string) {
    if (value === this.grid || this.destroyed) return;
    this.grid = value;
    this.view.slice(value === '' ? null : sides(value));
  }

  override reloadSkins(paths: ReadonlySet<string>): void {
    this.source.reload(paths);
    super.reloadSkins(paths);
  }

  override destroy(): void {
    super.destroy();
    this.source.path = '';
  }

  /** None while it is on its way. */
  protected get picture(): Texture | null {
    return this.source.texture;
  }

  /** Hook: `late` tells that the picture arrived after its path was set. */
  protected pictureChanged(_late: boolean): void {
    this.show();
    if (!this.destroyed) this.contentChanged();
  }

  protected show(): void {
    this.view.texture = this.picture ? this.partOf(this.picture) : Texture.EMPTY;
  }

  /** Hook: what is seen of the picture. */
  protected partOf(picture: Texture): Texture {
    return picture;
  }

  protected override measureWidth(): number {
    return this.picture?.width ?? 0;
  }

  protected override measureHeight(): number {
    return this.picture?.height ?? 0;
  }
}
