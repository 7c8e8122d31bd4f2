/*
 * Puts one slot at its spot on the wheel when it is built, then fills it for a hero on each
 * updateData. An empty place shows the add sign and its own name; a worn piece shows its icon and
 * level. Both red marks are asked from SecretHelp.
 */
import { Lang } from '../../../core/text/Lang';
import { SecretSlotUI, WHEEL } from './Secret.ui';
import { SecretHelp } from './SecretHelp';

const RADIUS = 178 * WHEEL.scale;
/** Slot 5 stands on the right, and the others follow against the clock. */
const angleOf = (pos: number): number => ((5 - pos) * 60 * Math.PI) / 180;

/** One of the six places on the wheel. */
export class SecretSlot extends SecretSlotUI {
  constructor(private readonly place: number) {
    super();
    const centre = WHEEL.size / 2;
    const angle = angleOf(place);
    const half = 65 * WHEEL.scale;
    this.scale(WHEEL.scale, WHEEL.scale);
    // Place 2 gives 180 degrees, so it lands one RADIUS to the left of the centre, less the offset
    // half.
    this.pos(centre + Math.cos(angle) * RADIUS - half, centre + Math.sin(angle) * RADIUS - half);
  }

  updateData(heroId: string): void {
    const { place } = this;
    const worn = SecretHelp.getSecretMapById(heroId).get(place);
    this.img_add.visible = !worn;
    this.img_icon.visible = worn !== undefined;
    if (worn) this.img_icon.skin = SecretHelp.getBigIcon(worn.partId);
    this.lb_intensify.text = worn ? `+${worn.lv}` : Lang.v('secret', `part_name_${place}`);
    this.img_redAdd.visible = SecretHelp.isWearRed(place, heroId);
    this.img_redIntensify.visible = SecretHelp.isIntensifyRed(place, heroId);
  }
}
