using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// Shows something that has to be loaded first: the old picture fades out meanwhile, the new one fades in. Setting
/// another asset cancels a load in progress.
/// </summary>
public abstract class AAsyncImage<T> : Component
    where T : class
{
    private const float FADE_DURATION = 0.1f;
    private const float c_clear = 0.0001f;

    private CanvasGroup? m_canvasGroup;
    private T? m_lastSpriteData;
    private CancellationTokenSource? m_loadCancellationTokenSource;
    private Motion? m_currentTween;

    public UnloadTiming Unloading { get; set; }

    /// <summary>Fades all that is on the object and below it.</summary>
    public CanvasGroup CanvasGroup => m_canvasGroup ??= Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();

    /// <summary>Loads and shows an asset. One that is shown already isn't loaded again, unless that is forced.</summary>
    public void Set(T? asset, bool forceFadeInOut = false)
    {
        if (asset is null)
        {
            FadeToNone();
            return;
        }
        if (asset.Equals(m_lastSpriteData) && !forceFadeInOut)
            return;

        var hadImage = m_lastSpriteData is not null;
        ClearState();
        m_lastSpriteData = asset;
        m_loadCancellationTokenSource = new CancellationTokenSource();
        _ = LoadRoutine(asset, hadImage, m_loadCancellationTokenSource.Token);
    }

    /// <summary>Shows nothing from now on.</summary>
    public void ResetImage()
    {
        CanvasGroup.Alpha = 0;
        ClearState();
    }

    public void FadeToNone()
    {
        ClearState();
        FadeOut();
    }

    /// <summary>Calls the action while nothing can be seen.</summary>
    public void FadeOutAndIn(Action onFadedOut)
    {
        m_currentTween?.Stop();
        if (CanvasGroup.Alpha > c_clear)
        {
            FadeOut().Then(FadeInAgain);
            return;
        }
        CanvasGroup.Alpha = 0;
        FadeInAgain();

        void FadeInAgain()
        {
            onFadedOut();
            FadeIn();
        }
    }

    /// <summary>Gets the asset ready to be shown.</summary>
    protected abstract Task Load(T asset, CancellationToken cancellationToken);

    protected abstract void UpdateImage(T asset);

    /// <summary>Releases an asset, which may never have been shown. Its picture may still be fading out.</summary>
    protected abstract void Unload(T asset);

    protected override void OnWake()
    {
        // Hidden until the first picture is loaded, as an image without a sprite is a white box. If a picture was set
        // before the object woke, the canvas group exists already.
        if (m_canvasGroup is null)
            CanvasGroup.Alpha = 0;
    }

    protected override void OnDisable()
    {
        if (Unloading == UnloadTiming.WhenDisabled)
            ClearState();
    }

    protected override void OnDestroy() => ClearState();

    protected override void OnCloned()
    {
        m_canvasGroup = null;
        m_lastSpriteData = null;
        m_loadCancellationTokenSource = null;
        m_currentTween = null;
    }

    private async Task LoadRoutine(T asset, bool hadImage, CancellationToken cancellationToken)
    {
        try
        {
            var fadeOut = hadImage ? FadeOut() : null;
            await Load(asset, cancellationToken);
            while (fadeOut is { IsPlaying: true } && !cancellationToken.IsCancellationRequested)
                await Task.Yield();
            if (cancellationToken.IsCancellationRequested)
                return;
            UpdateImage(asset);
            FadeIn();
        }
        catch (Exception exception)
        {
            if (cancellationToken.IsCancellationRequested)
                return;
            Log.Error(LogID.UI, "{0} can't be shown: {1}", asset, exception.Message);
            // Forgotten, so that it can be tried again.
            ClearState();
            FadeOut();
        }
    }

    private void ClearState()
    {
        m_loadCancellationTokenSource?.Cancel();
        m_loadCancellationTokenSource?.Dispose();
        m_loadCancellationTokenSource = null;
        if (m_lastSpriteData is { } asset)
        {
            m_lastSpriteData = null;
            Unload(asset);
        }
        m_currentTween?.Stop();
        m_currentTween = null;
    }

    private Motion FadeOut() => Fade(0, CanvasGroup.Alpha * FADE_DURATION);

    private void FadeIn() => Fade(1, FADE_DURATION);

    private Motion Fade(float target, float seconds)
    {
        var start = CanvasGroup.Alpha;
        return m_currentTween = Stage.Motions.Play(
            this, seconds, share => CanvasGroup.Alpha = float.Lerp(start, target, share), Easing.Linear, realTime: true);
    }
}
