import { type FileRequest, layoutResources } from '../engine';

/** What a view at the login waits for: nothing before it has brought its pictures. */
export function firstPictures(layoutPath: string): FileRequest[] {
  return layoutResources(layoutPath).filter((path) => path.endsWith('.png'));
}
