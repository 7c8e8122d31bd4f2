/*
 * Lists offices with their pictures, what each is good for and how it opens. The window reads
 * everything from `Offices` once while it opens and listens for no messages, so later changes
 * don't reach its rows.
 */
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import type { Offices } from './Offices';
import { OfficePrivilegesUI, PrivilegeUI } from './offices.ui';

const NUMBER_COLOR = '#45516b';

export interface Privilege {
  readonly picture: string;
  readonly condition: string;
  readonly text: string;
}

export class PrivilegeRow extends PrivilegeUI {
  refreshData({ picture, condition, text }: Privilege): void {
    this.img_office.skin = picture;
    this.lb_lock.html = condition;
    this.lb_text.html = text;
  }
}

/** What all offices are good for. */
export class OfficePrivileges extends UILayer<OfficePrivilegesUI> {
  constructor(
    private readonly offices: Offices,
    private readonly ids: readonly number[],
  ) {
    super(OfficePrivilegesUI);
  }

  static create(offices: Offices, ids: readonly number[]): void {
    new OfficePrivileges(offices, ids).open();
  }

  override init(): void {
    super.init();
    const { offices, ids } = this;
    const rows = ids.map((id) => {
      const { picture, privilege: text } = offices.office(id);
      // Takes the fuller explanation, with its numbers coloured, where the offices have one, else
      // the brief condition; `??` keeps even an empty explanation.
      return { picture, text, condition: offices.howToOpen?.(id, NUMBER_COLOR) ?? offices.state(id).condition };
    });
    UIHelp.fillList(this.ui.list_item, PrivilegeRow, rows);
  }
}
