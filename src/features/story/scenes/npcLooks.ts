import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { StoryConst } from '../../../defs/StoryConst';
import { SysId } from '../../../defs/SysId';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { getNPCTBName } from './storyTables';

/** Looks like the protagonist, whose quality the player raises. */
const PROTAGONIST_MODEL = 1000011;

/** How a character of a story looks; the size is in per cent. */
export interface NpcLook {
  name: string;
  model: number;
  color: string;
  size: number;
}

/** The player's own role. */
export function roleLook(): NpcLook {
  const color = XiakeHelp.getShowPinzColor(XiakeHelp.getRolePinz(), true);
  return { name: PBrole.getName(), model: XiakeHelp.getRoleModelID(), color, size: 100 };
}

/** The model of somebody in the stories of a system, 0 for nobody. */
export function modelOf(funcId: number, key: string): number {
  if (key === StoryConst.player) return XiakeHelp.getRoleModelID();
  const look = key ? TableMng.v_n(getNPCTBName(funcId), key, 'look') : 0;
  return look ? XiakeHelp.presentModel(TableMng.v_n('battleout', look, 'tx')) : 0;
}

/** Somebody whom the stories of a system know. */
export function npcLook(funcId: number, key: string): NpcLook {
  const npc = TableMng.getLine(getNPCTBName(funcId), key);
  const look = npc?.v_n('look') ?? 0;
  const model = modelOf(funcId, key);
  const usesProtagonist = funcId === SysId.FUBEN && PBrole.isCreateRole && model === PROTAGONIST_MODEL;
  const companion = look ? XiakeHelp.companionWith(TableMng.v_n('battleout', look, 'tx')) : undefined;
  const hero = usesProtagonist ? XiakeHelp.getTarvo() : companion;
  const quality = hero?.quality || (look ? TableMng.v_n('battleout', look, 'pz') : 0);
  const size = npc?.v_n('sf') ?? 0;
  return { name: npc?.v_s('name') ?? '', model, color: GameColor.getColorScene(quality), size: size < 1 ? 100 : size };
}
