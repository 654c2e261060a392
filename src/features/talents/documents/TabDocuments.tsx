/*
 * Shows a talent's documents under a search field, with a button to add one. A single sheet serves
 * for adding and editing: the button opens it empty, a row's menu opens it with a document, and
 * whether `edited` is set tells the two apart. The state and the actions come from
 * `useTabDocuments`. While a file is being opened, a spinner takes the place of the list.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type ViewStyle } from 'react-native'
import { format } from '@/api/helpers/time'
import { useT } from '@/i18n'
import {
  FloatingCircleButton,
  globalStyles,
  PdfViewer,
  QueryList,
  Search,
  SmallSpinner,
  Text,
  theme,
  UploadDocumentSheet,
} from '@/ui'
import { DocumentItem } from './DocumentItem'
import { useTabDocuments } from './useTabDocuments'

/** The tab "Documents": a talent's certificates, contracts and the like. Stands inside of the talent's `Provider`. */
export function TabDocuments({ id }: { id: number }) {
  const t = useT()
  // Takes no id: the documents are those of the talent in the context, whereas `id` says for whom
  // the sheet uploads. Both have to mean the same talent.
  const { states, setters, memos, apis, eventHandlers, refs } = useTabDocuments()
  const { form } = refs
  // Undefined while a new document is added; the sheet then has neither a date of posting nor a
  // way to delete.
  const { documents, edited } = memos
  return (
    <View style={globalStyles.flex1}>
      <View style={globalStyles.paddingHorizontal16}>
        <Search inputProps={{ value: states.searchText, onChangeText: setters.setSearchText }} />
      </View>
      {states.isOpening ? (
        <View style={styles.opening}>
          <SmallSpinner />
          <Text size="size6" color="light2" text={t('brv_label_opening_file')} />
        </View>
      ) : (
        <QueryList
          query={apis.query}
          data={documents}
          keyExtractor={(document) => String(document.id)}
          renderItem={({ item }) => (
            <DocumentItem item={item} onOpen={eventHandlers.open} onPressAction={eventHandlers.onPressAction} />
          )}
          contentContainerStyle={styles.list}
        />
      )}
      <FloatingCircleButton onPressEvent={() => form.open()} />
      <UploadDocumentSheet
        reference={form.reference}
        entityId={id}
        item={edited}
        readItem={eventHandlers.readEdited}
        hintText={edited && `${t('brv_label_posted_date')}: ${format(edited.created_at, 'DD MMM, YYYY @ HH:mm')}`}
        sheetProps={
          edited
            ? {
                headerRightTitle: t('brv_label_delete'),
                headerRightIcon: states.isDeleting ? <SmallSpinner /> : <DeleteIcon />,
                // Passes the document as it is by now, so the question before the deletion names
                // it by its present title.
                onHeaderRightPress: () => eventHandlers.remove(edited),
              }
            : { headerRightIcon: <></> }
        }
      />
      <PdfViewer {...apis.pdf} />
    </View>
  )
}

/**
 * Hidden from screen readers, because the title beside it in the header already says "delete".
 */
const DeleteIcon = () => <Ionicons aria-hidden name="trash-outline" size={22} color={theme.colors.palettes.red3} />

const styles = {
  opening: { ...globalStyles.center, flex: 1, gap: 8 },
  // The last row can be scrolled clear of the button.
  list: { paddingBottom: 96 },
} satisfies Record<string, ViewStyle>
