const STAND_TIME = 1333;
/** Asks for the length of the action's file. */
const OWN_TIME = 6000;

/** The names of what models do. Some games add names of their own. */
export class ActionName {
  static readonly stand = 'stand';
  static readonly relax = 'relax';
  static readonly run = 'run';
  static readonly walk = 'walk';
  static readonly walk2 = 'walk2';
  static readonly att1 = 'att1';
  static readonly att2 = 'att2';
  static readonly att3 = 'att3';
  static readonly att4 = 'att4';
  static readonly att5 = 'att5';
  static readonly att14 = 'att14';
  static readonly hit1 = 'hit1';
  static readonly hit2 = 'hit2';
  static readonly hit3 = 'hit3';
  static readonly dead = 'dead';
  static readonly preview = 'preview';
  static readonly win = 'win';
  static readonly xuanyun = 'xuanyun';
  static readonly rest = 'rest';
  static readonly rest1 = 'rest1';
  static readonly fly1 = 'fly1';
  static readonly fly2 = 'fly2';
  static readonly fly3 = 'fly3';
  static readonly fly4 = 'fly4';
  static readonly fly5 = 'fly5';
  static readonly stab1 = 'stab1';
  static readonly stab2 = 'stab2';
  static readonly stab3 = 'stab3';

  static isAttackAction(name: string): boolean {
    return name.includes('att');
  }

  /** Milliseconds of one run when the caller gives none. */
  static getTime(name: string): number {
    return name === ActionName.stand ? STAND_TIME : OWN_TIME;
  }
}
