import { type FileRequest, layoutResources } from '../engine';

/** What a view at the login waits for: nothing before it has brought its pictures. */
export function firstPictures(layoutPath: string): FileRequest[] {
  const pictures = layoutResources(layoutPath).filter((path) => path.endsWith('.png'));
  return pictures.map((url) => ({ url, type: 'image' }));
}
