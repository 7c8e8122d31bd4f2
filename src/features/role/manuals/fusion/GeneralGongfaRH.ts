import { request } from '../../../../core/net/request';
import { AttrId } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import { OneAtATime } from '../../../../framework/OneAtATime';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GongFaHelp } from '../../../../state/manuals/GongFaHelp';
import { GeneralGongfaRHUI } from './GeneralGongfaRH.ui';
import './GenGfRHItem1';
import { GenGfRHItem2 } from './GenGfRHItem2';
import { isCovered, MATERIALS, recipeOf } from './recipe';

const BAG_CHANGED = 1204;

/** Makes a manual from other manuals and things. */
export class GeneralGongfaRH extends UILayer<GeneralGongfaRHUI> {
  private selRHgfid = 0;
  private readonly fusion = new OneAtATime();

  static create(): void {
    if (SysOpenMng.gInst().checkOpenSys(SysId.GONGFA_RH, true)) new GeneralGongfaRH(GeneralGongfaRHUI).open();
  }

  override init(): void {
    super.init();
    // The first drawing had no manual chosen, and knows nothing of its materials.
    this.hear(BAG_CHANGED, () => {
      this.fusion.end();
      this.updateSel(this.selRHgfid);
    });
    const { list_item, btn_ronghe } = this.ui;
    UIHelp.ListCommonInit(list_item, GenGfRHItem2, {
      onRender: (cell, index) => cell.refreshData(list_item.array[index]!, this.selRHgfid, (id) => this.updateSel(id)),
    });
    UIHelp.AddClick(btn_ronghe, this, this.fuse, [], true);
    this.shows(() => this.updateSel(this.selRHgfid));
  }

  /** Chooses the manual to make; 0 for none. */
  updateSel(manualId: number): void {
    this.selRHgfid = manualId;
    const { list_item, btn_ronghe, spr_posc, spr_pos0, spr_pos1, spr_pos2 } = this.ui;
    const materials = manualId ? recipeOf(manualId).slice(0, MATERIALS) : [];
    list_item.array = GongFaHelp.getRHList();
    spr_posc.setTBID(manualId ? ItemCreateHelp.createItem(AttrId.GongFa, manualId, 1) : null, true);
    for (const [index, cell] of [spr_pos0, spr_pos1, spr_pos2].entries()) cell.setTBID(materials[index] ?? null, false);
    btn_ronghe.disabled = materials.length === 0 || !materials.every(isCovered);
  }

  private fuse(): void {
    if (this.fusion.begin()) request(1425, { id: this.selRHgfid });
  }
}
