/** On taller screens a node moves down by the part `sinks` of the height to spare, and gets higher by the part `grows`. */
/* @__NO_SIDE_EFFECTS__ */
export const spare = ({ sinks = 0, grows = 0 }: { readonly sinks?: number; readonly grows?: number }) => ({
  scripts: { 'script/places/Spare': { sinks: String(sinks), grows: String(grows) } },
});
