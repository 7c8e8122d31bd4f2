import type { LayoutView } from '../../../engine';
import type { XiaKeInfo } from '../../../proto';
import { SubPanel } from '../../../ui/widgets/SubPanel';

/** A page of the hero screen; it shows the hero that is chosen there. */
export abstract class HeroPage<UI extends LayoutView = LayoutView> extends SubPanel<UI> {
  protected hero: XiaKeInfo | null = null;

  abstract updateHero(hero: XiaKeInfo, ui: UI): void;

  setHero(hero: XiaKeInfo): void {
    this.hero = hero;
  }

  override updateInfo(): void {
    if (this.hero && this.scene) this.updateHero(this.hero, this.scene);
  }
}
