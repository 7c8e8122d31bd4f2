/*
 * Lets the player pick one quality from a list and hands it to a callback when the button confirms
 * it. `choose` moves the mark and remembers the quality, and nothing reaches the caller before
 * `confirm`.
 */
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { FuseQualityItemUI, FuseQualitySelectPopUI } from './CangJingGe.ui';

const PITCH = 86;

interface Words {
  readonly title: string;
  readonly note: string;
}

/** Chooses the quality up to which things are recycled. */
export class FuseQualitySelectPop extends UILayer<FuseQualitySelectPopUI> {
  /**
   * Runs parallel to `qualities`: the row at an index stands for the quality at the same index.
   */
  private rows: FuseQualityItemUI[] = [];

  private constructor(
    private readonly qualities: readonly number[],
    private chosen: number,
    private readonly confirmed: (quality: number) => void,
    private readonly words: Words | undefined,
  ) {
    super(FuseQualitySelectPopUI);
  }

  /** Without words of its own the choice is about drawn manuals. */
  static create(
    qualities: readonly number[],
    current: number,
    confirmed: (quality: number) => void,
    words?: Words,
  ): void {
    new FuseQualitySelectPop(qualities, current, confirmed, words).open();
  }

  override init(): void {
    super.init();
    const { sp_row, btn_ok, lb_title, lb_note } = this.ui;
    // Without `words` the texts of the layout stay as they are.
    if (this.words) [lb_title.text, lb_note.text] = [this.words.title, this.words.note];
    this.rows = this.qualities.map((quality, index) => {
      const row = sp_row.addChild(new FuseQualityItemUI());
      row.y = index * PITCH;
      row.btn_row.label = Lang.v('fuse', `select_quality_${quality}`);
      UIHelp.AddClick(row.btn_row, this, this.choose, [quality]);
      return row;
    });
    // Marks the current quality, so the rows have to exist by now. A value that isn't in the list
    // marks no row but is still handed over on confirming.
    this.choose(this.chosen);
    UIHelp.AddClick(btn_ok, this, this.confirm, [], true);
  }

  private choose(quality: number): void {
    this.chosen = quality;
    for (const [index, row] of this.rows.entries()) row.btn_row.selected = this.qualities[index] === quality;
  }

  private confirm(): void {
    // Closes first, so the callback runs with the popup already dismissed.
    this.close();
    this.confirmed(this.chosen);
  }
}
