import { UIOpen } from '../../core/registry/openers';
import { AccountHelp } from '../../player/login/AccountHelp';
import { STEventRunType } from '../STEventRunType';
import { StoryEvent } from '../StoryEvent';

/** The player creates the role; the login of the new role moves the story on. */
export class StoryEvent29 extends StoryEvent {
  override stop = true;

  override awake(): void {
    this.runType = STEventRunType.end;
    UIOpen.CreateRoleShow?.(AccountHelp.getLcAccount());
  }
}
