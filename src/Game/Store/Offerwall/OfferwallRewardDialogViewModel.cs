using System.Globalization;
using static Stage.Ui;

/// <summary>What an offer of somebody else has paid.</summary>
[Dialog]
public sealed class OfferwallRewardDialogViewModel : ViewModelBase, IHidesHud, IHasLayout
{
    /// <summary>Otherwise it was gold.</summary>
    public bool GrantingLeaguePoints { get; private set; }

    public string RewardAmountString { get; private set; } = "";

    public static void OpenExample() => JXUIManager.Instance.OrNull()?.OpenCustomDialog<OfferwallRewardDialogViewModel>()?.Initialize(null, [false, 25]);

    public Element Layout() => Notice(
        "gold",
        Say("Offerwall_Thanks"),
        Stack(Icon("coins-few", 130).ShownIf(nameof(GrantingLeaguePoints), true), Icon("trophy", 130).ShownIf(nameof(GrantingLeaguePoints))),
        Text("", TextStyle.Headline).Shows(nameof(RewardAmountString)), Button("green", Say("OK"), 200, 68).OnEnter().Closes());

    /// <summary>The models are whether it was league points, and how many.</summary>
    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        if (models is not [bool isLeaguePoints, int amount]) return;
        base.Initialize(parent, models);
        (GrantingLeaguePoints, RewardAmountString) = (isLeaguePoints, "x" + amount.ToString(CultureInfo.InvariantCulture));
        NotifyAllPropertiesChanged();
    }

    private static string Say(string key) => QLoc.T2("Dialogs", key);
}
