/*
 * Draws the choice of industry type and level, and writes what is picked straight into the filter
 * object that the opener handed in. Every draw reads the table again, offers one cell per type and
 * then the levels that exist for the chosen type. A tap changes the filter and redraws both rows
 * from it, so the marks always follow the filter.
 */
import type { Node } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { SaijiChanyeChoiceUI, SaijiChanyeSel2UI } from './hub.ui';
import { allIndustries, sayIndustry } from './industries';
import type { IndustryFilter } from './industrySums';

const PITCH = 186;

interface Choice {
  readonly label: string;
  readonly isOn: boolean;
  choose(): void;
}

/** Chooses which industries the list shows. */
export class SaijiChanyeSel2 extends UILayer<SaijiChanyeSel2UI> {
  private constructor(
    private readonly filter: IndustryFilter,
    private readonly changed: () => void,
  ) {
    super(SaijiChanyeSel2UI);
  }

  static create(filter: IndustryFilter, changed: () => void): void {
    new SaijiChanyeSel2(filter, changed).open();
  }

  override init(): void {
    super.init();
    // Levels are offered for one type only, so 0, which stands for all, gives way to 1; a type
    // chosen earlier stays.
    this.filter.type ||= 1;
    this.show();
  }

  private show(): void {
    const { filter, ui } = this;
    const all = allIndustries();
    // Keeps the first industry of each type: with types 1, 1, 2 the indexes 0 and 2 remain.
    const firsts = all.filter(({ type }, index) => all.findIndex((one) => one.type === type) === index);
    const levels = new Set(all.filter(({ type }) => type === filter.type).map(({ level }) => level));
    const types = firsts.map(({ type, name }) => {
      return { label: name, isOn: type === filter.type, choose: () => this.chooseType(type) };
    });
    fill(ui.box_type, types);
    fill(
      ui.box_lv,
      [...levels]
        .sort((a, b) => a - b)
        .map((level) => {
          const label = sayIndustry('chanye_tip9', level);
          return { label, isOn: level === filter.level, choose: () => this.chooseLevel(level) };
        }),
    );
  }

  private chooseType(type: number): void {
    if (type === this.filter.type) return;
    // The old level may not exist for the new type, so it goes back to 0.
    Object.assign(this.filter, { type, level: 0 });
    this.show();
  }

  /** Once more takes the choice back. */
  private chooseLevel(level: number): void {
    this.filter.level = level === this.filter.level ? 0 : level;
    this.show();
    this.changed();
  }
}

function fill(row: Node, choices: readonly Choice[]): void {
  // Without this, each redraw would put its cells on top of the former ones.
  row.destroyChildren();
  for (const [index, { label, isOn, choose }] of choices.entries()) {
    const cell = row.addChild(new SaijiChanyeChoiceUI());
    cell.x = index * PITCH;
    cell.btn_choice.label = label;
    cell.btn_choice.selected = isOn;
    UIHelp.AddClick(cell.btn_choice, row, choose);
  }
}
