/*
 * Builds one recommended line-up: a strip of heroes, the likes and an explanation that unfolds. A
 * row is built once from the current state and not changed afterwards. A touch on btn_yulan only
 * records the open line-up in ZhenRongTJHelp and sends an event, upon which the window creates all
 * rows again.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { UIOpen } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { HeadItemHelp } from '../../../../ui/widgets/HeadItemHelp';
import { ZhenRongJieShaoUI, ZhenRongXiakeItemUI, ZhenRongXiakeUI } from './ZhenRongTJ.ui';
import { ZhenRongTJHelp } from './ZhenRongTJHelp';

const HEIGHT = 248;
/**
 * Distance from the left edge of one hero to the next.
 */
const HERO_PITCH = 128;

/** A hero of a line-up; dark while the player lacks him. */
class ZhenRongXiake extends ZhenRongXiakeUI {
  constructor(kind: number, isOwned: boolean) {
    super();
    const quality = TableMng.v_n('xiake', kind, 'pinzhi');
    this.img_icon.skin = HeadItemHelp.getHeadIcon(kind, false, true);
    this.sp_lock.visible = !isOwned;
    XiakeHelp.setGenName1(this.lb_name, kind);
    XiakeHelp.setGenHeadBgSkin(this.img_bg, kind);
    XiakeHelp.setGenZizhiSkin(this.img_zizhi, quality);
    XiakeHelp.setGenZhiyeBgSkin(this.img_zhiyeBg, kind, quality);
    XiakeHelp.setGenZhiyeSkin(this.img_zhiye, kind, 2);
    UIHelp.AddClick(this, this, () => UIOpen.GeneralTipShow?.(kind));
  }
}

/** A recommended line-up: heroes, likes, and how to fight with it. */
export class ZhenRongXiakeItem extends ZhenRongXiakeItemUI {
  constructor(private readonly id: number) {
    super();
    // Both ids of each hero count, so a line-up that names his initial id still finds him when his
    // sysId is a different one.
    const owned = new Set(XiakeHelp.getAllGens().flatMap((hero) => [hero.sysId, XiakeHelp.getInitialId(hero)]));
    for (const [index, kind] of TableMng.v_s('zhenrongtj', id, 'args').split(',').map(Number).entries()) {
      this.list_grp.addChild(new ZhenRongXiake(kind, owned.has(kind))).x = index * HERO_PITCH;
    }
    // Until there is an entry for this line-up, it shows 0 likes and an unselected button.
    const like = PBxiake.zhenRongMap.get(id);
    this.lb_zan.text = String(like?.likeCnt ?? 0);
    this.btn_zan.selected = like?.isLike ?? false;
    UIHelp.AddClick(this.btn_zan, PBxiake, PBxiake.reqZhenRongZan, [id], true);
    UIHelp.AddClick(this.btn_yulan, this, this.unfold, [], true);
    // explain() adds the text and returns the space it takes: a text 100 high gives 20 + 100 + 20
    // = 140, so the row grows from 248 to 388.
    this.height = HEIGHT + (ZhenRongTJHelp.openid === id ? this.explain() : 0);
    this.img_bg.height = this.height;
  }

  private explain(): number {
    const block = this.box_grp.addChild(new ZhenRongJieShaoUI());
    block.lb_des.html = TableMng.v_s('zhenrongtj', this.id, 'explain');
    return block.lb_des.y + block.lb_des.contentHeight + 20;
  }

  /** Only one explanation is open at a time. */
  private unfold(): void {
    // A touch on the open row stores 0 and folds it; one on another row replaces the id. This has
    // to precede the event, because the new rows read openid in their constructors.
    ZhenRongTJHelp.openid = ZhenRongTJHelp.openid === this.id ? 0 : this.id;
    EventMng.instance.event(EventMng.ZhenRongYuLan);
  }
}
