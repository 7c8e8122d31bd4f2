// The guild: its yard, members, gifts, red packets and warehouse.

import { PBrole } from '../../core/data/PBrole';
import { addOpeners } from '../../core/data/registry/openers';
import { SysId } from '../../defs/SysId';
import { feature } from '../../framework/feature';
import { RedTipMng } from '../../framework/RedTipMng';
import type { ArmyRedbag } from '../../proto';
import { PBfactionboss } from '../../state/guild/PBfactionboss';
import { FactionBoss } from './boss/FactionBoss';
import { FactionBossAutoEnter } from './boss/FactionBossAutoEnter';
import { FactionAdd } from './FactionAdd';
import { FactionBeInvite } from './FactionBeInvite';
import { FactionMain } from './FactionMain';
import './FactionRenM';
import { PBfaction } from '../../state/guild/PBfaction';
import { FactionRP } from './FactionRP';
import { FactionRPRec } from './FactionRPRec';

feature({
  stores: [PBfaction, PBfactionboss],
  under: {
    img_red_cont: () =>
      Boolean(PBrole.getSect()) &&
      (PBrole.getSaiJi() <= 1 ? RedTipMng.getRedStatusAndChild(SysId.FACTION) : RedTipMng.getRedStatus(SysId.FACTION)),
  },
});

const openers = {
  /** The player's guild, or those that he may join: the server's answer tells. */
  FactionOpen: () => PBfaction.askData(),
  FactionMainShow: FactionMain.create,
  FactionAddShow: FactionAdd.create,
  /** Guilds that have invited the player. */
  FactionBeInviteShow: FactionBeInvite.create,
  /** A red packet, to take from it or to see who took how much; without one it shows them all. */
  FactionRPRecShow: (packet?: ArmyRedbag, isTaking = false) =>
    packet ? FactionRPRec.create(packet, isTaking) : FactionRP.create(),
  /** The leader of the jianghu, whom all guilds fight. */
  FactionBossShow: () => FactionBoss.create(),
  FactionBossEnterShow: FactionBossAutoEnter.create,
};

declare module '../../core/data/registry/openers' {
  interface Openers extends GuildOpeners {}
}
type GuildOpeners = typeof openers;
addOpeners(openers);
