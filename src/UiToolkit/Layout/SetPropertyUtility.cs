using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Sets a field and returns whether its value changed, so that only changes are drawn.</summary>
public static class SetPropertyUtility
{
    public static bool SetColor(ref Colour current, Colour value) => SetStruct(ref current, value);

    public static bool SetClass<T>(ref T? current, T? value) where T : class => SetStruct(ref current, value);

    public static bool SetStruct<T>(ref T current, T value)
    {
        if (EqualityComparer<T>.Default.Equals(current, value))
            return false;
        current = value;
        return true;
    }
}
