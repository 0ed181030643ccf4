using CrumbClub.Engine;

namespace CrumbClub.Tools;

/// <summary>What the command line asks of a tool that has a window and can do without a display. Each adds options of its own.</summary>
internal abstract class ToolOptions
{
    /// <summary>Where pictures go; without it a window opens.</summary>
    public string? Pictures { get; private set; }

    public (int Width, int Height) Size { get; private set; } = (540, 960);

    /// <summary>Runs a tool with its options, or tells how it is called. Returns what the program ends with.</summary>
    public static int Run<T>(string[] words, string usage, Func<T, int> open) where T : ToolOptions, new()
    {
        if (words.Contains("--help"))
        {
            Console.WriteLine(usage);
            return 0;
        }
        try
        {
            return open(Read<T>(words));
        }
        catch (FormatException exception)
        {
            Console.Error.WriteLine($"{exception.Message}\n\n{usage}");
        }
        catch (Exception exception) when (exception is PlatformException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(exception.Message);
        }
        return 2;
    }

    /// <summary>Throws a <see cref="FormatException"/> that names what isn't understood.</summary>
    public static T Read<T>(string[] words) where T : ToolOptions, new()
    {
        var options = new T();
        for (var i = 0; i < words.Length; i += 2)
        {
            var (name, value) = (words[i], words.ElementAtOrDefault(i + 1));
            if (value is null)
                throw new FormatException($"{name} isn't understood, or lacks its value.");
            if (!options.TakeShared(name, value) && !options.Take(name, value))
                throw new FormatException($"{name} {value} isn't understood.");
        }
        options.Finish();
        if (options.Pictures is { } folder)
            options.Pictures = Directory.CreateDirectory(folder).FullName;
        return options;
    }

    /// <summary>False for an option that the tool doesn't know.</summary>
    protected abstract bool Take(string name, string value);

    /// <summary>Called after the last option, for those that depend on others.</summary>
    protected virtual void Finish()
    {
    }

    /// <summary>Finds things by their names, separated by commas, or all of them by "all".</summary>
    protected static IReadOnlyList<T> Find<T>(string names, string kind, IReadOnlyList<T> all, Func<T, string> nameOf) =>
        names == "all" ? all : [.. names.Split(',', StringSplitOptions.TrimEntries).Select(name => FindOne(name, kind, all, nameOf))];

    protected static T FindOne<T>(string name, string kind, IReadOnlyList<T> all, Func<T, string> nameOf)
    {
        foreach (var thing in all)
        {
            if (nameOf(thing).Equals(name, StringComparison.OrdinalIgnoreCase))
                return thing;
        }
        throw new FormatException($"There is no {kind} {name}, only {string.Join(", ", all.Select(nameOf))}.");
    }

    private bool TakeShared(string name, string value)
    {
        switch (name)
        {
            case "--pictures":
                Pictures = value;
                return true;
            case "--size" when value.Split('x') is [var width, var height]
                && int.TryParse(width, out var x) && int.TryParse(height, out var y) && x > 0 && y > 0:
                Size = (x, y);
                return true;
            default:
                return false;
        }
    }
}
