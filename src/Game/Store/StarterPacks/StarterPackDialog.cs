using static Stage.Ui;

/// <summary>What is in the starter pack, and until when it stands there. It closes by itself when its time is over.</summary>
[Dialog(Results = [Buy])]
public class StarterPackDialog : ModalDialog, IHidesHud, IHasLayout
{
    private const string Buy = "Buy";

    private string source = "";
    private string _itemCode = "";
    private SceneObject _contents = null!;
    private SceneObject TimerContainer = null!;
    private Label TimerCountdown = null!;
    private Label NewPrice = null!;
    private Label _about = null!;
    private Label _before = null!;
    private Label _percent = null!;
    private SceneObject _saving = null!;
    private Label _title = null!;

    public Element Layout() => Dialog("teal", " ", Column(
            16, Space(660, 8),
            Text("", TextStyle.Lead).With<Label>(label => _about = label),
            Row(36,
                Column(10, Icon("parcel-2", 200),
                    Column(2, Timer("").With<Label>(label => TimerCountdown = label), Text(Say("StarterPack_TimerDescription"), TextStyle.Note))
                        .Do(timer => TimerContainer = timer)),
                Grid(2, 12).Do(grid => _contents = grid)),
            Row(16, Button("white", Say("StarterPack_NotNow"), 200, 72).Named("NotNow").Answers("Close", countedAs: "click_close"),
                Column(
                    2, Chip("red", " ").With<Label>(label => _percent = label),
                    PackageCards.Before(Text("", TextStyle.Figure.Sized(24)).With<Label>(label => _before = label)))
                    .Named("Before").Do(price => _saving = price),
                Button(IAPPackageModel.ButtonColour, " ", 260, 72).Named("Buy").OnClick(onBuyButton).With<Label>(label => NewPrice = label)),
            Text(Say("TestShop_Note"), TextStyle.Note)), 760)
        .Title(title => _title = title).CanClose();

    /// <summary>Each thing in it, with how many there are.</summary>
    internal static Element[] Contents(IAPPackageModel? package) => package == null ? []
        : [.. package.Sprites.Zip(package.ItemLabels, static (icon, label) =>
            Frame("row", 10, 10, Column(2, Icon(icon, 56), Text(label, TextStyle.Figure)).Sized(92, 84)))];

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        source = setupArgs is [string from, ..] ? from : "";
        if (StarterPackHelper.GetPackage() is not { } package) return;
        (_itemCode, _title.Text, NewPrice.Text) = (package.ItemCode, package.PackageNameLocalized, IAPPackageModel.ButtonText);
        (_saving.IsActive, _before.Text) = (package.PercentOffBadge, package.OriginalValue);
        _percent.Text = Say("StarterPack_AmountPercent", "n", package.PercentOffInt);
        foreach (var thing in Contents(package)) thing.Build(_contents);
        var isTimed = StarterPackHelper.interstitialType == StarterPackHelper.TIMED;
        TimerContainer.IsActive = isTimed;
        _about.Text = Say(isTimed ? "StarterPack_Description" : "StarterPack_NoTimerDescription");
        if (isTimed) CallEvery(0, 1, CountDown);
        (Kingdom, Phylum, ClassValue, Family, Genus) = ("starter_pack", "view", source, package.ItemCode, GameProgressManager.GetLastUnlockedLevelName());
        StatManager.TrackCount(Counter, Kingdom, Phylum, ClassValue, Family, Genus, Val);
    }

    public void onBuyButton()
    {
        StatManager.TrackCount(Counter, "starter_pack", "click_buy", source, "", GameProgressManager.GetLastUnlockedLevelName(), 1);
        if (GameHelper.OnPurchaseOrSpend("StarterPack", "", -1)) StarterPackHelper.BuyStarterPack("", _itemCode);
    }

    private void CountDown()
    {
        var left = StarterPackHelper.GetTimeLeftForLimited();
        if (left > 0 && StarterPackHelper.GetPackage()?.ItemCode == _itemCode) TimerCountdown.Text = LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(left);
        else Dialogs.Close(this);
    }
}
