import { HtmlText } from '../../../core/text/HtmlText';

/** Colours of values on the bandits' screens. */
export const banditInk = { plain: '#45516b', enough: '#575047', lack: '#ce5344' } as const;

export function ink(value: string | number, color: string = banditInk.plain): string {
  return HtmlText.font(value, color, 30, true);
}
