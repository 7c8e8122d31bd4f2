import { JiangHuHelp } from '../classic/JiangHuHelp';
import { PBjianghu } from '../classic/PBjianghu';
import { ownTroops } from './ownTroops';

/** The player's line-ups in the wars of the guilds. */
export class JiangHuWarTeam extends ownTroops(PBjianghu, 1108, (id) => JiangHuHelp.getCityNameHtml(id, false)) {}
