using static HUDElementType;

/// <summary>
/// What a dialog gives away in a room is the player's at once, but he sees it fly to the HUD first. So the amounts there stand still when it is granted, and
/// count up while it flies, on the map, too. With another HUD nothing of this does anything. <see cref="RewardFlights"/> does it for every sheet.
/// </summary>
public partial class RoomHudController
{
    private const float LivesPause = 60;

    /// <summary>In the order of the amounts that are noted down before something is granted.</summary>
    private static readonly HUDElementType[] _counted = [COINS, MARZEL_BAR, SUGAR, LIVES, STARS];

    private static List<HitArea>? _hudDisabledColliders;

    /// <summary>While rewards fly, the back key does nothing.</summary>
    public static class BackButtonDisabler
    {
        public static bool IsDisabled { get; set; }

        /// <summary>It says so, when it is pressed.</summary>
        public static bool showMessageIfDisabled { get; set; } = true;
    }

    /// <summary>That of the HUD which is shown now, if that is a room's.</summary>
    public static RoomHudController? Current =>
        JXUIManager.HasLoaded && JXUIManager.Instance!.CurrentHud.OrNull() is { } hud ? hud.Get<RoomHudController>() : null;

    /// <summary>On the map its own HUD shows what the player owns. Sugar and bars have a purse only where <see cref="ShowPurses"/> has put one.</summary>
    public static HUDElement? GetHUDWidget(HUDElementType type) => type is SUGAR or MARZEL_BAR
        ? World.All<CurrencyWidget>().Find(purse => purse.hudType == type)
        : Current.OrNull() is { } hud ? hud._hudWidgets.Find(widget => widget.Exists() && widget.hudType == type)
        : type switch
        {
            COINS => JXHud.GetCurrentHud()?.GetCurrencyWidget(GameProtoDatabase.GetHardCostCurrencyName()),
            STARS => JXHud.GetCurrentHud()?.GetCurrencyWidget(GameProtoDatabase.GetSoftCostCurrencyName()),
            LIVES => JXHud.GetCurrentHud()?.Object.GetBelow<LivesWidget>(),
            _ => null,
        };

    /// <summary>Gold, bars, sugar, the seconds of endless lives, and stars.</summary>
    public static int[] GetInventoryAmountsBeforeRewardGranting() => [.. _counted.Select(AmountOf)];

    /// <summary>Those amounts as they were without that reward.</summary>
    public static void TakeOff(int[] amounts, GameReward reward)
    {
        if (TypeOf(reward) is { } type) amounts[Array.IndexOf(_counted, type)] -= GainOf(type, reward);
    }

    public static void BlockHudAmountUpdatesTillDoober(int[] amounts)
    {
        Write(COINS, amounts[0]);
        Write(MARZEL_BAR, amounts[1]);
        Write(SUGAR, amounts[2]);
        Write(STARS, amounts[4]);
        if (GetHUDWidget(LIVES).OrNull()?.quantityLabel.OrNull() is { } time) time.Text = LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(amounts[3]);
    }

    /// <summary>
    /// Sends a reward's pickups to the widget that counts it, and counts up there while they fly. Sugar and bars lie at the machines, and all else
    /// flies to the way to the levels.
    /// </summary>
    public static void RollupHUDsAndSetDooberEndTarget(GameReward reward, DooberParams flight)
    {
        if (CounterOf(reward).OrNull() is { } counter)
        {
            flight.EndTarget = counter;
            return;
        }

        var type = TypeOf(reward);
        flight.EndTarget = PlaceOf(type);
        if (type is not { } counted || GetHUDWidget(counted).OrNull() is not { } widget) return;
        var gain = GainOf(counted, reward);
        var before = AmountOf(counted) - gain;
        if (widget is CurrencyWidget purse) before = Math.Min(before, purse.Goal); // more of it may come later
        DoHUDRollup(counted, before, before + gain, flight.TotalDuration);
    }

    /// <summary>Where such a thing is counted, or kept; what no purse counts lies on the way to the levels. Null where the HUD has no place for it.</summary>
    public static SceneObject? PlaceOf(HUDElementType? counted) => counted is not { } type ? WayToLevels
        : GetHUDWidget(type).OrNull() is { } widget ? widget.Object
        : type is SUGAR or MARZEL_BAR && Current.OrNull()?.WayToMachines.OrNull() is { IsActive: true } machines ? machines
        : null;

    /// <summary>What is won, but has no place in the HUD, is counted below its purses as long as the sheet is there.</summary>
    public static void ShowPurses(SceneObject sheet, IEnumerable<GameReward> won)
    {
        Element[] purses = [.. won.Select(TypeOf).Distinct().Where(static type => type is SUGAR or MARZEL_BAR && !GetHUDWidget(type.Value).Exists())
            .Select(static type => (type == SUGAR ? CurrencyWidget.Purse<CurrencyWidget>(JXInventory.SUGAR_ITEM, "sugar") : MarzelBarHud.Layout())
                .With<CurrencyWidget>(purse => purse.hudType = type!.Value))];
        if (purses.Length == 0) return;
        Ui.Row(24, purses).Shape(static box => box.Pivot = Pivot.TopLeft).Build(sheet.AddChild("Purses", static corner =>
        {
            corner.Add<Panel>(static panel => panel.Depth = 20);
            corner.Add<ScreenCorner>(static at => (at.Corner, at.Offset) = (new(0, 1), new(22, -84)));
        }));
    }

