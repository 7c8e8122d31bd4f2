import { PBrole } from '../../../core/data/PBrole';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { nameHtml } from '../../../core/text/nameHtml';
import { ServerTime } from '../../../core/time/ServerTime';
import { ChatChannel } from '../../../defs/GameEnum';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { type TopPlace, type WalkCamera, WalkHud } from '../../../ui/walk/WalkHud';
import type { FightReport } from '../../../ui/wars/BattleReport';
import { JiangHuBigWarUI } from './bigwar.ui';
import { PBjianghubigwar } from './PBjianghubigwar';
import { PBrunscene } from './PBrunscene';
import { JiangHuBigAward } from './windows';

const ATTACKER = '#a62e24';
const STRONG = '#f4b468';
const USUAL = '#fbf6ea';

/** What lies over the war for the big city. */
export class JiangHuBigWar extends WalkHud<JiangHuBigWarUI> {
  protected override readonly rules = 90;
  protected override readonly channel = ChatChannel.sect;

  constructor(camera: WalkCamera) {
    super(JiangHuBigWarUI, camera);
  }

  override init(): void {
    super.init();
    this.hear([5503, 5504], () => this.showTop());
    UIHelp.AddClick(this.ui.btn_award, this, () => JiangHuBigAward.create());
  }

  protected override endTime(): number {
    return PBjianghubigwar.endTime;
  }

  protected override notice(): string {
    const wakes = PBjianghubigwar.getPlayerHp(PBrole.getRid())?.liveTime ?? 0;
    if (wakes <= ServerTime.GetServerTimeSec()) return '';
    return GameUtil.format(Lang.v('jianghubigwar', 'fuhuodaojs'), ServerTime.distServerSecondStr(wakes));
  }

  protected override isDown(): boolean {
    return this.notice() !== '';
  }

  protected override topThree(): readonly TopPlace[] {
    const now = ServerTime.GetServerTimeSec();
    return PBjianghubigwar.minRankList.map(({ armyName, score, addEndTime }) => ({
      name: Number(score) > 0 ? armyName : '',
      colour: addEndTime > now ? STRONG : USUAL,
      score: Number(score) > 0 ? GameUtil.numberShow(Number(score)) : '',
    }));
  }

  protected override askRanking(): void {
    PBjianghubigwar.reqRankList();
  }

  protected override nextReport(): FightReport | undefined {
    const report = PBjianghubigwar.battleList.shift();
    if (!report) return undefined;
    const attacker = PBrunscene.getScenePlayer(report.atkRid);
    const text = Lang.v('jianghubigwar', report.atkWin ? 'battleb_0' : 'battleb_1');
    return {
      hasAttackerWon: report.atkWin,
      attackers: report.atkResults,
      defenders: report.defResults,
      quality: {
        attacker: attacker?.quality ?? 2,
        own: PBrunscene.getScenePlayer(PBrole.getRid())?.quality ?? 2,
      },
      text: attacker ? GameUtil.format(text, HtmlText.font(nameHtml(attacker.name), ATTACKER)) : '',
    };
  }
}
