const v8 = require('node:v8')
const vm = require('node:vm')
const ReactNativeEnvironment = require(require('jest-expo/android/jest-preset').testEnvironment)

let collectGarbage = () => {}

// Jest gives each worker process half a second to end, and otherwise wrongly reports an open timer
// or server. Most of that time goes into freeing memory, and by default a worker grows to 2 GB. So
// Node collects garbage whenever the memory has grown by a fifth, and after each test file, whose
// modules would otherwise outlast several more files. A single test file runs without a worker.
if (process.send) {
  v8.setFlagsFromString('--heap-growing-percent=20')
  v8.setFlagsFromString('--expose-gc')
  collectGarbage = vm.runInNewContext('gc')

  // Exit at once: if Node tidied up first, the process would take more than twice as long to end.
  process.once('beforeExit', () => process.exit())
}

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
    collectGarbage()
  }
}
