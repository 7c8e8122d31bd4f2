import { ownTroops } from '../citywar/ownTroops';
import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { PBjianghuplus } from './PBjianghuplus';

/** The player's line-ups in the wars of the season. */
export class JiangHuPlusTeam extends ownTroops(PBjianghuplus, 4821, (id) =>
  JiangHuPlusHelp.getCityNameHtml(id, false),
) {}
