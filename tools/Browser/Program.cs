using CrumbClub.Engine;

namespace CrumbClub.Browser;

internal static class Program
{
    private static int Main(string[] words)
    {
        if (words.Contains("--help"))
        {
            Console.WriteLine(Options.Usage);
            return 0;
        }
        try
        {
            var options = Options.Read(words);
            return options.Pictures is null ? Stand.Open(options) : Album.Fill(options);
        }
        catch (Exception exception) when (exception is FormatException or PlatformException)
        {
            Console.Error.WriteLine($"{exception.Message}\n\n{Options.Usage}");
            return 2;
        }
    }
}
