/*
 * Fills an activity window with three sample pages, the second of which also carries resources.
 * Each page keeps two pieces of state, the seconds left and whether the reward was fetched.
 * `updateTime` and `fetch` change them and then call `updateInfo`, which derives the button, the
 * dot and the text from them.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { UIHelp } from '../../src/framework/UIHelp';
import { ActivityChildBase } from '../../src/kits/activity/ActivityChildBase';
import { ActivityLayer } from '../../src/kits/activity/ActivityLayer';
import { EventPageUI, EventWindowUI } from './EventWindow.ui';

/** A page whose reward can be fetched once, some seconds after the page was first seen. */
class EventPage extends ActivityChildBase<EventPageUI> {
  private secondsLeft = 3;
  private isFetched = false;

  constructor(
    picture: string,
    private readonly text: string,
  ) {
    super(EventPageUI);
    this.titleSkin = `res/activityfuli/title_${picture}.png`;
    this.tabSkin = `res/activityfuli/tab_${picture}.png`;
  }

  override checkValid(): boolean {
    return true;
  }

  override isRed(): boolean {
    // True only between the end of the countdown and the fetching.
    return this.secondsLeft === 0 && !this.isFetched;
  }

  override createNode(): void {
    super.createNode();
    this.ui.lb_name.text = this.text;
    UIHelp.AddClick(this.ui.btn_get, this, this.fetch, [], true);
  }

  override updateInfo(): void {
    this.ui.btn_get.disabled = !this.isRed();
    this.ui.img_red.visible = this.isRed();
    // The fetched state is asked first: `isRed` is false then too, and the text would otherwise
    // announce 0 seconds to wait.
    this.ui.lb_time.text = this.isFetched ? '已领取' : this.isRed() ? '可领取' : `${this.secondsLeft}秒后可领取`;
  }

  override updateTime(): void {
    // Runs 3, 2, 1, 0 and stays there, so the third call makes the reward ready and later ones
    // change nothing.
    this.secondsLeft = Math.max(0, this.secondsLeft - 1);
    this.updateInfo();
  }

  private fetch(): void {
    this.isFetched = true;
    this.updateInfo();
  }
}

/** An activity window as small as it can be. */
export class EventWindow extends ActivityLayer<EventWindowUI> {
  override simuChildOpenId = true;

  constructor() {
    super(EventWindowUI);
  }

  static create(page?: number): void {
    new EventWindow().openPage(page);
  }

  override setAllChildList(): void {
    const rich = new EventPage('djlb', '每升十级，驿站添一份礼。');
    rich.resList = [AttrId.TongBi, AttrId.YuanBao];
    rich.smId = 1;
    this.allChildList = [
      [1, new EventPage('mrqd', '每日签到，灯下有酒。')],
      [2, rich],
      [3, new EventPage('hhwc', '午时入席，体力充盈。')],
    ];
  }
}
