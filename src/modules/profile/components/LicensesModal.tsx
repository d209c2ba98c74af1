import { Suspense } from 'react'
import { lazyPart } from '@/components/layout/lazyPart'
import { FallbackLoader } from '@/components/media/FallbackLoader'
import { FullScreenModal } from '@/components/modals/FullScreenModal'
import { TEXT } from '@/i18n/texts'

const LicenseList = lazyPart(() => import('./LicenseList'), 'LicenseList')

export type AboutModalProps = { visible: boolean; onClose: () => void }

export const LicensesModal = ({ visible, onClose }: AboutModalProps) => (
  <FullScreenModal visible={visible} onClose={onClose} titleTextKey={TEXT.LICENSES}>
    <Suspense fallback={<FallbackLoader />}>
      <LicenseList />
    </Suspense>
  </FullScreenModal>
)
