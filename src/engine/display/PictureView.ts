import { PixiSprite, type Texture } from './pixi';
import { type Borders, Slices } from './Slices';
import './SlicesPipe';

/**
 * A picture that stretches to a size without scaling what lies in it, so that one container serves both the picture
 * and the children above it.
 */
export class PictureView extends PixiSprite {
  override renderPipeId = 'sprite';
  /** None for a picture that stretches as a whole. */
  slices: Slices | null = null;
  private stretchWidth: number | undefined = undefined;
  private stretchHeight: number | undefined = undefined;
  private offsetX = 0;
  private offsetY = 0;

  constructor() {
    super();
    this.allowChildren = true;
  }

  /** Without a value the side has its natural length. */
  stretch(width: number | undefined, height: number | undefined): void {
    if (width === this.stretchWidth && height === this.stretchHeight) return;
    this.stretchWidth = width;
    this.stretchHeight = height;
    this.onViewUpdate();
  }

  /** Shows a picture with its corner at the given place. */
  show(texture: Texture, x: number, y: number): void {
    if (x !== this.offsetX || y !== this.offsetY) {
      this.offsetX = x;
      this.offsetY = y;
      this.onViewUpdate();
    }
    this.texture = texture;
  }

  /** From now on the borders keep their widths; without them the picture stretches as a whole. */
  slice(borders: Borders | null): void {
    this.slices = borders && new Slices(this, borders);
    this.renderPipeId = borders ? 'slices' : 'sprite';
    if (this.parentRenderGroup) this.parentRenderGroup.structureDidChange = true;
    this.onViewUpdate();
  }

  override get visualBounds() {
    const bounds = super.visualBounds;
    const { orig } = this.texture;
    const sx = this.stretchWidth === undefined ? 1 : this.stretchWidth / orig.width;
    const sy = this.stretchHeight === undefined ? 1 : this.stretchHeight / orig.height;
    bounds.minX = bounds.minX * sx + this.offsetX;
    bounds.maxX = bounds.maxX * sx + this.offsetX;
    bounds.minY = bounds.minY * sy + this.offsetY;
    bounds.maxY = bounds.maxY * sy + this.offsetY;
    return bounds;
  }

  protected override updateBounds(): void {
    const { minX, minY, maxX, maxY } = this.visualBounds;
    this._bounds.set(minX, minY, maxX, maxY);
  }
}
