import type { SysId } from '../../defs/SysId';
import type { Node } from '../../engine';
import { type RoomKind, roomPicture } from '../../framework/places/rooms';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { UIHelp } from '../../framework/UIHelp';
import { LeadOnUI } from './LeadOn.ui';

const GAP = 24;
/** Words may come later. */
const LINE = 36;

export interface Lead {
  /** What the button says, and where it leads: to a system, or to what `press` opens. */
  readonly label: string;
  /** Before it opens, there is no button. */
  readonly system?: SysId;
  press?(): void;
  /** A picture above the words. Small notes have no room for it, and a window that stands in a room needs none. */
  readonly place?: RoomKind;
}

/**
 * Gives the words that an empty list shows a button that leads on, and a picture. They come and go with the words.
 *
 *     leadOn(this.ui.lb_none, { label: '去集市', system: SysId.SHOP, place: 'counting' });
 */
export function leadOn(words: Node, { label, system, press, place }: Lead): void {
  const lead = new LeadOnUI();
  const { img_place, btn_lead } = lead;
  lead.pos((words.width - lead.width) / 2, 0);
  lead.mouseThrough = true;
  btn_lead.y = Math.max(LINE, words.height, ...words.children.map((child) => child.y + child.height)) + GAP;
  lead.height = btn_lead.y + btn_lead.height;
  btn_lead.label = label;
  img_place.y = -img_place.height - GAP;
  if (place) img_place.skin = roomPicture(place, img_place.width, img_place.height);
  words.addChild(lead);
  const systems = SysOpenMng.gInst();
  btn_lead.visible = !system || systems.checkOpenSys(system, false);
  UIHelp.AddClick(btn_lead, lead, () => (system ? systems.OpenSys(system) : press?.()), [], true);
}
