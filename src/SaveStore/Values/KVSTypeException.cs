namespace CrumbClub.SaveStore;

/// <summary>A value was asked for as another type than the one it has.</summary>
public sealed class KVSTypeException(Type expected, Type found)
    : Exception($"KVS expected type {expected.FullName} but found type {found.FullName}!");
