import { useState, type Ref } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Button } from '../../../../components/Shared/form/Button'
import { FormField } from '../../../../components/Shared/form/FormField'
import { FormTextInput } from '../../../../components/Shared/form/FormTextInput'
import { Touchable } from '../../../../components/Shared/form/Touchable'
import { useFocusOrder } from '../../../../components/Shared/form/useFocusOrder'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { images } from '../../../../components/Shared/pictures/images'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../../components/Shared/tokens'
import { logError } from '../../../../core/log'
import { usePressedCall } from '../../../../core/pressedCalls'
import { isTablet } from '../../../../platform/device'
import { useStrings } from '../../../../state/strings'
import {
  pickDocument,
  readDocument,
  type FileSource,
  type KycFile,
  type KycFileError,
} from '../documents'
import {
  documentFields,
  documentTitles,
  VerificationStatus,
  type DocumentField,
  type DocumentsType,
  type KycCustomerStatus,
  type KycVerificationRequest,
} from '../verification'
import { DocumentExampleModal } from './DocumentExampleModal'
import { KycDocumentField } from './KycDocumentField'
import { StatusBox } from './StatusBox'
import { verificationCard } from './verificationCard'

interface Document {
  file?: KycFile
  error?: KycFileError
  isReading?: boolean
}

type Documents = Partial<Record<DocumentField, Document>>

interface AccountVerificationFormProps {
  data?: KycCustomerStatus
  /** Sends the documents. Resolves to true when the server has accepted them. */
  onArrowPress: (request: KycVerificationRequest) => Promise<boolean>
  isEndUser?: boolean
  isCompany?: boolean
  style?: StyleProp<ViewStyle>
}

/** The documents that the customer has picked, by field. */
function useDocuments() {
  const [documents, setDocuments] = useState<Documents>({})

  const put = (name: DocumentField, document: Document) =>
    setDocuments((current) => ({ ...current, [name]: document }))

  async function change(name: DocumentField, source?: FileSource) {
    put(name, {})
    if (!source) return
    try {
      const picked = await pickDocument(source)
      if (!picked) return
      const { name: fileName, size: fileSize, type } = picked
      const unread = { file: { fileName, fileSize, type }, isReading: true }
      put(name, unread)
      const document = await readDocument(picked)
      // The customer may have removed the document in the meantime.
      setDocuments((current) =>
        current[name] === unread ? { ...current, [name]: document } : current,
      )
    } catch (error) {
      logError('pickDocument', error)
      put(name, { error: 'other' })
    }
  }

  return { documents, change }
}

