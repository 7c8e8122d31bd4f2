import { PBrole, ROLE_HEROES } from '../../core/data/PBrole';
import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { PlayerRelation } from '../../defs/GameEnum';
import { SysId } from '../../defs/SysId';
import type { GC_1013, XiaKeSimple } from '../../proto';
import { PlayerInfoConst } from './PlayerInfoConst';

export type CardButton =
  (typeof PlayerInfoConst.DEFAULT_BTN_IDS)[number] | (typeof PlayerInfoConst.FACTION_BTN_IDS)[number];

const HEROES_SHOWN = 6;
const APPOINT = 1;
const DISMISS = 2;
const LEADER = 1;

function isRoleHero({ xiakeId }: XiaKeSimple): boolean {
  return xiakeId === ROLE_HEROES.man || xiakeId === ROLE_HEROES.woman;
}

/** The strongest first. */
function byStrength(a: XiaKeSimple, b: XiaKeSimple): number {
  return Number(b.score) - Number(a.score) || b.lv - a.lv || b.quality - a.quality || b.xiakeId - a.xiakeId;
}

/** Another player as the card shows it, and from where the card was opened. */
export class PlayerInfoVo {
  /** Everything the server told. */
  info: GC_1013 | null = null;
  rid = '';
  name = '';
  title = 0;
  touxian = 0;
  headId = 0;
  headBox = 0;
  lv = 0;
  power = 0;
  factionName = '';
  relation = PlayerRelation.DEFAULT;

  constructor(
    /** The system that opened the card; 0 for none. */
    readonly sysId = 0,
    /** The player's server; 0 is the own one. */
    readonly svrId = 0,
    /** What that system adds: the guild gives the member's position. */
    readonly argument: unknown = null,
  ) {}

  get isFriend(): boolean {
    return this.relation === PlayerRelation.FRIEND;
  }

  fill(message: GC_1013): void {
    this.info = message;
    this.rid = message.rid;
    this.name = message.name;
    this.title = message.title;
    this.touxian = message.touxian;
    this.headId = message.headId;
    this.headBox = message.headBox;
    this.lv = message.lv;
    this.power = Number(message.zhanli);
    this.factionName = message.armyName;
    this.relation = message.friendStatus;
  }

  changeFriendState(rid: string, relation = PlayerRelation.DEFAULT): void {
    if (rid === this.rid) this.relation = relation;
  }

  /** The heroes on the card: the player's own figure, then the strongest. */
  getHeroes(): XiaKeSimple[] {
    const heroes = [...(this.info?.xiakeList ?? [])].sort(byStrength);
    return [...heroes.filter(isRoleHero), ...heroes.filter((hero) => !isRoleHero(hero))].slice(0, HEROES_SHOWN);
  }

  /** What a hero on the card is called: the player's own figure bears his name. */
  getHeroName(hero: XiaKeSimple): string {
    return isRoleHero(hero) ? this.name : TableMng.v_s('xiake', hero.xiakeId, 'name');
  }

  /** The buttons of the card, in their order. The own card has none. */
  getButtons(): CardButton[] {
    if (PBrole.isSelf(this.rid)) return [];
    const { DEFAULT_BTN_IDS, FACTION_BTN_IDS } = PlayerInfoConst;
    const buttons = this.sysId === SysId.FACTION ? [...DEFAULT_BTN_IDS, ...FACTION_BTN_IDS] : DEFAULT_BTN_IDS;
    return buttons.filter((button) => this.checkShowBtn(button));
  }

  checkShowBtn(button: CardButton): boolean {
    switch (button) {
      case 'btn_fight':
        return this.svrId === 0 || this.svrId === PBrole.rBInfo?.svrIndex;
      case 'btn_chat':
        return true;
      case 'btn_black':
        return this.relation !== PlayerRelation.BLACK;
      case 'btn_no_black':
        return this.relation === PlayerRelation.BLACK;
      case 'btn_apply':
        return this.relation === PlayerRelation.DEFAULT;
      case 'btn_delete':
        return this.isFriend;
      default:
        return this.sysId === SysId.FACTION && this.checkGuildBtn(button);
    }
  }

  private checkGuildBtn(button: CardButton): boolean {
    const guild = use('FactionHelp');
    if (!guild) return false;
    if (button === 'btn_ti_chu') return guild.canDeleteMan();
    if (typeof this.argument !== 'number') return false;
    if (button === 'btn_tan_he') return this.argument === LEADER && guild.tangHe();
    // The server sends ordinary members as 0.
    return guild.opTargetGZ(this.argument) === (button === 'btn_ren_ming' ? APPOINT : DISMISS);
  }
}
