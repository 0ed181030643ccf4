/*
 * Tests how a SuperButton puts itself together from template pieces and passes its state on to
 * them. Piece, TextPiece and ImagePiece build templates under an inactive parent, and the button
 * shows copies of those whose mask and content fit. Changes to type, content or state are gathered
 * until the next frame, so each test steps the stage before it looks. Shown does both: it steps
 * and then lists the button's children in order.
 */
using CrumbClub.Core;
using CrumbClub.Engine;
using State = CrumbClub.UiToolkit.SuperButtonVisual.SelectionState;

namespace CrumbClub.UiToolkit.Tests;

public sealed class SuperButtonTests : StageFixture
{
    private readonly SceneObject m_templates;
    private readonly SuperButton m_button;

    public SuperButtonTests()
    {
        new SceneObject("pool").Add<ObjectPoolManager>();
        m_templates = new SceneObject("templates", Canvas.Object);
        // The templates' parent is inactive, so only the copies under the button are ever live.
        m_templates.SetActive(false);
        m_button = Add<SuperButton>();
    }

    [Fact]
    public void ShowsThePiecesForItsTypeAndContentInTheirOrder()
    {
        // This child is there before the pieces, yet they must be placed in front of it.
        new SceneObject("own child", m_button.Object);
        var first = Piece("Default", 1);
        // The mask has one bit for each type: 1 fits Default, 2 fits CTA and 3 fits both. The text
        // and image pieces fit every type but wait for content of their kind.
        m_button.Config = new SuperButtonConfig { SortedVisuals = [first, Piece("CTA", 2), Piece("Both", 3), TextPiece(), ImagePiece()] };
        Assert.Equal("Default Both own child", Shown());
        m_button.Type = SuperButtonType.CTA;
        Assert.Equal("CTA Both own child", Shown());

        // The piece that fits both types must stay the same object when others come and go around
        // it.
        var kept = m_button.Object.Children[1];
        m_button.SetContent(new SuperButtonText("early"));
        // Both texts are set within one frame, so only the later one reaches the label.
        m_button.SetContent(new SuperButtonText("late"));
        Assert.Equal("CTA Both Text own child", Shown());
        Assert.Same(kept, m_button.Object.Children[1]);
        var label = m_button.Object.GetInChildren<SmartText>()!;
        Assert.Equal("late", label.Text);

        m_button.SetContent(new SuperButtonText("1"));
        m_button.SetContent(new SuperButtonText("2"));
        Step();
        Assert.Equal("2", label.Text);

        var sprite = new Sprite(Texture.White);
        // Content is kept by its kind, so an image joins the text instead of replacing it.
        m_button.SetContent(new SuperButtonImage(sprite));
        Assert.Equal("CTA Both Text Image own child", Shown());
        Assert.Same(sprite, m_button.Object.GetInChildren<Image>()!.Sprite);

        m_button.ClearContent();
        m_button.SetContent(new SuperButtonText("never shown"));
        // The text is taken back before the next frame, so its piece never appears.
        m_button.UnsetContent<SuperButtonText>();
        Assert.Equal("CTA Both own child", Shown());
        Assert.False(label.IsActiveAndEnabled);
    }

    [Fact]
    public void PiecesHearOfItsStateOnceAFrameAndNewOnesAtOnce()
    {
        var piece = Piece("Piece", ~0);
        // The copy under the button carries a Witness of its own, and that one is read below.
        piece.Object.Add<Witness>();
        m_button.Config = new SuperButtonConfig { SortedVisuals = [piece] };
        Step();
        var witness = m_button.Object.GetInChildren<Witness>()!;
        m_button.Interactable = false;
        m_button.Interactable = true;
        // Three changes in one frame end in one report, and the second of the two frames adds
        // none.
        m_button.Interactable = false;
        Step(2);
        m_button.Type = SuperButtonType.Social;
        Step();
        // Only the first report is immediate, as the piece is new. The type is given as its
        // number, 0 for Default and 4 for Social, and a change of it is reported although the
        // state stays Disabled.
        Assert.Equal(["Normal 0 True", "Disabled 0 False", "Disabled 4 False"], witness.Seen);
    }

