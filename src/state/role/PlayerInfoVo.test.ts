/*
 * Builds cards through `PlayerInfoVo` with a chosen relation and origin, then checks which buttons
 * and heroes they show. The role's data and the guild helper are replaced before each test, so the
 * outcome depends on the card's arguments alone.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { PBrole } from '../../core/data/PBrole';
import { provide } from '../../core/data/registry/helpers';
import { fillTables } from '../../core/data/testing';
import { PlayerRelation } from '../../defs/GameEnum';
import { SysId } from '../../defs/SysId';
import { create } from '../../proto';
import { PlayerInfoVo } from './PlayerInfoVo';

const { DEFAULT, FRIEND, BLACK } = PlayerRelation;
const LEADER = 1;
const ELDER = 3;
const MEMBER = 4;

/**
 * `source` holds the constructor's arguments in order: system, server, position. An empty one
 * means no system and the own server.
 */
function card(relation: number, source: ConstructorParameters<typeof PlayerInfoVo> = []): PlayerInfoVo {
  const vo = new PlayerInfoVo(...source);
  vo.fill(create('GC_1013', { rid: 'r2', name: '何春粥', friendStatus: relation }));
  return vo;
}

beforeEach(() => {
  PBrole.rBInfo = create('GC_1001', { rid: 'r1', svrIndex: 7 });
  provide('FactionHelp', {
    // Answers 1 (appoint) for members, also when sent as 0, and 2 (dismiss) for leader and elder.
    // The other two rights are always granted, so a missing button comes from the card's own
    // rules.
    opTargetGZ: (position: number) => (position === MEMBER || position === 0 ? 1 : 2),
    canDeleteMan: () => true,
    tangHe: () => true,
  } as never);
});

describe('the buttons of the card', () => {
  it.each([
    ['a stranger', DEFAULT, [], 'fight chat black apply'],
    ['a friend', FRIEND, [], 'fight chat black delete'],
    ['a blocked player', BLACK, [], 'fight chat no_black'],
    ['somebody of the own server', DEFAULT, [0, 7], 'fight chat black apply'],
    ['somebody of another server', DEFAULT, [0, 8], 'chat black apply'],
    ['a guild member', DEFAULT, [SysId.FACTION, 0, MEMBER], 'fight chat black apply ren_ming ti_chu'],
    [
      'a guild member as the server counts him',
      DEFAULT,
      [SysId.FACTION, 0, 0],
      'fight chat black apply ren_ming ti_chu',
    ],
    ['a guild elder', DEFAULT, [SysId.FACTION, 0, ELDER], 'fight chat black apply ba_mian ti_chu'],
    ['the guild leader', DEFAULT, [SysId.FACTION, 0, LEADER], 'fight chat black apply ba_mian ti_chu tan_he'],
    ['a guild member without a position', DEFAULT, [SysId.FACTION], 'fight chat black apply ti_chu'],
    ['a member looked at from elsewhere', DEFAULT, [SysId.FRIEND, 0, MEMBER], 'fight chat black apply'],
  ] as const)('%s', (_who, relation, source, buttons) => {
    // Joined in order, so the sequence of the buttons is checked along with their presence.
    const shown = card(relation, [...source]).getButtons();
    expect(shown.map((button) => button.slice('btn_'.length)).join(' ')).toBe(buttons);
  });

  it('are missing on the own card', () => {
    const own = card(DEFAULT);
    // The id now equals that of the role set up above, which makes the card the player's own.
    own.rid = 'r1';
    expect(own.getButtons()).toEqual([]);
  });

  it('follow a change of this player only', () => {
    const vo = card(DEFAULT);
    // The id belongs to somebody else, so the card must ignore the change.
    vo.changeFriendState('r3', BLACK);
    expect(vo.relation).toBe(DEFAULT);
    vo.changeFriendState('r2', FRIEND);
    expect(vo.isFriend).toBe(true);
  });
});

it('shows the own figure under the name of the player, then the five strongest heroes', () => {
  fillTables({ xiake: ['id name', '11 江七', '12 慢慢'] });
  const vo = card(DEFAULT);
  const heroes = [
    [11, '900', 5],
    [12, '1000', 5],
    [13, '900', 6],
    [1000002, '10', 1],
    [14, '20', 1],
    [15, '30', 1],
    [16, '5', 9],
  ] as const;
  // Scores are texts but must be compared as numbers, or '900' would beat '1000'. Heroes 11 and 13
  // tie at 900 and level 6 puts 13 first; 16 has the lowest score and falls out as the seventh,
  // despite its level 9. The figure 1000002 leads although its score is only 10.
  vo.info!.xiakeList = heroes.map(([xiakeId, score, lv]) => create('XiaKeSimple', { xiakeId, score, lv }));
  const shown = vo.getHeroes();
  expect(shown.map(({ xiakeId }) => xiakeId)).toEqual([1000002, 12, 13, 11, 15, 14]);
  expect(shown.slice(0, 2).map((hero) => vo.getHeroName(hero))).toEqual(['何春粥', '慢慢']);
});
