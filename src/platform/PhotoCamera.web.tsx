import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import type { PhotoCameraProps } from './PhotoCamera'

export type { FlashMode, Lens, PhotoCameraHandle, PhotoCameraProps } from './PhotoCamera'

export const canFlash = false
export const isCameraOptional = true

/** The best that a browser gives; the library would take the least. */
const SIZE = { width: { ideal: 3264 }, height: { ideal: 2448 } }

export function PhotoCamera({ ref, lens, onReady, onFailure, style }: PhotoCameraProps) {
  const video = useRef<HTMLVideoElement>(null)
  const failed = useEffectEvent((failure: Error) => onFailure(failure.message))

  useEffect(() => {
    const facingMode = lens === 'front' ? 'user' : 'environment'
    const opening = navigator.mediaDevices.getUserMedia({ video: { facingMode, ...SIZE } })
    opening.then(stream => {
      if (video.current) video.current.srcObject = stream
    }, failed)
    return () => {
      const stop = (stream: MediaStream) => stream.getTracks().forEach(track => track.stop())
      opening.then(stop, () => {})
    }
  }, [lens])

  useImperativeHandle(ref, () => ({
    takePhoto: async () => {
      const { videoWidth, videoHeight } = video.current ?? {}
      const canvas = new OffscreenCanvas(videoWidth ?? 0, videoHeight ?? 0)
      if (video.current) canvas.getContext('2d')?.drawImage(video.current, 0, 0)
      return URL.createObjectURL(await canvas.convertToBlob({ type: 'image/jpeg', quality: 1 }))
    },
  }))

  return (
    <View style={style}>
      <video
        ref={video}
        autoPlay
        playsInline
        muted
        onCanPlay={onReady}
        style={{ ...fill, transform: lens === 'front' ? 'scaleX(-1)' : undefined }}
      />
    </View>
  )
}

const fill = { position: 'absolute', width: '100%', height: '100%', objectFit: 'contain' } as const
