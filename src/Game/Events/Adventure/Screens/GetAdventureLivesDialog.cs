using static Stage.Ui;

/// <summary>How long until the next life for the way, and what it costs to have them all at once.</summary>
public sealed class GetAdventureLivesDialog : ModalDialog, IAsks<bool>, IHasLayout
{
    private readonly List<PictureWidget> _lives = [];
    private Label _next = null!;

    public Element Layout()
    {
        var price = AdventureEventFeatureManager.AdventureEventLivesPrice;
        var rest = price == 0 ? Button("green", Say("OK"), 200, 64).OnEnter().Closes()
            : Button("green", Say("CYOA_001_GetLives_Button"), 260, 72, "coin", LocaleFormatter.formatNumber(price)).Answers(true, countedAs: "click_purchase");
        return Notice("green", Say("CYOA_001_GetLives_Title"),
            Row(6,
                [.. Enumerable.Range(0, AdventureEventFeatureManager.kMAXADVENTUREEVENTLIVES).Select(_ => Icon("heart", 58).With<PictureWidget>(_lives.Add))]),
            Text("", TextStyle.Lead).With<Label>(label => _next = label),
            price == 0 ? Space(0) : Text(Say("CYOA_001_GetLives_Desc", "num", price)).Sized(440, 64),
            rest).CanClose(countedAs: "cancel_purchase").WithPurse(CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin"));
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        this.CountAs("cya_get_lives", AdventureEventFeatureManager.Instance.OrNull()?.CurrentAdventurePathId ?? "");
        CallEvery(0, 1, ShowLives);
        ShowLives();
    }

    private void ShowLives()
    {
        for (var i = 0; i < _lives.Count; i++) _lives[i].PictureName = i < AdventureEventFeatureManager.NumLives ? "heart" : "heart-empty";
        _next.Text = Say("CYOA_001_GetLives_Next", "time",
            LivesWidget.TimeText(Math.Max(1, AdventureEventFeatureManager.Instance.OrNull()?.GetTimeUntilNextLife() ?? 0)));
    }
}
