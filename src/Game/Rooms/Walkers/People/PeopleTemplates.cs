/*
 * Registers the speech bubble, one figure template for each person and a bank of tap lines for
 * each name. Register is the entry; WriteWords looks the bubble up again by its path, so the two
 * path strings must stay equal. Person.Build refers to a bank through WordsOf, the key under which
 * Register stores it.
 */
using static Stage.Ui;

/// <summary>Who lives in the rooms, and the bubble in which they speak when they are tapped.</summary>
[TemplateBook]
internal static class PeopleTemplates
{
    /// <summary>Whoever sits or sleeps has other things to say.</summary>
    public const string Resting = "relaxing";

    private const int Lines = 10;

    /// <summary>What one can be doing while he is tapped: he walks, is busy somewhere, or rests there.</summary>
    private static readonly string[] _occupations = ["moving", "machine", Resting];

    /// <summary>The lines that go with only one of these; the others can be said at any time.</summary>
    private static readonly Dictionary<string, int[][]> _fitting = new()
    {
        ["Marzel"] = [[3, 7], [4, 5, 9], [2, 6, 10]],
        ["Maneth"] = [[4], [2, 3, 6, 8, 9], []],
        ["Strawick"] = [[4, 5, 6], [7, 8], []],
        ["Ferrick"] = [[10], [4, 5, 9], []],
        ["Lumara"] = [[6], [3, 4, 9, 10], []],
        ["Quince"] = [[], [2, 8], [3, 4, 7, 9]],
        ["Pipkins"] = [[4, 5], [1, 2, 6, 8, 10], []],
    };

    public static string WordsOf(string name) => "EmojiConfig_" + name;

    public static void Register()
    {
        Templates.Add("UITemplateFolder/TapBubble", BuildBubble);
        foreach (var person in Person.All)
        {
            Templates.Add(Person.Folder + person.Figure, root =>
            {
                person.Build(root);
                // Compared with the figure, which is lower case, and not with the name "Marzel".
                if (person.Figure == "marzel") root.Add<MarzelLocator>();
            });
        }

        // Pikko isn't in Person.All, so he gets words here but no figure template from the loop
        // above.
        foreach (var name in Person.All.Select(static person => person.Name).Append("Pikko")) BuiltInAssets.Add(WordsOf(name), () => WriteWords(name));
    }

    private static EmojiTapBankConfigData WriteWords(string name)
    {
        // One row for each of _occupations, in the same order, since the place there is the index
        // here. Whoever has no entry gets three empty rows, so all ten lines fit every occupation.
        var fitting = _fitting.GetValueOrDefault(name) ?? [[], [], []];
        // A line is kept if this occupation's row lists it or no row does. For Marzel 1 and 8
        // stand in no row, so "moving" gets 1, 3, 7, 8 and "machine" 1, 4, 5, 8, 9.
        return new(
            Templates.Find("UITemplateFolder/TapBubble"),
            [
                .. _occupations.Select((occupation, place) => new EmojiTapBankData(
                    occupation,
                    [
                        .. Enumerable.Range(1, Lines)
                            .Where(line => fitting[place].Contains(line) || !Array.Exists(fitting, only => only.Contains(line)))
                            .Select(line => new EmojiTapData($"Tap_{name}_{line}", "MarzelConversation")),
                    ])),
            ])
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
        // The clip finds what it scales by the name "Words" given above; rename both together.
        root.Add<Animator>(static animator =>
            animator.Table = new(
                new AnimatorState("Life", new Clip("Life", 3.4f).Between(Ease.OutBack).Scale("Words", (0, .2f), (.28f, 1), (3.2f, 1), (3.4f, .1f)))));
    }
}
