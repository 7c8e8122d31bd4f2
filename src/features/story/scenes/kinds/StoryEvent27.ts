import { loader } from '../../../../engine';
import { fetchGround, picturesOf } from '../../campaign/stage/grounds';
import { STEventRunType } from '../STEventRunType';
import { StoryEvent } from '../StoryEvent';
import { changeMap } from './StoryEvent18';

/** On a slow line the story goes on after so many milliseconds, wherever it stands. */
const PATIENCE = 3000;

/** The map changes by itself; nobody speaks of the new place before it can be seen. */
export class StoryEvent27 extends StoryEvent {
  override stop = true;

  override preloadRes(): void {
    fetchGround(this.content);
  }

  override awake(): void {
    changeMap(this.content);
    loader.load(picturesOf(this.content), () => this.goOn());
  }

  override run(now: number): void {
    super.run(now);
    if (now - this.firstTime >= PATIENCE) this.goOn();
  }

  override quickPlay(): void {
    changeMap(this.content);
  }

  private goOn(): void {
    if (this.runType < STEventRunType.end) this.endGroup();
  }
}
