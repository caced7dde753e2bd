using static Stage.Ui;

/// <summary>Says how much of a currency the player has, and counts along when that changes. Rewards fly to it.</summary>
public class CurrencyWidget : HUDElement
{
    private const float CountTime = .5f;
    private const float BeforeCounting = .8f;

    /// <summary>The currency's name.</summary>
    public string name2 = "";

    public Label? AmountLabel;
    public bool skipTween;
    public Animator? Anim;
    public string animTrigger = "";

    /// <summary>Where rewards fly to.</summary>
    public SceneObject? dooberTarget;

    public ProgressBar? bar;
    public float emptyBarValue;
    public float fullBarValue = 1;
    public int _maxCurrencyAmount = 250;

    private float _shown;
    private int? _goal;

    /// <summary>What it says as soon as it has counted.</summary>
    public int Goal => _goal ?? Owned;

    private int Owned => JXInventoryManager.Instance.OrNull()?.GetCount(JXInventoryManager.CurrencyInventoryName, name2) ?? 0;

    /// <summary>A picture with the amount beside it, and a plus that opens the store.</summary>
    public static Element PurseWithStore(string currency, string icon) => Purse<CurrencyWidget>(currency, icon, 160, true).Do(purse =>
        purse.Find("More")!.Add<ButtonOpenPackageSelection>(more => more.CurrencyName = currency));

    /// <summary>A picture with the amount beside it.</summary>
    public static Element Purse<T>(string currency, string icon, float width = 130, bool hasMore = false)
        where T : CurrencyWidget, new() => Explain(Ui.Purse(icon, "", hasMore, width), currency)
        .Named("Purse " + currency).Do(built => built.Add<T>(purse =>
        {
            purse.name2 = currency;
            purse.AmountLabel = purse.quantityLabel = built.Find("Amount")!.GetBelow<Label>(true);
            purse.dooberTarget = built.Find("Icon");
            (purse.Anim, purse.animTrigger) = Pulse(built);
        }));

    /// <summary>Whoever rests the mouse on it reads what that is good for.</summary>
    public static Element Explain(Element purse, string currency) =>
        purse.Add<HitArea>(static area => area.LetsPressesThrough = true)
            .Add<ItemTooltip>(words => words.Item = JXProtoDatabase.GetDataByTypeAndId<ProtoInventoryItem>(currency));

    /// <summary>What makes it swell for a moment when its number changes, and how that is called.</summary>
    public static (Animator Motion, string Trigger) Pulse(SceneObject purse)
    {
        var swell = new Clip("Counting", .3f).Scale("", (0, 1), (.12f, 1.08f), (.3f, 1));
        var table = new AnimatorTable(new AnimatorState("Resting"), new("Counting", swell)).On("Count", "Counting");
        return (purse.Add<Animator>(animator => animator.Table = table), "Count");
    }

    public virtual void SetAmount(int amount)
    {
        _goal = amount;
        if (skipTween || !IsRunning) Show(amount);
        else Count(amount, CountTime);
        if (!bar.Exists()) return;
        bar.Object.IsActive = _maxCurrencyAmount >= 1;
        if (_maxCurrencyAmount >= 1) bar.Value = float.Lerp(emptyBarValue, fullBarValue, Math.Clamp((float)amount / _maxCurrencyAmount, 0, 1));
    }

    /// <summary>Whatever it is counting to: that is still on its way.</summary>
    public void Hold(int amount)
    {
        Count(amount, 0);
        Show(amount);
    }

    public void Count(int from, int to, float seconds)
    {
        Hold(from);
        Count(to, seconds);
    }

    /// <summary>The player has it already; here he sees it arrive.</summary>
    public void CountUp(int gained)
    {
        Hold(Owned - gained);
        CallLater(BeforeCounting, () => SetAmount(Owned));
    }

    public virtual void UpdateAmount(string inventoryName, string itemName, int amount, int delta, string reason)
    {
        if (inventoryName != JXInventoryManager.CurrencyInventoryName || itemName != name2 || !AmountLabel.Exists()) return;
        SetAmount(amount);
        if (Anim.Exists() && animTrigger != "") Anim.SetTrigger(animTrigger);
    }

    protected override void OnCreated()
    {
        JXEngineNotifications.ResourceChanged += UpdateAmount;
        GameNotifications.CurrencyWidgetUpdate += UpdateAmount;
        if (gateFlagName == "") gateFlagName = name2 + "_gate";
    }

    protected override void OnFirstRun()
    {
        Object.IsActive = IsVisible();
        Show(Owned);
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.ResourceChanged -= UpdateAmount;
        GameNotifications.CurrencyWidgetUpdate -= UpdateAmount;
    }

    private void Count(int amount, float seconds)
    {
        _goal = amount;
        this.To(amount, seconds, static purse => purse._shown, static (purse, shown) => purse.Show(shown)).Alone();
    }

    private void Show(float amount)
    {
        _shown = amount;
        if (AmountLabel.Exists()) AmountLabel.Text = LocaleFormatter.formatNumber(MathF.Round(amount), "number");
    }
}
