/*
 * Checks that volume and mute settings reach the right sound bus and survive a save. An
 * AudioManager is driven through its setters, and the result is read both from the manager and
 * from the music and effects buses of the Sounds it was given. The store test keeps its save in
 * memory.
 */
using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Services.Tests;

public sealed class AudioManagerTests
{
    private readonly Sounds m_output = new();
    private readonly AudioManager m_audio;

    public AudioManagerTests() => m_audio = new AudioManager(m_output);

    private SoundBus Music => m_output.Bus("bus:/Music");

    private SoundBus Effects => m_output.Bus("bus:/SFX");

    /// <summary>
    /// Values outside 0 to 1 move to the nearer bound. NaN compares false with both bounds, so it
    /// needs its own rule and gives full volume.
    /// </summary>
    [Theory]
    [InlineData(1.7f, 1f)]
    [InlineData(-0.2f, 0f)]
    [InlineData(0.3f, 0.3f)]
    [InlineData(float.NaN, 1f)]
    public void VolumesStayInTheirRangeAndMusicAndEffectsApart(float wished, float volume)
    {
        m_audio.SetMusicVolume(wished);
        Assert.Equal((volume, 1f), (m_audio.MusicVolume, m_audio.SFXVolume));
        Assert.Equal((volume, 1f), (Music.Volume, Effects.Volume));

        m_audio.SetSFXVolume(0.7f);
        m_audio.SetSFXMute(true);
        Assert.Equal((0.7f, true, false), (Effects.Volume, Effects.Muted, Music.Muted));
    }

    [Fact]
    public void EachReasonToHushTheMusicLiftsOnlyItself()
    {
        m_audio.IsInterrupted = true;
        m_audio.SystemMusicPlays = true;
        m_audio.SetMusicMute(true);
        // Only the player's own mute ends here. Two other reasons remain, and the music returns
        // when the last one is gone.
        m_audio.SetMusicMute(false);
        Assert.True(Music.Muted);
        m_audio.IsInterrupted = false;
        Assert.True(Music.Muted);
        m_audio.SystemMusicPlays = false;
        Assert.False(Music.Muted);
    }

    [Fact]
    public void SettingsComeBackFromTheStore()
    {
        var store = new KeyValueSave(new SaveFileMemoryStream(new MemoryStream()));
        // An empty store has to give full volume and no mute, not zeros.
        m_audio.Load(store);
        Assert.Equal((1f, 1f, false, false), (m_audio.MusicVolume, m_audio.SFXVolume, m_audio.MusicMute, m_audio.SFXMute));

        m_audio.SetMusicVolume(0.25f);
        m_audio.SetSFXVolume(0.5f);
        m_audio.SetMusicMute(true);
        m_audio.SetSFXMute(true);
        m_audio.Save(store);

        var later = new AudioManager(m_output);
        later.Load(store);
        Assert.Equal((0.25f, 0.5f, true, true), (later.MusicVolume, later.SFXVolume, later.MusicMute, later.SFXMute));
        Assert.True(Music.Muted && Effects.Muted);
    }
}
