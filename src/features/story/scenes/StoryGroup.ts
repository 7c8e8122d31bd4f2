import { TableMng } from '../../../core/data/TableMng';
import { StoryType } from './StoryType';
import { getSlotId, getStoryTBName } from './storyTables';

/** How much of a slot the player has seen. */
export enum SeenPart {
  none = 0,
  some = 1,
  all = 2,
}

/** One slot of a story, ready to play. */
export class StoryGroup {
  slotId = 0;
  /** The system in which the slot is played; -1 is the main city. */
  funcId = 0;
  /** The system whose tables hold the rows. */
  funcIDForTb = 0;
  storyIds: string[] = [];
  beforeBtl = true;
  /** Rows that were seen before are replayed at once. */
  quickPlay = false;
  playPro = SeenPart.none;
  saveJuqingId = 0;

  get isHalfSeen(): boolean {
    return this.playPro === SeenPart.some;
  }

  /** The grounds to which the story changes by itself. */
  get grounds(): string[] {
    return this.contentsOf(StoryType.noname27, this.storyIds);
  }

  /** Those that the player has seen. */
  get seenGrounds(): string[] {
    return this.contentsOf(StoryType.noname27, this.seenRows);
  }

  /** Whom he has seen appear. */
  get seenPeople(): string[] {
    return this.contentsOf(StoryType.juese_yddr, this.seenRows).map((content) => content.split('_')[0] ?? '');
  }

  private get seenRows(): string[] {
    return this.quickPlay ? this.storyIds.filter((id) => Number(id) <= this.saveJuqingId) : [];
  }

  /** Reads "slot" or "slot_system"; system 0 is the one whose tables are read. */
  parse(part: string, funcId: number): void {
    const [slotId = 0, playedIn = 0] = part.split('_').map((number) => Number.parseInt(number, 10) || 0);
    this.slotId = slotId;
    this.funcId = playedIn || funcId;
    const table = getStoryTBName(funcId);
    this.storyIds = TableMng.getTB(table).aIds.filter((id) => getSlotId(table, id) === slotId);
    if (this.storyIds.length === 0) console.error(`配表出错,剧情组=》${slotId}没数据`);
  }

  /** Marks what was seen up to the saved row. */
  checkQuick(savedId: number): void {
    const last = this.storyIds.findLastIndex((id) => Number(id) <= savedId);
    if (last < 0) return;
    this.saveJuqingId = savedId;
    this.playPro = last === this.storyIds.length - 1 ? SeenPart.all : SeenPart.some;
    this.quickPlay = true;
  }

  private contentsOf(type: StoryType, rows: readonly string[]): string[] {
    const table = getStoryTBName(this.funcIDForTb);
    return rows
      .filter((id) => TableMng.v_n(table, id, 'type') === type)
      .map((id) => TableMng.v_s(table, id, 'content'));
  }

  /** Whether the slot changes the map by a touch. */
  isExistDelete(): boolean {
    const table = getStoryTBName(this.funcIDForTb);
    return this.storyIds.some((id) => TableMng.v_n(table, id, 'type') === StoryType.fubenmapcg);
  }
}
