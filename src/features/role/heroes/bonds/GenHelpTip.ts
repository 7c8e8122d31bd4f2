import { type HtmlLabel, type Node, stage } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { gainedBondLines, ownBondLines } from './bondTexts';
import { GenHelpTipUI } from './GenHelpSys.ui';

const WIDTH = 560;
const SPACE = 14;
/** What stands around the lines, and the room that they have. */
const FRAME = 159;
const [LEAST, MOST] = [130, 410];
/** Between the tip and what it tells about. */
const GAP = 10;

/** Bonds, line by line, below the row that was touched; above it when there is no room. */
export class GenHelpTip extends UILayer<GenHelpTipUI> {
  override uihideIgnore = true;

  private constructor(
    private readonly row: Node,
    private readonly lines: readonly string[],
  ) {
    super(GenHelpTipUI);
  }

  /** All bonds of a kind of hero. */
  static create(row: Node, kind: number): void {
    new GenHelpTip(row, ownBondLines(kind)).open();
  }

  /** The bonds that a hero would complete from an assist slot. */
  static createGained(row: Node, heroId: string, slot: number): void {
    new GenHelpTip(row, gainedBondLines(heroId, slot)).open();
  }

  override init(): void {
    super.init();
    for (const line of this.lines) {
      const label = UIHelp.createNewHDE({ color: '#2b3538', fontSize: 28, width: WIDTH, leading: 6 });
      label.html = line;
      this.ui.box_lines.addChild(label);
    }
    this.resize();
  }

  override resize(): void {
    super.resize();
    const { root, box_lines } = this.ui;
    const lines = box_lines.children.reduce((sum, line) => sum + (line as HtmlLabel).contentHeight + SPACE, 0);
    const height = FRAME + Math.min(Math.max(lines, LEAST), MOST);
    const { y } = this.row.localToGlobal({ x: 0, y: 0 });
    const below = y + this.row.height + GAP;
    const top = below + height < stage.height ? below : y - GAP - height;
    // The frame closes round its lines from both ends.
    root.y = top - (root.height - height) / 2;
  }
}
