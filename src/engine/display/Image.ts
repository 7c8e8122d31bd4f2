import { clock } from '../time/Clock';
import { PictureNode } from './PictureNode';
import { NineSliceSprite, Texture } from './pixi';
import { Skin } from './Skin';

/** A picture by its logical path, as a whole or in nine slices. Sends `loaded` when the picture is there. */
export class Image extends PictureNode {
  private readonly source = new Skin((late) => this.pictureChanged(late));
  private grid = '';
  private slices: NineSliceSprite | undefined = undefined;

  constructor(skin = '') {
    super();
    this.skin = skin;
  }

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
    this.show();
  }

  override isDrawnAt(point: { x: number; y: number }): boolean {
    return this.source.texture !== null && super.isDrawnAt(point);
  }

  override reloadSkins(paths: ReadonlySet<string>): void {
    this.source.reload(paths);
    super.reloadSkins(paths);
  }

  override destroy(): void {
    super.destroy();
    this.source.path = '';
  }

  protected override measureWidth(): number {
    return this.source.texture?.width ?? 0;
  }

  protected override measureHeight(): number {
    return this.source.texture?.height ?? 0;
  }

  protected override sizeChanged(): void {
    this.slices?.setSize(this.width, this.height);
    super.sizeChanged();
  }

  private pictureChanged(late: boolean): void {
    this.show();
    if (this.destroyed) return;
    this.contentChanged();
    if (this.source.texture === null) return;
    if (late) this.event('loaded');
    else clock.atFrameEnd(this, this.event, ['loaded']);
  }

  private show(): void {
    const texture = this.source.texture ?? Texture.EMPTY;
    const sliced = this.grid !== '' && texture !== Texture.EMPTY;
    this.view.texture = sliced ? Texture.EMPTY : texture;
    if (sliced) this.showSlices(texture);
    else if (this.slices) {
      this.slices.visible = false;
      this.slices.texture = Texture.EMPTY;
    }
  }

  private showSlices(texture: Texture): void {
    const [top = 0, right = 0, bottom = 0, left = 0] = this.grid.split(',').map((border) => Number(border) || 0);
    if (this.slices === undefined) {
      this.slices = new NineSliceSprite({ texture });
      this.content.addChild(this.slices);
    }
    const { slices } = this;
    slices.visible = true;
    slices.texture = texture;
    slices.topHeight = top;
    slices.rightWidth = right;
    slices.bottomHeight = bottom;
    slices.leftWidth = left;
    slices.setSize(this.width, this.height);
  }
}
