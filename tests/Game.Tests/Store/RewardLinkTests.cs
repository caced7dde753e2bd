using Orvane.Qkit.QLocalization;
using Orvane.Qkit.Services.Storage;
using Stage;
using Xunit;

namespace Tests;

/// <summary>The game is opened with a link, and the publisher in it knows what that gives.</summary>
public class RewardLinkTests : HomeTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("links").FullName;

    public RewardLinkTests()
    {
        UserFolder.Path = _folder;
        File.WriteAllText(Path.Combine(_folder, "campaigns.txt"), """
            spring: Reward_Inv_Gold-20 Reward_Inv_Sugar-5 | from = 2020-01-01 | claims = 1
            taken: Reward_Inv_Gold-20 | claims = 1
            counted: Reward_Inv_Sugar-5 | claims = 1
            over: Reward_Inv_Gold-20 | until = 2021-01-01
            early: Reward_Inv_Gold-20 | from = 2100-01-01
            mary: Reward_Inv_Gold-20 | for = 5 6
            empty: Reward_Of_Another_Game
            late: Reward_Inv_Gold-20 | until = next week
            """);
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
        GC.SuppressFinalize(this);
    }

    /// <summary>The first one pays; what comes after it never pays the same again, and each has its own sentence.</summary>
    [Fact]
    public void AGiftComesOnceAndEveryOtherLinkSaysWhyNot()
    {
        OrvaneNativeCallbacks.LaunchLink = "marzelmatch://reward?campaign=spring&src=mail";
        GoHome(3, "socketZone_01");
        Until(static () => World.Get<GenericGameGrantDialog>().Exists());
        Answer<GenericGameGrantDialog>("Close");
        Until(static () => !World.Get<GenericGameGrantDialog>().Exists());
        Assert.Equal(["spring"], IncentivizedLinksManager.GetClaimedCampaigns());
        var gold = InventoryHelper.GetHardCurrencyOwned();
        Count(new StoragePackage(Packages.ServicesInternal), "taken"); // somebody else was there before
        foreach (var (campaign, sentence) in ((string, string)[])
        [
            ("spring", "Claimed"), ("nobody", "Invalid"), ("taken", "Expired"), ("over", "Expired"), ("early", "Inactive"), ("mary", "Ineligible"),
            ("empty", "Inactive"), ("late", "Inactive"),
        ])
        {
            Assert.Equal((campaign, Say(sentence)), (campaign, ReadMessageAfter(campaign)));
        }

        JXProtoDatabase.GetSettingRedirect = static name => name == "incentivized_links_ON" ? new ProtoSetting { stringValue = "OFF" } : null;
        Assert.Equal((Say("Expired"), gold), (ReadMessageAfter("taken"), InventoryHelper.GetHardCurrencyOwned()));

        var links = IncentivizedLinksManager.Instance!;
        var saved = Json.Serialize(links.GetBlobDataToSave())!;
        foreach (var reason in (string[])[
            "Maximum claims reached.", "This link has expired.", "This link has not been activated yet.", "This PID is not in list of eligible PIDS."])
            Assert.Contains(reason, saved);
        links.RestoreFromBlobData((JsonMap)Json.Deserialize(saved)!);
        Assert.Equal(["spring"], IncentivizedLinksManager.GetClaimedCampaigns());
    }

    [Fact]
    public void WhoIsCountedAndHasNothingYetIsntInHisOwnWay()
    {
        GoHome(3, "socketZone_01");
        Count(Packages.Storage!, "counted"); // and then the game ended
        Until(static () => !FTUEManager.AnyFTUEActive);
        IncentivizedLinksManager.ParseCampaign("campaign=counted");
        Until(static () => World.Get<GenericGameGrantDialog>().Exists());
        Assert.Equal(["counted"], IncentivizedLinksManager.GetClaimedCampaigns());
    }

    [Theory]
    [InlineData("marzelmatch://reward?campaign=spring&src=mail", "spring")]
    [InlineData("campaign=a=b", null)]
    [InlineData("marzelmatch://reward?campaign=", null)]
    [InlineData("marzelmatch://reward?campaign=..", null)] // would be another address
    [InlineData("marzelmatch://reward", null)]
    public void ALinkNamesACampaign(string link, string? campaign)
    {
        Assert.Equal(campaign, IncentivizedLinksManager.FindCampaign(link));
        IncentivizedLinksManager.ParseCampaign(link);
        Assert.Equal(campaign ?? "", IncentivizedLinksManager.GetActiveCampaign());
    }

    private static void Count(StoragePackageBase storage, string campaign)
    {
        var counted = storage.Service!.IncrementBlob(new(new("marzelmatchIncentivizedLinkIncrement"), campaign), BlobType.Increment, 1, true, 0, true);
        Until(() => counted.IsCompleted);
        Assert.True(counted.Result.IsSuccessful);
    }

    private static string Say(string failure) => QLoc.T2("Dialogs", "IncentivizedLinks_FailDialog_" + failure);

    private static string ReadMessageAfter(string campaign)
    {
        Until(static () => !FTUEManager.AnyFTUEActive); // whoever is being shown something hears of his link later
        IncentivizedLinksManager.ParseCampaign("campaign=" + campaign);
        Until(static () => World.Get<JXGenericMultifunctionDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        var message = World.Get<JXGenericMultifunctionDialog>()!;
        var text = message.Object.AllBelow<Label>().Select(static label => label.Text).First(static text => text.Contains('.'));
        JXUIManager.Instance!.CloseDialog(message.Object);
        Until(() => !message.Exists());
        return text;
    }
}
