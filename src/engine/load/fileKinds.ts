/** "packed" is a text in a gzip file, which arrives whole or not at all. */
export type FileKind = 'image' | 'atlas' | 'binary' | 'json' | 'text' | 'packed' | 'font' | 'sound';
export type FileRequest = string | { url: string; type: FileKind };

const BY_EXTENSION: Readonly<Record<string, FileKind>> = {
  png: 'image',
  jpg: 'image',
  jpeg: 'image',
  webp: 'image',
  atlas: 'atlas',
  json: 'json',
  txt: 'text',
  xml: 'text',
  ttf: 'font',
  otf: 'font',
  woff: 'font',
  woff2: 'font',
  mp3: 'sound',
  ogg: 'sound',
  wav: 'sound',
};

/** The kind of a file by its extension; bytes when nothing is known about it. */
export function fileKind(path: string): FileKind {
  const extension = /\.(\w+)(?:[?#].*)?$/.exec(path)?.[1]?.toLowerCase() ?? '';
  return BY_EXTENSION[extension] ?? 'binary';
}
