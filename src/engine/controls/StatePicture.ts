import { PictureNode } from '../display/PictureNode';
import { NineSliceSprite, Texture } from '../display/pixi';
import { Skin } from '../display/Skin';
import { sides } from './sides';
import { stateTexture } from './stateTexture';

/** A picture that holds several states, one below the other, and shows one of them. Event: `loaded`. */
export abstract class StatePicture extends PictureNode {
  private readonly source = new Skin((late) => this.pictureChanged(late));
  private stateCount: 1 | 2 | 3 = 1;
  private shownState = 0;
  private borders = '';
  private slices: NineSliceSprite | undefined = undefined;

  get skin(): string {
    return this.source.path;
  }
  set skin(value: string) {
    if (!this.destroyed) this.source.path = value;
  }

  get states(): 1 | 2 | 3 {
    return this.stateCount;
  }
  set states(value: 1 | 2 | 3) {
    if (value === this.stateCount || this.destroyed) return;
    this.stateCount = value;
    this.show();
    this.contentChanged();
  }

  /** Widths of the borders that are not stretched: "top,right,bottom,left". */
  get sliceGrid(): string {
    return this.borders;
  }
  set sliceGrid(value: string) {
    if (value === this.borders || this.destroyed) return;
    this.borders = value;
    this.show();
  }

  override reloadSkins(paths: ReadonlySet<string>): void {
    this.source.reload(paths);
    super.reloadSkins(paths);
  }

  override destroy(): void {
    super.destroy();
    this.source.path = '';
  }

  /** The state to show, from 0 on. */
  protected abstract get state(): number;

  /** To be called when `state` may have changed. */
  protected stateChanged(): void {
    if (this.state !== this.shownState && !this.destroyed) this.show();
  }

  protected override measureWidth(): number {
    return this.source.texture?.width ?? 0;
  }

  protected override measureHeight(): number {
    return (this.source.texture?.height ?? 0) / this.stateCount;
  }

  protected override sizeChanged(): void {
    this.slices?.setSize(this.width, this.height);
    super.sizeChanged();
  }

  private pictureChanged(late: boolean): void {
    this.show();
    if (this.destroyed) return;
    this.contentChanged();
    if (late) this.event('loaded');
  }

  private show(): void {
    const picture = this.source.texture;
    this.shownState = this.state;
    const part = picture ? stateTexture(picture, this.stateCount, this.shownState) : Texture.EMPTY;
    const sliced = picture !== null && this.borders !== '';
    this.view.texture = sliced ? Texture.EMPTY : part;
    if (sliced || this.slices) this.showSlices(sliced ? part : Texture.EMPTY);
  }

  private showSlices(part: Texture): void {
    if (!this.slices) {
      this.slices = new NineSliceSprite({ texture: part });
      this.content.addChild(this.slices);
    }
    const { slices } = this;
    const [top, right, bottom, left] = sides(this.borders);
    slices.visible = part !== Texture.EMPTY;
    slices.texture = part;
    slices.topHeight = top;
    slices.rightWidth = right;
    slices.bottomHeight = bottom;
    slices.leftWidth = left;
    slices.setSize(this.width, this.height);
  }
}
