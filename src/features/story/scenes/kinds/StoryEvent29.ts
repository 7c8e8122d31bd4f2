import { PBrole } from '../../../../core/data/PBrole';
import { UIOpen } from '../../../../core/data/registry/openers';
import { AccountHelp } from '../../../../login/AccountHelp';
import { CrtRoleNew } from '../../../../login/CrtRoleNew';
import { STEventRunType } from '../STEventRunType';
import { StoryEvent } from '../StoryEvent';

/** The player creates the role; the login of the new role moves the story on. */
export class StoryEvent29 extends StoryEvent {
  override stop = true;

  override init(id: string, table: string): void {
    super.init(id, table);
    if (!PBrole.isCreateRole) this.playPro = 0;
  }

  override preloadRes(): void {
    if (!PBrole.isCreateRole) CrtRoleNew.prepare();
  }

  /** Without a role nothing else can be played. */
  override checkCanJump(): boolean {
    return PBrole.isCreateRole;
  }

  override awake(): void {
    this.runType = STEventRunType.end;
    UIOpen.CreateRoleShow?.(AccountHelp.getLcAccount(), true);
  }
}
