import { provide } from '../../../core/data/registry/helpers';
import type { Node } from '../../../engine';
import type { UILayer } from '../../../framework/UILayer';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { GenMeridianPage } from './GenMeridianPage';
import { GenMeridianPageUI } from './GenMeridianPage.ui';

/** The paper of the role window is longer than that of the hero screen: the page stands in its middle. */
const TOP = 70;

/** The meridian of the role's own hero, as a page of the role window. */
export class RoleMeridianPage extends GenMeridianPage {
  constructor(parent: Node, view: UILayer) {
    super(parent, view, GenMeridianPageUI);
  }

  override initView(ui: GenMeridianPageUI): void {
    super.initView(ui);
    ui.y = TOP;
  }

  override updateInfo(): void {
    const role = XiakeHelp.getRole();
    if (role) this.setHero(role);
    super.updateInfo();
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    RoleMeridianPage: typeof RoleMeridianPage;
  }
}
provide('RoleMeridianPage', RoleMeridianPage);
