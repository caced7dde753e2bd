using MarzelMatch.Leagues.State;
using static LeaguesEventFeatureManager;
using static Stage.Ui;

/// <summary>Before a level that gives wind: the way to the kites, and a gust for it, or what blows already.</summary>
[TemplateBook]
public sealed class LeaguesPreLevelCard : EventWidget
{
    public const string Path = "UITemplateFolder/Leagues_PreLevel";

    private const float WordsWidth = 114;

    private Label _words = null!;
    private SceneObject _times = null!;
    private SceneObject _gust = null!;
    private PictureWidget _picture = null!;
    private Label _time = null!;
    private SceneObject _offer = null!;
    private Label _price = null!;

    private LeaguesEventFeatureManager Leagues => (LeaguesEventFeatureManager)Kind;

    public static void Register() => Templates.Add(Path, static root =>
    {
        var card = root.Add<LeaguesPreLevelCard>();
        EventCards.Entry(12, 10, Column(
            6,
            Column(2,
                Icon("kite", 46).Over(.95f, .6f, Chip("red", "", "", 22).Do(times => card._times = times)),
                Text("", TextStyle.Body.Sized(17)).With<Label>(words => card._words = words).Sized(WordsWidth))
                .AsButton()
                .Named("Kites")
                .Add<CreateTooltip>(tip => tip.TooltipText = () => card._words.Text)
                .OnClick(() => card.ShowKites()),
            Row(6, Icon("", 34).With<PictureWidget>(picture => card._picture = picture), Text("", TextStyle.Note).With<Label>(time => card._time = time))
                .Do(gust => card._gust = gust),
            Button("white", " ", 96, 44, "coin")
                .Named("Gust")
                .With<Label>(price => card._price = price)
                .OnClick(() => card.Buy())
                .Do(offer => card._offer = offer)))
            .Fill(root);
    });

    protected override void Show()
    {
        _words.Text = Kind.GetWords(Moment);
        _words.Object.Parent!.IsActive = !LeadsToPage;
        var times = Kind.GetScoreMultiplier(DevLoadingManager.GetLevelFromName(Level));
        (_times.IsActive, _times.GetBelow<Label>(true)!.Text) = (times > 1, QLoc.T2("Dialogs", "XAmount", "n", times));
        JXEngineNotifications.PeriodicUpdate1sec += Refresh;
        Count(Leagues.EventContext.CurrentActiveBoosterId);
        Refresh();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        JXEngineNotifications.PeriodicUpdate1sec -= Refresh;
    }

    private static void Count(string what, string booster = "") => StatManager.TrackCount(
        "leagues", GameplayStats.GetCurrentLevelName(), "pre_level", what, booster, "", GameplayStats.GetPlayedCountText(), 1);

    private void ShowKites()
    {
        Count("hud_click");
        Leagues.OpenFromLevel();
    }

    private void Buy()
    {
        if (Leagues.EventContext.GetBoosterForPLD() is not { } booster) return;
        Count("booster_buy_click", booster.BoosterId);
        if (Leagues.PurchaseBooster(booster, BoosterPurchaseSource.PrelevelDialog)) JXEngineNotifications.RaiseAudio("KiteGust");
        Refresh();
    }

    /// <summary>Gusts are for those who fly already.</summary>
    private void Refresh()
    {
        var context = Leagues.EventContext;
        var (blowing, offered) = (context.CurrentActiveBoosterObj,
            Leagues.GetState() is Leagues_ActiveState && context.IsFTUESeen(FTUEState.IntroBooster) ? context.GetBoosterForPLD() : null);
        _offer.IsActive = blowing == null && offered != null;
        _gust.IsActive = (blowing ?? offered) != null;
        _picture.PictureName = (blowing ?? offered)?.Icon ?? "";
        _time.Text = blowing != null ? JXTime.SecondsAsFormattedString((context.BoosterSecondsLeft + 59) / 60 * 60, useMinFormat: true)
            : offered != null ? QLoc.T2("Dialogs", "Leagues_Times", "num", offered.Multiplier)
            : "";
        _price.Text = LocaleFormatter.formatNumber(offered?.Cost ?? 0);
    }
}
