using System.Diagnostics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Play;

namespace CrumbClub.Browser;

/// <summary>The game in a window, live, with a board of choices that F1 opens and closes.</summary>
internal sealed class Stand : IDisposable
{
    private const double c_frame = 1 / 30.0;
    private const double c_longestFrame = 0.3;

    private readonly PlayedGame m_game;
    private Action? m_wish;
    private SceneObject? m_board;
    private int m_pictures;

    private Stand(Options options)
    {
        var window = new WindowOptions { Title = "Crumb Club: F1 for choices", Width = options.Size.Width, Height = options.Size.Height };
        m_game = new PlayedGame(window, Console.Error.WriteLine, club: new TestClub());
        (Scene, State) = (options.Scenes[0], options.State);
        m_game.Speak(options.Languages[0]);
        m_game.Become(State);
        m_game.Show(Scene);
    }

    public SceneName Scene { get; private set; }

    public PlayerState State { get; private set; }

    public int Speed { get; set; } = 1;

    public static int Open(Options options)
    {
        using var stand = new Stand(options);
        stand.Run();
        return 0;
    }

    public void Dispose() => m_game.Dispose();

    public void Choose(SceneName scene) => Wish(() => m_game.Show(Scene = scene));

    public void Choose(string language) => Wish(() => m_game.Speak(language));

    public void Choose(PlayerState state) => Wish(() =>
    {
        m_game.Become(State = state);
        m_game.Show(Scene);
    });

    /// <summary>Lets the player be away for a while.</summary>
    public void Jump(double seconds) => Wish(() => m_game.Minimise(seconds));

    public void TakePicture() => Wish(() =>
    {
        var folder = Directory.CreateDirectory(Path.Combine(Path.GetTempPath(), "crumb-club-pictures")).FullName;
        var file = Path.Combine(folder, $"{Scene}-{State.Name}-{++m_pictures}.png");
        m_game.Picture("stand").SavePng(file);
        Console.WriteLine(file);
    });

    private void Run()
    {
        var last = Stopwatch.GetTimestamp();
        ToggleBoard();
        Console.WriteLine("Ready. F1 closes and opens the choices.");
        while (!m_game.Stage.Notices.IsQuitAsked)
        {
            var passed = Math.Clamp(Stopwatch.GetElapsedTime(last).TotalSeconds, c_frame, c_longestFrame);
            last = Stopwatch.GetTimestamp();
            try
            {
                Play(passed);
            }
            catch (Exception exception)
            {
                Console.Error.WriteLine($"{exception}\nHere is the kitchen until you choose or change something.");
                m_board = null;
                m_game.Become(State);
            }
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, c_frame - Stopwatch.GetElapsedTime(last).TotalSeconds)));
        }
    }

    private void Play(double seconds)
    {
        for (var i = 0; i < Speed; i++)
            m_game.Step(seconds, seconds);
        if (m_game.Stage.Input.WasReleased(Key.F1))
            ToggleBoard();
        if (CodeChanges.Take())
            Wish(() => m_game.Rebuild(Scene));
        if (m_wish is not { } wish)
            return;
        m_wish = null;
        if (m_board is not null)
            ToggleBoard();
        wish();
    }

    private void ToggleBoard()
    {
        if (m_board is null)
        {
            m_board = m_game.Stage.LoadNow(new Board(this));
            return;
        }
        m_board.Destroy();
        m_board = null;
    }

    /// <summary>Whoever chooses is inside a frame, and the game can be restarted only between two.</summary>
    private void Wish(Action wish) => m_wish += wish;
}
