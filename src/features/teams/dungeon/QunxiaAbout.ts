/*
 * Fills the panel above the rooms with a chapter's name, advised power and rewards. `update` picks
 * the chapter and whether its first reward is still due, and redraws only when one of them has
 * changed; `showRewards` then builds the item cells.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { GoodsPrefab } from '../../../defs/GameEnum';
import type { Node } from '../../../engine';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import type { RoomAbout } from '../room/RoomKind';
import { QunxiaAboutUI } from './dungeon.ui';
import { PBqunxiahuicui } from './PBqunxiahuicui';
import { rewardsOf, text } from './QunxiaHelp';

const CELL = { w: 84, h: 84, spaceX: 12 } as const;

/**
 * Old cells are destroyed first, so a chapter without rewards leaves the holder empty.
 */
export function showRewards(
  holder: Node,
  chapter: number,
  isFirst: boolean,
  cell: { w: number; spaceX: number },
): void {
  holder.destroyChildren();
  const rewards = rewardsOf(chapter, isFirst);
  if (rewards.length === 0) return;
  const cells = GoodsItemMng.CreateGoodsNum(holder, GoodsPrefab.noname, rewards.length, cell);
  GoodsItemMng.UpdateGoodsItems(cells, rewards);
}

/** The chapter over its rooms. */
export class QunxiaAbout extends QunxiaAboutUI implements RoomAbout {
  private shown = '';

  update(isInside: boolean): void {
    const { enterPassId, chosenId, hasPass, passIds } = PBqunxiahuicui;
    const chapter = isInside ? enterPassId : chosenId;
    // Inside a room the room's own `hasPass` decides, outside the player's list of finished
    // chapters.
    const isFirst = isInside ? !hasPass : !passIds.includes(chapter);
    // Chapter 3 with its first reward due gives "3true"; once it is won, "3false" forces a redraw.
    const key = `${chapter}${isFirst}`;
    if (chapter === 0 || key === this.shown) return;
    this.shown = key;
    this.lb_title.text = `${text('pass', chapter)} ${TableMng.v_s('fubengk', chapter, 'mingc')}`;
    this.lb_power.text = text('advised', GameUtil.numberShow(TableMng.v_n('fubengk', chapter, 'guankaz')));
    showRewards(this.sp_rewards, chapter, isFirst, CELL);
  }
}
