using static Stage.Ui;

/// <summary>Who is in the paper.</summary>
internal static class PaperNames
{
    public static readonly TextStyle Printed = TextStyle.Body with { Color = Color.Hex("4C4668") };

    private const int WithMedal = 3;

    public static Element Place(int rank, float size) => (rank <= WithMedal
        ? Icon(FormattableString.Invariant($"paper-medal-{rank}"), size)
        : Text(LocaleFormatter.formatNumber(rank), TextStyle.Figure.Sized(22))).Sized(size, size);

    /// <summary>A printed picture with a medal.</summary>
    public static Element Photo(BaseLeaderboardMember member, float height) => Icon("paper-photo", height)
        .Over(.5f, .42f, MemberFace.Layout(member, height * .56f))
        .Over(.06f, .06f, member.Rank < WithMedal ? Place(member.Rank + 1, height * .42f) : Space(0));

    /// <param name="prizes">What his place brings.</param>
    public static Element Line(BaseLeaderboardMember member, float width, Element? prizes = null) => Column(
        0,
        Row(8, Place(member.Rank + 1, 34), MemberFace.Layout(member, 32),
            Ui.Line(member.NameInList, Printed).AsWritten().With<Label>(static name => name.MaxLines = 1),
            Text(LocaleFormatter.formatNumber(member.Score), TextStyle.Figure.Sized(21)),
            prizes ?? Space(0))
            .Sized(width, 40),
        Icon("paper-line", 4).Shape(box => box.FixedWidth = width));
}
