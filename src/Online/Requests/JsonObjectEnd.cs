namespace CrumbClub.Online;

/// <summary>
/// Detects a truncated JSON object. The parser would accept it as complete, and what is missing, such as a player's
/// messages, would count as deleted.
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
