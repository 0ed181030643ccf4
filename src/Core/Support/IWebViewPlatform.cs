namespace CrumbClub.Core;

/// <summary>Shows web pages on this platform.</summary>
public interface IWebViewPlatform : IDisposable
{
    void Show();

    void Hide();

    void Load(Uri url);

    void ScrollEnabled(bool enabled);
}
