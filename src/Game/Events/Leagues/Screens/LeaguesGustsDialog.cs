using static Stage.Ui;

/// <summary>Gusts for gold: the stronger ones only blow on higher hills.</summary>
public sealed class LeaguesGustsDialog(LeaguesEventFeatureManager manager) : ModalDialog, IFollows
{
    private SceneObject _place = null!;

    /// <summary>For a storm, which has no card while it blows.</summary>
    private Label _running = null!;

    /// <summary>On the card of the gust that blows.</summary>
    private Label? _left;

    public static LeaguesGustsDialog Example => new(LeaguesEventFeatureManager.Example);

    public object? Facts => manager.AreGustsSold ? true : null;

    public Element Layout() => Dialog("blue", Say("Leagues_Gusts_Title"), Column(
            14, Space(560, 10), WideSheet.Cards(18, 2).Do(place => _place = place), Text(" ", TextStyle.Lead).With<Label>(label => _running = label)), 860)
        .CanClose().WithPurse(CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin"));

    protected override void OnFirstRun()
    {
        JXEngineNotifications.PeriodicUpdate1sec += ShowTime;
        LeaguesEventFeatureManager.BoosterExpired += Refresh;
        Refresh();
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.PeriodicUpdate1sec -= ShowTime;
        LeaguesEventFeatureManager.BoosterExpired -= Refresh;
    }

    private void Refresh()
    {
        foreach (var card in _place.Children.ToArray()) card.Destroy();
        _left = null;
        foreach (var booster in LeaguesScores.Boosters)
            if (booster.Cost > 0) Card(booster).Build(_place);
        if (manager.IsBundleAvailable) Storm().Build(_place);
        ShowTime();
    }

    private Element Card(LeaguesBooster booster)
    {
        var context = manager.EventContext;
        var (isLocked, isBlowing) = (!context.IsBoosterUnlocked(booster), context.CurrentActiveBoosterObj?.BoosterId == booster.BoosterId);
        var offer = isBlowing ? Timer(" ", 34).With<Label>(left => _left = left)
            : isLocked ? Text(
                Say("Leagues_Booster_Locked", "name", Say(LeaguesEventContext.GetTierData(booster.UnlockTier)?.tierNameLocKey ?? "")), TextStyle.Note)
            : Button("green", LocaleFormatter.formatNumber(booster.Cost), 130, 52, "coin")
                .Named("Buy")
                .With<Button>(button => button.IsUsable = context.CurrentActiveBoosterId == "")
                .OnClick(() => Buy(booster));
        return Frame(isBlowing ? "row-own" : "panel-small", 14, 14, Column(
            8,
            Icon(booster.Icon, 96).With<PictureWidget>(gust => gust.Alpha = isLocked ? .5f : 1),
            Text(Say($"Leagues_Booster_{booster.Multiplier}x")).Sized(180, 74),
            Text(Say("Leagues_Booster_Time", "time", JXTime.SecondsAsFormattedString(booster.ActiveForDuration, useMinFormat: true)), TextStyle.Note),
            offer.Sized(180, 60)))
            .Named(booster.BoosterId);
    }

    private static Element Storm() => Frame("panel-small", 14, 14, Column(
        8, Icon("kite-gust-10", 96), Text(Say("Leagues_Booster_10x")).Sized(180, 74), Text(Say("Leagues_Bundle_Title"), TextStyle.Note),
        Button("amber", Say("Event_HaveALook"), 130, 52).Named("Storm").OnClick(ShowStorm)));

    private static void ShowStorm()
    {
        StatManager.TrackCount("leagues", "main_ui", "click_10x_offer", 1);
        Dialogs.OpenOnce(new LeaguesBundleDialog());
    }

    private void Buy(LeaguesBooster booster)
    {
        if (manager.PurchaseBooster(booster, BoosterPurchaseSource.LeaderboardDialog)) JXEngineNotifications.RaiseAudio("KiteGust");
        Refresh();
    }

    private void ShowTime()
    {
        var left = manager.EventContext.BoosterSecondsLeft;
        var time = JXTime.SecondsAsFormattedString(left, 2);
        _running.Text = left > 0 && !_left.Exists() ? Say("Leagues_Booster_Running", "time", time) : "";
        _left.OrNull()?.Text = time;
    }
}
