import { ScreenScript } from '../../core/host/plugins/ScreenScript';
import { registerScript } from '../../engine';
import { spareHeight } from './spareHeight';

/** Lets a node of a layout follow the lower edge of the screen, also when that moves while the view is open. */
export class Spare extends ScreenScript {
  sinks = '0';
  grows = '0';
  private given = 0;

  protected override fit(): void {
    const more = spareHeight(this.owner) - this.given;
    this.given += more;
    if (this.sinks !== '0') this.owner.y += Number(this.sinks) * more;
    if (this.grows !== '0') this.owner.height += Number(this.grows) * more;
  }
}

registerScript('script/places/Spare', Spare);
