using MarzelMatch.RorevUver;
using static Stage.Ui;

/// <summary>
/// Beside the offer of more moves in a level with catapults: how near the next lamp is, and who has thrown most with one level.
/// </summary>
[TemplateBook]
public sealed class JellyOfferCard : EventWidget
{
    public const string Path = "UITemplateFolder/RorevUver_DB_Subgroup";

    private const int Best = 3;
    private const float WordsWidth = 114;

    public static void Register() => Templates.Add(Path, static root =>
    {
        root.Add<JellyOfferCard>();
        EventCards.Entry(12, 8, Column(4).Named("Things")).Shape(static box => box.FixedWidth = EventCard.Width).Fill(root);
    });

    /// <summary>On the level's sheet, side by side: the best, and the player wherever he stands. Null before anybody has thrown.</summary>
    public static Element? BestThrows() => Throwers(true) is { Length: > 0 } best
        ? Column(3, Text(QLoc.T("Dialogs", "GR_Throwers"), TextStyle.Note.Sized(17)).Sized(240, 22), Row(4, [.. best.Select(static member =>
            Column(0, MemberFace.Still(member, 44), Text(LocaleFormatter.formatNumber(member.Score), TextStyle.Figure.Sized(19)).Sized(56, 23)))]))
        : null;

    /// <summary>Who of the squad has thrown most with one level.</summary>
    private static SquadsMember[] Throwers(bool withOwn) => [.. (SquadsManager.Instance.OrNull()?.TopRushMembers ?? [])
        .Where(member => member.Score > 0 && (member.Rank < Best || withOwn && member.IsOwn))];

    protected override void Show()
    {
        if (Kind.OrNull() is not RorevUverEventManager { EventContext: var jelly }) return;
        var (next, missing) = jelly.NextTierForDBDialog;
        var words = jelly.SecondsLeft <= 0 ? QLoc.T("Dialogs", "GR_End_Title")
            : missing > 0 ? QLoc.T2("Dialogs", "GR_ToNextLamp", "num", LocaleFormatter.formatNumber(missing))
            : QLoc.T("Dialogs", "GR_Free_Title");
        Column(4, [Icon($"jelly-heap-{(int)next}", 54), Text(words, TextStyle.Body.Sized(17)).Sized(WordsWidth), .. Throwers(false).Select(static member =>
            Row(6, MemberFace.Still(member, 28), Text(LocaleFormatter.formatNumber(member.Score), TextStyle.Figure.Sized(18)).Sized(76, 26)))])
            .Build(Object.Find("Things")!);
    }
}
