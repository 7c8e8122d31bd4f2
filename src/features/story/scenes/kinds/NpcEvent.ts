import { ActionMode } from '../../../../defs/GameEnum';
import type { Node, Point } from '../../../../engine';
import { StoryLayerType } from '../../../../framework/UIType';
import { StoryEvent } from '../StoryEvent';
import { StoryMng } from '../StoryMng';
import type { StoryNpc } from '../StoryNpc';

const ACTION_TIME = 2000;

/** Base of the events that let a character do something. */
export abstract class NpcEvent extends StoryEvent {
  /** The layer where characters stand and effects play. */
  protected get npcLayer(): Node | null {
    return StoryMng.GetStoryLayer(StoryLayerType.NpcCtr);
  }

  /** The character with that key; one who isn't there yet appears. */
  protected getNpc(key = '', position: Point | null = null): StoryNpc | null {
    const layer = this.npcLayer;
    return layer && key ? StoryMng.gInst().GetOrCreateNewNpc(key, layer, position) : null;
  }

  protected logQuick(): void {
    console.log('快播id==>', this.tbid, ',事件类型==》', this.eventType);
  }

  /** Content that begins with "action_key_mode": plays the action and answers who does it. */
  protected playAction(): StoryNpc | null {
    const [action = '', key, mode] = this.arr_content;
    const npc = this.getNpc(key);
    const ending: ActionMode = mode ? Number.parseInt(mode, 10) : ActionMode.EndToDefault;
    npc?.setAction(action, this.actionTime, ending);
    return npc;
  }

  protected get actionTime(): number {
    return this.getTimeLen(ACTION_TIME);
  }
}
