import { provide } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { PlotSaveMng } from './PlotSaveMng';
import { SeenPart, StoryGroup } from './StoryGroup';
import { getNPCTBName, getSlotId, getStoryTBName } from './storyTables';

/** Builds the list of slots to play from the text that a stage, an event or a fight names. */
export class StoryGroupHelp {
  static readonly getStoryTBName = getStoryTBName;
  static readonly getNPCTBName = getNPCTBName;

  /** `slots` are slots joined by ","; with `all` nothing counts as seen. */
  static getStoryData(slots: string, funcId: number, beforeBtl = true, all = false): StoryGroup[] {
    const savedId = StoryGroupHelp.getSameGroupMaxId(funcId, PlotSaveMng.gInst().getSaveJuQingID(funcId));
    const groups = slots
      .split(',')
      .filter(Boolean)
      .map((part) => {
        const group = new StoryGroup();
        group.parse(part, funcId);
        group.funcIDForTb = funcId;
        group.beforeBtl = beforeBtl;
        if (!all) group.checkQuick(savedId);
        return group;
      });
    if (!beforeBtl && groups.at(-1)?.playPro === SeenPart.all) return [];
    if (groups.some(({ quickPlay }) => quickPlay)) StoryGroupHelp.filterCanDeleteSome(groups);
    return groups;
  }

  /** The last row that plays together with this one, so that a story never resumes in the middle of a combination. */
  static getSameGroupMaxId(funcId: number, id: number): number {
    const name = getStoryTBName(funcId);
    const row = id && name ? TableMng.getLine(name, id) : undefined;
    if (!row?.v_n('type')) return 0;
    const slotId = getSlotId(name, id);
    const combination = row.v_n('combination');
    const table = TableMng.getTB(name);
    const together = table.aIds.filter(
      (other) => table.v_n(other, 'combination') === combination && getSlotId(name, other) === slotId,
    );
    return Math.max(id, ...together.map(Number));
  }

  /** Drops seen slots that nothing on the screen depends on: those before a change of place or map. */
  static filterCanDeleteSome(groups: StoryGroup[]): void {
    let isSeen = false;
    for (let index = groups.length - 1; index > 0; index--) {
      const [group, before] = [groups[index], groups[index - 1]];
      if (!group || !before) return;
      isSeen ||= group.playPro === SeenPart.all || before.playPro === SeenPart.all;
      if (isSeen && (group.funcId !== before.funcId || group.isExistDelete())) {
        groups.splice(0, index);
        return;
      }
    }
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    StoryGroupHelp: typeof StoryGroupHelp;
  }
}
provide('StoryGroupHelp', StoryGroupHelp);
