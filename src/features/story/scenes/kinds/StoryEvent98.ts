import { VexGlobal } from '../../../../core/host/VexGlobal';
import { StoryCameraDebug } from '../StoryCameraDebug';
import { StoryEvent } from '../StoryEvent';
import { StoryMng } from '../StoryMng';

/** A mark for whoever lays out stories: with the setting for it, the story stops there. */
export class StoryEvent98 extends StoryEvent {
  override awake(): void {
    this.endGroup();
    if (!VexGlobal.FUBEN_EDITE_MOD) return;
    StoryMng.gInst().editedMod = true;
    StoryCameraDebug.gInst().start();
  }
}
