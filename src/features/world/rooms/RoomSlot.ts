/*
 * Draws one seat from a RoomHolder, or as free from null. The band and the press handler are fixed
 * when RoomBoard creates the slot, while show may run many times on it.
 */
import { PBrole } from '../../../core/data/PBrole';
import { GameColor } from '../../../core/text/GameColor';
import { UIHelp } from '../../../framework/UIHelp';
import { RoomSlotUI } from './RoomSlot.ui';

/** Who holds a room. */
export interface RoomHolder {
  readonly rid: string;
  readonly name: string;
  readonly quality: number;
  readonly model: number;
  readonly guild: string;
  /** A line below the name. */
  readonly line: string;
}

const SCALE = 0.72;

/** A seat with its holder, or with a sign that it is free. */
export class RoomSlot extends RoomSlotUI {
  constructor(band: string, press: () => void) {
    super();
    this.mouseEnabled = true;
    this.img_num.visible = band !== '';
    this.lb_band.text = band;
    UIHelp.AddClick(this, this, press);
  }

  show(holder: RoomHolder | null): void {
    const { spr_model, img_add, box_yes, img_army, img_my } = this;
    // Cleared before the early return, or a seat that has become free would keep its last figure.
    spr_model.destroyChildren();
    img_add.visible = holder === null;
    box_yes.visible = holder !== null;
    img_army.visible = Boolean(holder?.guild);
    img_my.visible = holder?.rid === PBrole.getRid();
    if (!holder) return;
    UIHelp.getActionUnitNoShadow(null, spr_model, 0, 0, holder.model, SCALE);
    this.lb_name.text = holder.name;
    this.lb_name.color = GameColor.getColorScene(holder.quality);
    // Spreading splits by code point, so a first character made of two UTF-16 units stays whole;
    // an empty name gives an empty flag.
    this.lb_army.text = [...holder.guild][0] ?? '';
    this.lb_zl.text = holder.line;
  }
}