/** The form for the delivery address and the documents that prove the customer's identity. */
export function AccountVerificationForm({
  data = {},
  onArrowPress,
  isEndUser = false,
  isCompany = false,
  style,
}: AccountVerificationFormProps) {
  const strings = useStrings()
  const isRejected = data.status === VerificationStatus.REJECTED
  const [typedAddress, setAddress] = useState<string>()
  const address = typedAddress ?? data.restaurantShippingAddress ?? ''
  const { documents, change } = useDocuments()
  /** The documents of the last attempt, if the server refused them. */
  const [refused, setRefused] = useState<Documents>({})
  const [isChecked, setIsChecked] = useState(false)
  const sending = usePressedCall(onArrowPress)
  const [example, setExample] = useState<DocumentsType>()

  const needed: Partial<Record<DocumentField, string>> = {
    storeFrontImage: isEndUser ? undefined : strings.pleaseUploadImage,
    nationalIdCard: strings.pleaseUploadNationalIdCard,
    companyCertificate: isCompany ? strings.pleaseUploadCompanyCertificate : undefined,
  }
  const fields = (Object.keys(documentFields) as DocumentField[]).filter(
    (name) => !isEndUser || name !== 'storeFrontImage',
  )
  const isReading = fields.some((name) => documents[name]?.isReading)
  const order = useFocusOrder(['address', ...fields] as const)

  function errorOf(name: DocumentField) {
    const document = documents[name]
    const isRefused = document?.file !== undefined && refused[name] === document
    if (document?.error === 'overSize') return strings.uploadFileErrorSize
    if (document?.error || isRefused) return strings.uploadFileError
    return isChecked && !document?.file ? needed[name] : undefined
  }

  async function submit() {
    setIsChecked(true)
    const obstacles = {
      address: !address.trim(),
      ...Object.fromEntries(
        fields.map((name) => {
          const { file, error } = documents[name] ?? {}
          return [name, error ?? (needed[name] && !file)]
        }),
      ),
    }
    order.focusFirst(obstacles)
    if (Object.values(obstacles).some(Boolean)) return

    setRefused({})
    const files = fields.flatMap((name) => {
      const content = documents[name]?.file?.base64Format
      return content ? [[name, content]] : []
    })
    const request = { restaurantShippingAddress: address, ...Object.fromEntries(files) }
    if (!(await sending.send(request))) {
      setRefused(documents)
      order.focusFirst(documents)
    }
  }

  return (
    <View style={[verificationCard, style]}>
      {isRejected ? (
        <StatusBox
          isWrong
          picture={images.accountVerification.rejectIcon}
          text={strings.verifyStatus4}
        />
      ) : (
        <StatusBox picture={images.accountVerification.unVerifyIcon} text={strings.verifyStatus1} />
      )}
      <Typography variant="body2" style={styles.text}>
        {strings.to_verify_your_account}
      </Typography>
      <FormTextInput
        {...order.field('address')}
        label={strings.titleAccountValidation1}
        isRequired
        error={isChecked && !address.trim() ? strings.errors.shippingAddress.required : ''}
        isError={isChecked && !address.trim()}
        placeholder={strings.addressExample}
        multiline
        value={address}
        onChangeText={setAddress}
        style={styles.address}
      />
      {fields.map((name) => (
        <DocumentSection
          key={name}
          {...order.field(name)}
          name={name}
          document={documents[name]}
          isNeeded={needed[name] !== undefined}
          error={errorOf(name)}
          onPick={(source) => void change(name, source)}
          onExamplePress={() => setExample(documentFields[name])}
        />
      ))}
      <View style={styles.hint}>
        <Icon name="file" size={20} color={palette.gray[500]} />
        <Typography variant="body1" style={styles.text}>
          {isTablet() ? strings.supportedFiles.replaceAll('\n', ' ') : strings.supportedFiles}
        </Typography>
      </View>
      <Button
        isMain
        isDisable={isReading || sending.isFetching}
        label={strings.submit}
        onPress={() => void submit()}
      />
      <DocumentExampleModal type={example} onClosePress={() => setExample(undefined)} />
    </View>
  )
}

interface DocumentSectionProps {
  name: DocumentField
  document?: Document
  isNeeded: boolean
  error?: string
  onPick: (source?: FileSource) => void
  onExamplePress: () => void
  ref?: Ref<{ focus: () => void }>
}

function DocumentSection({
  name,
  document,
  isNeeded,
  error,
  onPick,
  onExamplePress,
  ref,
}: DocumentSectionProps) {
  const strings = useStrings()
  const title = strings[documentTitles[documentFields[name]]]
  const isForCompanies = name === 'companyCertificate' || name === 'vatRegistration'
  return (
    <View style={styles.section}>
      <View style={styles.titleRow}>
        <Typography variant="title3" style={styles.title}>
          {title}
          {isForCompanies && (isTablet() ? ' ' : '\n') + strings.titleAccountValidation6}
          {isNeeded && <Typography style={styles.mark}> *</Typography>}
        </Typography>
        <Touchable
          hitSlop={{ top: 16, bottom: 10, left: 10, right: 10 }}
          accessibilityLabel={`${strings.example}: ${title}`}
          onPress={onExamplePress}
          style={styles.example}
        >
          <Icon name="info" size={16} color={palette.primary} />
          <Typography variant="body1" color="primary">
            {strings.example}
          </Typography>
        </Touchable>
      </View>
      <FormField error={error}>
        {(tie) => (
          <KycDocumentField
            {...tie}
            ref={ref}
            accessibilityLabel={title}
            value={document?.file}
            isReading={document?.isReading}
            isError={error !== undefined}
            onArrowPress={onPick}
          />
        )}
      </FormField>
    </View>
  )
}

const styles = StyleSheet.create({
  text: { flexShrink: 1, color: palette.gray[500] },
  address: { minHeight: 120 },
  section: { gap: spacing[1] },
  titleRow: { zIndex: 1, flexDirection: 'row', alignItems: 'flex-start', gap: spacing[3] },
  title: { flex: 1, color: palette.gray[700] },
  mark: { color: palette.danger },
  example: { flexDirection: 'row', alignItems: 'center', gap: spacing[1] },
  hint: { flexDirection: 'row', gap: spacing[2] },
})
