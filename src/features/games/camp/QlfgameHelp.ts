import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlText } from '../../../core/text/HtmlText';
import type { Point } from '../../../engine';

/** Rows of table `qlf_const`. */
const Row = { grid: 1, field: 2, speed: 3, faster: 8, last: 12, countdown: 18 };
export const FIELD = { width: 1536, height: 2048 };
const RIGHT = 2;
/** The ways of the models: the camps face each other. */
const TO_LEFT = 6;
const TO_RIGHT = 2;

/** Tips that lead a player into the battle. */
export enum TipStatus {
  waits = 0,
  open = 1,
  seen = 2,
}

/** The numbers of the battle of two camps, and what its views share. */
export class QlfgameHelp {
  static showCampStatus = TipStatus.waits;
  static showCommandStatus = TipStatus.waits;
  /** The result is there. */
  static gameOver = false;
  /** The tool chosen last. */
  static selToolIndex = -1;
  /** The side of a cell. */
  static gridSize = 0;
  static batWidth = 0;
  static batHeight = 0;
  /** Points a second. */
  static mspeed = 0;
  /** Seconds that are counted aloud before the start. */
  static dumiaotime = 10;
  /** Minutes after the start. */
  static acce_min = 10;
  static todead_min = 12;

  static resetData(): void {
    QlfgameHelp.showCampStatus = TipStatus.waits;
    QlfgameHelp.showCommandStatus = TipStatus.waits;
  }

  static initTbData(): void {
    const number = (row: number) => TableMng.v_n('qlf_const', row, 'args');
    const [width = 0, height = 0] = TableMng.v_s('qlf_const', Row.field, 'args').split('_').map(Number);
    QlfgameHelp.gridSize = number(Row.grid);
    QlfgameHelp.batWidth = width;
    QlfgameHelp.batHeight = height;
    QlfgameHelp.mspeed = number(Row.speed);
    QlfgameHelp.dumiaotime = number(Row.countdown);
    QlfgameHelp.acce_min = number(Row.faster);
    QlfgameHelp.todead_min = number(Row.last);
  }

  static getModelWay(camp: number): number {
    return camp === RIGHT ? TO_LEFT : TO_RIGHT;
  }

  /** The middle of a cell, in points of the field's picture. */
  static gridTopx(x: number, y: number): Point {
    const { gridSize, batHeight } = QlfgameHelp;
    const top = (FIELD.height - batHeight) / 2;
    return { x: x * gridSize + gridSize / 2, y: y * gridSize + gridSize / 2 + top };
  }

  /** What a rank brings; "" without one. */
  static getRankData(rank: number, win: boolean): string {
    const table = TableMng.getTB('qlf_rank');
    const row = table.aIds.find((id) => {
      const [first = 0, last = 0] = table.v_s(id, 'rank').split('_').map(Number);
      return first <= rank && rank <= last;
    });
    return row === undefined ? '' : table.v_s(row, win ? 'win_reward' : 'defeat_reward');
  }

  /** Whom a tool calls for a camp: "camp_kind_count". */
  static getNpcInfo(tool: number, camp: number): string {
    const called = TableMng.v_s('qlf_prop', tool, 'summon').split(',');
    return called.find((entry) => entry.split('_')[0] === String(camp)) ?? '';
  }

  /** Name and count of such an entry, in the colour of the kind; `mode` 2 stands over the field. */
  static getNameAddCnt(entry: string, mode = 1): string {
    if (!entry) return '';
    const [, kind = 0, count = 0] = entry.split('_').map(Number);
    const quality = TableMng.v_n('qlf_npc', kind, 'type');
    const color = GameColor.getColor(quality, mode === 2);
    return HtmlText.font(`${TableMng.v_s('qlf_npc', kind, 'name')}X${count}`, color);
  }
}
