using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>The gifts friends send.</summary>
public sealed class SocialGiftDatabase : NamedDatabase<SocialGiftDefinition>;
