import { TableMng } from '../../../core/data/TableMng';
import { EffPointType } from '../../../gfx/model/EffPointType';

const SHIELD = 4;
/** Second kinds that count as shields. */
const SHIELDS = [6, 11];
const INVINCIBLE = 15;
const REVIVE = 16;
export const POISON = 3;

/** One buff as table `bufferin` describes it. An unknown one shows nothing. */
export class BuffVo {
  readonly effId: number;
  readonly effTime: number;
  readonly pos: number;
  readonly isLoop: boolean;
  /** Pictures of the word that flies up, joined by ",". */
  readonly word: string;
  readonly uiIcon: string;
  readonly isStopAttack: boolean;
  readonly isShield: boolean;
  readonly isInvincible: boolean;
  readonly isRevive: boolean;
  /** The effect is mirrored on a defender. */
  readonly texjx: boolean;

  constructor(readonly id: number) {
    const row = TableMng.getLine('bufferin', id);
    const kind = row?.v_n('bufftag') ?? 0;
    const secondKind = row?.v_n('bufftag2') ?? 0;
    const icon = row?.v_s('uitex') ?? '';
    this.effId = row?.v_n('effectId') ?? 0;
    this.effTime = row?.v_n('effectTime') ?? 0;
    this.pos = row?.v_n('effectPos') ?? 0;
    this.isLoop = row?.v_n('shifuxh') === 0;
    this.word = row?.v_s('tupinid') ?? '';
    this.uiIcon = icon === '0' ? '' : icon;
    this.isStopAttack = row?.v_n('isstopattck') === 1;
    this.isShield = kind === SHIELD || SHIELDS.includes(secondKind);
    this.isInvincible = secondKind === INVINCIBLE;
    this.isRevive = secondKind === REVIVE;
    this.texjx = row?.v_n('texjx') === 1;
  }

  /** Shown on the unit itself and not in the attack queue or on the bar. */
  get isOnUnit(): boolean {
    return this.effId > 0 && this.pos !== EffPointType.UI_HEAD && this.pos !== EffPointType.ANGRY_BAR;
  }

  /** Stays until the server takes it away. */
  get isHeld(): boolean {
    return (this.effId > 0 && this.isLoop) || this.uiIcon !== '' || this.isStopAttack;
  }
}
