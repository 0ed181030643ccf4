using System.Collections;

namespace CrumbClub.Game.Tutorial;

/// <summary>A list that a lesson can scroll to what it speaks of.</summary>
public interface IGameScrollGridProvider
{
    string ProviderID { get; }

    IEnumerator AutoScrollToItemID(string itemId);

    IEnumerator AutoScrollToIndex(int index);
}
