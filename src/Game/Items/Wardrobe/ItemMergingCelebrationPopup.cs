/*
 * Plays the celebration after pieces have been merged. Create builds the hidden screen once; each
 * Open fills it with the new item, the cat and the pieces used, then starts Show. Show hides the
 * button, waits for Celebrate and brings the button back. Celebrate whirls the pieces into the
 * middle, swaps them for the result, lets the cat land and counts up the stars. Closing the screen
 * stops the sequences.
 */
using System.Collections;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>The pieces whirl into each other, and the player's cat tries on what has become of them.</summary>
public sealed class ItemMergingCelebrationPopup : NestedPopup
{
    private const string c_whirlSFX = "ui/sparkle";
    private const string c_starSFX = "ui/tick";
    private const string c_doneSFX = "rewards/level-up-large";
    private const float c_whirlSeconds = 0.7f;
    private const float c_whirlRadius = 330;
    private const float c_landSeconds = 0.3f;
    private const double c_secondsBetweenStars = 0.1;
    private const double c_secondsToButton = 0.5;
    private const float c_pieceSize = 220;

    /// <summary>
    /// Measured from the top left with Y downwards; the whirl, light and confetti share it as their
    /// centre.
    /// </summary>
    private static readonly Vector2 s_middle = new(540, 780);
    private static readonly Colour s_rays = Colour.Html("#FFF0DC") with { A = 0.42f };
    private static readonly Colour s_description = Colour.Html("#FFE3B0");

    private readonly List<ItemPicture> m_pieces = [];
    private SceneObject m_result = null!;
    private SceneObject m_light = null!;
    private SceneObject m_confetti = null!;
    /// <summary>
    /// Set by Open before the sequence starts; Celebrate reads its star level.
    /// </summary>
    private PlayerItem? m_newItem;

    public CatVisualSetupUI CatVisualSetup { get; private set; } = null!;

    public GameText StarLevel { get; private set; } = null!;

    public GameText Description { get; private set; } = null!;

    public UberButton ContinueButton { get; private set; } = null!;

    public static ItemMergingCelebrationPopup Create(SceneObject canvas)
    {
        var root = Kit.Fill(canvas, "Celebration");
        root.SetActive(false);
        var popup = CreateFor<ItemMergingCelebrationPopup>(root);
        popup.Build(root);
        return popup;
    }

    /// <param name="used">What it was made of.</param>
    public void Open(BaseGenerator generator, PlayerItem newItem, params ReadOnlySpan<AItem> used)
    {
        m_newItem = newItem;
        CatVisualSetup.ResetItems();
        CatVisualSetup.SetCatStyle(generator, forceBaseCat: false);
        CatVisualSetup.SetCatItem(newItem.ItemDefinition);
        SetHeader("NewItem");
        SetSubHeader(LocalizationUtil.GetNameLocalizationID(newItem.ID));
        Description.Text = ItemTexts.Effect(newItem.ItemDefinition, newItem.StarLevel, false, Description.Colour);
        // Fills the slots from the front and hides the rest. Whirl relies on the active ones
        // coming first. Pieces beyond the three slots are not shown.
        for (var i = 0; i < m_pieces.Count; i++)
        {
            m_pieces[i].Object.SetActive(i < used.Length);
            if (i < used.Length)
                m_pieces[i].Show(used[i].ID);
        }
        OpenScreen();
        // Ends a celebration that is still running from an earlier Open, so that two never move
        // the same pieces.
        StopSequences();
        StartSequence(Show());
    }

    public void OnButtonPressed() => BackButtonPressed();

    protected override void AddEvents() => ContinueButton.OnButtonPressed += OnButtonPressed;

    protected override void RemoveEvents() => ContinueButton.OnButtonPressed -= OnButtonPressed;

    protected override void OnScreenClosed() => StopSequences();

    private IEnumerator Show()
    {
        ContinueButton.Object.SetActive(false);
        // Waits for the whole celebration. With three stars that is 0.7 + 0.3 + 3 × 0.1 + 0.5 =
        // 1.8 seconds.
        yield return StartSequence(Celebrate());
        // Also when the celebration has failed: there is no other way out for the mouse.
        ContinueButton.Object.SetActive(true);
        ContinueButton.SetButtonState(ButtonState.CTA);
    }

