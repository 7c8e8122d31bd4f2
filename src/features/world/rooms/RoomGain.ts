import { UIHelp } from '../../../framework/UIHelp';
import { type LayoutClass, UILayer } from '../../../framework/UILayer';
import type { Responses } from '../../../proto';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { heldFor } from './heldFor';
import type { JiangHuEventAwardUI } from './JiangHuEvent.ui';

const CELLS = { center: true, w: 120, spaceX: 13 };

interface Gain {
  /** The command that tells what there is, and those that follow when it has been taken, or the room is gone. */
  readonly told: keyof Responses;
  readonly taken: readonly (keyof Responses)[];
  ask(): void;
  claim(): void;
  room(): { readonly myReward: string; readonly occupyTs: number } | null;
}

/** What the player's own room has brought so far. */
export class RoomGain extends UILayer<JiangHuEventAwardUI> {
  constructor(
    layout: LayoutClass<JiangHuEventAwardUI>,
    private readonly gain: Gain,
  ) {
    super(layout);
  }

  override init(): void {
    super.init();
    const { gain, ui } = this;
    ui.btn_ok.disabled = true;
    UIHelp.AddClick(ui.btn_ok, this, () => gain.claim(), [], true);
    this.hear(gain.told, () => this.fill());
    this.hear(gain.taken, () => this.close());
    this.every(1000, () => this.showTime());
    gain.ask();
  }

  private fill(): void {
    const reward = this.gain.room()?.myReward ?? '';
    const { sp_good, btn_ok, lb_no } = this.ui;
    btn_ok.disabled = lb_no.visible = reward === '';
    if (reward) GoodsItemMng.CreateAndUpdate(sp_good, reward, CELLS);
    this.showTime();
  }

  private showTime(): void {
    this.ui.lb_time.html = heldFor(this.gain.room());
  }
}
