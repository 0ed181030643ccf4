using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>Introduces a cat that was just hired.</summary>
public sealed class NewIdleGeneratorPopup : NestedPopup
{
    private const string c_helloSFX = "cat/hello";

    private IdleBaseGenerator? m_generator;

    public GameText GeneratorDescriptionText { get; set; } = null!;

    public SmartTextFadeController Speech { get; set; } = null!;

    public UberButton ContinueButton { get; set; } = null!;

    public CatVisualSetupUI CatPortrait { get; set; } = null!;

    public GeneratorsScreen GeneratorsSceneScreen { get; set; } = null!;

    public void PopulateUI(IdleBaseGenerator generator)
    {
        m_generator = generator;
        SetHeader("NewFan");
        var name = LocalizationUtil.GetNameLocalization(generator.GetCatID);
        SubHeaderText!.Text = name;
        GeneratorDescriptionText.Text = LocalizationUtil.GetLocalization("NewFanDesc", name);
        CatPortrait.ShowDressed(generator);
        OpenScreen();
        Speech.ShowFade();
        ContinueButton.SetButtonState(ButtonState.CTA);
        CatPortrait.Get<ClipPlayer>()!.Play(CatClips.Cheer2);
        AudioManager.PlayOneShot(c_helloSFX);
        AudioManager.PlaySting(Stings.Friend);
    }

    protected override void AddEvents() => ContinueButton.OnButtonPressed += CloseScreen;

    protected override void RemoveEvents() => ContinueButton.OnButtonPressed -= CloseScreen;

    protected override void OnScreenClosed() => GeneratorsSceneScreen.OnNewGeneratorPopupClosed(m_generator!);
}
