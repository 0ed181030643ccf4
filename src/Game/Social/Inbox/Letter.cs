using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.Online;

namespace CrumbClub.Game.Social;

/// <summary>A letter from the club, as players read it.</summary>
public sealed class Letter(Message message)
{
    private const int c_longestTitle = 80;
    private const int c_longestBody = 4000;

    public Message Message { get; } = message;

    /// <summary>In the player's language where the game knows the text.</summary>
    public string Title => Text("title", c_longestTitle);

    public string Body => Text("body", c_longestBody);

    /// <summary>It has a present, even if only a newer version of the game knows which.</summary>
    public bool HasPresent => Message.Text("kind") == "reward";

    /// <summary>The present; null if this version doesn't know it.</summary>
    public RewardDefinition? Reward => HasPresent
        ? App.DefinitionManager.GetRewardByID(Message.Text("reward"))
        : null;

    /// <summary>A friend's code to copy.</summary>
    public PlayerCode? Code => PlayerCode.TryParse(Message.Text("code") ?? "", out var code) ? code : null;

    private string Text(string name, int longest)
    {
        var text = Message.Localisation.Select(texts => texts.GetValueOrDefault(name)).FirstOrDefault(static text => !string.IsNullOrEmpty(text));
        return LocalisationManager.Instance.TryTranslate(text, out var known) ? known
            : string.Join('\n', (text ?? "").Split('\n').Select(line => PlayerTexts.Clean(line, longest)));
    }
}
