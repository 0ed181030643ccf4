namespace CrumbClub.Engine;

/// <summary>Lowers the volume of sounds that repeat quickly, such as twenty bites in two seconds, until they pause.</summary>
internal sealed class Restraint
{
    private const float c_softest = 0.42f;
    private const float c_tiredByEach = 0.17f;
    private const double c_secondsToRest = 1.2;

    private readonly Dictionary<string, (double At, float Tired)> m_heard = [];

    /// <summary>How loud a sound may be that starts now, as a share of what it would be alone.</summary>
    public float VolumeOf(string path, double now)
    {
        var (at, tired) = m_heard.GetValueOrDefault(path);
        tired = (float)Math.Max(0, tired - (now - at) / c_secondsToRest);
        m_heard[path] = (now, Math.Min(1, tired + c_tiredByEach));
        return float.Lerp(1, c_softest, tired);
    }
}
