/*
 * Plays a film in a page element, so places laid out for 900 by 1600 have to be turned into page
 * pixels. init creates the element and hands its events to the base class, which drives it from
 * there; removeFilm takes film and skip picture off the page and clears both fields.
 */
import { device, loader, PageImage, PageVideo } from '../../../engine';
import { ScreenAdapt } from '../ScreenAdapt';
import { VexGlobal } from '../VexGlobal';
import { PlayVideoBase } from './PlayVideoBase';

const SKIP = { path: 'comp/tiaoguojiqing_01.png', width: 279, height: 78 };
/** The app's own scheme; films need a plain address. */
const APP_SCHEME = 'qendar-scheme';

/** Plays a film as an element of the page, over the canvas. */
export class PlayVideoBro extends PlayVideoBase {
  private film: PageVideo | null = null;
  private skip: PageImage | null = null;
  /**
   * The smaller ratio lets the whole layout fit: a page of 600 by 800 gives 0.5. It is read once
   * for each player.
   */
  private readonly scale = Math.min(device.pageWidth / 900, device.pageHeight / 1600);

  override init(): void {
    console.log('PlayVideoBro init');
    const width = Math.floor(this.playPara.videoWidth * this.scale);
    const height = Math.floor(this.playPara.videoHeight * this.scale);
    this.film = new PageVideo(this.address(), {
      x: Math.floor((device.pageWidth - width) / 2),
      y: Math.floor((device.pageHeight - height) / 2),
      width,
      height,
    });
    this.rigEvent(this.film);
  }

  protected override isNull(): boolean {
    return this.film === null;
  }

  protected override isPaused(): boolean {
    // Without a film this says not paused, so the regular check doesn't try to start one.
    return this.film?.paused ?? false;
  }

  protected override play(): void {
    this.film?.play();
  }

  protected override addJump(): void {
    const { scale } = this;
    const width = SKIP.width * scale;
    const height = SKIP.height * scale;
    // The layout is centred on the page, so its right edge is half the page plus half its own
    // width. At 600 by 800 that is 525, and the button ends at 485.5.
    const right = (device.pageWidth + 900 * scale) / 2 - 79 * scale;
    const middle = (121 + ScreenAdapt.getTopBarH()) * scale;
    // A page image can't show a KTX texture, so the PNG is asked for.
    const picture = loader.fullUrl(VexGlobal.GetRealVesionFile(SKIP.path).replace('.ktx', '.png'));
    this.skip = new PageImage(picture, { x: right - width, y: Math.floor(middle - height / 2), width, height });
    this.skip.on('click', this, () => this.playEnd());
  }

  protected override removeFilm(): void {
    this.film?.remove();
    this.skip?.remove();
    this.film = null;
    this.skip = null;
  }

  private address(): string {
    return loader.fullUrl(this.getVideoName()).replace(APP_SCHEME, 'https');
  }
}
