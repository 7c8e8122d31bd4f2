import { say } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { RENEWALS } from '../../core/net/commands';
import { Lang } from '../../core/text/Lang';
import { tweens } from '../../engine';
import { placeHeight } from '../../framework/places/placeHeight';
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import { EffectMng } from '../../gfx/effect/EffectMng';
import { ActivityHelp } from '../../state/welfare/ActivityHelp';
import { LoopLight } from '../../ui/widgets/LoopLight';
import { nameBoard } from '../../ui/widgets/nameBoard';
import { tellRules } from '../../ui/widgets/tellRules';
import type { EventPage, EventRecord } from './EventRecord';
import { EventWindow } from './EventWindow';
import { HubDoorUI, HubWindowUI } from './HubWindow.ui';
import { openAlone } from './openAlone';

const SECOND = 1000;
const FADED = 0.5;
const MIDDLE = 450;
/** Doorsteps: how far from the upper and the lower edge of the screen, and from its middle. */
const DOORS = { far: 616, near: 150, aside: 278, scale: { far: 0.9, near: 1 } };
/** The doorstep in a door's picture, and where its board hangs. */
const STEP = 268;
const BOARD = { left: -20, right: 280 };
/** The signs of ways that shine float up and down. */
const FLOAT = { high: 14, takes: 3000 };
const ENTRANCE = { scale: 1.25, takes: 1000, lights: 500 };

/** One way out of the hub: its page, and how many days before the event's end it closes. */
interface Way {
  readonly record: EventRecord;
  readonly page: EventPage;
  readonly daysEarly: number;
}

const isOpen = ({ record, daysEarly }: Way) => ActivityHelp.checkBeforActVis(record.system, daysEarly);

const isRed = ({ page }: Way) => [page, ...(page.beside ?? [])].some(({ red }) => red?.() ?? false);

const openWay = ({ record, page, daysEarly }: Way) => openAlone(record, page, daysEarly);

/** The first door stands far up the way, the others in pairs along it, nearer and nearer. */
function placeOf(index: number, count: number, height: number): { x: number; y: number; scale: number } {
  const { far, near, aside, scale } = DOORS;
  if (index === 0) return { x: MIDDLE, y: far, scale: scale.far };
  const isRight = index % 2 === 0;
  const rows = Math.ceil((count - 1) / 2);
  const depth = (Math.ceil(index / 2) - (isRight ? 0 : 0.1)) / rows;
  return {
    x: MIDDLE + (isRight ? aside : -aside),
    y: far + depth * (height - near - far),
    scale: scale.far + depth * (scale.near - scale.far),
  };
}

class HubDoor extends HubDoorUI {
  private way: Way | null = null;
  private lights: readonly LoopLight[] = [];

  constructor() {
    super();
    UIHelp.AddClick(this.btn_go, this, this.go, [], true);
  }

  place(index: number, count: number, height: number): void {
    const { x, y, scale } = placeOf(index, count, height);
    this.pivot(this.width / 2, STEP)
      .pos(x, y)
      .scale(scale, scale);
    // Boards hang on the side of the way, and are as easy to read far away.
    this.sp_name.scale(1 / scale, 1 / scale);
    this.sp_name.x = index > 0 && x < MIDDLE ? BOARD.right : BOARD.left;
  }

  show(way: Way): void {
    this.way = way;
    const { record, page, daysEarly } = way;
    const open = isOpen(way);
    this.shine(open, record.hubLights?.ways ?? []);
    this.btn_go.skin = `res/${record.folder}/door_${page.sign}.png`;
    this.btn_go.gray = !open;
    this.img_sign.skin = `res/${record.folder}/sign_${page.sign}.png`;
    this.lb_name.text = page.tab;
    this.img_name.skin = nameBoard(page.tab);
    // The others close with the event, whose time stands above.
    this.sp_time.visible = daysEarly > 0;
    this.lb_time.text = ActivityHelp.getActTimeStr(record.system, daysEarly);
    this.img_red.visible = open && isRed(way);
    this.img_sign.alpha = this.lb_name.alpha = open ? 1 : FADED;
  }

