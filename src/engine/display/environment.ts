// PixiJS reads `navigator` while its modules load; Node.js 20 has none. Must be imported before PixiJS.
if (typeof navigator === 'undefined') {
  Object.defineProperty(globalThis, 'navigator', {
    value: { userAgent: 'node', platform: 'node', maxTouchPoints: 0, language: 'zh-CN' },
    configurable: true,
    writable: true,
  });
}
