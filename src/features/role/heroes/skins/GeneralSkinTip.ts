/*
 * Opens a popup for one skin: figure, coloured name, the hero it belongs to and a text, read from
 * table pifu by the item's id. create() builds and opens the view, and init() fills it. Loading
 * the module also registers the class by name, so that other code can reach it through the
 * helpers.
 */
import { provide, use } from '../../../../core/data/registry/helpers';
import { TableMng } from '../../../../core/data/TableMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import type { Item } from '../../../../proto';
import { getGenNameText } from '../../../../state/heroes/heroKinds';
import { getShowPinzColor } from '../../../../ui/heroes/heroPictures';
import { GeneralSkinTipUI } from './GeneralPifu.ui';

const FIGURE_SCALE = 0.6;

/** What a skin looks like, and where it can be had. */
export class GeneralSkinTip extends UILayer<GeneralSkinTipUI> {
  private constructor(private readonly item: Item) {
    super(GeneralSkinTipUI);
  }

  static create(item: Item): void {
    new GeneralSkinTip(item).open();
  }

  override init(): void {
    super.init();
    const { ui, item } = this;
    const row = TableMng.getTB('pifu');
    ui.lb_name.text = row.v_s(item.id, 'pifmingc');
    ui.lb_name.color = getShowPinzColor(row.v_n(item.id, 'pinz'));
    ui.lb_owner.text = getGenNameText(row.v_n(item.id, 'gid'));
    ui.lb_des.text = row.v_s(item.id, 'xs');
    SkeletonMng.addXiaKeZS(row.v_n(item.id, 'pifzsid'), ui.spr_xiake, 0, 0, FIGURE_SCALE);
    // The helper is looked up at the time of the click, and if none is registered the click does
    // nothing.
    UIHelp.AddClick(ui.btn_get, this, () => use('ToolsHelp')?.GetLocal(item.type, item.id), [], true);
  }
}

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    GeneralSkinTip: typeof GeneralSkinTip;
  }
}
provide('GeneralSkinTip', GeneralSkinTip);
