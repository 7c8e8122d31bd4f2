import { askList } from '../../../ui/widgets/askList';
import { PBwulinfenzheng } from './PBwulinfenzheng';
import { WulinDefendItem } from './WulinDefendItem';
import { WulinDefendCityUI } from './WulinPopups.ui';

/** The cities of the own group, one of which the player's team may guard. */
export class WulinDefendCity extends askList(WulinDefendCityUI, {
  ask: () => PBwulinfenzheng.askDefCityList(),
  answer: 1680,
  // Somebody has come to a city, or taken it.
  asksAfter: [1671],
  cell: WulinDefendItem,
  rows: () => PBwulinfenzheng.myDefCityList,
}) {}
