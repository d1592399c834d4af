const path = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')

const appConfig = require('../../../metro.config')

const config = getDefaultConfig(__dirname)
config.transformer.getTransformOptions = appConfig.transformer.getTransformOptions
// The packages are in the folder of the real app.
config.watchFolders = [path.resolve(__dirname, '../../..')]

module.exports = config
