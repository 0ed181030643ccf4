using CrumbClub.UiToolkit;

namespace CrumbClub.Localisation;

/// <summary>Keeps the label of its object in the current language.</summary>
public class LocaliseSmartText : LocaliseTextBase
{
    private SmartText? m_text;

    public SmartText TextComponent => m_text ??= Get<SmartText>()!;

    protected override string Value
    {
        set => TextComponent.Text = value;
    }

    public override void SetDefaultKey() => Key = TextComponent.Text;
}
