import { device } from '../../engine';
import { VexGlobal } from '../host/VexGlobal';

/** The host says which picture formats its build offers; this switches off what the device can't draw. */
export function checkSup(): void {
  const hasOldBrowser = VexGlobal.IsIos() || device.wechat || device.qqBrowser || device.miniGame;
  if (hasOldBrowser || VexGlobal.IsSimulator()) VexGlobal.WEBP_SUPPORT = false;
  // The engine draws no compressed textures yet.
  VexGlobal.KTX_SUPPORT = false;
  VexGlobal.PVR_SUPPORT = false;
  console.log('最后ktx支持结果==》', VexGlobal.KTX_SUPPORT);
  if (!VexGlobal.minigamepc) checkHighQuality();
}

function checkHighQuality(): void {
  if (VexGlobal.meituan_android) VexGlobal.isHighQuality = true;
  else if (device.ios || device.iphone || device.ipad) VexGlobal.isHighQuality = false;
}
