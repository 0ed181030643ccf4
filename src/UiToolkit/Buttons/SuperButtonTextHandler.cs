/*
 * Writes the button's text content to the label, if one is assigned.
 */
namespace CrumbClub.UiToolkit;

public sealed class SuperButtonTextHandler : SuperButtonContentHandler<SuperButtonText>
{
    public SmartText? Text { get; set; }

    protected override void ApplyContent(SuperButtonText content) => Text?.Text = content.Text;
}
