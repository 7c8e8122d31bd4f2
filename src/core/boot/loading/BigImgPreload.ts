import { type FileRequest, loader } from '../../../engine';

interface BigImgInfo {
  readonly resPath: string;
  readonly width: number;
  readonly height: number;
  /** The figure by which pictures are ranked. */
  readonly wxh: number;
}

const INDEX_FILE = 'resself/bigimageinfo.bin';

function parse(record: string): BigImgInfo | null {
  const [resPath, sizes] = record.trim().split('=');
  const [width, height, wxh] = (sizes ?? '').split(',').map((text) => Number.parseInt(text, 10));
  if (!resPath || !width || !height || !wxh) return null;
  return { resPath, width, height, wxh };
}

/** Knows the large pictures, so that a view can load its largest before it shows. */
export class BigImgPreload {
  private static inst: BigImgPreload | null = null;
  private issuc = false;
  private readonly listImg = new Map<string, BigImgInfo>();

  static gInst(): BigImgPreload {
    BigImgPreload.inst ??= new BigImgPreload();
    return BigImgPreload.inst;
  }

  /** Nobody waits for it: without the list, large pictures show a little after their view. */
  loadTxt(): void {
    if (!this.issuc) loader.load({ url: INDEX_FILE, type: 'text' }, (arrived) => arrived && this.store());
  }

  /** Adds the largest of these pictures to the files to load. */
  checkPreLoad(files: FileRequest[], pictures: readonly string[], maximum: number): void {
    const known = pictures.flatMap((path) => this.listImg.get(path) ?? []).sort((a, b) => b.wxh - a.wxh);
    for (const { resPath } of known.slice(0, maximum)) {
      console.log('checkPreLoad预加载背景图片===》', resPath);
      files.push({ url: resPath, type: 'image' });
    }
  }

  private store(): void {
    this.issuc = true;
    this.listImg.clear();
    for (const record of String(loader.get(INDEX_FILE)).split(';')) {
      const info = parse(record);
      if (info) this.listImg.set(info.resPath, info);
    }
    loader.release(INDEX_FILE);
  }
}
