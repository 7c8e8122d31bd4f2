import { OfficeSeat } from './OfficeSeat';
import type { Offices } from './Offices';
import { OfficeCellUI } from './offices.ui';

const HEAD = 106;

/** One office of the board. A touch appoints somebody, or tells about the office. */
export class OfficeCell extends OfficeCellUI {
  private readonly seat: OfficeSeat;

  constructor(offices: Offices, id: number) {
    super();
    this.seat = new OfficeSeat(this, offices, id, HEAD);
  }

  update(): void {
    this.seat.update();
  }
}
