using static Stage.Ui;

/// <summary>One of the squad, and how many spoons he has thrown away.</summary>
public static class JellyThrower
{
    private const float Height = 43;

    /// <param name="isOver">Nothing leads away from the prizes.</param>
    public static Element Layout(BaseLeaderboardMember member, int rank, bool isOver) => Frame(member.IsOwn ? "row-own" : "row", 12, 0, Row(
        10,
        Text(LocaleFormatter.formatNumber(rank + 1), TextStyle.Figure.Sized(22)).Named("Rank").Sized(34, 32),
        isOver ? MemberFace.Still(member, 34) : MemberFace.Layout(member, 34),
        Line(member.NameInList).AsWritten().With<Label>(static name => name.MaxLines = 1), MemberFace.Cog(member),
        Text(LocaleFormatter.formatNumber(member.Score), TextStyle.Figure.Sized(22)).Sized(80, 32)))
        .Named("Thrower")
        .Shape(static box => box.FixedHeight = Height)
        .Growing();
}
