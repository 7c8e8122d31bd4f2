/*
 * Shows one figure with a name plate over its head and passes taps on it to the callback from the
 * constructor. Each update stores the record, so a tap hands over the latest one, while the model
 * is only fetched again when `mxId` changes.
 */
import { UIHelp } from '../../framework/UIHelp';
import type { ActionUnit } from '../../gfx/model/ActionUnit';
import { XiakeHelp } from '../../ui/heroes/XiakeHelp';
import { JiangHuNpcAuUI } from './JiangHuNpcAu.ui';
import type { Marker } from './MarkerSet';
import { onTap } from './onTap';

const SCALE = 0.5;
const GAP = 6;

/** Somebody who stands on a map and can be tapped. */
export interface JiangHuNpcVo<Data = unknown> {
  readonly uid: string;
  readonly openId: number;
  readonly mx_x: number;
  readonly mx_y: number;
  readonly mxId: number;
  readonly name: string;
  readonly npcPz: number;
  readonly action: string;
  readonly data: Data;
}

/** His figure and his name in the colour of his quality. */
export class JiangHuNpcAu<Data> extends JiangHuNpcAuUI implements Marker<JiangHuNpcVo<Data>> {
  private model: ActionUnit | null = null;
  private npc: JiangHuNpcVo<Data> | null = null;

  constructor(tap: (npc: JiangHuNpcVo<Data>) => void) {
    super();
    this.mouseEnabled = true;
    // Before the first update there is no record, and a tap does nothing.
    onTap(this, () => {
      if (this.npc) tap(this.npc);
    });
  }

  update(npc: JiangHuNpcVo<Data>): void {
    // Must be compared before `npc` is replaced; on the first update the old id is undefined, so
    // the model is made.
    const isNew = npc.mxId !== this.npc?.mxId;
    this.npc = npc;
    this.lb_name.text = npc.name;
    this.lb_name.color = XiakeHelp.getShowPinzColor(npc.npcPz, true);
    if (!isNew) return;
    this.model = UIHelp.getActionUnitNoShadow(this.model, this.spr_model, 0, 0, npc.mxId, SCALE, 0, npc.action);
    const { img_name, spr_model, model } = this;
    // Scales the head height like the model, then leaves GAP above it: a head at -200 gives 180 -
    // 100 - 34 - 6 = 40.
    img_name.y = spr_model.y + SCALE * model.getHeadY() - img_name.height - GAP;
  }
}
