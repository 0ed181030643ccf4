using CrumbClub.Core;

namespace CrumbClub.Online.Polls;

/// <summary>A question and what can be answered.</summary>
public class Question
{
    public string Language { get; private set; } = "";

    public string Name { get; private set; } = "";

    public List<string> Responses { get; private set; } = [];

    public static Question? CreateFromDataTree(Dictionary<string, object?>? dataTree) => Create<Question>(dataTree);

    public override string ToString() =>
        StringUtils.Format("[Question: Language={0}, Name={1}, Responses=[{2}]]", Language, Name, ResonsesString());

    protected static T? Create<T>(Dictionary<string, object?>? dataTree)
        where T : Question, new() => PollRecord.Read(
        dataTree,
        static tree =>
        {
            var question = new T();
            question.Initialise(tree);
            return question;
        },
        LogLevel.Exception);

    protected virtual void Initialise(Dictionary<string, object?> dataTree)
    {
        Language = dataTree.ToText("language");
        Name = dataTree.ToText("name");
        Responses = dataTree.RequiredList("responses").ConvertAll(ConvertedValues.ToText);
    }

    protected virtual string ResonsesString() => PollRecord.Join(Responses);
}
