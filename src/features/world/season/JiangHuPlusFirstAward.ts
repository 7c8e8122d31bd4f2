/*
 * Shows what the next capture of a city brings. The count of powers in the city's occupyRew
 * chooses both the award from the help class and the gift column, and showRow draws each of them
 * as a centred row. When all awards are gone, the rows stay empty and only the title and the name
 * are set.
 */
import { TableMng } from '../../../core/data/TableMng';
import type { Node } from '../../../engine';
import { UILayer } from '../../../framework/UILayer';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { firstText } from './firstText';
import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { PBjianghuplus } from './PBjianghuplus';
import { JiangHuPlusFirstAwardUI } from './windows.ui';

const GIFTS = ['shangcjiangli1', 'shangcjiangli2', 'shangcjiangli3'] as const;
const GAP = 13;
const ROOM = 650;
const LARGEST = 132;

/** What the next power gets that takes a city. */
export class JiangHuPlusFirstAward extends UILayer<JiangHuPlusFirstAwardUI> {
  constructor(private readonly cityId: number) {
    super(JiangHuPlusFirstAwardUI);
  }

  static create(cityId: number): void {
    new JiangHuPlusFirstAward(cityId).open();
  }

  override init(): void {
    super.init();
    const { lb_title, lb_name, sp_good, sp_shangci } = this.ui;
    // With one power rewarded the index is 1: the second award and shangcjiangli2. A city without
    // data counts as never captured.
    const index = PBjianghuplus.getCityInfo(this.cityId)?.occupyRew.length ?? 0;
    const award = JiangHuPlusHelp.getCityFirstAward(this.cityId)[index];
    const gifts = GIFTS[index] ? TableMng.v_s('s2lingdi', this.cityId, GIFTS[index]) : '';
    lb_title.text = firstText(this.cityId);
    lb_name.text = JiangHuPlusHelp.getCityName(this.cityId);
    if (award) showRow(sp_good, award);
    if (gifts) showRow(sp_shangci, gifts);
  }
}

/** Many things are drawn smaller. */
function showRow(parent: Node, items: string): void {
  // Each item takes its width and one gap out of 650. Five items get 650 / 5 - 13 = 117; four
  // would get 149.5 and are held at 132.
  const w = Math.min(LARGEST, ROOM / items.split(',').length - GAP);
  GoodsItemMng.CreateAndUpdate(parent, items, { center: true, spaceX: GAP, w, h: w });
}
