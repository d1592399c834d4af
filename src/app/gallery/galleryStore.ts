import { create } from 'zustand'

/** `morvella://gallery` opens the gallery of shared components, in development only. */
export const useGalleryStore = create(() => ({ isOpen: false }))

export const openGallery = () => useGalleryStore.setState({ isOpen: true })
export const closeGallery = () => useGalleryStore.setState({ isOpen: false })
