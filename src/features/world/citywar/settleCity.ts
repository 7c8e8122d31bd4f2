/*
 * Shows the outcome of a war over a city in a settlement window and decides what follows when it
 * closes. The owners before and after settle whether the city counts as taken, and the message is
 * worded from that. The plot city goes its own way in the verdict, the text and the closing step.
 */
import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { nameHtml } from '../../../core/text/nameHtml';
import { WarSettle } from '../../../kits/wars/WarSettle';
import type { GC_1522 } from '../../../proto';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { mapCity, PLOT_CITY } from './firstWar';
import { PBjianghuwar } from './PBjianghuwar';

const WINNER = '#964a14';

/** Tells how the war over a city has ended. */
export function settleCity(result: GC_1522, defends: boolean): void {
  const { cityId, ownerId, oldOwnerId } = result;
  // The first war is always won.
  const isTaken = ownerId !== oldOwnerId || cityId === PLOT_CITY;
  // The values after the spread win over fields of the same name in the result.
  WarSettle.create({
    ...result,
    isTaken,
    defends,
    message: messageOf(result, isTaken),
    // Compares the cities at closing time, since the current war may have changed while the window
    // was open.
    closed: () => {
      if (PBjianghuwar.warCityId === cityId) use('PBbattle')?.NDGC_1825();
      // What the player's power gave him meanwhile.
      if (cityId !== PLOT_CITY) UIOpen.SaijiShangciAwardShow?.();
    },
  });
}

function messageOf({ cityId, ownerName }: GC_1522, isTaken: boolean): string {
  const city = JiangHuHelp.getCityNameHtml(mapCity(cityId), false);
  if (!isTaken) return GameUtil.format(Lang.v('jianghuwar', 'settle_0'), city);
  const isFirst = cityId === PLOT_CITY;
  const usual = JiangHuHelp.isJiangHuPlus() ? 'settle_3' : 'settle_1';
  // The first war names the player as winner, whatever owner the result carries.
  const winner = HtmlText.font(nameHtml(isFirst ? PBrole.getName() : ownerName), WINNER);
  return GameUtil.format(Lang.v('jianghuwar', isFirst ? 'settle_2' : usual), winner, city);
}
