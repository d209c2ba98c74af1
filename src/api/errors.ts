export { clearError, setError } from '@/store/errorReducer'
export { errorAlertService } from './errorAlertService'
export { processError } from './processError'
export { showAlert } from './showAlert'
