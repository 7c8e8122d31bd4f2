import { Lang } from '../../../core/text/Lang';
import { rankBadge } from '../../../state/rankBadge';
import { GuildRowUI } from './bigwar.ui';

const PLAIN = '#1b2326';
const STRONG = '#a05a32';

interface GuildPlace {
  readonly rank: number;
  readonly name: string;
  readonly value: string;
  readonly isStrong?: boolean;
  /** The first three of a ranking have one. */
  readonly hasMedal?: boolean;
}

/** A guild with its place and what it has. */
export class GuildRow extends GuildRowUI {
  refreshData({ rank, name, value, isStrong = false, hasMedal = true }: GuildPlace): void {
    const badge = hasMedal ? rankBadge(rank) : '';
    this.img_rank.visible = badge !== '';
    if (badge) this.img_rank.skin = badge;
    this.lb_rank.text = rank > 0 ? String(rank) : Lang.v('common', 'weisb');
    this.lb_army.text = name;
    this.lb_army.color = isStrong ? STRONG : PLAIN;
    this.lb_num.text = value;
  }
}
