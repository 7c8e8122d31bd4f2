import type { Plugin } from 'vite';

/** The testers' console and test views stay out of what players load: `vite build --mode testers` keeps them. */
export function testersTools(): Plugin {
  return {
    name: 'testers-tools',
    apply: (_, { command, mode }) => command === 'build' && mode !== 'testers',
    load: {
      filter: { id: /\/src\/features\/developer\/index\.ts$/ },
      handler: () => 'export {};',
    },
  };
}
