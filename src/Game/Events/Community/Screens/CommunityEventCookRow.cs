using static Stage.Ui;

/// <summary>One of those who cook together: what he has brought in the week, and how large his share of this kettle is. Who needs a life can have one.</summary>
public static class CommunityEventCookRow
{
    private const float Height = 46;

    public static Element Layout(KettleNews.Cook cook) => Frame(cook.IsSelf ? "row-own" : "row", 12, 0, Row(
        10, Text(LocaleFormatter.formatNumber(cook.Member.Rank + 1), TextStyle.Figure.Sized(22)).Sized(34, 32),
        FacePictureUpdater.Layout(36).With<FacePictureUpdater>(face => face.SetFacePictureUrl(cook.Member.GetPlayerImageUrl() is { Length: > 0 } chosen ? chosen : JXSocialPictureCache.Of(cook.Member.PlayerId))),
        Line(cook.IsSelf ? QLoc.T("Dialogs", "TabbedHUD_YouLabel") : cook.Member.GetDisplayName()).AsWritten().With<Label>(static name => name.MaxLines = 1),
        cook.Member.IsComputer ? Mark("cog", 16, TextStyle.SoftInk) : Space(0),
        cook.NeedsLife ? Press("round-green", Icon("heart", 24), 38).Named("SendLife").With<Button>(button => button.Clicked += () => SendLife(button, cook.Member.PlayerId)) : Space(0),
        cook.Member is { Rank: 0, Score: > 0 } ? Icon("jam-spoon-gold", 36).Named("Mvp") : Space(0),
        Text(LocaleFormatter.formatNumber(cook.Member.Score, "number"), TextStyle.Figure.Sized(22)).Sized(60, 32),
        cook.Jar > 0 ? Icon($"jam-jar-{cook.Jar}", 34) : Space(34)))
        .Named(cook.IsSelf ? "Own" : "Cook").Shape(static box => box.FixedHeight = Height).Growing();

    /// <summary>Once for each wish.</summary>
    private static void SendLife(Button button, string playerId)
    {
        button.IsUsable = false;
        CommunityEventManager.Instance.OrNull()?.SendLife(playerId);
        button.Object.GetBelow<PictureWidget>(true)?.Object.MoveTo(new System.Numerics.Vector2(0, 40), .5f);
    }
}
