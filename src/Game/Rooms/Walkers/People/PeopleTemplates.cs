using static Stage.Ui;

/// <summary>Who lives in the rooms, and the bubble in which they speak when they are tapped.</summary>
[TemplateBook]
internal static class PeopleTemplates
{
    private const int Lines = 10;

    /// <summary>What one can be doing while he is tapped.</summary>
    private static readonly string[] _occupations = ["moving", "machine", "relaxing"];

    public static string WordsOf(string name) => "EmojiConfig_" + name;

    public static void Register()
    {
        Templates.Add("UITemplateFolder/TapBubble", BuildBubble);
        foreach (var person in Person.All)
        {
            Templates.Add(Person.Folder + person.Figure, root =>
            {
                person.Build(root);
                if (person.Figure == "marzel") root.Add<MarzelLocator>();
            });
        }

        foreach (var name in Person.All.Select(static person => person.Name).Append("Pikko")) BuiltInAssets.Add(WordsOf(name), () => WriteWords(name));
    }

    private static EmojiTapBankConfigData WriteWords(string name)
    {
        EmojiTapData[] words = [.. Enumerable.Range(1, Lines).Select(i => new EmojiTapData($"Tap_{name}_{i}", "MarzelConversation"))];
        return new(Templates.Find("UITemplateFolder/TapBubble"), [.. _occupations.Select(occupation => new EmojiTapBankData(occupation, words))])
        {
            Introduction = new($"Name_{name}_Other", "MarzelConversation", "Name_" + name),
        };
    }

    private static void BuildBubble(SceneObject root)
    {
        root.Add<EmojiTapBubble>();
        Frame("speech", 22, 16,
            Column(2,
                Text("", TextStyle.Headline.Sized(24)).Shows(nameof(EmojiTapBubble.Name)).ShownIf(nameof(EmojiTapBubble.IsIntroduction)),
                Text("").Shows(nameof(EmojiTapBubble.Words))))
            .Shape(static box => box.MostWidth = 330)
            .Over(.5f, 1, Icon("speech-tail", 28), 0, 12.6f)
            .Named("Words")
            .Do(static sheet => sheet.LocalPosition = new(0, 70, 0))
            .Build(root);
        root.Add<Animator>(static animator =>
            animator.Table = new(
                new AnimatorState("Life", new Clip("Life", 3.4f).Between(Ease.OutBack).Scale("Words", (0, .2f), (.28f, 1), (3.2f, 1), (3.4f, .1f)))));
    }
}
