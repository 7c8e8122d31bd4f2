import { parseHtml } from '../../engine';
import { HtmlText } from './HtmlText';

/** One run of a parsed text. */
export interface HtmlRun {
  color: string | undefined;
  isbr: boolean;
  text: string;
}

const DEFAULT_COLOR = '#000000';

/** Rewrites and takes apart coloured markup. */
export class HtmlColorHelp {
  static replaceHtmlColor(markup: string, color: string): string {
    return markup.replace(/color='[^']*'/g, () => `color='${color}'`);
  }

  /** The runs in reading order; dialogue boxes show a text run by run. */
  static parseHtmlString(markup: string): HtmlRun[] {
    return parseHtml(markup).map(({ text, color, lineBreak }) => ({
      color: lineBreak || color === DEFAULT_COLOR ? undefined : color,
      isbr: lineBreak,
      text: lineBreak ? HtmlText.br() : text,
    }));
  }

  static getColors(markup: string): (string | undefined)[] {
    return HtmlColorHelp.parseHtmlString(markup).map((run) => run.color);
  }

  /** Gives every coloured run an outline of its own colour. */
  static addStrokeCol(markup: string, stroke = 1, quote = "'"): string {
    const colored = new RegExp(`(?:style=${quote}color:|color=${quote})([^;${quote}]+);?${quote}`, 'g');
    return markup.replace(colored, (_, color: string) => HtmlText.style(color, undefined, false, color, stroke));
  }
}
