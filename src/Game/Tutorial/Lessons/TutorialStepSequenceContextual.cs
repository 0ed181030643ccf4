using System.Text.Json.Serialization;

namespace CrumbClub.Game.Tutorial;

/// <summary>A lesson that is triggered by a game event, not by an unlocked feature.</summary>
public abstract class TutorialStepSequenceContextual : TutorialStepSequence
{
    private bool m_hasActivated;

    [JsonPropertyName("CanRetrigger")]
    public bool CanRetrigger { get; init; }

    /// <summary>Subscribe to that event here.</summary>
    public abstract void AddEvents();

    /// <summary>Unsubscribe here.</summary>
    public abstract void RemoveEvents();

    /// <summary>Begins, unless the player has heard it already.</summary>
    public void ActivateSequence()
    {
        if (m_hasActivated && !CanRetrigger)
            return;
        m_hasActivated = true;
        TutorialSequenceManager.Instance?.StartStepSequence(this);
    }
}
