using System.Numerics;

namespace CrumbClub.Core;

/// <summary>How a platform with a close control of its own is to present it. The proportion is of the screen.</summary>
public sealed record WebViewSettings(string CloseText, bool UseOverlayHitbox, Vector2 HitboxScreenProportion);
