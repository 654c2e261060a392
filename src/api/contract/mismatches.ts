// Holds values against the types in our code, so that tests needn't say again what a record has.
import ts from 'typescript'

const Is = ts.TypeFlags

function programOf(file: string) {
  const folder = ts.sys.getCurrentDirectory()
  const { config } = ts.readConfigFile(`${folder}/tsconfig.json`, ts.sys.readFile)
  return ts.createProgram([file], ts.parseJsonConfigFileContent(config, ts.sys, folder).options)
}

/** Reads the types of a file once, for any number of values. */
export function typesOf(file: string) {
  const program = programOf(file)
  const checker = program.getTypeChecker()

  /** Is the value of this kind? What it holds comes later. */
  function fits(type: ts.Type, value: unknown) {
    if (type.flags & (Is.Any | Is.Unknown)) return true
    // Nulls of answers count as missing.
    if (type.flags & (Is.Undefined | Is.Void | Is.Null)) return value === undefined
    if (type.isLiteral()) return value === type.value
    if (type.flags & Is.BooleanLiteral) return String(value) === checker.typeToString(type)
    if (type.flags & Is.StringLike) return typeof value === 'string'
    if (type.flags & Is.NumberLike) return typeof value === 'number'
    return typeof value === 'object' && value !== null && Array.isArray(value) === checker.isArrayLikeType(type)
  }

  function check(type: ts.Type, value: unknown, path: string): string[] {
    const fitting = (type.isUnion() ? type.types : [type]).filter((one) => fits(one, value))
    if (!fitting.length)
      return [`${path}: ${checker.typeToString(type)} expected, got ${String(JSON.stringify(value)).slice(0, 80)}`]
    // Of several kinds of records, it is held against the one that it comes closest to.
    const found = fitting.map((one) => checkInside(one, value, path))
    return found.reduce((least, other) => (other.length < least.length ? other : least))
  }

  function checkInside(type: ts.Type, value: unknown, path: string) {
    if (typeof value !== 'object' || value === null) return []
    if (Array.isArray(value)) {
      const entry = type.getNumberIndexType()
      return entry ? value.flatMap((one, index) => check(entry, one, `${path}[${index}]`)) : []
    }
    const held = new Map<string, unknown>(Object.entries(value))
    return checker
      .getPropertiesOfType(type)
      .flatMap((member) => check(checker.getTypeOfSymbol(member), held.get(member.name), `${path}.${member.name}`))
  }

  function memberOf(type: ts.Type, name: string) {
    const member = checker.getPropertyOfType(type, name)
    if (!member) throw new Error(`"${name}" has no type in ${file}.`)
    const found = checker.getTypeOfSymbol(member)
    return found.getCallSignatures()[0]?.getReturnType() ?? found
  }

  return {
    /**
     * Where a value breaks what its type promises: ".list[0].service.slug: string expected, got undefined". The type is
     * found by the name of a constant and those of members below it; a function stands for what it returns.
     */
    mismatches(value: unknown, constant: string, ...members: string[]) {
      const source = program.getSourceFile(file)
      const constants = source ? checker.getSymbolsInScope(source, ts.SymbolFlags.BlockScopedVariable) : []
      const root = constants.find(({ name }) => name === constant)
      if (!root) throw new Error(`There is no ${constant} in ${file}.`)
      return check(members.reduce(memberOf, checker.getTypeOfSymbol(root)), value, '')
    },
  }
}
