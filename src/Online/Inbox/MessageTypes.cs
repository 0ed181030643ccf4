namespace CrumbClub.Online;

/// <summary>How a message wants to be shown. The service may send others.</summary>
public static class MessageTypes
{
    public const int MessageTypeBackground = 0;
    public const int MessageTypeInbox = 1;
    public const int MessageTypePopup = 2;
    public const int MessageTypeFullScreen = 3;
    public const int MessageTypeSale = 10;
    public const int MessageTypeStore = 11;
    public const int MessageTypeCatalogue = 12;
    public const int MessageTypeCustom = 100;
}
