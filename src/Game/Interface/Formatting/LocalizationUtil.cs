using System.Globalization;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>Texts of the game in the player's language.</summary>
public static class LocalizationUtil
{
    /// <summary>How the language writes numbers and dates.</summary>
    public static CultureInfo Culture => LocalisationManager.Instance.CultureInfo;

    public static string GetLocalization(string id) => LocalisationManager.Instance.Translate(id);

    public static string GetLocalization(string id, object args) =>
        LocalisationManager.Instance.TranslateWithParameter(id, args);

    /// <summary>The display name of whatever has this id.</summary>
    public static string GetNameLocalization(string id) => GetLocalization(GetNameLocalizationID(id));

    public static string GetNameLocalizationID(string id) => id + "Name";

    public static string GetDescriptionLocalization(string id) => GetLocalization(GetDescriptionLocalizationID(id));

    public static string GetDescriptionLocalizationID(string id) => id + "Desc";

    /// <summary>A currency as it is called within a sentence.</summary>
    public static string GetCurrencyName(CurrencyType type) => GetLocalization(type switch
    {
        CurrencyType.Soft => "Currency_Name_Soft_Currency",
        CurrencyType.Premium => "Currency_Name_Premium_Currency",
        _ => $"{type}"
    });

    /// <summary>Keeps the parts of a figure, such as "1.23 K", in their order in languages that run from right to left.</summary>
    public static string KeepOrder(string figure) =>
        LocalisationManager.Instance.GlobalBidiMode == BidiMode.RightToLeft ? UnicodeData.LRM + figure : figure;

    /// <summary>The component that keeps a label translated; it is added if the label has none.</summary>
    public static LocalizationText GetLocalised(GameText label) =>
        label.Get<LocalizationText>() ?? label.Object.Add<LocalizationText>();

    /// <summary>Has the label show the text of that id, whatever the language; nothing happens without a label.</summary>
    public static void SetText(GameText? label, string id, params object?[] arguments)
    {
        if (label != null)
            GetLocalised(label).SetText(id, arguments);
    }
}