  private shine(isOn: boolean, effects: readonly number[]): void {
    if (this.lights.length === 0 && effects.length > 0) {
      this.lights = effects.map((effect) => new LoopLight(effect, this.sp_lights, { x: 0, y: 0 }));
      this.float(-FLOAT.high);
    }
    for (const light of this.lights) light.show(isOn);
  }

  private float(by: number): void {
    const { img_sign } = this;
    tweens.to(img_sign, { y: img_sign.y + by }, FLOAT.takes, null, () => this.float(-by));
  }

  private go(): void {
    if (!this.way) return;
    if (isOpen(this.way)) openWay(this.way);
    else say(Lang.v('activity', 'time_2'));
  }
}

/** The window of an event whose pages are opened one by one. */
export class HubWindow extends UILayer<HubWindowUI> {
  private doors: readonly HubDoor[] = [];

  constructor(
    private readonly record: EventRecord,
    private readonly table: string,
  ) {
    super(HubWindowUI);
  }

  /** With a page it leads on to that page. */
  static show(record: EventRecord, table: string, page = 0): void {
    const hub = new HubWindow(record, table);
    hub.open(false, EventWindow.pathOf(record));
    const way = hub.ways().find((other) => other.page.id === page);
    if (way && isOpen(way)) openWay(way);
  }

  override resize(): void {
    super.resize();
    const { img_place, sp_ways } = this.ui;
    img_place.skin = `res/${this.record.folder}/place_${img_place.width}x${placeHeight(img_place.height)}.png`;
    for (const [index, door] of this.doors.entries()) door.place(index, this.doors.length, sp_ways.height);
  }

  override init(): void {
    super.init();
    const { ui, record } = this;
    ui.img_title.skin = `res/${record.folder}/title.png`;
    this.doors = this.ways().map(() => ui.sp_ways.addChild(new HubDoor()));
    this.resize();
    tellRules(ui.btn_sm, record.rules);
    // Its pages show what is known, also when the event ends over them.
    this.hear(RENEWALS, () => {
      if (ActivityHelp.checkBeforActVis(record.system)) record.store?.ask();
    });
    this.every(SECOND, () => this.showTime());
    this.showTime();
    this.arrive();
  }

  /** One steps nearer out of the scene; then the houses are lit, and can be touched. */
  private arrive(): void {
    const { img_place, sp_ways } = this.ui;
    const { x, y, width, height } = img_place;
    const side = (ENTRANCE.scale - 1) / 2;
    img_place.scale(ENTRANCE.scale, ENTRANCE.scale).pos(x - width * side, y - height * side);
    tweens.to(img_place, { x, y, scaleX: 1, scaleY: 1 }, ENTRANCE.takes);
    const { place = [], opens = 0 } = this.record.hubLights ?? {};
    for (const light of place) EffectMng.addEffect(light, this.ui.sp_lights, { loop: true });
    if (opens) EffectMng.addEffect(opens, this.ui.sp_lights);
    sp_ways.alpha = 0;
    sp_ways.mouseEnabled = false;
    const open = () => {
      sp_ways.mouseEnabled = true;
    };
    tweens.to(sp_ways, { alpha: 1 }, ENTRANCE.lights, null, open, ENTRANCE.takes - ENTRANCE.lights);
  }

  override refByNetData(): void {
    for (const [index, way] of this.ways().entries()) this.doors[index]?.show(way);
  }

  private showTime(): void {
    this.ui.lb_time.text = ActivityHelp.getActTimeStr(this.record.system);
  }

  private ways(): Way[] {
    const { record, table } = this;
    return TableMng.getTB(table).aIds.flatMap((row) => {
      const page = record.pages.find(({ id }) => id === TableMng.v_n(table, row, 'tapy'));
      return page ? [{ record, page, daysEarly: TableMng.v_n(table, row, 'time') }] : [];
    });
  }
}
