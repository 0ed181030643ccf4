using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>A part of the shop's page. Those that are closed take no room.</summary>
internal abstract class ShopSection : Component
{
    /// <summary>How much of the page it takes.</summary>
    public virtual float Height { get; protected set; }

    /// <summary>Whether there is anything in it for the player now.</summary>
    public virtual bool IsOpen => true;

    protected static StoreManager Store => StoreManager.Instance!;

    protected static bool IsAtParty => ModeManager.Current == ModeType.EventMode;

    /// <summary>Adds a section to a page, inactive until it is laid out.</summary>
    public static T Create<T>(SceneObject page) where T : ShopSection, new()
    {
        var area = Kit.Area(page, ShopParts.Left, 0, ShopParts.Width, 100, typeof(T).Name);
        area.SetActive(false);
        var section = area.Add<T>();
        section.Build();
        area.Rect.PlaceFromTop(ShopParts.Left, 0, ShopParts.Width, section.Height);
        return section;
    }

    /// <summary>Shows what there is and what it costs now.</summary>
    public virtual void Refresh()
    {
    }

    protected abstract void Build();

    protected static bool Has(FeatureID feature) => FeatureUnlockManager.IsFeatureUnlocked(feature);
}
