namespace CrumbClub.Online;

/// <summary>
/// Notices an object that stops before its end. The reader would pass what is there as the whole, and the rest, say a
/// player's letters, would count as gone.
/// </summary>
internal static class JsonObjectEnd
{
    public static bool IsCutShort(ReadOnlySpan<byte> json)
    {
        json = json.TrimStart(" \t\r\n"u8);
        if (json.IsEmpty || json[0] != '{')
            return false;
        var depth = 0;
        var isInText = false;
        for (var i = 0; i < json.Length; i++)
        {
            switch (json[i])
            {
                case (byte)'\\' when isInText:
                    i++;
                    break;
                case (byte)'"':
                    isInText = !isInText;
                    break;
                case (byte)'{' or (byte)'[' when !isInText:
                    depth++;
                    break;
                case (byte)'}' or (byte)']' when !isInText:
                    if (--depth == 0)
                        return false;
                    break;
            }
        }
        return true;
    }
}
