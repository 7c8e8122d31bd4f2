/*
 * Hangs a title background, a label and a close button on its owner. awake adds them and shows the
 * title set so far; the first update that finds a real width places them across the panel.
 * updateTitle may come before or after either step, since it leaves the horizontal places alone.
 */
import { Image, Label, registerScript, Script } from '../../../engine';
import { UIOpen } from '../../data/registry/openers';

const COLOR = '#fefbed';

function centred(skin: string, y: number): Image {
  const image = new Image(skin);
  image.anchorX = image.anchorY = 0.5;
  image.y = y;
  return image;
}

/** Gives a panel its title and a close button. */
export class PlugUIImgTitle extends Script {
  title = '';
  showClose: boolean | string = true;
  private readonly close = centred('res/common/element/vq_btn_close.png', 24);
  private readonly ground = centred('res/common/element/vq_titlebg_04.png', 21);
  private readonly label = new Label();
  private placed = false;

  override awake(): void {
    this.close.visible = String(this.showClose) === 'true';
    UIOpen.AddClick?.(this.close, this, () => UIOpen.CloseCurrUI?.(), [], true);
    Object.assign(this.label, { fontSize: 48, color: COLOR, stroke: 1, strokeColor: COLOR, align: 'center', y: -2.5 });
    this.owner.addChildren(this.ground, this.label, this.close);
    this.updateTitle(this.title);
  }

  /** The panel's width may come later than the script. */
  override update(): void {
    const { width } = this.owner;
    // A width up to 1 counts as not laid out yet. Once placed, the parts ignore later widths.
    if (this.placed || width <= 1) return;
    this.placed = true;
    this.label.width = width;
    // For a width of 900 the background stands at 478 and the button at 860.
    this.ground.x = 28 + width / 2;
    this.close.x = width - 40;
  }

  updateTitle(text: string): void {
    this.title = text;
    this.label.text = text;
    this.ground.visible = text !== '';
    this.close.y = text === '' ? 39 : 24;
  }
}

registerScript('script/plugins/PlugUIImgTitle', PlugUIImgTitle);
