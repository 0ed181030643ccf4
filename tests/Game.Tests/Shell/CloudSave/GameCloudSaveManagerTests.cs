using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

public sealed class GameCloudSaveManagerTests : IDisposable
{
    private readonly TestGame m_game = new();
    private readonly GameCloudSaveManager m_manager;

    public GameCloudSaveManagerTests()
    {
        CloudSaveManager.InitialiseInstance<CountingPlatform>(new GameCloudSaveFactory());
        m_manager = GameCloudSaveManager.Instance;
        m_manager.Initialise();
    }

    private static int Uploads => ((CountingPlatform)CloudSaveManager.Platform).Uploads;

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void UploadsKeepTheirDistanceAndWaitOutWhatHoldsThemBack()
    {
        FrameAt(360);
        Assert.Equal(0, Uploads);
        FrameAt(360.1);
        Assert.Equal(1, Uploads);

        m_game.Profile.BlockSave = true;
        FrameAt(1000);
        m_game.Profile.BlockSave = false;
        FrameAt(1360);
        Assert.Equal(1, Uploads);
        FrameAt(1360.1);
        Assert.Equal(2, Uploads);

        App.GameStateManager.ChangeGameState(GameState.Loading);
        m_game.Stage.Notices.Tell(WindowEventKind.Resumed);
        FrameAt(2000);
        Assert.Equal(2, Uploads);
    }

    [Fact]
    public void ComingBackAndThePlayersWishUploadAtOnceAndLeavingALastTime()
    {
        m_game.Stage.Notices.Tell(WindowEventKind.Paused);
        Assert.Equal(0, Uploads);
        m_game.Stage.Notices.Tell(WindowEventKind.Resumed);
        Assert.Equal(1, Uploads);

        var asked = 0;
        m_manager.AskForFolder = answer =>
        {
            asked++;
            answer("/somewhere");
        };
        for (var press = 1; press <= 2; press++)
        {
            m_manager.SaveToCloudFolder();
            m_game.Stage.Step();
            Assert.Equal((press + 1, 1), (Uploads, asked));
        }

        m_game.Stage.Notices.Quit();
        Assert.Equal(4, Uploads);
    }

    [Fact]
    public void ACopyThatCannotBeMadeIsGivenUpUntilTheNextIsDue()
    {
        m_game.Stage.FaultHandler = static (_, _) => { };
        ((CountingPlatform)CloudSaveManager.Platform).Fails = true;
        m_manager.AskForFolder = static answer => answer(null);
        m_manager.SaveToCloudFolder();
        for (var frame = 1; frame <= 3; frame++)
            FrameAt(frame);
        Assert.Equal((1, false), (Uploads, m_manager.IsAwaited));
    }

    private void FrameAt(double seconds)
    {
        m_game.Clock.Advance(seconds - m_game.Clock.Seconds);
        m_game.Stage.Step();
    }

    private sealed class CountingPlatform : ACloudSavePlatform
    {
        public int Uploads { get; private set; }

        public override void Initialise()
        {
        }

        public override IEnumerator Load()
        {
            yield break;
        }

        public bool Fails { get; set; }

        public override void SaveCurrent()
        {
            Uploads++;
            if (Fails)
                throw new InvalidDataException("A record can't be written.");
        }

        public override void SaveBeforeQuit() => Uploads++;
    }
}
