/*
 * Fills a popup from the tables for one kind of hero. init() sets name, marks, texts and figure,
 * then adds the skills and the bonds. The skills become child views stacked at a fixed pitch,
 * while the bonds become lines of one HTML text.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { HtmlText } from '../../../../core/text/HtmlText';
import { UILayer } from '../../../../framework/UILayer';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { addAura } from './aura';
import { GeneralTipSkillUI, GeneralTipUI } from './GeneralTip.ui';

const FIGURE_SCALE = 0.56;
const SKILL_PITCH = 118;
const QUIET = '#5e6462';

/** What a hero is, whether the player owns one or not. */
export class GeneralTip extends UILayer<GeneralTipUI> {
  private constructor(private readonly kind: number) {
    super(GeneralTipUI);
  }

  static create(kind: number): void {
    new GeneralTip(kind).open();
  }

  override init(): void {
    super.init();
    const { ui, kind } = this;
    const text = (column: 'chenghao' | 'bingqi' | 'jianjie' | 'taici') => TableMng.v_s('xiake', kind, column);
    XiakeHelp.setGenName1(ui.lb_name, kind);
    const quality = TableMng.v_n('xiake', kind, 'pinzhi');
    XiakeHelp.setGenZizhiSkin(ui.img_zizhi, quality);
    addAura(ui.spr_back, quality);
    XiakeHelp.setGenZhiyeSkin(ui.img_zhiye, kind);
    // An empty column is filtered out before joining, so a hero with only one of the two gets no
    // stray dot.
    ui.lb_epithet.text = [text('chenghao'), text('bingqi')].filter(Boolean).join(' · ');
    ui.lb_des.text = text('jianjie');
    ui.lb_saying.text = text('taici');
    SkeletonMng.addXiaKeZS(TableMng.v_n('xiake', kind, 'moxingid'), ui.spr_xiake, 0, 0, FIGURE_SCALE);
    this.showSkills();
    this.showBonds();
  }

  private showSkills(): void {
    for (const [index, skillId] of XiakeHelp.getSKillList(this.kind).entries()) {
      const row = this.ui.sp_skill.addChild(new GeneralTipSkillUI());
      row.y = index * SKILL_PITCH;
      XiakeHelp.setSkillSkin(row.img_icon, skillId);
      row.lb_name.text = TableMng.v_s('skillsys', skillId, 'name');
      row.lb_des.text = TableMng.v_s('skillsys', skillId, 'des');
    }
  }

  private showBonds(): void {
    const bonds = TableMng.getTB('yuanfen');
    // The bonds table names its members by this id, so the kind has to be turned into it before
    // the comparison.
    const first = XiakeHelp.getXiaKeInitIdBySysId(this.kind);
    // Members are compared as whole parts: in 12_305 hero 30 isn't found, though a plain text
    // search would find him.
    const lines = bonds.aIds
      .filter((id) => bonds.v_s(id, 'xiakeid').split('_').includes(String(first)))
      .map((id) => {
        const members = bonds.v_s(id, 'xiakeid').split('_').map(Number).map(XiakeHelp.getGenNameText);
        return `${HtmlText.font(`【${bonds.v_s(id, 'name')}】`, '#85632b')}${members.join('、')}　${HtmlText.font(bonds.v_s(id, 'xs'), QUIET)}`;
      });
    // With no bonds the lines join to an empty string, which is falsy and gives way to the notice.
    this.ui.lb_bonds.html = lines.join('<br/>') || HtmlText.font('独来独往，暂无缘分', QUIET);
  }
}
