import { TableMng } from '../../core/data/TableMng';
import { request } from '../../core/net/request';
import { GameColor } from '../../core/text/GameColor';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import type { HtmlLabel } from '../../engine';
import type { MissionVo } from '../../proto';
import { isClaimable, isFinished } from './missions';
import { openTaskSystem } from './openTaskSystem';
import { PBtask } from './PBtask';

/** The kinds of main mission. */
export enum MainTaskType {
  RoleLevel_1 = 1,
  XiakeLevel_2 = 2,
  PassZhuxian_3 = 3,
  CailiaoFuben_4 = 4,
  Zhaomu_5 = 5,
  HasEquip_6 = 6,
  XiakeStar_7 = 7,
  Leitai_8 = 8,
  XiakeJinjie_9 = 9,
}

/** The line of the main view for a main mission. */
export class MainTaskHelp {
  /** Without a label of its own the progress stands behind the text. */
  static setMainTaskDes(label: HtmlLabel, progress?: HtmlLabel): void {
    const mission = PBtask.getMainTask();
    const text = mission ? TableMng.v_s('zxrw', mission.id, 'wenzimiaos') : '';
    const count = mission ? countText(mission) : '';
    label.html = progress ? text : text + count;
    if (progress) progress.html = count;
  }

  static handleTask(): void {
    const mission = PBtask.getMainTask();
    if (!mission) return;
    if (isClaimable(mission)) request(3802, {});
    else openTaskSystem(TableMng.v_s('zxrw', mission.id, 'duiyxit'));
  }
}

/** A stage is passed or not; everything else is counted. */
function targetOf({ id, type }: MissionVo): number {
  const isCounted = type in MainTaskType && type !== MainTaskType.PassZhuxian_3;
  return isCounted ? TableMng.v_n('zxrw', id, 'limit1') : 1;
}

function countText(mission: MissionVo): string {
  const color = GameColor.getColorScene(isFinished(mission) ? GameColor.GREEN : GameColor.RED);
  const done = HtmlText.font(GameUtil.numberShow(Number(mission.progress)), color);
  return GameUtil.format('（{0}/{1}）', done, GameUtil.numberShow(targetOf(mission)));
}
