using System.Numerics;
using System.Runtime.InteropServices;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Play;

/// <summary>
/// The whole game as its player has it, in a window that nobody sees and a folder of its own. Its time moves only when
/// a test says so, and whatever goes wrong inside it fails the test.
/// </summary>
internal sealed partial class PlayedGame : IDisposable
{
    /// <summary>The environment variable that names a folder for pictures to look at.</summary>
    private const string c_pictures = "PICTURES";

    private const double c_frame = 1 / 30.0;

    /// <summary>From a wish for a drawing to its making, and from there to the frame that shows it.</summary>
    private const int c_framesToArrive = 3;
    private const double c_longestBoot = 60;

    private readonly string m_folder = Directory.CreateTempSubdirectory("play").FullName;
    private readonly ManualClock m_clock = new(new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc));
    private readonly Action<LogChannel, string> m_outerLog = EngineLog.Output;
    private readonly List<string> m_errors = [];
    private readonly WindowOptions m_options;
    private readonly Action<string> m_complain;
    private readonly bool m_takesNotes;
    private readonly bool m_hasLessons;
    private readonly bool m_isAtHome;
    private readonly TestClub? m_club;
    private readonly bool m_hasDoor;
    private ClubDoor? m_door;
    private bool m_isOpen;
    private SdlWindow m_window = null!;
    private GameSession m_session = null!;
    private GameLoop m_loop = null!;

    /// <summary>Opens the game on an empty profile, in english, and waits until the load screen is gone.</summary>
    /// <param name="options">The window, if it matters.</param>
    /// <param name="complain">Hears of errors, which then end nothing.</param>
    /// <param name="takesNotes">It was started with the option to note how it is played.</param>
    /// <param name="club">Few tests need one.</param>
    /// <param name="hasLessons">The player is shown around. Otherwise they know the game.</param>
    /// <param name="hasDoor">It finds its club as players' games do, and begins alone.</param>
    /// <param name="isAtHome">Sounds are made, and new pictures appear a moment later, as players have it.</param>
    public PlayedGame(
        WindowOptions? options = null, Action<string>? complain = null, bool takesNotes = false, TestClub? club = null, bool hasLessons = false,
        bool isAtHome = false, bool hasDoor = false)
    {
        m_hasDoor = hasDoor;
        m_isAtHome = isAtHome;
        m_hasLessons = hasLessons;
        m_takesNotes = takesNotes;
        m_club = club;
        // Half the size is drawn in a fraction of the time, and nobody looks.
        var half = PicturesFolder is null ? 2 : 1;
        m_options = options ?? new WindowOptions { IsOffScreen = true, Width = 540 / half, Height = 960 / half };
        m_complain = complain ?? m_errors.Add;
        // Each time it is loaded anew it takes a key for threads and returns none; after a thousand windows none are left.
        NativeLibrary.TryLoad("libEGL.so.1", out _);
        Open();
        Speak("english");
    }

    /// <summary>Where to leave what a person should look at, or listen to.</summary>
    public static string? PicturesFolder =>
        Environment.GetEnvironmentVariable(c_pictures) is { Length: > 0 } folder ? folder : null;

    public Stage Stage => m_session.Stage;

    public Screen Screen => new(Stage);

    /// <summary>How long it has been played, in all its runs.</summary>
    public double Seconds => m_clock.Seconds;

    /// <summary>The pictures kept for later runs, each with the time at which it was drawn.</summary>
    public List<(string Name, DateTime Time)> RasterisedFiles =>
        [.. new DirectoryInfo(Path.Combine(m_folder, "pictures")).GetFiles().Select(static file => (file.Name, file.LastWriteTimeUtc)).Order()];

    /// <summary>Done before each frame.</summary>
    public Action? Prepare { get; set; }

    /// <summary>Done after each frame.</summary>
    public Action? Watch { get; set; }

    /// <summary>What lies on the disk now.</summary>
    public SavedFiles Saved => new(m_folder);

    /// <summary>Plays by keys alone: Tab leads to a control, Enter presses it, and Space bites.</summary>
    public bool UsesKeyboard { get; init; }

    public static Wallet Wallet => ProfileManager.Instance!.Wallet;

    /// <summary>What can be heard, or could if it had been made.</summary>
    public Sounds Sounds => m_session.Sounds;

    /// <summary>Turns the sound on and records it, until the game is closed.</summary>
    public Recording Record()
    {
        var isReady = m_session.RenderSound();
        SpinWait.SpinUntil(() => isReady.IsCompleted);
        return new Recording(Sounds);
    }

    /// <summary>Lets the game play for a while, frame by frame.</summary>
    public void Step(double seconds = c_frame, double frame = c_frame)
    {
        for (var played = 0.0; played < seconds - 0.001; played += frame)
        {
            m_clock.Advance(frame);
            m_club?.WaitForAnswers();
            WaitForDisk();
            Prepare?.Invoke();
            m_loop.View.Step();
            Assert.True(m_errors.Count == 0, string.Join("\n", m_errors));
            Watch?.Invoke();
        }
    }

    /// <summary>Steps until something holds; fails with what was awaited if it never does.</summary>
    public void StepUntil(Func<bool> holds, string awaited, double atMost = 20)
    {
        for (var played = 0.0; !holds(); played += c_frame)
        {
            Assert.True(played < atMost, $"After {atMost} seconds there is still no {awaited}. On the screen: {Screen}");
            Step();
        }
    }

    /// <summary>Clicks the control of that name, or with that text on it.</summary>
    public void Click(string name)
    {
        // What has just opened by itself takes no press yet.
        for (var waited = 0.0; waited < 1 && Screen.Find(name) is null; waited += c_frame)
            Step();
        var control = Screen.Find(name);
        Assert.True(control is not null, $"There is no \"{name}\" to click. On the screen: {Screen}");
        Use(control);
    }

    /// <summary>Presses a control with the mouse, or by the keys that lead there.</summary>
    public void Use(Control control)
    {
        if (!UsesKeyboard)
        {
            Click(control.Place);
            return;
        }

        TabTo(control.Button);
        Press(Key.Enter);
    }

    /// <summary>Clicks a place given as drawn, in canvas units from the upper left corner.</summary>
    public void Click(float x, float y, double frame = c_frame) => Click(PlaceOf(x, y), frame);

    public static Vector2 PlaceOf(float x, float y) => new(x - Canvas.Width / 2, Canvas.Height / 2 - y);

    public void Click(Vector2 place, double frame = c_frame)
    {
        Point(WindowEventKind.PointerMoved, place);
        Point(WindowEventKind.PointerDown, place);
        Step(frame, frame);
        Point(WindowEventKind.PointerUp, place);
        Step(frame, frame);
    }

    /// <summary>Turns the wheel over the middle of the lower half so often; usually until a list there is at its end.</summary>
    public void ScrollDown(int turns = 40)
    {
        for (var i = 0; i < turns; i++)
            Wheel(new Vector2(0, -Canvas.Height / 4), turns: -3);
    }

    /// <summary>Turns the wheel at a place, or moves two fingers on a touch pad, which makes small turns.</summary>
    public void Wheel(Vector2 place, float turns)
    {
        m_window.Post(new WindowEvent(WindowEventKind.Wheel) { Position = place, Amount = new Vector2(0, turns) });
        Step();
    }

    /// <summary>Drags with the mouse, which is pointer 0, or a finger, and holds still before letting go.</summary>
    public void Drag(Vector2 from, Vector2 way, int pointer = 0)
    {
        const int steps = 8;
        Post(WindowEventKind.PointerDown, from);
        for (var i = 1; i <= steps; i++)
            Post(WindowEventKind.PointerMoved, from + way * i / steps);
        Step(0.5);
        Post(WindowEventKind.PointerUp, from + way);

        void Post(WindowEventKind kind, Vector2 place)
        {
            m_window.Post(new WindowEvent(kind) { Position = place, Pointer = pointer });
            Step();
        }
    }

    /// <summary>Feeds the cat five bites a second until something holds.</summary>
    public void Eat(Func<bool> until, string awaited, double atMost = 300)
    {
        // Fewer frames than a player sees: nobody looks, and the test is done sooner.
        for (var played = 0.0; !until(); played += 0.2)
        {
            Assert.True(played < atMost, $"After {atMost} seconds of eating there is still no {awaited}. On the screen: {Screen}");
            if (UsesKeyboard)
            {
                TabTo(null);
                Press(Key.Space, frame: 0.1);
            }
            else
            {
                Click(Vector2.Zero, frame: 0.1);
            }
        }
    }

    public void Press(Key key, double frame = c_frame)
    {
        m_window.Post(new WindowEvent(WindowEventKind.KeyDown) { Key = key });
        Step(frame, frame);
        m_window.Post(new WindowEvent(WindowEventKind.KeyUp) { Key = key });
        Step(frame, frame);
    }

    /// <summary>What a player sees now. To look at it, name a folder in the variable PICTURES.</summary>
    public Picture Picture(string name)
    {
        Stage.MarkPictureChanged();
        m_loop.View.IsWatched = true;
        Step();
        // A player would have seen what is still being drawn long ago: here a second takes much less.
        for (var frames = c_framesToArrive; frames > 0; frames = Stage.Art.IsDrawing ? c_framesToArrive : frames - 1)
        {
            SpinWait.SpinUntil(() => !Stage.Art.IsDrawing, TimeSpan.FromMilliseconds(5));
            Step();
        }
        m_loop.View.IsWatched = !m_options.IsOffScreen;
        var picture = m_window.Renderer.Capture(0, 0, m_window.Fit.Width, m_window.Fit.Height);
        if (PicturesFolder is { } folder)
            picture.SavePng(Path.Combine(folder, $"{name}.png"));
        return picture;
    }

    /// <summary>The mean colour of a part of the picture, from 0 to 255; the part is given as drawn.</summary>
    public Vector3 ColourOf(int x, int y, int width, int height)
    {
        var picture = Picture("colour");
        var (scale, sum) = (picture.Width / Canvas.Width, Vector3.Zero);
        const int steps = 40;
        for (var i = 0; i < steps * steps; i++)
        {
            var pixel = picture[
                (int)((x + width * (i % steps) / (float)steps) * scale), (int)((y + height * (i / steps) / (float)steps) * scale)];
            sum += new Vector3(pixel.R, pixel.G, pixel.B);
        }
        return sum / (steps * steps);
    }

    /// <summary>Changes the language, and keeps it for the next start.</summary>
    public void Speak(string language)
    {
        var texts = LocalisationManager.Instance!;
        var change = texts.ChangeLanguage(language);
        StepUntil(() => change.IsCompleted, $"text in {language}");
        Assert.Equal(language, texts.CurrentLanguage);
        texts.SaveLanguageSetting();
        Step();
    }

    /// <summary>Closes the window as players do, and starts the game again later.</summary>
    public void Restart(double secondsLater = 5)
    {
        Close();
        m_clock.Advance(secondsLater);
        Open();
    }

    /// <summary>Takes the first cat on offer and waits for the kitchen.</summary>
    public void ChooseCat()
    {
        StepUntil(() => Screen.Find("ThisCat") is not null, "cat to choose");
        Step(1);
        Click("ThisCat");
        m_hasCat = true;
        StepUntil(() => Screen.Find("icon_menu") is not null, "kitchen");
    }

    /// <summary>Lets the clock jump to a time to come, without play between.</summary>
    public void WaitUntil(DateTime time) => m_clock.Advance((time - m_clock.UtcNow).TotalSeconds);

    /// <summary>The machine sleeps. On some systems only the calendar goes on meanwhile.</summary>
    public void Sleep(TimeSpan time) => m_clock.UtcNow += time;

    public void Minimise(double seconds)
    {
        m_window.Post(new WindowEvent(WindowEventKind.Paused));
        Step();
        m_clock.Advance(seconds);
        m_window.Post(new WindowEvent(WindowEventKind.Resumed));
        Step();
    }

    /// <summary>Other windows hide the game while it is played on.</summary>
    public void Cover(double seconds)
    {
        m_window.Post(new WindowEvent(WindowEventKind.Covered));
        Step(seconds, frame: 0.25);
        m_window.Post(new WindowEvent(WindowEventKind.Uncovered));
        Step();
    }

    public void Dispose()
    {
        Close();
        EngineLog.Output = m_outerLog;
        Directory.Delete(m_folder, recursive: true);
    }

    /// <summary>Leads the focus to a control, or back to the game.</summary>
    private void TabTo(Button? button)
    {
        const int mostControls = 60;
        for (var tabs = 0; Stage.Input.Focus.Current != button || Stage.Input.Focus.IsVisible == button is null; tabs++)
        {
            Assert.True(tabs < mostControls, $"No key leads to \"{button?.Object.Name ?? "the game"}\". On the screen: {Screen}");
            Press(Key.Tab);
        }
    }

    private void Open()
    {
        m_isOpen = true;
        EngineLog.Output = Listen;
        DefaultSave.Restart(m_folder);
        m_window = new SdlWindow(m_options);
        m_door = m_hasDoor ? ClubDoor.Open(m_folder, m_clock) : null;
        m_session = new GameSession(
            m_window, new JumpingClock(m_clock), new Random(7), m_takesNotes, m_door?.Connection ?? m_club?.Connection)
        {
            DrawsAhead = m_isAtHome
        };
        // A test may start the game sooner than a busy machine reads what can be heard.
        SpinWait.SpinUntil(() => m_session.KnowsSounds);
        if (m_isAtHome)
            m_session.RenderSound();
        if (!m_hasLessons)
            m_session.App.Scenes = [.. SceneTable.All.Where(static scene => scene.Scene != SceneName.Tutorial)];
        m_session.Stage.FaultHandler = (fault, source) => m_complain($"\"{source}\": {fault}");
        m_loop = new GameLoop(m_session.Stage, m_window) { View = { IsWatched = !m_options.IsOffScreen } };
        StepUntil(() => !m_session.App.IsBooting, "end of the load screen", c_longestBoot);
        StepUntil(static () => !SceneStateManager.Instance!.IsLoadingInitialScenes, "first screen", c_longestBoot);
        Step(0.5);
    }

    private void Close()
    {
        if (!m_isOpen)
            return;
        m_isOpen = false;
        m_window.Post(new WindowEvent(WindowEventKind.QuitAsked));
        m_loop.Run();
        m_loop.Dispose();
        m_session.Dispose();
        m_door?.Dispose();
        m_window.Dispose();
    }

    /// <summary>The game's time runs faster than the disk, on which copies for the cloud are made.</summary>
    private static void WaitForDisk()
    {
        if (CloudSaveManager.HasInstance && CloudSaveManager.Platform is DesktopCloudSavePlatform cloud)
            SpinWait.SpinUntil(() => cloud.Running.IsCompleted, TimeSpan.FromSeconds(20));
    }

    private void Listen(LogChannel channel, string line)
    {
        // With a club, a bad line is what the test wants, and its time may come a frame after the login.
        var isOfClub = line.StartsWith("[SERVER_API]", StringComparison.Ordinal)
            || line.Contains("Reliable time was not available", StringComparison.Ordinal);
        if (channel != LogChannel.Information && !((m_hasDoor || m_club is not null) && isOfClub))
            m_complain(line);
    }

    private void Point(WindowEventKind kind, Vector2 place) => m_window.Post(new WindowEvent(kind) { Position = place });
}