    public static void DoHUDRollup(HUDElementType type, int start, int end, float seconds)
    {
        if (GetHUDWidget(type).OrNull() is not { } widget) return;
        if (widget is CurrencyWidget purse)
        {
            purse.Count(start, end, seconds);
            return;
        }

        if (type == LIVES) LivesHud.OrNull()?.DisableTimerForSeconds((int)seconds);
        widget.StartRoutine(UIHelper.crDoRollup(start, end, seconds, widget.quantityLabel, type == LIVES, type == LIVES ? ForceEnableLivesTimer : null));
    }

    public static void ShowHUDsForDoober()
    {
        DisableLivesHUDTimer();
        HUDTweenManager.Instance.OrNull()?.RaiseTween(HUDTweenType.disperseKeepCurrencies, -1, null);
        DisableHUDClicks();
    }

    public static void HideHUDsAfterDoober()
    {
        HUDTweenManager.Instance.OrNull()?.RaiseReset(HUDTweenType.disperseKeepCurrencies, -1, null);
        ReenableHUDClicks();
        ForceEnableLivesTimer();
    }

    public static void DisableHUDClicks()
    {
        if (Current.OrNull() is not { } hud || !hud.TopLeft.Exists() || !hud.TopRight.Exists()) return;
        var areas = hud.TopLeft.AllBelow<HitArea>().Concat(hud.TopRight.AllBelow<HitArea>()).Where(static area => area.IsEnabled);
        _hudDisabledColliders = [.. _hudDisabledColliders ?? [], .. areas];
        foreach (var area in _hudDisabledColliders)
            if (area.Exists()) area.IsEnabled = false;
    }

    public static void ReenableHUDClicks()
    {
        foreach (var area in _hudDisabledColliders ?? [])
            if (area.Exists()) area.IsEnabled = true;
        _hudDisabledColliders = null;
    }

    /// <summary>All amounts as they are.</summary>
    public static void RestoreHudWidgetStates()
    {
        foreach (var type in (HUDElementType[])[COINS, MARZEL_BAR, SUGAR, STARS]) Write(type, AmountOf(type));
        ForceEnableLivesTimer();
    }

    public static void DisableLivesHUDTimer() => LivesHud.OrNull()?.DisableTimerForSeconds(LivesPause);

    public static void ForceEnableLivesTimer() => LivesHud.OrNull()?.ForceEnableTimer();

    public static void DisableBackButtonClick(bool showMessage) =>
        (BackButtonDisabler.IsDisabled, BackButtonDisabler.showMessageIfDisabled) = (true, showMessage);

    public static void EnableBackButtonClick() => (BackButtonDisabler.IsDisabled, BackButtonDisabler.showMessageIfDisabled) = (false, true);

    public static Animator? GetGoToGameBtnWidget() => Current.OrNull()?.GotoGameButtonAnimator.OrNull();

    /// <summary>Where pickups of that currency fly to.</summary>
    public static CurrencyWidget? GetCurrencyWidgetByName(string currency) => World.All<CurrencyWidget>().Find(widget => widget.name2 == currency);

    /// <summary>What a feature counts by itself.</summary>
    private static SceneObject? CounterOf(GameReward reward) =>
        reward.RewardType == GameRewardType.CXP ? OrderBoardHUDWidget.Counter
        : reward.RewardId == GameReward.REWARD_UNLIMITED_BACKPACKS ? World.Get<AdventureLivesWidget>()?.Object
        : null;

    private static SceneObject? WayToLevels => Current.OrNull() is { } hud
        ? hud.GotoGameButtonAnimator.OrNull()?.Object : MapHudController.Instance.OrNull()?.UIPlayButton.OrNull()?.Object;

    private static LivesWidget? LivesHud => (GetHUDWidget(LIVES) as LivesWidget).OrNull();

    private static HUDElementType? TypeOf(GameReward reward) => reward.RewardId switch
    {
        GameReward.REWARD_INV_SUGAR => SUGAR,
        GameReward.REWARD_INV_GOLD => COINS,
        GameReward.REWARD_INV_MARZELBAR => MARZEL_BAR,
        GameReward.REWARD_UNLIMITED_LIVES => LIVES,
        var id => id == GameProtoDatabase.GetSoftCostCurrencyName() ? STARS : null,
    };

    private static int GainOf(HUDElementType type, GameReward reward) =>
        type == LIVES ? (int)reward.Duration * 60 : StringUtil.ParseInt(reward.AmountOrDuration, 1);

    private static int AmountOf(HUDElementType type) => type switch
    {
        COINS => InventoryHelper.GetHardCurrencyOwned(),
        SUGAR => InventoryHelper.GetSugarOwned(),
        STARS => InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetSoftCostCurrencyName()) ?? 0,
        MARZEL_BAR => InventoryHelper.GetMarzelBarOwned(),
        LIVES => GameLivesManager.Instance.OrNull()?.GetUnlimitedLifeTimeRemaining() ?? 0,
        _ => 0,
    };

    private static void Write(HUDElementType type, int amount)
    {
        if (GetHUDWidget(type).OrNull() is not { } widget) return;
        if (widget is CurrencyWidget purse) purse.Hold(amount);
        else if (widget.quantityLabel.OrNull() is { } label) label.Text = LocaleFormatter.formatNumber(amount, "number");
    }
}
