/*
 * Describes a war over one place to the machinery in listWars: two line-ups defend and the player
 * attacks. PlaceWar.over finds a running war by comparing the kind object, so a kind per player
 * keeps two players' wars apart although they share one place number. Watching sends 1521; the
 * decision pays score and sends 1522 with the losses.
 */
import { SysId } from '../../../../src/defs/SysId';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import type { PlaceWar, WarKind } from './listWars';
import { guardTroop } from './troops';
import { earnScore } from './warScore';

/** The place of the war that every new role fights for itself. */
export const FIRST_WAR = 99_999;
const FIRST_CITY = 1;
const ENEMIES = [495_021, 495_022];
const WEAK = [0.35, 0.4] as const;
const BEGINS_AFTER = 2_000;
const FIRST_STEP = 50;

/** A player's own first war: two fights, and both are won. */
export const firstWarOf = perPlayer(
  ({ server }): WarKind => ({
    systems: [SysId.JIANGHU_MENPAIZHAN, SysId.JIANGHU_MENPAIZHAN2],
    isPaid: false,
    beginsAfter: BEGINS_AFTER,
    map: () => fieldOf(server, FIRST_CITY),
    // Each number becomes a troop of its own in the defenders' queue, measured against the line-up
    // of the player who opened the war.
    defenders: ({ measure }) => ENEMIES.map((lineUp) => guardTroop(server, lineUp, measure, WEAK)),
    // No text comes back, so nobody is turned away here and whoever joins stands with the
    // attackers.
    attacks: () => true,
    show,
    joined: () => {},
    left: () => {},
    decided(war) {
      const { fallen, attackers, defenders } = war.queue;
      for (const player of war.watchers) {
        // Enough for the first reward, to which the guide leads.
        earnScore(player, FIRST_STEP);
        player.send(1522, {
          cityId: FIRST_WAR,
          ownerId: '0',
          ownerName: '',
          oldOwnerId: '0',
          atkDieNum: fallen.attackers,
          atkLastNum: attackers.length,
          defDieNum: fallen.defenders,
          defLastNum: defenders.length,
        });
      }
    },
  }),
);

export const fieldOf = (server: GameServer, cityId: number): number => server.number('lingdi', cityId, 'zhanc');

/**
 * Also runs again for watchers when the first attacker joins. Once a fight is under way, countdown
 * is 0 and initdata undefined.
 */
function show(player: Player, war: PlaceWar): void {
  player.send(1521, {
    cityId: FIRST_WAR,
    ownerId: '0',
    endTime: 0,
    fightCnt: 0,
    myShadowCnt: 0,
    callCd: 0,
    fightCD: 0,
    soloCD: 0,
    fightMax: 1,
    inFight: war.has(player),
    scene: war.queue.lengths,
    countdown: war.countdown,
    initdata: war.lineUps,
    yuanjun: [],
    qixie: [],
  });
}