    [Fact]
    public void TintsFadeUnlessTheButtonHasJustAppeared()
    {
        var piece = Piece("Piece", ~0);
        var graphic = piece.Object.Add<Image>();
        var tint = piece.Object.Add<ButtonTypeGraphicTintVisual>();
        tint.Graphics.Add(graphic);
        // Only Default has a colour here, which matters for the change to Social at the end.
        tint.ButtonTypeColourSet.Add(new TintColour(SuperButtonType.Default, Colour.Black));
        tint.HandleDisabledColour = true;
        tint.DisabledColour = Colour.White;
        m_button.Config = new SuperButtonConfig { SortedVisuals = [piece] };
        Step();
        var shown = m_button.Object.GetInChildren<Image>()!;
        // A piece that has just appeared takes its colour at once.
        Assert.Equal(Colour.Black, shown.Colour);

        m_button.Interactable = false;
        // Three frames fall in the middle of the fade, and eight more bring it to its end.
        Step(3);
        Assert.InRange(shown.Colour.R, 0.1f, 0.9f);
        Step(8);
        Assert.Equal(Colour.White, shown.Colour);
        // Social has no entry in the set, so the graphic keeps the white it had while disabled.
        m_button.Type = SuperButtonType.Social;
        m_button.Interactable = true;
        Step(10);
        Assert.Equal(Colour.White, shown.Colour);
    }

    [Theory]
    [InlineData(State.Normal, false)]
    [InlineData(State.Pressed, true)]
    [InlineData(State.Pressed | State.ToggleOn, false)]
    public void PartsAreShownByState(State state, bool isShown)
    {
        var part = new SceneObject("part");
        var visual = part.Add<ButtonStateToggleVisual>();
        // One state of the first set is enough to show the part, but one of the second hides it:
        // Pressed shows it, Pressed with ToggleOn does not.
        visual.ToggleStateSet.Add(new ToggleStateSet(State.Pressed | State.Highlighted, State.ToggleOn, part));
        visual.OnSelectionStateChanged(state, 0, isImmediate: true);
        Assert.Equal(isShown, part.ActiveSelf);
    }

    /// <summary>
    /// Steps one frame, as the button applies its changes there, and joins the names of its
    /// children in order.
    /// </summary>
    private string Shown()
    {
        Step();
        var names = new List<string>();
        // A copied piece is known by the name of its first child, while the button's own child has
        // no children and gives its own name.
        foreach (var child in m_button.Object.Children)
            names.Add(child.ChildCount > 0 ? child.Children[0].Name : child.Name);
        return string.Join(' ', names);
    }

    /// <summary>Copies lose their names, so a child keeps it.</summary>
    private SuperButtonVisual Piece(string name, int mask)
    {
        var piece = new SceneObject(name, m_templates).Add<SuperButtonVisual>();
        piece.ButtonTypeMask = mask;
        new SceneObject(name, piece.Object);
        return piece;
    }

    private SuperButtonVisual TextPiece()
    {
        var piece = Piece("Text", ~0);
        piece.Object.Add<SuperButtonTextHandler>().Text = piece.Object.Add<SmartText>();
        return piece;
    }

    private SuperButtonVisual ImagePiece()
    {
        var piece = Piece("Image", ~0);
        piece.Object.Add<SuperButtonImageHandler>().Image = piece.Object.Add<Image>();
        return piece;
    }

    /// <summary>
    /// Writes down each report as state, type number and whether it was immediate.
    /// </summary>
    private sealed class Witness : SuperButtonVisualHandler
    {
        public List<string> Seen { get; } = [];

        public override void OnSelectionStateChanged(State state, int buttonType, bool isImmediate) =>
            Seen.Add($"{state} {buttonType} {isImmediate}");
    }
}
