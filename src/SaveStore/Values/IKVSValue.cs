namespace CrumbClub.SaveStore;

/// <summary>Whatever can stand in a <see cref="KVSDictionary"/> or <see cref="KVSList"/>.</summary>
public interface IKVSValue;
