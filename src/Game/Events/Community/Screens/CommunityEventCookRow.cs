using static Stage.Ui;

/// <summary>
/// One of those who cook together: what he has brought in the week, and how large his share of this kettle is. Who needs a life can have one.
/// </summary>
public static class CommunityEventCookRow
{
    public const float Height = 44;

    private const float JarWidth = 28, HeartRise = 60, HeartSeconds = 1.2f;

    public static Element Layout(KettleNews.Cook cook, float width) => Frame(cook.IsSelf ? "row-own" : "row", 8, 0, Row(6,
        [
            Text(LocaleFormatter.formatNumber(cook.Member.Rank + 1), TextStyle.Figure.Sized(20)).Sized(26, 32),
            Who(cook),
            .. cook.Member is { Rank: 0, Score: > 0 } ? (Element[])[Spoon()] : [],
            Text(LocaleFormatter.formatNumber(cook.Member.Score, "number"), TextStyle.Figure.Sized(20)).Sized(54, 32),
            // A heart beside the jar would leave no room for the name.
            cook.NeedsLife ? Life(cook.Member.PlayerId) : cook.Jar > 0 ? Icon($"jam-jar-{cook.Jar}", JarWidth) : Space(JarWidth),
        ]))
        .Named(cook.IsSelf ? "Own" : "Cook").Shape(box => (box.FixedWidth, box.FixedHeight) = (width, Height));

    /// <summary>His face and his name lead to his page.</summary>
    private static Element Who(KettleNews.Cook cook)
    {
        var face = MemberFace.Still(cook.Member, 34);
        var who = Row(6, cook.Member.IsComputer ? face.Over(1, 1, Mark("gear", 20, TextStyle.SoftInk), -3, -4) : face,
            Line(cook.Member.NameInList, TextStyle.Body.Sized(18)).AsWritten().With<Label>(static name => name.MaxLines = 1)).Growing();
        return cook.IsSelf || !PlayerProfileManager.HasPages
            ? who
            : who.AsButton().Named("Who").OnClick(() => PlayerProfileManager.ShowRichProfile(cook.Member.PlayerId)).Growing();
    }

    /// <summary>A click says what the keenest gets.</summary>
    private static Element Spoon() => CommunityEventManager.Instance.OrNull()?.EventContext.PendingRewards is { Count: > 0 } prize
        ? GiftTip.Layout(Icon("jam-spoon-gold", 36), () => RewardCards.Row(prize, 44, 26)).Named("Mvp") : Icon("jam-spoon-gold", 36);

    /// <summary>Once for each wish. The heart flies off, and a tick stays.</summary>
    private static Element Life(string playerId)
    {
        SceneObject sent = null!;
        return Stack(
            Press("round-green", Icon("heart", 24), 38).Named("SendLife").Do(press => press.Get<Button>()!.Clicked += () =>
            {
                CommunityEventManager.Instance.OrNull()?.SendLife(playerId);
                JXEngineNotifications.RaiseAudio("LeaderboardSendLife");
                (press.IsActive, sent.IsActive) = (false, true);
                sent.Punch(.3f, .5f);
                var heart = Icon("heart", 30).Add<Panel>(static above => above.Depth = 1).Build(sent.AddChild("Flight"));
                heart.MoveTo(new Vector3(0, HeartRise, 0), HeartSeconds).With(Ease.OutCubic).Then(heart.Destroy);
                heart.Get<Panel>()!.FadeTo(0, HeartSeconds).With(Ease.InQuint);
            }),
            Icon("check-on", 30).Named("Sent").Do(tick => (sent = tick).IsActive = false)).Sized(JarWidth, 42);
    }
}
