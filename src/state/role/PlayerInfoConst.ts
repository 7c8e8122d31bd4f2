/** The buttons on another player's card. */
export class PlayerInfoConst {
  static readonly BTN_W = 266;
  static readonly BTN_H = 89;
  static readonly DEFAULT_BTN_IDS = [
    'btn_fight',
    'btn_chat',
    'btn_black',
    'btn_no_black',
    'btn_apply',
    'btn_delete',
  ] as const;
  /** What a card opened from the guild has besides. */
  static readonly FACTION_BTN_IDS = ['btn_ren_ming', 'btn_ba_mian', 'btn_ti_chu', 'btn_tan_he'] as const;

  /** Between two columns lies more room than between three. */
  static columnSpace(columns: number): number {
    return columns === 2 ? 78 : 4;
  }

  static listWidth(columns: number): number {
    return columns * PlayerInfoConst.BTN_W + (columns - 1) * PlayerInfoConst.columnSpace(columns);
  }

  static listHeight(rows: number, rowSpace: number): number {
    return rows * PlayerInfoConst.BTN_H + (rows - 1) * rowSpace;
  }
}
