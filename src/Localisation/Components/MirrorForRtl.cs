using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Localisation;

/// <summary>Turns its object to face the other way in languages that run from right to left.</summary>
public sealed class MirrorForRtl : Component
{
    private Action? m_apply;

    protected override void OnEnable()
    {
        Apply();
        LocalisationManager.OnLanguageChangedEvent += m_apply ??= Apply;
    }

    protected override void OnDisable() => LocalisationManager.OnLanguageChangedEvent -= m_apply;

    protected override void OnCloned() => m_apply = null;

    private void Apply()
    {
        var side = LocalisationManager.Instance.GlobalBidiMode == BidiMode.RightToLeft ? -1 : 1;
        var scale = Transform.LocalScale;
        Transform.LocalScale = scale with { X = MathF.Abs(scale.X) * side };
    }
}
