using static Stage.Ui;

/// <summary>Another game of the same maker: its picture, a sentence about it, and the way to its page.</summary>
[Dialog]
public class CrossPromoDialog : ViewModelBase, IHidesHud, IHasLayout
{
    /// <summary>What has led to it.</summary>
    public enum SurfacingPoint
    {
        HUD = 0,
        OOL = 1,
        RTL = 2,
    }

    private PictureWidget logoCard = null!;
    private SceneObject ErrorMessage = null!;
    private SceneObject Spinner = null!;
    private PromoGame? promoGame;
    private SurfacingPoint _surfacingPoint;

    public string TitleText => promoGame?.Title ?? "";
    public string DescriptionText => promoGame?.Message ?? "";
    public bool IsInstalled => promoGame?.IsInstalled == true;

    /// <summary>For cards that the data describes.</summary>
    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit() =>
        ProtoExpression.RegisterFunction("ShouldPopCrossPromoInterstitialOnMap", null, ShouldPopCrossPromoInterstitialOnMap);

    /// <summary>The player comes back from a level, and hasn't seen it for a while.</summary>
    public static object ShouldPopCrossPromoInterstitialOnMap(ProtoExpressionEvalContext? context, object?[] arguments) => ProtoExpression.ToObject(
        CrossPromoManager.Instance.OrNull() is { } promotions
        && promotions.GetCurrentCampaign() != null
        && TransitionManager.Instance.OrNull() is { PreviousState: MainState.MainStateEnum.Game }
        && CrossPromoManager.IsRTLAutopopEnabled && !promotions.IsOnCooldown() && JXGameStateManager.Instance.OrNull()?.CurrentState is not LevelNodesBarState);

    /// <summary>The player has no lives left and doesn't want to buy any: he may like to play something else meanwhile.</summary>
    public static void OfferInsteadOfLives()
    {
        if (!CrossPromoManager.IsOOLAutopopEnabled
            || CrossPromoManager.Instance.OrNull() is not { } promotions
            || promotions.IsOnCooldown()
            || promotions.GetCurrentCampaign() == null)
            return;
        if (GameLivesManager.Instance.OrNull()?.CanUseLife() == false) QueueDialog(SurfacingPoint.OOL, true);
    }

    public static void QueueDialog(SurfacingPoint point, bool queueWithOpenDialogs)
    {
        if (!JXUIManager.HasLoaded || !queueWithOpenDialogs && JXUIManager.Instance!.AnyOpenDialogs() || !CrossPromoManager.Instance.Exists()) return;
        JXUIManager.QueueViewModelDialog<CrossPromoDialog>(point);
    }

    public Element Layout() => Notice(
        "violet", Say("CrossPromo_Title"),
        Frame("row", 10, 10, Stack(
            Icon("", 210).Sized(400, 210).With<PictureWidget>(logo => logoCard = logo),
            DialogWords.Spinner(64).Do(spinner => Spinner = spinner),
            Column(8, Icon("no-connection", 84), Text(Say("CrossPromo_Error"), TextStyle.Note)).Do(error => (ErrorMessage = error).IsActive = false))),
        Text("", TextStyle.Headline.Sized(28)).Shows(nameof(TitleText)),
        Text("", TextStyle.Lead.Sized(20)).Shows(nameof(DescriptionText)),
        Button("green", Say("CrossPromo_Play"), 240, 72).Named("Play").Calls(nameof(OnClickXPromo)).ShownIf(nameof(IsInstalled)),
        Button("green", Say("CrossPromo_Look"), 240, 72).Named("Look").Calls(nameof(OnClickXPromo)).ShownIf(nameof(IsInstalled), true))
        .Corner(Close().Calls(nameof(OnClickClose)));

    /// <summary>The model is what has led to it.</summary>
    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (CrossPromoManager.Instance.OrNull() is not { } promotions) return;
        promoGame = promotions.GetCurrentCampaign();
        if (models is [SurfacingPoint point, ..]) _surfacingPoint = point;
        NotifyAllPropertiesChanged();
        SetupLogo();
        LogStat("view", _surfacingPoint);
    }

    public void SetupLogo()
    {
        (Spinner.IsActive, ErrorMessage.IsActive) = (true, false);
        CrossPromoManager.LoadPicture(promoGame?.LogoArtUrl ?? "", logo =>
        {
            if (!logoCard.Exists()) return;
            (Spinner.IsActive, ErrorMessage.IsActive) = (false, logo == null);
            if (logo != null) logoCard.Picture = logo;
        });
    }

    public void OnClickXPromo()
    {
        LogStat(IsInstalled ? "play" : "download", _surfacingPoint);
        PartnerPage.Open(promoGame?.GetPlayOrInstallUrl());
        Leave();
    }

    public void OnClickClose()
    {
        LogStat("close", _surfacingPoint);
        Leave();
    }

    public void CloseDialog() => Dialogs.Close(this);

    public void LogStat(string phylum, SurfacingPoint point)
    {
        if (promoGame == null) return;
        var place = point switch { SurfacingPoint.HUD => "lobby_hud", SurfacingPoint.OOL => "ool", SurfacingPoint.RTL => "rtl", _ => "" };
        StatManager.TrackCount("dialog", "xpromo", phylum, place, promoGame.Id, 1);
    }

    protected override void OnCreated()
    {
        if (Packages.Net is { } net) net.NetStatus.WentOffline += OnWentOffline;
    }

    protected override void OnDestroyed()
    {
        if (Packages.Net is { } net) net.NetStatus.WentOffline -= OnWentOffline;
        base.OnDestroyed();
    }

    private static string Say(string key) => QLoc.T2("Dialogs", key);

    private void Leave()
    {
        CloseDialog();
        CrossPromoManager.Instance.OrNull()?.OnDialogViewed();
    }

    private void OnWentOffline(object? sender, EventArgs args)
    {
        CloseDialog();
        JXGameStateManager.Instance.OrNull()?.PushGameState<OfflineState>();
    }
}
