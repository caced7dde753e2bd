using static Stage.Ui;

/// <summary>Somebody who gathers lanterns: his place, his face, and how many he has.</summary>
internal static class FairRow
{
    private const float Width = 430, Height = 44;

    /// <param name="hasPrize">This place brings a piece of the picture.</param>
    public static Element Layout(BaseLeaderboardMember member, bool isOwn, bool hasPrize) => Frame(isOwn ? "row-own" : "row", 12, 0, Row(
        10, Text(LocaleFormatter.formatNumber(member.Rank + 1), TextStyle.Figure.Sized(22)).Sized(34, 26), MemberFace.Still(member, 34),
        Line(member.NameInList).AsWritten().With<Label>(static name => name.MaxLines = 1),
        Icon(hasPrize ? "fair-on-fruit" : "event-lanterns", 26),
        Text(LocaleFormatter.formatNumber(member.Score), TextStyle.Figure.Sized(22))))
        .Shape(static box => (box.FixedWidth, box.FixedHeight) = (Width, Height));
}
