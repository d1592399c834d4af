/** Ends this process when its parent process has ended, which closes the channel between them. */
process.on('disconnect', () => process.exit())
