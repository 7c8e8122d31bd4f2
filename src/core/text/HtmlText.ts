/*
 * Builds markup by joining strings: `font` puts the attribute from `style` around a text, and the
 * small helpers give pictures, breaks and blanks.
 */
import { escapeHtml } from '../../engine';
import { hostFlag } from '../host/Host';

/** Markup for `HtmlLabel`. Texts go in as they are: what a player typed passes through `escapeHtml` first. */
export class HtmlText {
  /**
   * Falsy values are left out, so a size of 0 or an empty colour writes nothing.
   */
  static style(color?: string, size?: number, bold?: boolean, strokeColor?: string, stroke?: number): string {
    const parts = [
      color && `color:${color};`,
      size && `fontSize:${size};`,
      bold && 'font-weight:bold;',
      strokeColor && `strokeColor:${strokeColor};`,
      stroke && `stroke:${stroke}px;`,
    ];
    return `style='${parts.filter(Boolean).join('')}'`;
  }

  static font(
    text: string | number,
    color?: string,
    size?: number,
    bold?: boolean,
    link?: string,
    strokeColor?: string,
    stroke?: number,
  ): string {
    // A host flag that is absent or no number counts as 0. With a flag of 2, size 24 becomes 22; a
    // text without a size gets none.
    const smaller = Number(hostFlag('vexsfontValuesub')) || 0;
    const style = HtmlText.style(color, size && size - smaller, bold, strokeColor, stroke);
    return `<font ${style}${link ? ` href='${escapeHtml(link)}'` : ''}>${text}</font>`;
  }

  static img(source: string, width = 35, height = 35): string {
    return `<img src='${source}' style='width:${width}px;height:${height}px;' />`;
  }

  static br(text = ''): string {
    return `${text}<br />`;
  }

  static nbsp(count: number): string {
    return '&nbsp;'.repeat(count);
  }
}
