using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Tutorial;

// Each unlocked feature is reported only once, so lessons that can't start at once are queued, and the queue is saved.
public sealed partial class TutorialSequenceManager
{
    private const string c_queueKey = "waitingNufIds";

    /// <summary>Lessons to come, the next one first.</summary>
    private readonly List<string> m_waiting = [];
    private bool m_canStartNext;

    /// <summary>The player is at the table and nothing else asks for attention.</summary>
    private static bool IsQuiet => !IsPlayerAsked && App.GameStateManager is { IsPlaying: true, IsPaused: false }
        && ModeManager.Instance is { IsChangingModes: false } && ModeManager.Current == ModeType.MainMode
        && WorldProgressionManager.Instance is { IsInPostBossSequence: false, IsInBossStartSequence: false }
        && SceneStateManager.Instance is { AllClosableScreensClosed: true };

    private bool IsItsTurn(TutorialStepSequence sequence) =>
        sequence.CanBeTaught && (sequence.After is null || !m_waiting.Contains(sequence.After));

    private void Enqueue(TutorialStepSequence sequence)
    {
        if (m_waiting.Contains(sequence.ID) || CurrentTutorialStepSequence == sequence)
            return;
        m_waiting.Add(sequence.ID);
        m_canStartNext = true;
        WriteQueue();
        ProfileManager.SaveProfile(instant: false);
    }

    private void StartNext()
    {
        if (!m_canStartNext || !IsQuiet)
            return;
        m_canStartNext = false;
        foreach (var id in m_waiting)
        {
            var sequence = TutorialStepDatabase.GetTutorialStepSequenceByID(id)
                ?? TutorialStepDatabase.GetContextualStepSequenceByID(id);
            if (sequence is not { HasMetContextualCondition: true } || !IsItsTurn(sequence))
                continue;
            m_waiting.Remove(id);
            m_canStartNext = true;
            Begin(sequence, LessonStart.Late);
            return;
        }
    }

    private void ReadQueue()
    {
        var ids = DefaultSave.Instance.GetString(c_queueKey, "") ?? "";
        m_waiting.AddRange(ids.Split(',', StringSplitOptions.RemoveEmptyEntries).Distinct());
        m_canStartNext = IsTeaching && m_waiting.Count > 0;
    }

    private void WriteQueue() => DefaultSave.Instance.SetString(c_queueKey, string.Join(',', m_waiting));
}
