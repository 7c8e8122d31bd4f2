/*
 * Lists the player's weapons that fit one place of a hero, and lets him put one on or take it off.
 * create() filters and sorts the weapons, and pairs each with the hero so that a row can tell
 * whose it is. A row only sends the request; the window closes when one of the CLOSED_BY messages
 * is heard.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { GameColor } from '../../../core/text/GameColor';
import { AttrId } from '../../../defs/GameEnum';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { SbVo } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { bestFirst } from './bestFirst';
import { PBshenbing } from './PBshenbing';
import type { PosType } from './ShenBingConst';
import { ShenBingWearItemUI, ShenBingWearUI } from './ShenBingTips.ui';
import { getLangStr, getShenBingPos, getShenBingPosName, getShenBingPz, nameOf } from './weapons';

/** What leads to new weapons. */
const SOURCE_ITEM = 3000014;
/**
 * ShenBingSys hears these as well, so the window below is redrawn by the same message that closes
 * the list.
 */
const CLOSED_BY = [4363, 4364, 4365] as const;

interface WearRow {
  readonly weapon: SbVo;
  readonly heroId: string;
}

class ShenBingWearItem extends ShenBingWearItemUI {
  refreshData({ weapon, heroId }: WearRow, index: number): void {
    const { id, gid, sysId, breakLv, quenching, castLv } = weapon;
    // gid is the id of the wearer and empty for a free weapon. The row's label and its request
    // both follow from this.
    const isOwn = gid === heroId;
    const cell = GoodsItem.of(this.item, { opensTips: false });
    cell.UpdateByItem(PBshenbing.getShenBingItem(weapon));
    cell.showNum(false);
    cell.addClick(this, () => UIOpen.ShenBingTipShow?.(sysId, id));
    this.lb_name.text = nameOf(weapon);
    this.lb_name.color = GameColor.getColor(getShenBingPz(sysId, castLv));
    this.lb_type.text = getLangStr('level_short', getShenBingPosName(sysId), breakLv, quenching);
    // A wearer's id that finds no hero leaves the line blank, just as a free weapon does.
    const wearer = gid ? XiakeHelp.getGenByid(gid) : undefined;
    this.lb_xiake.text = wearer ? getLangStr('worn_by', XiakeHelp.getGenNameText(wearer.sysId)) : '';
    // His own weapon gets btn_3 and is taken off; one worn by another hero gets btn_2 and a free
    // one btn_0, and both of these are put on.
    this.btn_ok.label = getLangStr(isOwn ? 'btn_3' : gid ? 'btn_2' : 'btn_0');
    UIHelp.AddClick(this.btn_ok, this, () => (isOwn ? PBshenbing.reqDown(id) : PBshenbing.reqUp(id, heroId)));
    // Only the first row reports that the list is there; the others stay silent.
    if (index === 0) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.ShenBingWearList);
  }
}

/** The weapons for one place of a hero: his own first, then free ones, then those of others. */
export class ShenBingWear extends UILayer<ShenBingWearUI> {
  constructor(private readonly rows: readonly WearRow[]) {
    super(ShenBingWearUI);
  }

  static create(pos: PosType, heroId: string): void {
    const weapons = PBshenbing.shenbingList.filter(({ sysId }) => getShenBingPos(sysId) === pos);
    // With nothing for this place, the source item is shown instead of an empty list.
    if (weapons.length === 0) use('ToolsHelp')?.GetLocal(AttrId.Tool, SOURCE_ITEM);
    else new ShenBingWear(sorted(weapons, heroId).map((weapon) => ({ weapon, heroId }))).open();
  }

  override init(): void {
    super.init();
    this.hear(CLOSED_BY, () => this.close());
    UIHelp.fillList(this.ui.list_item, ShenBingWearItem, this.rows);
  }
}

function sorted(weapons: readonly SbVo[], heroId: string): SbVo[] {
  // Earlier keys weigh more. A free weapon has an empty gid and gives 0, while one worn by "h12"
  // gives -3, so free ones come before those of others. The hero's own also has a negative second
  // key, but the 1 in the first has already put it on top. Quality, refined attributes and levels
  // settle the rest.
  return bestFirst(weapons, ({ gid, sysId, attrList, castLv, breakLv, quenching }) => [
    Number(gid === heroId),
    -gid.length,
    getShenBingPz(sysId, castLv),
    attrList.length,
    castLv,
    breakLv,
    quenching,
    sysId,
  ]);
}
