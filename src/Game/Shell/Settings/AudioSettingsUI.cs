/*
 * Builds a settings card with a mute button and a volume slider, and ties it to either the music
 * or the sound half of AudioManager. Create fixes the kind and builds the controls before the card
 * goes live; OnEnable then loads the stored state and subscribes, and OnDisable undoes the
 * subscriptions. AudioManager holds the real volume and mute, so the card keeps no copy of them.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>How loud the music or the sounds are, and whether they can be heard at all.</summary>
public sealed class AudioSettingsUI : Component
{
    private const string c_example = "food/bite";

    private static readonly Colour s_mutedText = Colour.FromRgb(0x80506A);

    private bool m_isMusic;
    private Slider m_volumeControl = null!;
    private UberButton m_muteButton = null!;
    private Image m_round = null!;
    private SceneObject m_soundImage = null!;
    private SceneObject m_muteImage = null!;
    private GameText m_label = null!;

    private static AudioManager Audio => AudioManager.Instance;

    private bool IsMuted => m_isMusic ? Audio.MusicMute : Audio.SFXMute;

    public static AudioSettingsUI Create(SceneObject parent, float x, float y, bool isMusic)
    {
        var card = Kit.Card(parent, x, y, 864, 148);
        // The card stays inactive until Build has filled the fields, because OnEnable uses them
        // without null checks.
        card.SetActive(false);
        var settings = card.Add<AudioSettingsUI>();
        settings.m_isMusic = isMusic;
        settings.Build(card, isMusic ? "music" : "sound");
        card.SetActive(true);
        return settings;
    }

    /// <summary>
    /// Only changes the look; the mute itself is set by OnMuteButtonPressed.
    /// </summary>
    public void SetMuteUI(bool isMute)
    {
        m_muteImage.SetActive(isMute);
        m_soundImage.SetActive(!isMute);
        m_round.Sprite = Kit.SpriteFor(isMute ? "ui/round_disabled" : "ui/round_standard", 116, 116);
        m_volumeControl.Fill!.Colour = isMute ? ColourManager.ButtonDisabled : ColourManager.ButtonStandard;
        m_label.Colour = isMute ? s_mutedText : KitColours.Ink;
    }

    public void OnMuteButtonPressed()
    {
        if (m_isMusic)
            Audio.SetMusicMute(!Audio.MusicMute);
        else
            Audio.SetSFXMute(!Audio.SFXMute);
        // Reads the state back from AudioManager, so the card shows what really applies.
        SetMuteUI(IsMuted);
    }

    public void OnVolumeChanged(float value)
    {
        if (m_isMusic)
            Audio.SetMusicVolume(value);
        else
            Audio.SetSFXVolume(value);
    }

    protected override void OnEnable()
    {
        SetMuteUI(IsMuted);
        // Set before subscribing, so that loading the stored volume can't come back through
        // OnVolumeChanged.
        m_volumeControl.Value = m_isMusic ? Audio.MusicVolume : Audio.SFXVolume;
        m_volumeControl.ValueChanged += OnVolumeChanged;
        m_volumeControl.Released += PlayExample;
        m_muteButton.OnButtonPressed += OnMuteButtonPressed;
    }

    protected override void OnDisable()
    {
        m_volumeControl.ValueChanged -= OnVolumeChanged;
        m_volumeControl.Released -= PlayExample;
        m_muteButton.OnButtonPressed -= OnMuteButtonPressed;
    }

    /// <summary>
    /// Runs when the slider is let go, not on each change, and only for sounds.
    /// </summary>
    private void PlayExample()
    {
        if (!m_isMusic)
            AudioManager.PlayOneShot(c_example);
    }

    /// <summary>
    /// Needs m_isMusic to be set already, since the title depends on it.
    /// </summary>
    private void Build(SceneObject card, string icon)
    {
        var title = m_isMusic ? "MusicVolumeLabel" : "SFXVolumeLabel";
        m_label = Kit.Line(card, 160, 54, 500, TextLook.Bold(TextLook.Body), title);
        m_volumeControl = Kit.Slider(card, 164, 76, 660, 50);
        m_muteButton = Kit.PictureButton(card, 20, 14, 116, 116, title);
        var look = m_muteButton.ScaleParent!;
        m_round = Kit.Icon(look, 58, 58, 116, "round_standard");
        // Both pictures lie on the same spot, and SetMuteUI shows one of them at a time.
        m_soundImage = Kit.Icon(look, 58, 54, 78, $"icon_{icon}_on").Object;
        m_muteImage = Kit.Icon(look, 58, 54, 78, $"icon_{icon}_off").Object;
        Kit.Explain(m_muteButton, title);
    }
}
