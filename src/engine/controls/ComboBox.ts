/*
 * Draws a closed field with a caption and an arrow; a click puts a `DropDown` on the stage over
 * everything else. The index which that list reports by `change` goes into `selectedIndex`, and
 * the caption reads its text from there.
 */
import { stage } from '../display/Stage';
import { Label } from '../text/Label';
import { Choice } from './Choice';
import { DropDown } from './DropDown';

/** Shows the selected label; a tap opens the list of all. */
export class ComboBox extends Choice {
  private readonly caption = new Label();
  private list: DropDown | undefined = undefined;

  constructor() {
    super();
    this.addChild(this.caption);
    this.caption.valign = 'middle';
    this.caption.overflow = 'shrink';
    this.on('click', this, this.open);
  }

  get selectedLabel(): string {
    return this.options[this.selectedIndex] ?? '';
  }

  override onDisable(): void {
    // The open list is a child of the stage, not of this node, so it has to be closed here.
    this.list?.destroy();
  }

  protected override optionsChanged(): void {
    this.caption.text = this.selectedLabel;
  }

  protected override selectionChanged(): void {
    this.caption.text = this.selectedLabel;
  }

  protected override measureWidth(): number {
    return 260;
  }

  protected override measureHeight(): number {
    return 48;
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    const { width, height } = this;
    // At 260 by 48 the caption spans 12 to 224, which keeps it clear of the arrow, whose left edge
    // lies near 229.
    this.caption.pos(12, 0).size(width - 24 - height / 2, height);
    this.caption.fontSize = Math.max(18, Math.round(height / 2));
    const [x, y, half] = [width - height / 2, height / 2, height / 7];
    this.graphics
      .clear()
      .drawRect(0, 0, width, height, '#f4ecda', '#8b7a55', 2)
      .drawPoly([x - half, y - half / 2, x + half, y - half / 2, x, y + half], '#5e6462');
  }

  private open(): void {
    const { x, y } = this.localToGlobal({ x: 0, y: 0 });
    // The far corner is converted as well, so that the list gets the size the field has on the
    // stage, with any scale in it.
    const corner = this.localToGlobal({ x: this.width, y: this.height });
    const place = { x, y, width: corner.x - x, height: corner.y - y };
    this.list = stage.addChild(new DropDown(this.options, this.selectedIndex, place));
    this.list.on('change', this, this.choose);
  }

  private choose(index: number): void {
    this.selectedIndex = index;
  }
}
