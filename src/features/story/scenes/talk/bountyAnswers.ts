import { ConstHelp } from '../../../../core/data/ConstHelp';
import { TableMng } from '../../../../core/data/TableMng';

/** Rows of table `const`: to fight for oneself or for the guild, to leave, to fight again, to give up. */
const ROWS = { fight: 516, guildFight: 517, leave: 518, again: 519, giveUp: 520 };

/** The table of the player's own bounties (kind 0) or of the guild's (kind 1). */
export function bountyTable(kind: number): string {
  return kind === 1 ? 'bhxs' : 'myxs';
}

/** The answers before the fight. */
export function getTalkConts(kind: number): string[] {
  return [kind === 1 ? ROWS.guildFight : ROWS.fight, ROWS.leave].map(ConstHelp.getConstString);
}

/** After a lost fight. */
export function getFailConts(): string[] {
  return [ROWS.again, ROWS.giveUp].map(ConstHelp.getConstString);
}

/** When the outlaw offers to surrender: "code_text;code_text". */
export function getTouxiangConts(kind: number, id: number): string[] {
  const answers = TableMng.v_s(bountyTable(kind), id, 'surrenderdesc').split(';');
  return answers.map((answer) => answer.split('_')[1] ?? '');
}
