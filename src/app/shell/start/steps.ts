export interface Step {
  name: string;
  run: () => unknown;
  /**
   * What a failure means: "go on" logs it, "ask" tells the guest that the app can't start and offers another try.
   */
  onFailure: 'go on' | 'ask';
}

/** Each step after the one before. False when the start can't go on. */
export async function runSteps(steps: readonly Step[]): Promise<boolean> {
  for (const step of steps) {
    try {
      await step.run();
    } catch (error) {
      console.error(`Start: could not ${step.name}`, error);
      if (step.onFailure === 'ask') return false;
    }
  }
  return true;
}