    private IEnumerator Celebrate()
    {
        // Resets what an earlier celebration left on the screen, as the popup is used again.
        m_result.SetActive(false);
        m_confetti.SetActive(false);
        StarLevel.Text = "";
        AudioManager.PlayOneShot(c_whirlSFX);
        yield return Stage.Motions.Play(m_light, c_whirlSeconds, Whirl, Easing.InQuad);

        // The pieces have met in the middle by now, and the result takes their place in the same
        // step.
        foreach (var piece in m_pieces)
            piece.Object.SetActive(false);
        m_result.SetActive(true);
        m_confetti.SetActive(true);
        AudioManager.PlayOneShot(c_doneSFX);
        CatVisualSetup.Get<ClipPlayer>()!.Play(CatClips.Cheer2);
        yield return Stage.Motions.Play(CatVisualSetup, c_landSeconds, Land, Easing.OutBack);
        // Writes the row of stars anew with one more each time. Without stars the loop is skipped
        // and the text stays empty.
        for (var stars = 1; stars <= m_newItem!.StarLevel; stars++)
        {
            ItemTexts.WriteStars(StarLevel, stars);
            AudioManager.PlayOneShot(c_starSFX);
            yield return Wait.Seconds(c_secondsBetweenStars);
        }
        yield return Wait.Seconds(c_secondsToButton);
    }

    /// <summary>Moves the pieces to the middle in a spiral.</summary>
    private void Whirl(float way)
    {
        // Zero when nothing was handed to Open; the loop is then skipped, and with it the division
        // by count.
        var count = m_pieces.Count(static piece => piece.Object.ActiveSelf);
        for (var i = 0; i < count; i++)
        {
            // Spreads the pieces evenly and turns them by one and a quarter rounds: three start at
            // 0, 120 and 240 degrees. The cast comes first, so i / count is not cut to a whole
            // number.
            var (sine, cosine) = MathF.SinCos((way * 1.25f + (float)i / count) * MathF.Tau);
            // The radius shrinks from 330 to 0. At way 0 the first piece is at (870, 780); halfway
            // the radius is 165 and the scale 0.75.
            var place = s_middle + new Vector2(cosine, sine) * (c_whirlRadius * (1 - way));
            // Anchored positions count Y upwards, so the sign is turned.
            m_pieces[i].Rect.AnchoredPosition = new Vector2(place.X, -place.Y);
            m_pieces[i].Transform.ScaleTo(float.Lerp(1, 0.5f, way));
        }
        m_light.Transform.ScaleTo(float.Lerp(0.35f, 1, way));
    }

    /// <summary>
    /// Starts lower than it is wide, so the cat stretches up as it lands. Lerp does not clamp: a
    /// way of 1.1 from the overshooting easing gives 1.04 by 1.055.
    /// </summary>
    private void Land(float way) => CatVisualSetup.Transform.ScaleTo(new Vector2(float.Lerp(0.6f, 1, way), float.Lerp(0.45f, 1, way)));

    private void Build(SceneObject root)
    {
        Kit.Veil(root, 0.88f);
        var animation = root.Add<ScreenAnimation>();
        animation.Fade = root.Add<CanvasGroup>();
        // Centred on the middle by taking off half of 1380, so it begins at -150 and reaches past
        // the left edge.
        m_light = Kit.Area(root, s_middle.X - 690, s_middle.Y - 690, 1380, 1380, "Light");
        Kit.Rays(m_light, 690, 690, 1380, s_rays).Get<RaysRotator>()!.SetSpeed(6);
        Kit.Glow(m_light, 240, 240, 900, 900);
        for (var i = 0; i < 3; i++)
            m_pieces.Add(ItemPicture.Add(root, s_middle.X, s_middle.Y, c_pieceSize));

        m_confetti = Sprays.Add(root, "Confetti", Sprays.Shower(root.Stage.Art)).Object;
        m_confetti.Rect.PlaceFromTop(s_middle.X, s_middle.Y, 0, 0);
        // Holds the cat and all texts, so that Celebrate can hide and show them together.
        m_result = Kit.Fill(root, "Result");
        CatVisualSetup = ScreenCats.Seat(m_result, 540, 1092, 680 * ScreenCats.WidthOfHeight, CatClips.Joy);
        CatVisualSetup.Get<CatDrawing>()!.DrawsAhead = true;
        HeaderText = Kit.Header(m_result, 190, 196, 700, 132);
        StarLevel = Kit.Label(m_result, 140, 1160, 800, 92, TextLook.Bold(76));
        SubHeaderText = Kit.Label(m_result, 90, 1256, 900, 84, TextLook.White(TextLook.Title, KitColours.OnWorld));
        Description = Kit.Label(m_result, 90, 1350, 900, 66, TextLook.Bold(TextLook.Number) with { Colour = s_description });
        // Stands on the root, not in the result, because Show switches it on its own.
        ContinueButton = Kit.Button(root, 300, 1500, 480, 128, "MergeDone", ButtonState.CTA);
    }
}
