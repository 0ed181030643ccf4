using CrumbClub.Engine;

namespace CrumbClub.Play.Benchmarks;

/// <summary>A window that its player has put away.</summary>
internal sealed class MinimisedWindow(IGameWindow window) : IGameWindow
{
    public Renderer Renderer => window.Renderer;

    public CanvasFit Fit => window.Fit;

    public float DisplayScale => window.DisplayScale;

    public bool IsMinimised => true;

    public bool HasFocus => false;

    public string Title
    {
        set => window.Title = value;
    }

    public string Clipboard
    {
        get => window.Clipboard;
        set => window.Clipboard = value;
    }

    public bool StaysAwake
    {
        get => window.StaysAwake;
        set => window.StaysAwake = value;
    }

    public void ReadEvents(List<WindowEvent> events) => window.ReadEvents(events);

    public void Post(WindowEvent notice) => window.Post(notice);

    // Off screen, the window library looks for events a thousand times a second.
    public void WaitForEvent(TimeSpan longest) => Thread.Sleep(longest);

    public void Present() => window.Present();

    public void SetIcon(Picture icon) => window.SetIcon(icon);

    public void StartTextInput(Rect area) => window.StartTextInput(area);

    public void StopTextInput() => window.StopTextInput();

    public bool OpenUrl(string address) => window.OpenUrl(address);

    public bool OpenFolder(string path) => window.OpenFolder(path);

    public bool CopyPicture(byte[] png) => window.CopyPicture(png);

    public void Dispose() => window.Dispose();
}
