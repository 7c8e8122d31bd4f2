/*
 * Gives a character a speech bubble for the event's time. The bubble is kept both on the character
 * and in this event, so that dispose() can remove it.
 */
import { StoryDialog } from '../../../../ui/prompts/StoryDialog';
import { StoryMng } from '../StoryMng';
import { NpcEvent } from './NpcEvent';

const SHOWN = 1000;

/** A character says something in a speech bubble. */
export class StoryEvent2 extends NpcEvent {
  private sDialog: StoryDialog | null = null;

  override awake(): void {
    const [key, words = ''] = this.arr_content;
    const npc = this.getNpc(key);
    if (!npc) return;
    // "1_240" allows a width of 240; a missing or unreadable number becomes 0.
    const widest = this.maopaodit.length > 1 ? Number(this.maopaodit.split('_')[1]) || 0 : 0;
    this.sDialog = npc.speech = new StoryDialog();
    this.sDialog.setNpcNameH(npc.moxingId);
    this.sDialog.build(npc.GetParent(), words, this.getTimeLen(SHOWN), widest);
    npc.speakOver([...StoryMng.gInst().GetDictNpc().values()]);
  }

  override dispose(): void {
    super.dispose();
    this.sDialog?.dispose();
    this.sDialog = null;
  }
}
