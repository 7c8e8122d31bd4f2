/*
 * Fills one cell of the enemy list. refreshData reads head, frame, job mark and level from table
 * battleinside by the enemy's id, while the two bars come from the record that PBzhanyi keeps for
 * the event and the place.
 */
import { TableMng } from '../../../../../core/data/TableMng';
import { AttrId } from '../../../../../defs/GameEnum';
import { XiakeHelp } from '../../../../../ui/heroes/XiakeHelp';
import { GoodsInfoHelp } from '../../../../../ui/widgets/GoodsInfoHelp';
import { PBzhanyi } from '../PBzhanyi';
import { ZhanYiEventNpcUI } from './ZhanYiEventNpc.ui';

const BAR = 162;
/** Frames begin with this one. */
const LOWEST_QUALITY = 2;
const FULL = { hp: 100, anger: 4 };

export interface EventEnemy {
  readonly eventId: number;
  /** Its row of table `battleinside`, and its place among all. */
  readonly id: number;
  readonly pos: number;
}

/**
 * A bar is at least 1 and at most BAR wide: 50 of 100 gives 81, 0 gives 1, and 120 of 100 gives
 * 162.
 */
const barWidth = (value: number, full: number) => Math.min(BAR, Math.max(1, Math.floor((value / full) * BAR)));

/** An enemy of an event, with what earlier fights have left of it. */
export class ZhanYiEventNpc extends ZhanYiEventNpcUI {
  refreshData({ eventId, id, pos }: EventEnemy): void {
    const read = (field: 'quality' | 'forcetype' | 'lvl' | 'anger') => TableMng.v_n('battleinside', id, field);
    this.img_head.skin = GoodsInfoHelp.getNIQInfo(id, AttrId.Npc).iconskin;
    const quality = Math.max(LOWEST_QUALITY, read('quality'));
    XiakeHelp.setGenGoodBgSkin(this.img_bg, quality);
    XiakeHelp.setGenJobSkin(this.img_lx, read('forcetype'));
    XiakeHelp.setGenJobBgSkin(this.img_lxBg, quality);
    this.lb_lv.text = String(read('lvl'));
    // Without a record the enemy counts as unhurt and has the anger given in its table row.
    const left = PBzhanyi.getEventNpcInfoById(eventId, pos) ?? { hp: FULL.hp, anger: read('anger') };
    this.pl_hp.width = barWidth(left.hp, FULL.hp);
    this.pl_anger.width = barWidth(left.anger, FULL.anger);
  }
}
