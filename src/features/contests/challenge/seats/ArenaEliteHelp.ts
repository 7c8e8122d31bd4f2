import { ConstHelp } from '../../../../core/data/ConstHelp';
import { TableMng } from '../../../../core/data/TableMng';
import { AttrStrHelp } from '../../../../core/text/AttrStrHelp';
import { textsOf } from '../../../../core/text/textsOf';
import { AttrId } from '../../../../defs/GameEnum';
import type { GC_3782, Item } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { PBarenaelite } from './PBarenaelite';

/** Lost challenges that make the defenders one level stronger. */
const LOSSES_A_LEVEL = 51;

export const text = textsOf('arenaelite');

const levelsOf = (units: readonly Item[]) => units.reduce((sum, { num }) => sum + num, 0);

/** What a seat brings, and who defends it while nobody holds it. */
export class ArenaEliteHelp {
  static getTitleAttrs(titleId: number): string[] {
    const ability = TableMng.v_s('title', titleId, 'ability');
    return AttrStrHelp.parseAttrMapToStrs(AttrStrHelp.parseAttrStrToMap(ability));
  }

  static lineUpOf(seatId: number): number {
    return TableMng.v_n('supreme_seat', seatId, 'npc');
  }

  /**
   * Whoever holds the seat defends it himself; his power is that of the last victory over it. That of the game's own
   * defenders grows with their levels.
   */
  static defenceOf({ seatId, playerId, record, lostCnt, worldLv }: GC_3782): { power: number; units: Item[] } {
    const victory = record.find(({ isWin }) => isWin);
    const holder = PBarenaelite.getElites().find((seat) => seat.seatId === seatId);
    if (Number(playerId) > 0 && victory && holder) {
      return { power: Number(victory.zhanli), units: [ItemCreateHelp.createItem(AttrId.General, holder.avatar, 1)] };
    }
    const units = ArenaEliteHelp.getNpcArray(seatId, lostCnt, worldLv);
    const levels = levelsOf(units) / Math.max(1, levelsOf(ArenaEliteHelp.getNpcArray(seatId, 0)));
    const power = Math.round(TableMng.v_n('battleout', ArenaEliteHelp.lineUpOf(seatId), 'tjzl') * levels);
    return { power, units };
  }

  static getNpcArray(seatId: number, lostCount: number, worldLevel = Number.POSITIVE_INFINITY): Item[] {
    const stronger = Math.floor(lostCount / ConstHelp.getConstNumber(LOSSES_A_LEVEL));
    return TableMng.v_s('battleout', ArenaEliteHelp.lineUpOf(seatId), 'zdz')
      .split(',')
      .filter((unit) => Number(unit) > 0)
      .map((unit) => {
        const level = TableMng.v_n('battleinside', unit, 'lvl') + stronger;
        return ItemCreateHelp.createItem(AttrId.Npc, unit, Math.min(level, worldLevel));
      });
  }
}
