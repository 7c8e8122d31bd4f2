/*
 * Shows the name and the note of one place with a button that goes there. refreshData sets the
 * place or swaps it for another.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { CityPlaceUI } from './windows.ui';

/** A city that the player can go to. */
export interface Place {
  readonly name: string;
  readonly note: string;
  go(): void;
}

export class CityPlace extends CityPlaceUI {
  private place: Place | null = null;

  constructor() {
    super();
    // The place is looked up at the click, so this one listener serves later places too, and a
    // click before the first refreshData does nothing.
    UIHelp.AddClick(this.btn_ok, this, () => this.place?.go(), [], true);
  }

  refreshData(place: Place): void {
    this.place = place;
    this.lb_name.html = place.name;
    this.lb_power.html = place.note;
  }
}
