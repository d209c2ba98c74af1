import { lazy, Suspense } from 'react'
import { FallbackLoader } from '@/components/media/FallbackLoader'
import { FullScreenModal } from '@/components/modals/FullScreenModal'
import { TEXT } from '@/i18n/texts'

const LicenseList = lazy(async () => ({ default: (await import('./LicenseList')).LicenseList }))

export type AboutModalProps = { visible: boolean; onClose: () => void }

export const LicensesModal = ({ visible, onClose }: AboutModalProps) => (
  <FullScreenModal visible={visible} onClose={onClose} titleTextKey={TEXT.LICENSES}>
    <Suspense fallback={<FallbackLoader />}>
      <LicenseList />
    </Suspense>
  </FullScreenModal>
)
