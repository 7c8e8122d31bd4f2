/*
 * Finds an opener by the event's content and calls it, with the extra text as argument if there is
 * one. An event without a time either holds the story, for the names in HOLDING, or ends its group
 * at once. That is settled before the view opens.
 */
import { use } from '../../../../core/data/registry/helpers';
import { findOpener } from '../../../../core/data/registry/openers';
import { SysId } from '../../../../defs/SysId';
import { KeZhanXiaKeUnlock } from '../cards/KeZhanXiaKeUnlock';
import { PlotSaveMng } from '../PlotSaveMng';
import { StoryEvent } from '../StoryEvent';

const UNLOCK_CARDS = ['KeZhanXiaKeUnlockShow', 'KeZhanXiaKeUnlock2Show', 'KeZhanXiaKeUnlock3Show'];
/** Their views hold the story until they close. */
const HOLDING = new Set([...UNLOCK_CARDS, 'InterruptPlot', 'newbiePopTarvo', 'newbiePopTarvoJuex']);
/** The player must not miss them. */
const IMPORTANT = new Set(['InterruptPlot', 'PetUnlockShow', 'passByClient']);

/** Opens any view by the name of its opener. */
export class StoryEvent28 extends StoryEvent {
  override awake(): void {
    const opener = findOpener(this.content);
    const isTimed = this.getTimeLen(0) > 0;
    // An unknown name without a time takes the second branch, so a wrong table entry logs an error
    // but doesn't block the story.
    if (!isTimed && opener && HOLDING.has(this.content)) this.hold();
    else if (!isTimed) this.endGroup();
    if (!opener) console.error(`剧情界面不存在：${this.content}`);
    else if (this.maopaodit) opener(this.maopaodit);
    else opener();
  }

  override preloadRes(): void {
    // The cards count from 1; a name that isn't among them gives -1 + 1 = 0 and loads nothing.
    const card = UNLOCK_CARDS.indexOf(this.content) + 1;
    if (card > 0) KeZhanXiaKeUnlock.preLoadByPlot(card);
  }

  override quickPlay(): void {
    this.endGroup();
  }

  override checkCanJump(): boolean {
    return !IMPORTANT.has(this.content);
  }

  private hold(): void {
    this.stop = true;
    this.canCallNext = false;
    const id = Number(this.tbid);
    use('PBfuben')?.savePlotId(id);
    PlotSaveMng.gInst().wanttoSend(SysId.FUBEN, id);
  }
}
