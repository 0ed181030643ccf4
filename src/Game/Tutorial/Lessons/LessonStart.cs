namespace CrumbClub.Game.Tutorial;

/// <summary>How a lesson comes to begin.</summary>
internal enum LessonStart
{
    /// <summary>With what it is about.</summary>
    AtOnce,

    /// <summary>After others, when what it would have waited for is long over.</summary>
    Late,

    /// <summary>After a restart, where saving was held back.</summary>
    Resumed,
}
