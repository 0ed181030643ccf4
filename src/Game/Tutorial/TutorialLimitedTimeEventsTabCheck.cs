using CrumbClub.Engine;

namespace CrumbClub.Game.Tutorial;

/// <summary>Lies on the page of parties, so that a lesson knows whether it is open.</summary>
public sealed class TutorialLimitedTimeEventsTabCheck : Component;
