import type { Button, Image } from '../../../engine';
import type { MissionVo } from '../../../proto';
import { isClaimable, isClaimed, isFinished } from '../../../state/task/missions';
import { TaskHelp } from '../../../state/task/TaskHelp';

const BUTTON = 'res/common/button/vq_smallbtn_';

interface TaskRow {
  readonly btn_func: Button;
  readonly img_red: Image;
  readonly img_finish: Image;
}

/** The button of a task's row: red to claim, dark to go there, and a stamp in its place once claimed. */
export function showTaskButton(
  { btn_func, img_red, img_finish }: TaskRow,
  mission: MissionVo,
  isChapter: boolean,
): void {
  btn_func.label = TaskHelp.getStateStr(mission, isChapter);
  btn_func.skin = `${BUTTON}${isFinished(mission) ? '04' : '02'}.png`;
  btn_func.visible = !isClaimed(mission);
  img_finish.visible = isClaimed(mission);
  img_red.visible = isClaimable(mission);
}
