/*
 * Tells the player which level the chapter `passChap` asks for and offers a row of signs that lead
 * to sources of experience. On init the level is written into the label's text, then a
 * `FuBenOpenInfo` is made for each row of table `jingyhq` and shown as a sign. A click asks that
 * object again whether its system is open, and either says why not or clears the way and opens it.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlColorHelp } from '../../../../core/text/HtmlColorHelp';
import { HtmlText } from '../../../../core/text/HtmlText';
import { SysId } from '../../../../defs/SysId';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { view } from '../../../../framework/view';
import { PBfuben } from '../PBfuben';
import { ExpSourceUI, FuBenExpIntroUI } from './FuBenExpIntro.ui';
import { FuBenOpenInfo } from './FuBenOpenInfo';

/**
 * A sign is 140 wide, so this step leaves a gap of 10 between neighbours.
 */
const PITCH = 150;

/** The next chapter needs a higher level: leads to what brings experience. */
export class FuBenExpIntro extends view(FuBenExpIntroUI) {
  override init(): void {
    super.init();
    const level = HtmlText.font(TableMng.v_s('trunk_chapter', PBfuben.passChap, 'level'), '#ce5344');
    // The label's own text from the layout is the pattern: its {0} takes the coloured level. It
    // has to be read before the label gets the finished text.
    const text = HtmlColorHelp.addStrokeCol(GameUtil.format(this.ui.lb_text0.text, level));
    UIHelp.SetInnerHTML(UIHelp.HDEInit(this.ui.lb_text0), text);
    this.SetArray();
  }

  private SetArray(): void {
    const sources = TableMng.getTB('jingyhq').aIds.map((id) => new FuBenOpenInfo(id));
    // Open sources come first, and within both groups the lower table id. An open b against a
    // locked a gives 1 - 0 = 1, which puts b in front.
    sources.sort((a, b) => Number(b.isopen) - Number(a.isopen) || Number(a.tbid) - Number(b.tbid));
    for (const [index, source] of sources.entries()) {
      const sign = this.ui.rootbtn.addChild(new ExpSourceUI());
      sign.x = index * PITCH;
      sign.btn_go.skin = `res/fuben/${source.tubiao}.png`;
      sign.btn_go.gray = !source.isopen;
      sign.lb_name.text = SysOpenMng.gInst().readTbValue(source.gongnid, 'name');
      UIHelp.AddClick(sign, this, this.openSource, [source], true);
    }
  }

  private openSource(source: FuBenOpenInfo): void {
    // The state was first read when the window was filled and may have changed since, so it is
    // read anew before the click is decided.
    source.checkInfo();
    if (!source.isopen) {
      say(source.des);
      return;
    }
    // The sweep lies over the map of the chapters.
    if (source.gongnid === SysId.FUBEN_SZ) this.close();
    else UILayerMng.gInst().removeAll();
    // Opened last, because `removeAll` above clears the layers and would otherwise meet the new
    // window too.
    UIOpen.OpenSys?.(source.gongnid);
  }
}
