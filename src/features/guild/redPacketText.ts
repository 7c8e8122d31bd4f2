import { TableMng } from '../../core/data/TableMng';
import { GameColor } from '../../core/text/GameColor';
import { GameUtil } from '../../core/text/GameUtil';
import type { Label } from '../../engine';

/** Tells for what a kind of red packet is given, in the colour of its grade. */
export function showOccasion(label: Label, kind: number): void {
  label.text = GameUtil.format(TableMng.v_s('hongbao', kind, 'tjms'), TableMng.v_s('hongbao', kind, 'condition'));
  label.color = GameColor.getColorScene(TableMng.v_n('hongbao', kind, 'hblv') + 1);
}
