/*
 * Opens the card of another player and carries out what its buttons ask for. `init` fills the
 * head, the facts and the heroes once, while the buttons are drawn under `shows` and follow later
 * changes. A tapped button sends its id through `EventMng`; `onBtnClick` checks the friend system
 * where needed and looks the id up in `actions`. Steps that are hard to undo ask first, and their
 * requests go out only after the player agrees.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { ask } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { nameHtml } from '../../../../core/text/nameHtml';
import { ChatChannel } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import type { Texts } from '../../../../defs/Texts';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { PBroleSys } from '../../../../login/PBroleSys';
import { PBchat } from '../../../../state/chat/PBchat';
import { FriendHelp } from '../../../../state/friends/FriendHelp';
import { PBfriend } from '../../../../state/friends/PBfriend';
import { PBfaction } from '../../../../state/guild/PBfaction';
import { PlayerInfoConst } from '../../../../state/role/PlayerInfoConst';
import { type CardButton, PlayerInfoVo } from '../../../../state/role/PlayerInfoVo';
import { RoleHelp } from '../../../../state/role/RoleHelp';
import { HeadItemHelp } from '../../../../ui/widgets/HeadItemHelp';
import { PlayerHeroItem } from './PlayerHeroItem';
import { PlayerInfoBtnItem } from './PlayerInfoBtnItem';
import { PlayerInfoPopUI } from './PlayerInfoPop.ui';
import { PlayerXiaKePop } from './PlayerXiaKePop';

const HEAD_SIZE = 164;
const ROW_SPACE = 12;
const COLUMNS = 2;
const GUILD_COLUMNS = 3;

/** The card of another player: who he is, his strongest heroes, and what can be done with him. */
export class PlayerInfoPop extends UILayer<PlayerInfoPopUI> {
  /**
   * Taken once, when the window is made: its player stays the same even if the store later holds
   * another card. An empty card stands in when none was loaded.
   */
  private readonly card = PBroleSys.playerInfoVo ?? new PlayerInfoVo();

  /**
   * Private, so that windows are made through `create`, which removes an open card first.
   */
  private constructor() {
    super(PlayerInfoPopUI);
  }

  /** A card that is still open shows somebody else. */
  static create(): void {
    UILayerMng.gInst().removeByName(PlayerInfoPopUI.path);
    new PlayerInfoPop().open();
  }

  override init(): void {
    super.init();
    const { ui, card } = this;
    const head = HeadItemHelp.Create2(ui.img_head, HEAD_SIZE, true);
    head.updateIcon(card.headId);
    head.updateFrame(card.headBox);
    head.updateLv(card.lv);
    ui.lb_name.text = card.name;
    ui.lb_power.text = GameUtil.numberShow(card.power);
    RoleHelp.setImgSkin_CH(ui.img_title, card.title);
    ui.img_touxian.visible = card.touxian > 0;
    // Set even when the rank is 0; the line above has then hidden the image.
    ui.img_touxian.skin = RoleHelp.getSkin_TX(card.touxian);
    this.showFacts();
    const heroes = card.getHeroes();
    UIHelp.fillList(ui.list_hero, PlayerHeroItem, heroes);
    ui.list_hero.selectable = true;
    ui.list_hero.selectHandler = (index) => {
      // Clearing the selection lets the same hero be tapped twice in a row. The check below makes
      // an index without a hero, such as -1, open nothing.
      ui.list_hero.selectedIndex = -1;
      if (heroes[index]) PlayerXiaKePop.create(heroes[index]);
    };
    EventMng.instance.on(EventMng.PlayerInfoClickBtn, this, this.onBtnClick);
    // Run again when the data it reads changes, such as the relation to this player, so the
    // buttons stay right while the card is open.
    this.shows(() => this.showButtons());
  }

  private showFacts(): void {
    const { ui, card } = this;
    // The defaults cover both a card without `info` and single fields left out.
    const { mingWangLv = 0, vip = 0 } = card.info ?? {};
    // `||` and not `??`, so that an empty guild name also gives the text for no guild.
    ui.lb_guild.text = card.factionName || Lang.v('friend', 'faction_no');
    ui.lb_fame.text = mingWangLv > 0 ? TableMng.v_s('mingwang', mingWangLv, 'name') : '';
    ui.lb_pet.text = this.petText();
    ui.lb_vip.text = `VIP ${vip}`;
    ui.lb_vip.visible = ui.lb_vipName.visible = !VexGlobal.iosNoChongzhi;
  }

