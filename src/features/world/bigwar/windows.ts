/*
 * Holds the windows around the guild war: the tip before it, its story, the guilds, ranks, rewards
 * and offices, and the message at its end. They read PBjianghubigwar and the tables when they open
 * and mostly stay as drawn, except that the office window redraws its cells when the offices
 * change. Guild lists share one row class, which gets plain values prepared by the window. The
 * offices are shown by general cells, to which cityOffices supplies data, rights and requests.
 */
import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { nameHtml } from '../../../core/text/nameHtml';
import { ServerTime } from '../../../core/time/ServerTime';
import { BigWarStatus, CitySectStatus } from '../../../defs/JiangHuConst';
import { create, type MemberShortInfo } from '../../../proto';
import { rankBadge } from '../../../state/rankBadge';
import { SceneMng } from '../../../ui/framework/SceneMng';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { view } from '../../../ui/framework/view';
import { OfficeCell } from '../../../ui/people/OfficeCell';
import type { Offices } from '../../../ui/people/Offices';
import { WarEnd } from '../../../ui/wars/WarEnd';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import {
  GuildRowUI,
  JiangHuBigAwardItemUI,
  JiangHuBigAwardUI,
  JiangHuBigOfficeUI,
  JiangHuBigRankUI,
  JiangHuBigTeamUI,
  JiangHuBigUI,
  JiangHuBigWarTipUI,
} from './bigwar.ui';
import { openTimes } from './openTimes';
import { PBjianghubigwar } from './PBjianghubigwar';

const BIG_CITY = 61;
const ENOUGH = '#27693c';
const LACK = '#a62e24';
const PLAIN = '#1b2326';
const STRONG = '#a05a32';
const VICTORY = 4001064;
/**
 * Size of the goods in a reward row; the layout leaves 124 from the leaders' line to the members',
 * so 112 fits.
 */
const AWARD = { w: 112, h: 112, spaceX: 10 };
const MAY_APPOINT = '16';
/**
 * The guild right that lets its bearer fill offices, passed to FactionHelp as text.
 */
const HEAD_OFFICE = 1;
const GUILD_LEADER = 1;
/** Rows of table `shuoming`. */
const Rules = { war: 90, offices: 91 };
/**
 * Distance from one office to the next, across and down.
 */
const COLUMN = { width: 422, height: 158 } as const;

/**
 * Yields text, so a comparison needs Number around it, as in the count of held places below.
 */
const constant = (row: number) => TableMng.v_s('qinglfincl', row, 'args');

/** Whether the player's guild is in, while the war doesn't run yet. */
export class JiangHuBigWarTip extends view(JiangHuBigWarTipUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    const { icon } = PBjianghubigwar;
    const status = PBjianghubigwar.getBigWarStatus();
    const { begin, day } = openTimes();
    // The opening times win over the start time of the icon message, and an empty result leaves
    // openText empty, too.
    const opens = begin || (icon?.startTime ? ServerTime.toDateYMD_HM(icon.startTime) : '');
    const openText = opens && GameUtil.format(Lang.v('jianghubigwar', 'msg_0'), HtmlText.font(opens, ENOUGH));
    ui.btn_ok.visible = status !== BigWarStatus.Name;
    ui.lb_time.html = openText;
    if (status === BigWarStatus.NoOpen) {
      // Without an icon message nothing is held: with 5 needed the text reads 0/5 and the 0 has
      // the colour of LACK.
      const [held, needed] = [icon?.occupyCnt ?? 0, Number(constant(7))];
      const count = `${HtmlText.font(held, held >= needed ? ENOUGH : LACK)}/${needed}`;
      ui.lb_tip.html = GameUtil.format(Lang.v('jianghubigwar', 'msg_1'), count);
      // Comes after the general line above on purpose: a known weekday overwrites it.
      if (day) ui.lb_time.html = GameUtil.format(Lang.v('jianghubigwar', 'msg_4'), day, constant(16));
    } else if (status === BigWarStatus.Name) {
      ui.lb_tip.html = Lang.v('jianghubigwar', icon?.canPartIn ? 'msg_2' : 'msg_3');
    } else ui.lb_tip.html = Lang.v('jianghubigwar', icon?.canPartIn ? 'msg_2' : 'tip_0');
    UIHelp.AddClick(ui.btn_ok, this, () => {
      this.close();
      if (status === BigWarStatus.Run) PBjianghubigwar.reqGoScene();
      else UIOpen.JiangHuSysShow?.(BIG_CITY);
    });
  }
}

/** What the war is about. */
export class JiangHuBig extends view(JiangHuBigUI) {
  override init(): void {
    super.init();
    const rules = TableMng.getTB('qinglfjj');
    // Each row of the table is a paragraph, and two breaks put an empty line between them.
    this.ui.lb_msg.html = rules.aIds.map((id) => rules.v_s(id, 'miaos')).join('<br/><br/>');
    UIHelp.AddClick(this.ui.btn_ok, this, () => UIOpen.JiangHuSysShow?.(BIG_CITY));
    UIHelp.AddClick(this.ui.btn_sm, this, () => UIOpen.WanFaShouMShow?.(Rules.war));
  }
}

