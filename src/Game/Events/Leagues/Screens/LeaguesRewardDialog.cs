using System.Collections;
using static Stage.Ui;

/// <summary>Monday: three stand higher than the others, and there is a crate. With it comes the hill from which one flies next.</summary>
public sealed class LeaguesRewardDialog(LeaguesEventFeatureManager manager) : PrizeDialog, IHasLayout
{
    private const int OnPodium = 3;
    private const float NameWidth = 176;
    private const float NameHeight = 74;

    /// <summary>Where the first three stand in the painting.</summary>
    private static readonly Vector2[] _steps = [new(560, 394), new(383, 460), new(737, 506)];

    private readonly List<BaseLeaderboardMember> _all = manager.CachedResultData ?? [];
    private readonly int _tier = manager.EventContext.Tier;
    private SceneObject _offer = null!;
    private SceneObject _contents = null!;
    private PictureWidget _crate = null!;

    private string Crate => manager.GetReward(manager.GetPastRank())?.crateIcon ?? "kite-crate-wood";

    public static LeaguesRewardDialog Example => new(LeaguesEventFeatureManager.Example);

    public Element Layout() => Dialog("blue", Say("Leagues_Reward_Title"), Column(
        10, Space(10, 10),
        EventView.Layout(KiteSky.Place, 620, 300, .3f, Build)
            .Over(1, 1,
                Press("round-white", Icon("info", 30), 54).Named("Everybody").OnClick(() => Dialogs.OpenOnce(new LeaguesResultsDialog(manager, _all, _tier))),
                -34, 30),
        manager.GetPastRank() is >= 0 and var rank ? Text(Say("Leagues_Reward_Rank", "rank", rank + 1), TextStyle.Headline) : Space(0, 34),
        Text(Outcome, TextStyle.Lead.Sized(21)).Named("Outcome"),
        Row(22, Icon(Crate, 96).With<PictureWidget>(crate => _crate = crate),
            Stack(
                Button("green", Say("Leagues_Reward_Open"), 290, 72).Named("Open").OnEnter().OnClick(Open).Do(button => _offer = button),
                Row(24).Do(row => _contents = row)))), 760);

    /// <summary>The hill that follows, as long as the player still stands on the old one.</summary>
    private string Outcome
    {
        get
        {
            var context = manager.EventContext;
            var (key, hill) = context is { WasPromoted: true, NextTierData: { } next } ? ("Leagues_Reward_Up", next)
                : context is { WasPromoted: false, WasDemoted: true, PreviousTierData: { } previous } ? ("Leagues_Reward_Down", previous)
                : ("Leagues_Reward_Stay", context.CurrentTierData);
            return Say(key, "name", Say(hill?.tierNameLocKey ?? ""));
        }
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Track("top3_announcement_screen", "view");
        Track("final_leaderboard", "view");
    }

    /// <summary>Who has taken it along sees from which hill he flies now.</summary>
    public override void OnClose()
    {
        base.OnClose();
        if (Clicked) Dialogs.Queue(new LeaguesHelpDialog(manager, _tier));
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        JXEngineNotifications.RaiseAudio("PodiumReached");
    }

    private void Track(string kingdom, string phylum) =>
        StatManager.TrackCount("leagues", kingdom, phylum, $"{manager.GetPastScore()}", $"{manager.GetPastRank()}", "", 1);

    /// <summary>From which hill to which.</summary>
    private void TrackOutcome()
    {
        StatManager.TrackMilestone("leagues_rank", $"{manager.GetPastRank()}");
        StatManager.TrackMilestone("leagues_points", $"{manager.GetPastScore()}");
        var context = manager.EventContext;
        var (screen, tier) = context.WasPromoted ? ("promotion_screen", context.Tier + 1)
            : context.WasDemoted ? ("demotion_screen", context.Tier - 1)
            : ("same_league_screen", context.Tier);
        StatManager.TrackCount("leagues", screen, "view", $"{context.Tier}", $"{tier}", "", 1);
    }

    private void Build(SceneObject scene)
    {
        KiteSky.Fly(scene, "violet", 250, 140, 1.3f, new(404, 470));
        KiteSky.Fly(scene, "red", 1010, 190, 1.3f, new(950, 520));
        EventView.Thing(scene, "kite-podium", 560, 540, 300, 2);
        EventView.Figure(scene, "marzel", 950, 662, 240, "cheer", 5)!.FacesLeft = true;
        foreach (var (member, place) in _all.Take(OnPodium).Zip(_steps))
        {
            EventView.Thing(scene, JXSocialPictureCache.Find(member.GetPlayerImageUrl()), place.X, place.Y - 62, 110, 5);
            scene.AddChild("Name", name =>
            {
                name.LocalPosition = EventView.At(place.X, place.Y - 118);
                name.Add<Label>(label => (label.Style, label.HasMarkup, label.Text, label.Width, label.Height, label.Pivot, label.Depth) =
                    (TextStyle.Body.Sized(28), false, member.NameInList, NameWidth, NameHeight, Pivot.Bottom, 6));
            });
        }
    }

    /// <summary>The next week begins with it, and another hill may come.</summary>
    protected override IReadOnlyList<GameReward> Grant()
    {
        if (_offer.IsActive) return []; // it waits until he opens it
        Track("final_leaderboard", "click_claim");
        var rewards = manager.GetEarnedRewards(manager.GetPastRank());
        if (rewards.Count > 0) Track("rewards_grant", "open");
        TrackOutcome();
        manager.GrantRewards();
        return rewards;
    }

    private void Open()
    {
        _offer.IsActive = false;
        _crate.PictureName = Crate + "-open";
        JXEngineNotifications.RaiseAudio("chest_open");
        StartRoutine(Show(Give()));
    }

    private IEnumerator Show(IReadOnlyList<GameReward> rewards)
    {
        var cards = RewardCards.Row(rewards).Build(_contents);
        cards.LocalScale = new(.2f);
        yield return cards.ScaleTo(1, .35f).With(Ease.OutBack);
        Prizes = cards.Children;
        yield return Wait.Seconds(.4f);
        Button("green", Say("Event_TakeThem"), 170, 64).Named("Take").OnEnter().Answers("Take").Build(_contents);
    }
}
