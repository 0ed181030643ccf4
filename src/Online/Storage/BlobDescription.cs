using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>Where one of the player's files is stored.</summary>
public sealed record BlobDescription(string Path, int ID)
{
    public static BlobDescription? CreateFromDataTree(Dictionary<string, object?>? dataTree) =>
        dataTree?.Text("path") is { } path && Helpers.TryGetTypedValue<int>(dataTree, "id", out var id)
            ? new BlobDescription(path, id)
            : null;

    public override string ToString() => StringUtils.Format("[BlobDescription: Path={0}, ID={1}]", Path, ID);
}
