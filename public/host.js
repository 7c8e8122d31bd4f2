// The settings of this installation. The client calls loadJsEnd when it is loaded, and starts with gameBegin.
window.loadJsEnd = () => {
  Object.assign(window.VexGlobal, {
    // Base address of the login server, with a "/" at its end.
    LOGIN_IP: '',
    // Base address of pictures, tables and texts, and their version: it picks "version<RES_VERSION>.json".
    RES_URL: '',
    RES_VERSION: '',
    // The player's id on this platform.
    OPENID: '',
  });
  window.VexGlobal.ReleaseParaInit();
  window.gameBegin();
};
