using System.Text;

namespace CrumbClub.Engine.Tests;

/// <summary>A bank whose definitions a test has written down.</summary>
internal sealed class WrittenBank(string name, string definitions) : ISoundBank
{
    public string Name => name;

    public Stream Open() => new MemoryStream(Encoding.UTF8.GetBytes(definitions));

    public void Close(Stream stream) => stream.Dispose();
}
