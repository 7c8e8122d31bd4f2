/*
 * Reads a skill's row in table skillsys: its quality picks the ground, with that of quality 1
 * standing in for a quality without an entry, and the same row gives the icon.
 */
import { TableMng } from '../../core/data/TableMng';
import type { Image } from '../../engine';
import { XiakeHelp } from './XiakeHelp';

/** A skill's picture on the ground of its quality. */
export function showSkillPicture(ground: Image, icon: Image, skillId: number): void {
  const { skillBgDict } = XiakeHelp;
  const quality = TableMng.v_n('skillsys', skillId, 'pinzhi');
  ground.skin = `res/common/element/${skillBgDict[quality] ?? skillBgDict[1]}`;
  icon.skin = XiakeHelp.getSkillIconRes(TableMng.v_s('skillsys', skillId, 'ioc'));
}
