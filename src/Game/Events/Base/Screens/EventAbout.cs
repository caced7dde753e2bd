using System.Numerics;
using static Stage.Ui;

/// <summary>A sheet that explains something in one picture and one sentence. Three more things to know come when the player touches the "?".</summary>
public static class EventAbout
{
    public const float ViewWidth = 320;
    public const float ViewHeight = 400;

    private const float Words = 430;
    private const float UprightWords = 560;
    private const float WordsHeight = 290;
    private const float UprightWordsHeight = 316;
    private const float Letters = 27;
    private const float UprightLetters = 31;
    private const float UprightFacts = 24;
    private const float UprightView = 1.3f;
    private const float FactHeight = 54;
    private const float Gap = 10;

    /// <param name="texts">How its texts begin: "CC_" has CC_Title, CC_Story and CC_Info1 to 3.</param>
    /// <param name="signs">A picture for each thing to know.</param>
    /// <param name="tellsAll">He has touched a "?" already.</param>
    public static Element Layout(string ribbon, string texts, Element view, string[] signs, Element button, bool tellsAll = false) =>
        Layout(ribbon, Say(texts + "Title"), Say(texts + "Story"), view, [.. signs.Select((sign, i) => (sign, Say($"{texts}Info{i + 1}")))], button, tellsAll);

    public static Element Layout(
        string ribbon, string title, string story, Element view, IReadOnlyList<(string Sign, string Words)> facts, Element button, bool tellsAll = false)
    {
        SceneObject brief = null!, whole = null!;
        var words = Stack(
            Text(story, TextStyle.Body.Sized(Letters))
                .Turning(static (box, isUpright) =>
                    (box.MostWidth, box.Object.Get<Label>()!.FontSize) = isUpright ? (UprightWords, UprightLetters) : (Words, Letters))
                .Named("Story")
                .Do(built => (brief, built.IsActive) = (built, !tellsAll)),
            Column(Gap, [Wide(Fact(story)), .. facts.Select(static fact => Wide(Row(16,
                Icon(fact.Sign, 48).Sized(60, 50),
                Fact(fact.Words).Sized(0, FactHeight + Gap).Growing()).Sized(Words, FactHeight)))]) // a long one is written smaller
                .Named("Facts")
                .Do(built => (whole, built.IsActive) = (built, tellsAll)))
            .Sized(Words, WordsHeight)
            .Turning(static (box, isUpright) => box.FixedHeight = isUpright ? UprightWordsHeight : WordsHeight);
        var sheet = Dialog(ribbon, title, Column(0, Space(0, 22), Halves(36, Larger(view), Column(14, Wide(words), button))), 920).Add<BlocksInterstitials>();
        return tellsAll || facts.Count == 0 ? sheet : sheet.WithHelp(() => (brief.IsActive, whole.IsActive) = (whole.IsActive, brief.IsActive));
    }

    /// <summary>In an upright window a screen's units are small.</summary>
    private static Element Fact(string words) => Line(words).Turning(static (box, isUpright) =>
        box.Object.Get<Label>()!.FontSize = isUpright ? UprightFacts : TextStyle.Body.Size);

    /// <summary>In an upright window picture and words stand below each other, and each has the whole sheet.</summary>
    private static Element Wide(Element words) => words.Turning(static (box, isUpright) => box.FixedWidth = isUpright ? UprightWords : Words);

    private static Element Larger(Element view)
    {
        Vector2 usual = default;
        return view.Turning((box, isUpright) =>
        {
            if (!box.Object.Get<EventView>().Exists()) return; // others are composed for one size
            if (usual == default) usual = new(box.FixedWidth, box.FixedHeight);
            (box.FixedWidth, box.FixedHeight) = isUpright ? (usual.X * UprightView, usual.Y * UprightView) : (usual.X, usual.Y);
        });
    }

    private static string Say(string key) => QLoc.T("Dialogs", key);
}
