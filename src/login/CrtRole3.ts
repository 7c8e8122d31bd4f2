import { CrtRole3UI } from './CrtRole3.ui';
import { CrtRoleNew } from './CrtRoleNew';

/** The same with the hero in front of the opening scene. */
export class CrtRole3 extends CrtRoleNew {
  static override create(account: string): void {
    new CrtRole3(account, CrtRole3UI).open();
  }
}
