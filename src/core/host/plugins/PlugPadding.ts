/*
 * Sizes a node so that its edges keep set distances, and does so again whenever its parent has
 * moved. `fit` notes the parent's position, which `update` compares on its next run.
 */
import { registerScript } from '../../../engine';
import { ScreenInfo } from '../ScreenInfo';
import { ScreenScript } from './ScreenScript';

/**
 * An empty item must not reach `Number`, which would turn it into 0 and pin that side.
 */
function optional(text: string | undefined): number | undefined {
  return text === undefined || text === '' ? undefined : Number(text);
}

/** Stretches a node to a distance from the edges of the screen; follows its parent too. */
export class PlugPadding extends ScreenScript {
  /** "top,bottom,left,right"; an empty item leaves that side as laid out. */
  padding = '0,0';
  anchor = '0,0';
  private parentX = 0;
  private parentY = 0;

  override update(): void {
    const { parent } = this.owner;
    if (parent && (parent.x !== this.parentX || parent.y !== this.parentY)) this.fit();
    super.update();
  }

  protected override fit(): void {
    const { owner } = this;
    const [top, bottom, left, right] = this.padding.split(',').map(optional);
    this.parentX = owner.parent?.x ?? 0;
    this.parentY = owner.parent?.y ?? 0;
    if (top !== undefined) owner.y = top;
    if (bottom !== undefined) owner.height = this.heightTo(bottom);
    if (left !== undefined) owner.x = left;
    // Needs the new x, so left comes before right. On a width of 750 with the parent at 20, left
    // 10 and right 30 give 750 - 30 - 30 = 690.
    if (right !== undefined) owner.width = ScreenInfo.width - (owner.x + this.parentX) - right;
  }

  private heightTo(bottom: number): number {
    const { owner } = this;
    const standsOnBottom = Number(this.anchor.split(',')[1]) === 1;
    // Takes the parent as centred in the screen's height, so `parentY` plays no part.
    if (standsOnBottom) return owner.y + (ScreenInfo.height - (owner.parent?.height ?? 0)) / 2 - bottom;
    return ScreenInfo.height - (owner.y + this.parentY) - bottom;
  }
}

registerScript('script/plugins/PlugPadding', PlugPadding);
