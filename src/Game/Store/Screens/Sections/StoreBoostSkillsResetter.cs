using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Sells the end of all powers' cooldowns.</summary>
internal sealed class StoreBoostSkillsResetter : ShopSection
{
    private const string c_costID = "skill_reset";

    private UberButton m_button = null!;

    public override bool IsOpen => Skills?.Skills.Exists(static skill => skill.IsUnlocked) == true;

    private static SkillsManager? Skills => ClickerEngine.Instance?.SkillsManager;

    private static bool CanWake => Skills is { SkillsOnCooldown.Count: > 0 };

    private static CostDefinition Cost => App.DefinitionManager.GetCostByID(c_costID)!;

    protected override void Build()
    {
        Height = 150;
        Kit.Card(Object, 0, 0, ShopParts.Width, 144);
        Kit.Piece(Object, 16, 14, 112, 108, "card_window");
        Kit.Icon(Object, 72, 68, 104, "icon_bell");
        Kit.Line(Object, 152, 62, 540, TextLook.Bold(42), "StoreBoostSkillResetterHeader");
        Kit.Line(Object, 152, 106, 540, TextLook.Reading(30).Soft, "StoreBoostSkillResetterDesc");
        m_button = ShopParts.PriceButton(Object, 724, 18, 276, 106);
        m_button.SetCost(Cost);
    }

    protected override void OnEnable() => m_button.OnButtonPressed += Ring;

    protected override void OnDisable() => m_button.OnButtonPressed -= Ring;

    protected override void OnUpdate()
    {
        var state = CanWake && ProfileManager.Instance!.Wallet.CanMakePurchase(Cost) ? ButtonState.Standard : ButtonState.Disabled;
        if (m_button.ButtonState != state)
            m_button.SetButtonState(state);
    }

    private static void Ring() => ProfileManager.Instance!.Change(static () =>
    {
        // Two presses may come in one frame.
        if (CanWake && ProfileManager.Instance!.Wallet.SpendCurrency(Cost, save: false, updateUI: true))
            App.GameEventManager.ResetAllSkills();
    });
}
