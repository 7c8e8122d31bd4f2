/*
 * Fills a row of the short ranking. An entry without a name is a place that nobody holds: it gets
 * the text 'xwyd', the colour of quality 1 and no points.
 */
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { QlfPlayerRank } from '../../../proto';
import { BatLightUIUnitUI } from './BattleLight.ui';

/** One of the first three, beside the field. */
export class BatLightUIUnit extends BatLightUIUnitUI {
  refreshData({ rank, name, quality, score }: QlfPlayerRank): void {
    this.lb_rank.text = String(rank);
    this.lb_name.text = name || Lang.v('qlfgame', 'xwyd');
    this.lb_name.color = GameColor.getColor(name ? quality : 1);
    this.lb_score.text = name ? GameUtil.format(Lang.v('qlfgame', 'jifen'), score) : '';
  }
}
