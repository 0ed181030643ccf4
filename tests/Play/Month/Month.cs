using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Play;

/// <summary>The days of one player in the club, with all that happens to games and their lines.</summary>
internal sealed class Month : IDisposable
{
    private const int c_pressesBetweenPowerCuts = 60;

    /// <summary>The first is spoken most of the time.</summary>
    private static readonly string[] s_languages = ["english", "english", "german", "arabic"];

    private const string c_offline = "Reliable time was not available";

    private readonly TestClub m_club = new();
    private readonly PlayedGame m_game;
    private readonly CuriousHand m_hand;
    private readonly Diary m_diary = new();
    private readonly Belongings m_belongings = new();
    private readonly Habits m_habits;
    private readonly Random m_random;
    private readonly Action<string> m_complain;

    /// <param name="habits">When the player comes.</param>
    /// <param name="seed">Decides all that is left to chance.</param>
    /// <param name="complain">Hears of each fault.</param>
    /// <param name="start">How far the player is already; otherwise new.</param>
    /// <param name="tell">Hears of each press.</param>
    public Month(Habits habits, int seed, Action<string> complain, PlayerState? start = null, Action<string>? tell = null)
    {
        (m_habits, m_random, m_complain) = (habits, new Random(seed), complain);
        m_game = new PlayedGame(complain: Complain, club: m_club, hasLessons: true);
        m_hand = new CuriousHand(m_game, m_random, Complain) { Looked = MoveClub, Pressed = AfterAPress, Tell = tell };
        m_game.ChooseCat();
        if (start is not null)
        {
            // Nothing is saved in the middle of a lesson.
            do
                m_hand.Play(30);
            while (TutorialSequenceManager.Instance!.IsInSequence);
            // Those who can only be won or bought are still to come, or they would come twice.
            var friends = App.DefinitionManager.GetIdleGeneratorDefinitions().Count(static friend => !friend.IsPremiumOnly);
            m_game.PlayedLong(start.Trophies, Math.Min(start.Cats, friends), start.Clothes);
        }
        m_belongings.Watch(m_game.Stage);
    }

    /// <summary>Tells after each session what was new in it.</summary>
    public IEnumerable<string> LiveADay()
    {
        for (var session = 0; session < m_habits.SessionsPerDay; session++)
        {
            yield return PlaySession();
            ComeBack(m_habits.SecondsUntilNext(session));
        }
    }

    public void Dispose()
    {
        m_game.Dispose();
        m_club.Dispose();
    }

    private string PlaySession()
    {
        var (half, presses) = (m_habits.MinutesPerSession * 30, m_hand.Presses);
        m_hand.Play(half);
        Disturb();
        m_hand.Play(half);
        if (m_random.Next(2) == 0)
            m_hand.GoHome();
        var news = m_diary.TakeNews();
        if (news.Count == 0)
            Complain($"The session brought nothing new. It ended in {ModeManager.Current}, the club was {m_club.State}.");
        return $"{WorldProgressionManager.Instance!.GetMainModeWorldProgression()} trophies, {m_hand.Presses - presses} presses, {string.Join("; ", news.Select(static kind => $"{kind.Key}: {string.Join(", ", kind)}"))}";
    }

    private void Disturb()
    {
        switch (m_random.Next(5))
        {
            case 0:
                m_game.Speak(s_languages[m_random.Next(s_languages.Length)]);
                break;
            case 1:
                m_club.State = m_club.State == TestClub.Line.Good ? (TestClub.Line)m_random.Next(5) : TestClub.Line.Good;
                break;
            case 2:
                m_game.Minimise(m_random.Next(600));
                break;
            case 3:
                CutThePower();
                break;
        }
    }

    private void ComeBack(double secondsLater)
    {
        if (m_random.Next(3) == 0)
            CutThePower();
        // A club whose clock stood still would tell the next start that it is yesterday.
        m_club.Clock.Advance(secondsLater);
        if (m_random.Next(3) == 0)
        {
            m_game.Minimise(secondsLater);
        }
        else
        {
            m_game.Restart(secondsLater);
            m_belongings.Watch(m_game.Stage);
        }
        MoveClub();
    }

    private void AfterAPress()
    {
        if (ModeManager.Instance is { IsChangingModes: false } && !App.Instance!.IsBooting)
            m_diary.Look();
        if (m_random.Next(c_pressesBetweenPowerCuts) != 0)
            return;
        m_game.Step(m_random.NextDouble(), frame: 0.1);
        CutThePower();
    }

    private void CutThePower()
    {
        var moments = m_belongings.TakeRecent();
        m_game.Kill();
        m_game.Return();
        if (Belongings.FindFault(moments) is { } fault)
            Complain($"After a power cut there is\n    {fault}");
        m_belongings.Watch(m_game.Stage);
    }

    /// <summary>A line that was bad a moment ago is no fault of the game.</summary>
    private void Complain(string fault)
    {
        if (!fault.Contains(c_offline, StringComparison.Ordinal))
            m_complain(fault);
    }

    private void MoveClub() => m_club.Clock.Advance(m_game.Seconds - m_club.Clock.Seconds);
}
