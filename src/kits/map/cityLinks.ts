import { UIOpen } from '../../core/data/registry/openers';
import { HtmlText } from '../../core/text/HtmlText';
import type { HtmlLabel } from '../../engine';

const COLOR = '#27693c';
const ADDRESS = /^cityId:(\d+)$/;

/** Names of cities that lead there, for a label that was given to `leadToCities`. */
export function cityLinks(cityIds: readonly number[], nameOf: (cityId: number) => string): string {
  return cityIds.map((id) => HtmlText.font(nameOf(id), COLOR, 0, false, `cityId:${id}`, COLOR, 1)).join('、');
}

/** Touches on the names bring the map to the cities. */
export function leadToCities(label: HtmlLabel): void {
  label.on('link', label, (address: string) => {
    const [, cityId] = ADDRESS.exec(address) ?? [];
    if (cityId) UIOpen.JiangHuSysShow?.(Number(cityId));
  });
}
