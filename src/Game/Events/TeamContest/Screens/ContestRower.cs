/*
 * Draws one row for a member of a boat: place, face, name, a cog for a computer player, a gift if
 * his place has a prize, and his strokes. Layout builds it from the member alone, and Face can be
 * used by itself.
 */
using static Stage.Ui;

/// <summary>Somebody in a boat, and what he has rowed. Who is so far ahead that there is something for him sees what it would be.</summary>
public static class ContestRower
{
    private const float Height = 50;

    public static Element Layout(BaseLeaderboardMember member)
    {
        var isSelf = member.PlayerId == JXGameManager.GetPlayerId()?.ToString();
        // Rank counts from 0 while places count from 1, so the member with Rank 0 is shown as 1
        // and gets the prize of place 1.
        var prize = ZuzuvevedezUrizivFeatureManager.GetLeaderboardRewardsForRank(member.Rank + 1);
        return Frame(isSelf ? "row-own" : "row", 14, 0, Row(12,
            Text(LocaleFormatter.formatNumber(member.Rank + 1), TextStyle.Figure.Sized(22)).Sized(38, 32), Face(member, 38).AsButton().OnClick(() => PlayerProfileManager.ShowRichProfile(member.PlayerId)),
            Line(isSelf ? QLoc.T("Dialogs", "TabbedHUD_YouLabel") : member.GetDisplayName()).AsWritten().With<Label>(static name => name.MaxLines = 1),
            member.IsComputer ? Mark("cog", 16, TextStyle.SoftInk) : Space(0), prize.Count > 0 ? GiftTip.Layout(Icon("gift", 32), () => RewardCards.Row(prize, 48)) : Space(0),
            Text(LocaleFormatter.formatNumber(member.Score, "number"), TextStyle.Figure.Sized(22)).Sized(76, 32), Icon("boat-stroke", 28))).Named(isSelf ? "Own" : "Rower").Shape(static box => box.FixedHeight = Height).Growing();
    }

    public static Element Face(BaseLeaderboardMember member, float size) => FacePictureUpdater.Layout(size).With<FacePictureUpdater>(face =>
        face.SetFacePictureUrl(member.GetPlayerImageUrl()));
}