  /** A level below 0 means that the pet stays at home. */
  private petText(): string {
    // Id 0 means no pet, and is answered before the pet table is asked for a name. Otherwise the
    // sign of the level picks the sentence: -1 takes `chongwuxx`, while 0 and above take
    // `chongwulv`.
    const { petId = 0, petLv = 0 } = this.card.info ?? {};
    if (petId === 0) return Lang.v('playerinfo', 'chongwuwu');
    const key = petLv < 0 ? 'chongwuxx' : 'chongwulv';
    return GameUtil.format(Lang.v('playerinfo', key), TableMng.v_s('cwbase', petId, 'name'), petLv);
  }

  private showButtons(): void {
    const { list_btn, lb_self } = this.ui;
    const buttons = this.card.getButtons();
    const columns = this.card.sysId === SysId.FACTION ? GUILD_COLUMNS : COLUMNS;
    // Rounded up, so that a last row may be partly filled: 5 buttons make 3 rows in 2 columns, and
    // 2 rows in 3. With no buttons one row is kept, so the list never gets the height of 0 rows.
    const rows = Math.max(1, Math.ceil(buttons.length / columns));
    list_btn.repeatX = columns;
    list_btn.spaceX = PlayerInfoConst.columnSpace(columns);
    list_btn.spaceY = ROW_SPACE;
    list_btn.size(PlayerInfoConst.listWidth(columns), PlayerInfoConst.listHeight(rows, ROW_SPACE));
    UIHelp.fillList(list_btn, PlayerInfoBtnItem, buttons);
    // Emptied for others, since this method runs again on the same label.
    lb_self.text = PBrole.isSelf(this.card.rid) ? Lang.v('playerinfo', 'ziji') : '';
  }

  // ---- what the buttons do ----

  private readonly actions: Readonly<Record<CardButton, () => void>> = {
    // The type demands an entry for each `CardButton`, so a new button does not compile until its
    // action is added here.
    btn_fight: () => PBfriend.fight(this.card.rid),
    btn_chat: () => this.chat(),
    btn_black: () => {
      // The question differs for a friend, and is chosen at the tap, when the relation may have
      // changed since the card was opened.
      this.leaveFriend(this.card.isFriend ? 'blacktiphavef' : 'blacktipnof', (rid) => PBfriend.blackById(rid));
    },
    btn_no_black: () => PBfriend.noBlackById(this.card.rid),
    btn_apply: () => PBfriend.applyById(this.card.rid, this.card.svrId),
    btn_delete: () => this.leaveFriend('deletefriend', (rid) => PBfriend.deleteById(rid)),
    // Does nothing if no helper of that name has been provided.
    btn_ren_ming: () => use('FactionRenM')?.create(this.card.rid),
    // Sent at once and the card closes, without the question that `btn_ti_chu` asks.
    btn_ba_mian: () => {
      PBfaction.baMian(this.card.rid);
      this.close();
    },
    btn_ti_chu: () => this.askExpel(),
    btn_tan_he: () => {
      PBfaction.tangHe();
      this.close();
    },
  };

  private onBtnClick(button: CardButton): void {
    // Only these four depend on the friend system; the others run without asking whether it is
    // open.
    const isFriendship = ['btn_black', 'btn_no_black', 'btn_apply', 'btn_delete'].includes(button);
    if (!isFriendship || SysOpenMng.gInst().checkOpenSys(SysId.FRIEND)) this.actions[button]();
  }

  private askExpel(): void {
    // Id and name are taken before the question, so the player named in it is the one expelled.
    const { rid, name } = this.card;
    ask(this, GameUtil.format(Lang.v('faction', 'zhuchuqr'), nameHtml(name)), () => {
      PBfaction.firedOne(rid);
      this.close();
    });
  }

  private chat(): void {
    // The partner is chosen and added before the chat opens, so that it can start on this player.
    // The card closes first and does not stay over the chat.
    PBchat.choosePartner(this.card);
    PBchat.addPlayerByInfo(this.card);
    this.close();
    UIOpen.ChatShow?.(ChatChannel.private);
  }

  /** Asks, then closes the card and goes on; the list that the player came from stays where it is. */
  private leaveFriend(question: Texts['friend'], act: (rid: string) => void): void {
    ask(this, Lang.v('friend', question), () => {
      // Set before `act`, whose request may change the friend list. The window still holds `card`
      // after closing, so the id can be read then.
      FriendHelp.fListUnScroll = true;
      this.close();
      act(this.card.rid);
    });
  }
}
