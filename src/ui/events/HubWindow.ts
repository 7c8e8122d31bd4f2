/*
 * Shows an event's hub, where each lantern leads to one page until that page closes. The table's
 * rows are matched with the record's pages to form the ways; these fill the list whenever
 * refByNetData runs, and a tap on a lantern opens its page through openAlone. Opening depends on
 * server time, so it is checked both when a lantern is drawn and when it is tapped.
 */
import { UIOpen } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { Lang } from '../../core/text/Lang';
import { tweens } from '../../engine';
import { EffectMng } from '../../gfx/effect/EffectMng';
import { ActivityHelp } from '../../state/welfare/ActivityHelp';
import { UIHelp } from '../framework/UIHelp';
import { UILayer } from '../framework/UILayer';
import { LoopLight } from '../widgets/LoopLight';
import type { EventPage, EventRecord } from './EventRecord';
import { EventWindow } from './EventWindow';
import { HubLanternUI, HubWindowUI } from './HubWindow.ui';
import { openAlone } from './openAlone';

const SECOND = 1000;
const FADED = 0.5;
/** The signs of ways that shine float up and down. */
const FLOAT = { high: 14, takes: 3000 };
const ENTRANCE = { scale: 1.25, takes: 1000, lights: 500 };

/** One way out of the hub: its page, and how many days before the event's end it closes. */
interface Way {
  readonly record: EventRecord;
  readonly page: EventPage;
  readonly daysEarly: number;
}

/**
 * With daysEarly 2 a way closes 172,800 seconds before the event's end. An event that can't be
 * found any more counts as ended now, so its ways are closed.
 */
const isOpen = ({ record, daysEarly }: Way) => ActivityHelp.checkBeforActVis(record.system, daysEarly);

/**
 * The dot also stands for the pages beside this one; a page without a `red` check counts as not
 * red.
 */
const isRed = ({ page }: Way) => [page, ...(page.beside ?? [])].some(({ red }) => red?.() ?? false);

const openWay = ({ record, page, daysEarly }: Way) => openAlone(record, page, daysEarly);

class HubLantern extends HubLanternUI {
  private way: Way | null = null;
  private lights: readonly LoopLight[] = [];

  constructor() {
    super();
    UIHelp.AddClick(this.btn_go, this, this.go, [], true);
  }

  refreshData(way: Way): void {
    this.way = way;
    const { record, page, daysEarly } = way;
    const open = isOpen(way);
    this.shine(open, record.hubLights?.ways ?? []);
    this.btn_go.skin = `res/${record.folder}/day.png`;
    this.img_sign.skin = `res/${record.folder}/sign_${page.sign}.png`;
    this.lb_name.text = page.tab;
    this.lb_time.text = ActivityHelp.getActBeforTimeStr(record.system, daysEarly);
    this.img_red.visible = open && isRed(way);
    // The card itself stays opaque: it stands in the event's place.
    this.img_sign.alpha = this.lb_name.alpha = open ? 1 : FADED;
  }

  private shine(isOn: boolean, effects: readonly number[]): void {
    // Lights and floating start just once per lantern, though refreshData may run again and again.
    // A second float would pull at the same y.
    if (this.lights.length === 0 && effects.length > 0) {
      this.lights = effects.map((effect) => new LoopLight(effect, this.sp_lights, { x: 0, y: 0 }));
      this.float(-FLOAT.high);
    }
    for (const light of this.lights) light.show(isOn);
  }

  private float(by: number): void {
    const { img_sign } = this;
    // Each end starts the way back with the sign reversed, so the sign swings between its first y
    // and 14 above it.
    tweens.to(img_sign, { y: img_sign.y + by }, FLOAT.takes, null, () => this.float(-by));
  }

  private go(): void {
    if (!this.way) return;
    // Asked again here, because the way may have closed since the lantern was drawn.
    if (isOpen(this.way)) openWay(this.way);
    else say(Lang.v('activity', 'time_2'));
  }
}

/** The window of an event whose pages are opened one by one. */
export class HubWindow extends UILayer<HubWindowUI> {
  constructor(
    private readonly record: EventRecord,
    private readonly table: string,
  ) {
    super(HubWindowUI);
  }

  /** With a page it leads on to that page. */
  static show(record: EventRecord, table: string, page = 0): void {
    const hub = new HubWindow(record, table);
    hub.loadScene(EventWindow.pathOf(record));
    // A page that is unknown or already closed leaves the player in the hub.
    const way = hub.ways().find((other) => other.page.id === page);
    if (way && isOpen(way)) openWay(way);
  }

  override resize(): void {
    super.resize();
    this.drawPage();
  }

  private drawPage(): void {
    const { img_page } = this.ui;
    // The picture is chosen by the current size, so resize has to call this again: 900 by 1733.4
    // asks for stage_900x1733.png.
    img_page.skin = `res/${this.record.folder}/stage_${img_page.width}x${Math.round(img_page.height)}.png`;
  }

  override init(): void {
    super.init();
    const { ui, record } = this;
    const art = (name: string) => `res/${record.folder}/${name}`;
    ui.img_ground.skin = art('ground.jpg');
    ui.img_banner.skin = art('banner.png');
    ui.img_title.skin = art('title.png');
    this.drawPage();
    UIHelp.AddClick(ui.btn_sm, this, () => UIOpen.WanFaShouMShow?.(record.rules), [], true);
    this.every(SECOND, () => this.showTime());
    // Fills the label at once instead of leaving it to the timer.
    this.showTime();
    this.arrive();
  }

  /** One steps nearer out of the scene; then the lanterns are lit, and can be touched. */
  private arrive(): void {
    const { img_ground, lst_ways } = this.ui;
    const { x, y, width, height } = img_ground;
    // Half of the extra size goes to each side, which keeps the centre in place: at scale 1.25 a
    // width of 900 grows by 225 and moves left by 112.5.
    const side = (ENTRANCE.scale - 1) / 2;
    img_ground.scale(ENTRANCE.scale, ENTRANCE.scale).pos(x - width * side, y - height * side);
    tweens.to(img_ground, { x, y, scaleX: 1, scaleY: 1 }, ENTRANCE.takes);
    const { place = [], opens = 0 } = this.record.hubLights ?? {};
    for (const light of place) EffectMng.addEffect(light, this.ui.sp_lights, { loop: true });
    if (opens) EffectMng.addEffect(opens, this.ui.sp_lights);
    lst_ways.alpha = 0;
    // Locked until the fade is over, so that nobody opens a lantern that can hardly be seen.
    lst_ways.mouseEnabled = false;
    const open = () => {
      lst_ways.mouseEnabled = true;
    };
    // Waits 500 ms and fades for 500, so the lanterns are fully lit just as the ground comes to
    // rest at 1000.
    tweens.to(lst_ways, { alpha: 1 }, ENTRANCE.lights, null, open, ENTRANCE.takes - ENTRANCE.lights);
  }

  override refByNetData(): void {
    UIHelp.fillList(this.ui.lst_ways, HubLantern, this.ways());
  }

  private showTime(): void {
    // The time of the whole event, without the days by which single ways close earlier.
    this.ui.lb_time.text = ActivityHelp.getActTimeStr(this.record.system);
  }

  private ways(): Way[] {
    const { record, table } = this;
    // The lanterns follow the order of the table's rows; a row whose `tapy` matches no page of the
    // record is left out.
    return TableMng.getTB(table).aIds.flatMap((row) => {
      const page = record.pages.find(({ id }) => id === TableMng.v_n(table, row, 'tapy'));
      return page ? [{ record, page, daysEarly: TableMng.v_n(table, row, 'time') }] : [];
    });
  }
}
