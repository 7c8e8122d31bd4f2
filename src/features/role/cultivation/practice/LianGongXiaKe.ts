/*
 * Lists the heroes that getXiaKeList gives for one room and lets the player put one in or take one
 * out. Each cell looks up which room its hero is in, and choose turns that into a request, a
 * refusal or a question. The layer stays open after a request and closes when it hears 2602.
 */
import { ask, say } from '../../../../core/data/registry/prompts';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { XiaKeInfo } from '../../../../proto';
import { GeneralHead1 } from '../../heroes/GeneralHead1';
import { getXiaKeList, practiceText } from './LianGongHelp';
import { LianGongXiaKeItemUI, LianGongXiaKeUI } from './LianGongWindows.ui';
import { PBliangong } from './PBliangong';

interface Choice {
  readonly hero: XiaKeInfo;
  readonly room: number;
}

class LianGongXiaKeItem extends LianGongXiaKeItemUI {
  /**
   * Made once with the cell; refreshData only gives it another hero.
   */
  private readonly head = this.spr_head.addChild(new GeneralHead1());

  refreshData({ hero, room }: Choice): void {
    const own = PBliangong.getXiaKeRoomId(hero.id);
    this.head.setData(hero);
    this.head.img_red.visible = this.head.img_inMatrix.visible = false;
    // For room 2, a hero in room 3 is gray with picture 1, and one in room 2 is not gray and has
    // picture 2.
    this.head.img_icon.gray = own > 0 && own !== room;
    this.lb_nl.text = practiceText('lb_nl', hero.neigongLv);
    this.img_my.visible = own > 0;
    this.img_my.skin = `res/common/element/vq_dui_0${own === room ? 2 : 1}.png`;
    UIHelp.AddClick(this.btn_click, this, () => choose(hero.id, own, room));
  }
}

/**
 * An own of 0 means the hero is in no room. A hero of this very room is taken out after a
 * question, by sending an empty id.
 */
function choose(hero: string, own: number, room: number): void {
  if (own === 0) PBliangong.reqUpXiaKe(room, hero);
  else if (own !== room) say(practiceText('tip_1'));
  else ask(PBliangong, practiceText('tip_4'), () => PBliangong.reqUpXiaKe(room, ''));
}

/** Chooses who practises in a room. */
export class LianGongXiaKe extends UILayer<LianGongXiaKeUI> {
  private constructor(private readonly room: number) {
    super(LianGongXiaKeUI);
  }

  static create(room: number): void {
    new LianGongXiaKe(room).open();
  }

  override init(): void {
    super.init();
    this.hear(2602, () => this.close());
    const choices = getXiaKeList(this.room).map((hero) => ({ hero, room: this.room }));
    UIHelp.fillList(this.ui.list_item, LianGongXiaKeItem, choices);
    this.ui.img_list_no.visible = choices.length === 0;
  }
}
