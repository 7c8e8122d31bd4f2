import { sep } from 'node:path';
import { defineConfig, type Plugin, runnerImport } from 'vite';
import type { SampleWorld } from './sample/server';

/** What the sample world is made of. */
const FOLDERS = ['sample', 'own'];

/** The sample world on the dev server's own port. It starts anew after a change of its files. */
function sampleWorld(): Plugin {
  return {
    name: 'sample-world',
    apply: 'serve',
    configureServer(server) {
      let world: Promise<SampleWorld> | undefined;
      const start = async (): Promise<SampleWorld> => {
        const { createSampleWorld } = (await server.ssrLoadModule(
          '/sample/server/index.ts',
        )) as typeof import('./sample/server');
        return createSampleWorld();
      };
      const stop = () => {
        world?.then((old) => old.close()).catch(() => undefined);
        world = undefined;
      };
      const stopFor = (file: string) => {
        if (FOLDERS.some((folder) => file.startsWith(`${server.config.root}${sep}${folder}${sep}`))) stop();
      };
      // Who bundles the page watches only what the page imports.
      server.watcher.add(server.config.root);
      for (const event of ['add', 'change', 'unlink']) server.watcher.on(event, stopFor);
      server.httpServer?.on('close', stop);
      server.httpServer?.on('upgrade', (request, socket, head) => {
        world?.then((ready) => ready.game.upgrade(request, socket, head)).catch(() => socket.destroy());
      });
      server.middlewares.use((request, response, next) => {
        world ??= start();
        world.then((ready) => ready.handle(request, response, next), next);
      });
    },
  };
}

/** The first that know `findLast`, the newest of what code and libraries need. OPERATING.md names them, too. */
const OLDEST_BROWSERS = ['chrome97', 'firefox104', 'safari15.4'];
const port = Number(process.env.PORT ?? 8080);

export default defineConfig(async () => {
  const { module } = await runnerImport<typeof import('./tools/buildSteps')>('./tools/buildSteps.ts');
  return {
    // The build works in any folder of a web server.
    base: './',
    // A page of some 2,500 modules comes three times as fast in one piece.
    experimental: { bundledDev: true },
    plugins: [sampleWorld(), ...module.buildSteps()],
    server: { host: '127.0.0.1', port, strictPort: true },
    // Two dev servers at a time must not write into each other's packages.
    cacheDir: `.cache/vite-${port}`,
    // Named here, because finding them while the page loads would load it twice.
    optimizeDeps: {
      include: [
        '@bufbuild/protobuf',
        '@bufbuild/protobuf/codegenv2',
        '@bufbuild/protobuf/wkt',
        'fflate',
        'pixi.js',
        'pixi.js/unsafe-eval',
        'wasm-media-encoders',
      ],
    },
    build: {
      target: OLDEST_BROWSERS,
      rolldownOptions: {
        // The oldest Safari lacks class fields. Plain assignments take their place, since none hides an accessor: a helper
        // that defines each property would need twenty times as long for an object, and 60 KB more.
        transform: { assumptions: { setPublicClassFields: true } },
        input: { main: 'index.html' },
        // Some classes are looked up by their names.
        output: { keepNames: true },
      },
    },
  };
});
