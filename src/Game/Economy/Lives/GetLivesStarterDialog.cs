using MarzelMatch.Subscription;
using static Stage.Ui;

/// <summary>No lives, and no gold for them: the starter pack brings them, too.</summary>
[Dialog(ViewModel = typeof(LivesCountViewModel), Results = ["Starterpack", "WatchVideo", "Cancel"])]
public sealed class GetLivesStarterDialog : GetLivesDialog
{
    /// <summary>What the player sees in it; another one may be on offer when he has made up his mind.</summary>
    public string ItemCode { get; private set; } = "";

    protected override string Kind => "starterpack";

    /// <summary>One thing to buy is enough; a member takes what is his.</summary>
    protected override bool HasRoomForMembership => SubscriptionManager.Instance.OrNull() is { Subscribed: true };

    protected override Element Ways()
    {
        var pack = StarterPackHelper.GetPackage();
        ItemCode = pack?.ItemCode ?? "";
        return Column(
            14, Text(pack?.PackageNameLocalized ?? "", TextStyle.Lead),
            Row(10, StarterPackDialog.Contents(pack)),
            Text(Say("GetLives_StarterPack"), TextStyle.Note),
            Button(IAPPackageModel.ButtonColour, IAPPackageModel.ButtonText, 330, 76).Named("Buy").Answers("Starterpack", countedAs: "click_buy"),
            Watch(),
            Text(Say("TestShop_Note"), TextStyle.Note));
    }
}
