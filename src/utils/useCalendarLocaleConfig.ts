import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'

type CalendarLocale = {
  monthNames: string[]
  monthNamesShort: string[]
  /** Sunday first, like the short ones. */
  dayNames: string[]
  dayNamesShort: string[]
}

const names = (text: string) => text.split(' ')

const calendarLocales: Record<'en' | 'no', CalendarLocale> = {
  en: {
    monthNames: names(
      'January February March April May June July August September October November December',
    ),
    monthNamesShort: names('Jan. Feb. Mar Apr May Jun Jul. Aug Sep. Oct. Nov. Dec'),
    dayNames: names('Sunday Monday Tuesday Wednesday Thursday Friday Saturday'),
    dayNamesShort: names('Sun Mon Tue Wed Thu Fri Sat'),
  },
  no: {
    monthNames: names(
      'Januar Februar Mars April Mai Juni Juli August September Oktober November Desember',
    ),
    monthNamesShort: names('Jan. Feb. Mar Apr Mai Jun Jul. Aug Sep. Okt. Nov. Des.'),
    dayNames: names('Søndag Mandag Tirsdag Onsdag Torsdag Fredag Lørdag'),
    dayNamesShort: names('Søn Man Tir Ons Tor Fre Lør'),
  },
}

/** The names that a calendar shows, in the language of the session. */
export const useCalendarLocaleConfig = (): CalendarLocale =>
  calendarLocales[useAppSelector(getLanguage) === 'en' ? 'en' : 'no']
