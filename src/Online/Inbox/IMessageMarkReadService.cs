namespace CrumbClub.Online;

/// <summary>Tells the service what the player has read.</summary>
public interface IMessageMarkReadService
{
    Task<bool> MarkMessageRead(Message message);
}
