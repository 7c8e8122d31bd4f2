const PARTS = 20;

/** Tells at each twentieth of the way how far it is: call the result after every step. */
export function progress(what: string, steps: number, write: (line: string) => void = console.log): () => void {
  let done = 0;
  const parts = () => Math.floor((done * PARTS) / steps);
  return () => {
    const before = parts();
    done++;
    if (parts() > before) write(`${what}: ${(parts() * 100) / PARTS} %`);
  };
}
