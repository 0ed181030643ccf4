namespace CrumbClub.Engine;

/// <summary>One sound on its way through the mixer. Touched by the mixing thread only.</summary>
internal struct Voice
{
    private const float c_inverseFullScale = 1f / 32768;

    public Sound? Sound;
    public PlayingSound? Handle;
    public long StartedAt;
    public double Position;
    public float Pitch;
    public float Volume;
    public float Fade;
    public float FadePerFrame;

    public readonly bool IsFree => Sound == null;

    public readonly bool IsLeaving => FadePerFrame < 0;

    public void Leave(float seconds) =>
        FadePerFrame = Math.Min(FadePerFrame, -1 / (Math.Max(seconds, SoundMixer.ShortestFade) * SoundMixer.SampleRate));

    /// <summary>Adds the next stretch of the sound to the mix and frees the voice when the sound has ended.</summary>
    public void AddTo(Span<float> mix)
    {
        var samples = Sound!.Samples;
        if (samples == null || samples.Frames == 0)
        {
            // A loop waits for its samples; a one-shot would come too late.
            if (Handle == null || IsLeaving)
                Free();
            return;
        }

        var frames = mix.Length / 2;
        var gainBefore = Volume * Fade * Sound.Bus.GainBefore;
        FollowHandle(frames);
        Fade = Math.Clamp(Fade + FadePerFrame * frames, 0, 1);
        var gainAfter = Volume * Fade * Sound.Bus.GainAfter;

        var gain = gainBefore * c_inverseFullScale;
        var gainStep = (gainAfter - gainBefore) * c_inverseFullScale / frames;
        Span<float> heard = stackalloc float[PackedSamples.BlockSamples];
        var block = -1;
        for (var i = 0; i < mix.Length; i += 2, gain += gainStep)
        {
            var frame = (int)Position;
            if (block != frame / PackedSamples.BlockFrames)
                samples.Read(block = frame / PackedSamples.BlockFrames, heard, loops: Handle != null);
            var at = frame % PackedSamples.BlockFrames * 2;
            var between = (float)(Position - frame);
            mix[i] += (heard[at] + (heard[at + 2] - heard[at]) * between) * gain;
            mix[i + 1] += (heard[at + 1] + (heard[at + 3] - heard[at + 1]) * between) * gain;

            Position += Pitch;
            if (Position < samples.Frames)
                continue;
            if (Handle == null)
            {
                Free();
                return;
            }
            Position %= samples.Frames;
        }

        if (IsLeaving && Fade <= 0)
            Free();
    }

    public void Free()
    {
        Handle?.End();
        this = default;
    }

    private void FollowHandle(int frames)
    {
        if (Handle == null)
            return;
        var step = frames * SoundMixer.GlidePerFrame;
        Volume += Math.Clamp(Handle.Volume - Volume, -step, step);
        Pitch += Math.Clamp(Handle.Pitch - Pitch, -step, step);
        if (Handle.FadeOutSeconds >= 0)
            Leave(Handle.FadeOutSeconds);
    }
}
