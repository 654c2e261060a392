import { helpers, mutations } from '@/api'
import { changeLanguage, useLanguage, useT, type Language } from '@/i18n'
import { AsyncStorage } from '@/platform/storage'
import { Card, Page, SearchablePicker } from '@/ui'

const LANGUAGES: { value: Language; label: string }[] = [
  { value: 'en', label: 'English' },
  { value: 'se', label: 'Swedish (coming soon)' },
]

/** The language of the interface; the server hears of it for its mails. */
export function LanguageAndRegion() {
  const t = useT()
  const language = useLanguage()
  const tellServer = mutations.auth.useUpdateUserLocale()

  async function choose(locale: Language) {
    // Told at once: the texts of one language may take longer than those of the next choice.
    const telling = helpers.submit(tellServer, { locale })
    await AsyncStorage.set('language', locale)
    await changeLanguage(locale)
    return telling
  }

  return (
    <Page>
      <Card.CardWrapper>
        <SearchablePicker
          label={t('brv_label_language')}
          headerTitle="brv_label_languages"
          placeholder={t('brv_label_please_select_language')}
          options={LANGUAGES}
          selected={language}
          showSelectedIcon
          showUnSelectedIcon={false}
          onValueChange={choose}
        />
      </Card.CardWrapper>
    </Page>
  )
}
