const ReactNativeEnvironment = require(require('jest-expo/android/jest-preset').testEnvironment)

// End each worker process at once when its tests are done. Freeing its memory can take longer on a
// busy machine than Jest waits: then Jest kills the worker and wrongly reports an open timer or
// server.
process.once('beforeExit', () => process.exit())

/** Stops the timers that tests leave behind, which would keep the worker process from ending. */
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
