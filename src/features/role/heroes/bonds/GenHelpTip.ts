import { UIHelp } from '../../../../ui/framework/UIHelp';
import { UILayer } from '../../../../ui/framework/UILayer';
import { gainedBondLines, ownBondLines } from './bondTexts';
import { GenHelpTipUI } from './GenHelpSys.ui';

const WIDTH = 560;

/** Bonds, line by line. */
export class GenHelpTip extends UILayer<GenHelpTipUI> {
  override uihideIgnore = true;

  private constructor(private readonly lines: readonly string[]) {
    super(GenHelpTipUI);
  }

  /** All bonds of a kind of hero. */
  static create(kind: number): void {
    new GenHelpTip(ownBondLines(kind)).open();
  }

  /** The bonds that a hero would complete from an assist slot. */
  static createGained(heroId: string, slot: number): void {
    new GenHelpTip(gainedBondLines(heroId, slot)).open();
  }

  override init(): void {
    super.init();
    for (const line of this.lines) {
      const label = UIHelp.createNewHDE({ color: '#2b3538', fontSize: 28, width: WIDTH, leading: 6 });
      label.html = line;
      this.ui.box_lines.addChild(label);
    }
  }
}