/**
 * What a row shows, whichever list it comes from. The value is finished text, as lands and scores
 * are written differently.
 */
interface GuildPlace {
  readonly rank: number;
  readonly name: string;
  readonly value: string;
  readonly isStrong?: boolean;
}

class GuildRow extends GuildRowUI {
  /**
   * Sets each part on every call, so a row that is filled again keeps nothing of the former guild.
   * Without a badge the picture is hidden, and its old skin doesn't matter. A rank of 0 shows a
   * text instead of the number.
   */
  refreshData({ rank, name, value, isStrong = false }: GuildPlace): void {
    const badge = rankBadge(rank);
    this.img_rank.visible = badge !== '';
    if (badge) this.img_rank.skin = badge;
    this.lb_rank.text = rank > 0 ? String(rank) : Lang.v('common', 'weisb');
    this.lb_army.text = name;
    this.lb_army.color = isStrong ? STRONG : PLAIN;
    this.lb_num.text = value;
  }
}

/** The guilds that take part, with their lands. */
export class JiangHuBigTeam extends view(JiangHuBigTeamUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    const guilds = PBjianghubigwar.armyList;
    // The message's order is the ranking here: the guild at index 0 gets place 1.
    const rows = guilds.map(({ armyName, landCnt }, index) => ({
      rank: index + 1,
      name: armyName,
      value: GameUtil.format(Lang.v('jianghubigwar', 'cities'), landCnt),
    }));
    UIHelp.fillList(ui.list_item, GuildRow, rows);
    ui.img_list_no.visible = rows.length === 0;
    const { day } = openTimes();
    // With a known weekday the text names it and both constants; otherwise msg_1 gets the needed
    // number alone, where the tip window passes a count like 3/5.
    const tallied = GameUtil.format(Lang.v('jianghubigwar', 'msg_5'), day, constant(16), constant(7));
    ui.lb_tip.html = day ? tallied : GameUtil.format(Lang.v('jianghubigwar', 'msg_1'), constant(7));
  }
}

/** All guilds by their score, and the player's own below. */
export class JiangHuBigRank extends view(JiangHuBigRankUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    // Taken once for all rows, so they are judged by the same moment. A strengthening that runs
    // out while the window is open keeps its colour.
    const now = ServerTime.GetServerTimeSec();
    const rows = PBjianghubigwar.rankList.map(({ rank, armyName, score, addEndTime }) => {
      // A guild is marked as strong while its addEndTime lies after now.
      return { rank, name: armyName, value: GameUtil.numberShow(Number(score)), isStrong: addEndTime > now };
    });
    UIHelp.fillList(ui.list_item, GuildRow, rows);
    ui.img_list_no.visible = rows.length === 0;
    const name = PBrole.getSect();
    const own = ui.sp_my.addChild(new GuildRow());
    // The own row reuses the prepared data, so a ranked guild appears in the list and below it
    // with the same values. A guild without a rank gets place 0 and a score of 0.
    own.refreshData(rows.find((one) => one.name === name) ?? { rank: 0, name, value: '0' });
  }
}

class AwardRow extends JiangHuBigAwardItemUI {
  refreshData(id: string | number): void {
    const table = TableMng.getTB('qinglufjiangli');
    this.lb_title.text = GameUtil.format(Lang.v('jianghubigwar', 'title_0'), table.v_s(id, 'paim'));
    // The old goods go before new ones are made, since a row can be filled with another place
    // later on.
    this.sp_good1.destroyChildren();
    this.sp_good2.destroyChildren();
    // The two columns are the ones between which rewardFor chooses: bangzjl for the leader,
    // chengyjl for members.
    GoodsItemMng.CreateAndUpdate(this.sp_good1, table.v_s(id, 'bangzjl'), AWARD);
    GoodsItemMng.CreateAndUpdate(this.sp_good2, table.v_s(id, 'chengyjl'), AWARD);
  }
}

/** What each place brings to leaders and members. */
export class JiangHuBigAward extends view(JiangHuBigAwardUI) {
  override init(): void {
    super.init();
    // The rows get bare ids and look up the rest themselves.
    UIHelp.fillList(this.ui.list_item, AwardRow, TableMng.getTB('qinglufjiangli').aIds);
  }
}

// ---- offices

interface Holder {
  readonly roleId: string;
  readonly name: string;
  readonly head: number;
  readonly headBox: number;
  readonly quality: number;
  /**
   * May be missing; member then puts '0' in its place.
   */
  readonly power?: string;
}

/**
 * Office holders and candidates come in their own messages; this gives both the form that the
 * general office cells expect, with roleId as rid and power as zl.
 */
function member({ roleId, name, head, headBox, quality, power = '0' }: Holder): MemberShortInfo {
  return create('MemberShortInfo', { rid: roleId, name, avatar: head, headBox, quality, zl: power });
}

/**
 * The table's type column decides, not the id, so the head office may stand in any row.
 */
