using CrumbClub.Core;

namespace CrumbClub.Online.Polls;

/// <summary>A question with a number for each answer.</summary>
public sealed class QuestionAndResult : Question
{
    public List<int> Results { get; private set; } = [];

    public static new QuestionAndResult? CreateFromDataTree(Dictionary<string, object?>? dataTree) =>
        Create<QuestionAndResult>(dataTree);

    public override string ToString() => StringUtils.Format(
        "[QuestionAndResult: Language={0}, Name={1}, Responses=[{2}], Results=[{3}]]",
        Language, Name, ResonsesString(), PollRecord.Join(Results));

    protected override void Initialise(Dictionary<string, object?> dataTree)
    {
        base.Initialise(dataTree);
        Results = dataTree.RequiredList("results").ConvertAll(ConvertedValues.ToInt);
    }
}
