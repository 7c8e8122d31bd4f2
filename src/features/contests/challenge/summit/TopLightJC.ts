import { Label } from '../../../../engine';
import { view } from '../../../../framework/view';
import { sumBuffs } from './buffs';
import { PBtoplight } from './PBtoplight';
import { TopLightJCUI } from './TopLightJC.ui';

const STEP_X = 371;
const STEP_Y = 53;
const STYLE = { color: '#2b3538', fontSize: 26 };

/** All buffs of the run together. */
export class TopLightJC extends view(TopLightJCUI) {
  override init(): void {
    super.init();
    const { attributes, others } = sumBuffs(PBtoplight.msg_GC_3791?.addition ?? []);
    for (const [index, line] of attributes.entries()) this.addLine(line, index % 2, Math.floor(index / 2));
    const below = Math.ceil(attributes.length / 2);
    for (const [index, line] of others.entries()) this.addLine(line, 0, below + index);
    this.ui.lb_none.visible = attributes.length + others.length === 0;
  }

  private addLine(line: string, column: number, row: number): void {
    const label = this.ui.pn_lines.addChild(new Label());
    Object.assign(label, STYLE);
    label.text = line;
    label.pos(column * STEP_X, row * STEP_Y);
  }
}
