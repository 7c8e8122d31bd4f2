/*
 * Adds a close button and a title plate to the panel ground it is attached to. Creation and
 * placing are split: awake makes the nodes and parks them far to the left, and update moves them
 * once the owner has a real width. The plate and the name picture depend on the owner having an
 * Image child; the close button doesn't.
 */
import { UIOpen } from '../../core/data/registry/openers';
import { Image, registerScript, Script } from '../../engine';

const ELEMENT = 'res/common/element/';
const CLOSE_FROM_RIGHT = 37;

/**
 * The x of -1000 keeps the picture out of sight until update can work out its place.
 */
function centred(skin: string, y: number): Image {
  const image = new Image(skin);
  image.anchorX = image.anchorY = 0.5;
  return image.pos(-1000, y);
}

/** Gives a panel's ground its title plate and its close button, as soon as the panel knows its width. */
export class PlugTitleClose extends Script {
  private img_name: Image | undefined;
  private tile_bg: Image | undefined;
  private img_close!: Image;
  /**
   * Set once the nodes are placed; a later change of width doesn't move them.
   */
  private loadback = false;

  override awake(): void {
    const { owner } = this;
    this.img_name = owner.children.find((child) => child instanceof Image);
    this.img_close = centred(`${ELEMENT}vq_btn_close.png`, owner.y + 30);
    // The button becomes a sibling of the ground, so its place is counted in the parent's
    // coordinates. The plate is a child and is counted from the ground itself.
    owner.parent?.addChild(this.img_close);
    UIOpen.AddClick?.(this.img_close, this.img_close, () => UIOpen.CloseCurrUI?.(), [], true);
    if (!this.img_name) return;
    this.img_name.anchorX = this.img_name.anchorY = 0.5;
    // The plate is added after the name picture and would cover it without this.
    this.img_name.zOrder = 2;
    this.tile_bg = owner.addChild(centred(`${ELEMENT}vq_titlebg_04.png`, 25));
  }

  override update(): void {
    const { width, x } = this.owner;
    // A width of 0 or 1 means that the ground has no size yet. With x 0 and width 720 the button's
    // centre lands at 720 - 37 = 683 and the plate's at 360.
    if (this.loadback || width <= 1) return;
    this.loadback = true;
    this.img_close.x = x + width - CLOSE_FROM_RIGHT;
    if (!this.tile_bg) return;
    this.tile_bg.x = width / 2;
    this.img_name?.pos(this.tile_bg.x, this.tile_bg.y);
  }

  setTitle(skin: string): void {
    if (this.img_name) this.img_name.skin = skin;
  }

  setCloseImg(skin: string): void {
    this.img_close.skin = skin;
  }

  setTitleBg(skin: string): void {
    if (this.tile_bg) this.tile_bg.skin = skin;
  }

  getTitleImg(): Image | undefined {
    return this.img_name;
  }

  /**
   * Created in awake, so there is nothing to return before the script has woken.
   */
  getCloseImg(): Image {
    return this.img_close;
  }

  getTitleBgImg(): Image | undefined {
    return this.tile_bg;
  }
}

registerScript('script/plugins/PlugTitleClose', PlugTitleClose);
