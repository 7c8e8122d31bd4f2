/*
 * Shows a line of text that flies up from a given height and is then destroyed. show() adds the
 * label to the tips layer, styles it, sets the text, centres it and starts the flight.
 */
import { provide } from '../../../../core/data/registry/helpers';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { StageLayers } from '../../../../core/host/StageLayers';
import { clock, HtmlLabel, tweens } from '../../../../engine';

const RISE = 200;
const RISE_TIME = 500;
const LIFE = 700;

/** A text about an attribute that rises from its place and is gone. */
export class GeneralArrtPop extends HtmlLabel {
  static show(text: string, y: number): void {
    const pop = StageLayers.getTipsCh().addChild(new GeneralArrtPop());
    Object.assign(pop, {
      fontSize: 40,
      bold: true,
      color: '#fbf6ea',
      stroke: 5,
      strokeColor: '#1f323b',
      wordWrap: false,
    });
    pop.setLabel(text);
    // The width depends on style and text, so placing comes after both.
    pop.pos((ScreenInfo.width - pop.contentWidth) / 2, y);
    pop.flyRemove();
  }

  setLabel(text: string): void {
    this.html = text;
  }

  /**
   * The rise takes 500 ms and the label goes at 700, so it rests 200 ms at the top.
   */
  flyRemove(): void {
    tweens.to(this, { y: this.y - RISE }, RISE_TIME);
    clock.once(LIFE, this, this.destroy);
  }
}

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    GeneralArrtPop: typeof GeneralArrtPop;
  }
}
provide('GeneralArrtPop', GeneralArrtPop);