const isHead = (id: number) => TableMng.v_n('qinglfguanzhi', id, 'leixing') === HEAD_OFFICE;

/**
 * Links the general office cells with this city. They ask through these functions whenever they
 * need something, so they see the store's present state and not that of the opening.
 */
const cityOffices: Offices = {
  // Bars in the table separate privileges: "a|b" is shown on two lines.
  office: (id) => ({
    id,
    name: TableMng.v_s('qinglfguanzhi', id, 'guanzhi'),
    picture: `res/jianghu/office/${TableMng.v_s('qinglfguanzhi', id, 'tupian')}.png`,
    privilege: TableMng.v_s('qinglfguanzhi', id, 'teqms').replaceAll('|', '<br/>'),
    isHead: isHead(id),
  }),
  // Null stands for a vacant office.
  holder: (id) => {
    const holder = PBjianghubigwar.getOfficeByPos(id);
    return holder ? member(holder) : null;
  },
  // No office of the city is locked; only the text differs between the head and the others.
  state: (id) => ({ isOpen: true, condition: Lang.v('jianghubigwar', isHead(id) ? 'lb_0' : 'lb_1') }),
  // Two things are needed: the player's guild holds the city, and he has the right within it. If
  // FactionHelp isn't registered, the right counts as missing. With tells set, a refusal says
  // which of the two failed, tip_2 for the city and tip_1 for the right; without it the question
  // stays silent.
  mayAppoint: (tells = false) => {
    const isOurs = PBjianghubigwar.getBigWarArmyStatus() === CitySectStatus.My;
    const may = isOurs && (use('FactionHelp')?.getMyPower(MAY_APPOINT) ?? false);
    if (!may && tells) say(Lang.v('jianghubigwar', isOurs ? 'tip_1' : 'tip_2'));
    return may;
  },
  askCandidates: () => PBjianghubigwar.reqPlayerList(),
  candidates: () => PBjianghubigwar.memberList.map(member),
  // Sends 5514. The cells learn of the change through 5512, which is why that number stands under
  // changed.
  appoint: (rid, id) => PBjianghubigwar.reqOfficeUp(rid, id),
  commands: { candidates: 5513, changed: 5512 },
};

/** The offices of the big city, which its holders fill. */
export class JiangHuBigOffice extends view(JiangHuBigOfficeUI) {
  override init(): void {
    super.init();
    const { sp_items, lb_holder, btn_sm } = this.ui;
    UIHelp.AddClick(btn_sm, this, () => UIOpen.WanFaShouMShow?.(Rules.offices));
    // Fills two columns row by row: index 3 lands at 422, 158, the right place of the second row.
    const cells = TableMng.getTB('qinglfguanzhi').aIds.map((id, index) => {
      const cell = sp_items.addChild(new OfficeCell(cityOffices, Number(id)));
      return cell.pos((index % 2) * COLUMN.width, Math.floor(index / 2) * COLUMN.height);
    });
    // The store writes the new offices from this message, and the cells fetch them from there, so
    // the message itself isn't needed here.
    this.hear(5512, () => {
      for (const cell of cells) cell.update();
    });
    const { armyName } = PBjianghubigwar;
    // Without a holder the line uses a text of its own, as msg_6 needs a name.
    lb_holder.text = armyName
      ? GameUtil.format(Lang.v('jianghubigwar', 'msg_6'), armyName)
      : Lang.v('jianghubigwar', 'msg_7');
  }
}

/** "4-6" stands for several places. */
function rewardFor(place: number): string {
  const table = TableMng.getTB('qinglufjiangli');
  const row = table.aIds.find((id) => {
    // A single number covers just itself: "3" gives from 3 to 3, while "4-6" and "4_6" both give
    // from 4 to 6.
    const [from = 0, to = from] = table.v_s(id, 'paim').split(/[-_]/).map(Number);
    return place >= from && place <= to;
  });
  // The player's position in his guild picks the column, so leader and member see different
  // rewards for the same place.
  const column = PBrole.getSectPosition() === GUILD_LEADER ? 'bangzjl' : 'chengyjl';
  return row === undefined ? '' : table.v_s(row, column);
}

/** Which guild has won. Who has read it leaves the field. */
export function tellBigWarEnd(): void {
  const { overMsg } = PBjianghubigwar;
  if (!overMsg) return;
  // A guild that isn't among the first places gets 0, which yields no reward unless a row's range
  // includes it.
  const place = PBjianghubigwar.minRankList.find(({ armyName }) => armyName === PBrole.getSect())?.rank ?? 0;
  WarEnd.create({
    text: GameUtil.format(Lang.v('jianghubigwar', 'won'), nameHtml(overMsg.armyName)),
    ownRewards: '',
    sideRewards: rewardFor(place),
    effect: VICTORY,
    // Leaves the scene only if it is still the battlefield, since the window can also be closed
    // elsewhere.
    closed: () => {
      if (SceneMng.gInst().activityScene?.configureName === 'JiangHuBigWarScene') SceneMng.gInst().CloseThis();
    },
  });
}
