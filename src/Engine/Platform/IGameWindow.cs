namespace CrumbClub.Engine;

/// <summary>The game's window and what the system offers around it. Everything belongs to the thread that made it.</summary>
public interface IGameWindow : IDisposable
{
    Renderer Renderer { get; }

    /// <summary>How the canvas lies in the window now.</summary>
    CanvasFit Fit { get; }

    /// <summary>How much larger the system shows things than on a common screen of 96 dots an inch.</summary>
    float DisplayScale { get; }

    bool IsMinimised { get; }

    bool HasFocus { get; }

    string Title { set; }

    /// <summary>The system's clipboard as text.</summary>
    string Clipboard { get; set; }

    /// <summary>Puts a picture into the system's clipboard, for other programs to take. False if the system refuses.</summary>
    /// <param name="png">The bytes of a PNG file.</param>
    bool CopyPicture(byte[] png);

    /// <summary>Keeps the screen from going dark.</summary>
    bool StaysAwake { get; set; }

    /// <summary>Appends what happened since the last call.</summary>
    void ReadEvents(List<WindowEvent> events);

    /// <summary>Adds an event as if it came from the system.</summary>
    void Post(WindowEvent notice);

    /// <summary>Sleeps for that long, or until something happens.</summary>
    void WaitForEvent(TimeSpan longest);

    /// <summary>Shows the picture drawn last.</summary>
    void Present();

    void SetIcon(Picture icon);

    /// <summary>Lets the player type; composing windows open beside the given part of the canvas.</summary>
    void StartTextInput(Rect area);

    void StopTextInput();

    /// <summary>Opens a web page or a new mail outside the game. False if nothing could: then offer the address to copy.</summary>
    bool OpenUrl(string address);

    /// <summary>Shows a folder of this computer. False if nothing could.</summary>
    bool OpenFolder(string path);
}
