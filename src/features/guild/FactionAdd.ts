/*
 * Lists guilds to a player without one and lets him search, apply, found his own or look at
 * invitations. The window keeps no guild data: its buttons ask `PBfaction`, and `showGuilds` draws
 * whatever answer is stored there. Each row remembers its guild's id and whether an application is
 * pending, which decides what its button does.
 */
import { PBrole } from '../../core/data/PBrole';
import { use } from '../../core/data/registry/helpers';
import { LOGIN } from '../../core/net/commands';
import { Lang } from '../../core/text/Lang';
import { nameHtml } from '../../core/text/nameHtml';
import { UIHelp } from '../../framework/UIHelp';
import { TopShowType, UIType } from '../../framework/UIType';
import type { ApplyableArmy } from '../../proto';
import { CommonHelp } from '../../state/CommonHelp';
import { Application, PBfaction } from '../../state/guild/PBfaction';
import { RoleHelp } from '../../state/role/RoleHelp';
import { tellRules } from '../../ui/widgets/tellRules';
import { FactionAddUI, FactionAddUnitUI } from './FactionAdd.ui';
import { FactionBeInvite } from './FactionBeInvite';
import { FactionCreate } from './FactionCreate';
import { FactionHelp } from './FactionHelp';
import { FactionWindow } from './FactionWindow';
import { firstLetter } from './firstLetter';

const RULES = 64;
/**
 * The same number as in `msg_GC_2551`, the answer that `showGuilds` reads.
 */
const GUILDS = 2551;
/** The powers of a season, which mark their guilds, have arrived. */
const POWERS = 4828;
const SEARCH_TEXT = 3;
/**
 * Takes the place of a guild id when applying with `Application.anyGuild`.
 */
const ANY_GUILD = '0';

/** The guilds that a player without one may join. */
export class FactionAdd extends FactionWindow<FactionAddUI> {
  /** It closes what is open. */
  override uiType = UIType.HalfUI;
  /** Its own role and resources stand there: those of the world map would shine through. */
  override mainTopShow = TopShowType.Hide;
  protected readonly title = 'title_banghui';

  static create(): void {
    if (!FactionAdd.unAddExist(FactionAddUI.path)) new FactionAdd(FactionAddUI).open();
  }

  override init(): void {
    super.init();
    // A new list empties the search field, whether it came from a search or not.
    this.hear(GUILDS, () => {
      this.ui.inp_text.text = '';
    });
    this.hear(POWERS, () => PBfaction.askData2());
    // A guild may have taken him in while the line was broken. Otherwise what he has searched for stays.
    this.hear(LOGIN, () => PBrole.getSect() && PBfaction.askData2());
    const { ui } = this;
    RoleHelp.setInputMaxChar(ui.inp_text, SEARCH_TEXT);
    // The arrow function reads the field at the moment of the click; passing the text as an
    // argument would fix it to what stood there during `init`.
    UIHelp.AddClick(ui.btn_search, PBfaction, () => PBfaction.searchFaction(ui.inp_text.text), [], true);
    UIHelp.AddClick(ui.btn_create, this, FactionCreate.create, [], true);
    // The method is handed over unbound, so `PBfaction` is also given as its caller.
    UIHelp.AddClick(ui.btn_addauto, PBfaction, PBfaction.askAddOrCancel, [ANY_GUILD, Application.anyGuild], true);
    UIHelp.AddClick(ui.btn_beinvite, this, FactionBeInvite.create, [], true);
    tellRules(ui.btn_sm, RULES);
    this.shows(() => this.showGuilds());
  }

  /**
   * Tells no answer from an empty one. Before the list arrives `guilds` is undefined and the note
   * stays hidden; an empty array gives length 0 and shows it.
   */
  private showGuilds(): void {
    const guilds = PBfaction.msg_GC_2551?.armys;
    UIHelp.fillList(this.ui.lst_mem, FactionAddUnit, guilds ?? []);
    this.ui.lb_zwbh.visible = guilds?.length === 0;
  }
}

/** The looks of the button by whether the player has applied. */
const WITHDRAW = { text: 'quxiao', style: 4, ground: 'vq_textbg_05' };
const APPLY = { text: 'shengqing', style: 2, ground: 'vq_textbg_04' };
const SMALL = 1;
const LABEL_SIZE = 28;

/**
 * The click is attached once, in the constructor, while `refreshData` replaces everything that
 * depends on the guild. A row can therefore be given another guild without piling up handlers.
 */
class FactionAddUnit extends FactionAddUnitUI {
  private guildId = '';
  private isApplied = false;

  constructor() {
    super();
    // Reads both fields when tapped, so it acts on the guild shown last. The flag changes only
    // through `refreshData`, not by the tap itself.
    const answer = () =>
      PBfaction.askAddOrCancel(this.guildId, this.isApplied ? Application.withdraw : Application.apply);
    UIHelp.AddClick(this.btn_op, this, answer, [], true);
  }

  refreshData(guild: ApplyableArmy): void {
    this.guildId = guild.armyId;
    this.isApplied = guild.isApply;
    this.lb_lg_name.text = guild.armyName;
    this.lb_sname.text = firstLetter(guild.armyName);
    FactionHelp.updateQiZhi(this.img_flag, guild.flagId);
    this.lb_lg_lead.html = nameHtml(guild.leaderName);
    this.lb_lg_lv.text = String(guild.armyLv);
    this.lb_lg_num.text = `${guild.curCnt}/${guild.maxCnt}`;
    // An id of 0 or less means no power. That, an absent helper and an unknown model all end in a
    // hidden mark, and the skin is set only when a model was found.
    const power = guild.powerId > 0 ? use('JiangHuPlusHelp')?.getPowerModel(guild.powerId) : null;
    this.img_power.visible = Boolean(power);
    if (power) this.img_power.skin = power.minflag;
    const { text, style, ground } = guild.isApply ? WITHDRAW : APPLY;
    this.img_bg.skin = `res/common/element/${ground}.png`;
    this.btn_op.label = Lang.v('faction', text);
    CommonHelp.setBtnSkinColor(this.btn_op, style, SMALL, true, LABEL_SIZE);
  }
}
