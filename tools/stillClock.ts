/** Unit tests begin at the same moment on every day and on every machine, and time passes only when they let it. */
const BEGIN = Date.UTC(2024, 4, 1, 4);

Date.now = () => BEGIN;
