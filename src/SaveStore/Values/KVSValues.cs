/*
 * Gives each simple type a class of its own over AKVSValueType, which is what KVSNesting.Expect
 * tells apart: a KVSValueShort asked for as a KVSValueInt throws instead of being widened.
 */
namespace CrumbClub.SaveStore;

public sealed class KVSValueBool : AKVSValueType<bool>;

public sealed class KVSValueByte : AKVSValueType<byte>;

public sealed class KVSValueShort : AKVSValueType<short>;

public sealed class KVSValueUShort : AKVSValueType<ushort>;

public sealed class KVSValueInt : AKVSValueType<int>;

public sealed class KVSValueUInt : AKVSValueType<uint>;

public sealed class KVSValueLong : AKVSValueType<long>;

public sealed class KVSValueULong : AKVSValueType<ulong>;

public sealed class KVSValueFloat : AKVSValueType<float>;

public sealed class KVSValueDouble : AKVSValueType<double>;

public sealed class KVSValueDecimal : AKVSValueType<decimal>;

/// <summary>
/// The type argument allows null here, so KVSList.AddString can store a null text.
/// </summary>
public sealed class KVSValueString : AKVSValueType<string?>;
