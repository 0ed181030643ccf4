namespace CrumbClub.Game.Tutorial;

/// <summary>How a lesson comes to begin.</summary>
internal enum LessonStart
{
    /// <summary>As soon as it is triggered.</summary>
    AtOnce,

    /// <summary>After other lessons, or after the player has closed what was open. What its steps would wait for may have happened long ago.</summary>
    Late,

    /// <summary>After a restart, from the step at which saving was blocked.</summary>
    Resumed,
}
