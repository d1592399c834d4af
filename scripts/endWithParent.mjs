/** Ends this process with the one that started it, however that one ends: their channel closes. */
process.on('disconnect', () => process.exit())
