/*
 * Offers the buttons round a chosen city and checks each action before it is sent. setData puts
 * together four usual buttons and up to three special ones, by the state at that moment. The
 * checks are made again at the press, since hours, owners and flags change while the panel is
 * open. Each refusal tells the player its reason, and what passes goes to PBjianghuwar,
 * PBjianghuplus or the buildings.
 */
import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { ask, say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId } from '../../../defs/GameEnum';
import { CityOnBtn, CityType } from '../../../defs/JiangHuConst';
import { type CityButton, CityPanel } from '../../../kits/map/CityPanel';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { PBjianghuwar } from '../citywar/PBjianghuwar';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { JiangHuPlusHelp, PlusCityStatus } from './JiangHuPlusHelp';
import { JiangHuPlusMiDao } from './JiangHuPlusMiDao';
import { JiangHuPlusPowerUp } from './JiangHuPlusPowerUp';
import { PBjianghuplus } from './PBjianghuplus';

/**
 * Both the id of the button and the beginning of its picture's name.
 */
const FLAG = 'feilongqi';
const RADIUS = 230;
const RULES = 126;
/**
 * Day is not listed: JiangHuPlusMap opens no panel for such a city and shows its tip instead.
 */
const CLOSED: readonly PlusCityStatus[] = [PlusCityStatus.Time, PlusCityStatus.CdDay];

const text = JiangHuPlusHelp.getLangStr;

/** What can be done in a city of the seasons' map. */
export class JiangHuPlusMapPanel extends CityPanel {
  constructor(cityId: number) {
    super(cityId, RADIUS);
  }

  setData(): void {
    this.show([...this.usual(), ...this.special()]);
  }

  /**
   * The prefix keeps the numbered buttons apart from the extra ones, whose id is their bare name.
   */
  private button(id: CityOnBtn, press: () => void, badge = () => ''): CityButton {
    return { uid: `0_${id}`, skin: JiangHuHelp.getCityBtnSkin(id), press, badge };
  }

  private extra(name: string, press: () => void, badge = () => ''): CityButton {
    return { uid: name, skin: `res/jianghu/btn/${name}_icon_01.png`, press, badge, isLasting: true };
  }

  private usual(): CityButton[] {
    const { cityId } = this;
    // On the player's side the button leads straight to the war; elsewhere it goes through the
    // checks of attack and has a badge that tells why there is peace.
    const war = PBjianghuplus.isOnMySide(cityId)
      ? this.button(CityOnBtn.Def, () => PBjianghuwar.reqWar(cityId))
      : this.button(
          CityOnBtn.Atk,
          () => this.attack(),
          () => this.whyPeace(),
        );
    return [
      this.button(CityOnBtn.See, () => PBjianghuplus.reqCityInfo(cityId)),
      this.button(CityOnBtn.Help, () => UIOpen.WanFaShouMShow?.(RULES)),
      war,
      this.button(CityOnBtn.Build, () => this.build()),
    ];
  }

  /** A passage, a flag or a coup; only some cities offer them. */
  private special(): CityButton[] {
    const { cityId } = this;
    const { status } = JiangHuPlusHelp.getCityStatusModel(cityId);
    // Protection counts as war here, as it does for the signs on the map, so a flag can be offered
    // while attack still refuses.
    const isWar = status === PlusCityStatus.War || status === PlusCityStatus.CdDay;
    const isOwn = PBjianghuplus.isOnMySide(cityId);
    const shown: CityButton[] = [];
    // Passages start from the player's own side only, and the button needs at least one open
    // target.
    if (isWar && isOwn && JiangHuPlusHelp.getCityMiDaoList(cityId).length > 0) {
      shown.push(this.extra('midao', () => JiangHuPlusMiDao.create(cityId)));
    }
    if (isWar && JiangHuPlusHelp.getDefFlagOpen() && JiangHuPlusHelp.getDefFlagCityStatus(cityId)) {
      shown.push(
        this.extra(
          FLAG,
          () => this.plantFlag(),
          () => this.flagRest(),
        ),
      );
    }
    // A coup depends on the store's list of cities and not on the hour.
    if (JiangHuPlusHelp.getCityType(cityId) === CityType.Home && PBjianghuplus.coupCity.includes(cityId)) {
      shown.push(this.extra('zhengbian', () => JiangHuPlusPowerUp.create(cityId)));
    }
    return shown;
  }

  private whyPeace(): string {
    const { status } = JiangHuPlusHelp.getCityStatusModel(this.cityId);
    if (status === PlusCityStatus.Time) return text('city_status_2');
    // An empty badge means that the status doesn't stand in the way; the attack can still fail for
    // want of a neighbour or a flag.
    return status === PlusCityStatus.CdDay ? text('city_status_4') : '';
  }

  /**
   * The checks go from the player to the city to the way there. Each one speaks for itself and
   * ends the attack, so there is one message at most.
   */
  private attack(): void {
    if (!JiangHuPlusHelp.isPowerId()) return;
    const { status, tipStr } = JiangHuPlusHelp.getCityStatusModel(this.cityId);
    if (CLOSED.includes(status)) say(tipStr);
    else if (JiangHuPlusHelp.isMyPowerWarAtk(this.cityId)) PBjianghuwar.reqWar(this.cityId);
  }

  private build(): void {
    if (!JiangHuPlusHelp.isPowerId()) return;
    // The city must belong to the player's own power; to be on its side, as for defence, isn't
    // what is asked here.
    if (PBjianghuplus.getOwner(this.cityId) !== PBrole.getMyPowerId()) {
      say(text('tip_5'));
      return;
    }
    // The buildings are found by name in the registry and may not be there; then a general message
    // is shown.
    const buildings = use('PBsaijibuild');
    if (buildings) buildings.reqCity(this.cityId);
    else say(Lang.v('common', 'xitwkf'));
  }

  /** Until the player's power can plant its next flag there. */
  private flagRest(): string {
    const end = PBjianghuplus.getPowerDefFlagCdTime(this.cityId);
    // An end that is reached or was never set gives an empty text, which plantFlag reads as leave
    // to go on.
    return end > ServerTime.GetServerTimeSec() ? text('def_flag_cd', ServerTime.distServerTimeStr(end)) : '';
  }

  private plantFlag(): void {
    // The same text serves as the badge and as the refusal, so the two can't disagree.
    const rest = this.flagRest();
    if (rest) {
      say(rest);
      return;
    }
    const price = ItemCreateHelp.createItem(AttrId.YuanBao, 0, JiangHuPlusHelp.getFlagPrice());
    const question = text('tip_4', ConsumeHelp.getConsumeStr(price));
    ask(PBjianghuplus, question, () => {
      // Whether the player can pay is checked after the answer, as the amount may have changed
      // while the question was open.
      if (ConsumeHelp.getConsumeTip(price, '{0}').status) PBjianghuplus.reqDef(this.cityId);
    });
  }
}
