using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>A request is refused; its player learns the code and the message.</summary>
internal sealed class ClubException(Error code, string message) : Exception(message)
{
    public Error Code { get; } = code;
}
