const ReactNativeEnvironment = require(require('jest-expo/android/jest-preset').testEnvironment)

// A worker that is done gives its memory back piece by piece. On a busy machine that takes longer
// than Jest waits, which then kills it and blames the tests for something left open.
process.once('beforeExit', () => process.exit())

/** Timers end with the tests that started them: one that goes on would keep the worker from ending. */
module.exports = class extends ReactNativeEnvironment {
  #timers = new Set()
  #isOver = false

  async setup() {
    await super.setup()
    const { setTimeout } = this.global
    const startTimer = (callback, ...options) => {
      if (this.#isOver) return
      const timer = setTimeout(
        (...values) => {
          this.#timers.delete(timer)
          callback(...values)
        },
        ...options,
      )
      this.#timers.add(timer)
      return timer
    }
    this.global.setTimeout = Object.assign(startTimer, setTimeout)
  }

  async teardown() {
    this.#isOver = true
    this.#timers.forEach(clearTimeout)
    await super.teardown()
  }
}
