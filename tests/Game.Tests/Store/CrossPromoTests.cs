using Stage;
using Xunit;

namespace Tests;

/// <summary>Recommendations of other games. The shipped game has none; here two are made up.</summary>
public class CrossPromoTests : GameTest
{
    private readonly Dictionary<string, string> _settings = new()
    {
        ["xpromo_master_enabled"] = "1",
        ["xpromo_master_level_lock"] = "2",
        ["xpromo_master_auto_pop_ool"] = "1",
        ["xpromo_master_popup_cooldown_in_min"] = "30",
        ["xpromo_master_campaigns"] = """
            [{"id":"boats","title":"The paper fleet","install_url_android":"https://games.example/boats"},
            {"id":"shell","title":"Not a game","install_url_android":"file:///bin/sh"},
            {"id":"kites","title":"Kites","install_url_android":"https://games.example/kites"}]
            """,
    };

    private static CrossPromoManager Promotions => CrossPromoManager.Instance!;

    [Fact]
    public void EachGameIsShownAFewTimesAndThenTheNextOne()
    {
        Begin();
        Assert.Null(Promotions.GetCurrentCampaign()); // not for beginners
        GameProgressManager.Instance!.AddLevelData(DevLoadingManager.GetLevelFromName("2"), 100, 1);
        var seen = new List<string>();
        for (var i = 0; i < 7; i++)
        {
            seen.Add(Promotions.GetCurrentCampaign()!.Id);
            Promotions.OnDialogViewed();
        }

        Assert.Equal("boats boats boats kites kites kites boats", string.Join(' ', seen));
        Assert.Equal(1800, Promotions.GetCooldownSecondsLeft(), 5d);
        var saved = (JsonMap)Json.Deserialize(Json.Serialize(Promotions.GetBlobDataToSave()))!;
        Assert.Equal(1, Promotions.ViewCount);
        saved["campaign_index"] = 5; // there were more of them once
        Promotions.RestoreFromBlobData(saved);
        Assert.Equal("kites", Promotions.GetCurrentCampaign()!.Id);
        Promotions.RotateCampaign();
        Assert.Equal("boats", Promotions.GetCurrentCampaign()!.Id);
        _settings["xpromo_master_enabled"] = "0";
        Assert.Null(Promotions.GetCurrentCampaign());
    }

    [Fact]
    public void WhoHasNoLivesLeftIsToldOnceInAWhile()
    {
        Begin();
        GameProgressManager.Instance!.AddLevelData(DevLoadingManager.GetLevelFromName("2"), 100, 1);
        CrossPromoDialog.OfferInsteadOfLives();
        Assert.Null(World.Get<CrossPromoDialog>()); // he can play
        while (GameLivesManager.Instance!.CanUseLife()) GameLivesManager.Instance.LoseLife();
        CrossPromoDialog.OfferInsteadOfLives();
        Until(static () => World.Get<CrossPromoDialog>().OrNull()?.Get<JXDialog>() is { IsOpenComplete: true });
        Assert.Contains(World.Get<CrossPromoDialog>()!.Object.AllBelow<Label>(), static label => label.Text == "The paper fleet");
        List<string> opened = [];
        JXPlugin.OpenAddress = opened.Add;
        Click("Look");
        Until(static () => World.Get<CrossPromoDialog>() == null);
        Assert.Equal(["https://games.example/boats"], opened);
        Assert.Equal((1, true), (Promotions.ViewCount, Promotions.IsOnCooldown()));
        CrossPromoDialog.OfferInsteadOfLives();
        Assert.Null(World.Get<CrossPromoDialog>());
    }

    /// <summary>A host who has written their pages down wrongly has none to recommend, and nobody gets an empty sheet for that.</summary>
    [Theory]
    [InlineData("https://games.example/boats", true)]
    [InlineData("games.example/boats", false)]
    public void WhoComesBackFromALevelIsToldOnlyOfGamesThatAreThere(string page, bool isTold)
    {
        _settings["xpromo_master_auto_pop_rtl"] = "1";
        _settings["xpromo_master_campaigns"] = $$"""[{"id":"boats","title":"The paper fleet","install_url_android":"{{page}}"}]""";
        Begin();
        Click("Play");
        StartLevel(1);
        GameProgressManager.Instance!.AddLevelData(DevLoadingManager.GetLevelFromName("2"), 100, 1);
        TransitionManager.Instance!.TransitionToRoom();
        Until(static () => TransitionManager.Instance is { IsRoomState: true } way && !way.IsALoadingScreenActive());
        var card = JXProtoDatabase.GetDataByTypeAndId<ProtoInterstitial>("Interstitial_CrossPromo")!;
        Assert.Equal(isTold, card.CheckRequirements(InterstitialManager.SurfacingPoint.Map));
    }

    [Theory]
    [InlineData("https://games.example/boats?from=here", true)]
    [InlineData("http://games.example", false)]
    [InlineData("file:///bin/sh", false)]
    [InlineData("marzelmatch://reward", false)]
    [InlineData("/bin/sh https://games.example", false)]
    [InlineData("", false)]
    public void OnlySafePagesOfOthersAreOpened(string address, bool isSafe) => Assert.Equal(isSafe, PartnerPage.CanBeOpened(address));

    private void Begin()
    {
        JXProtoDatabase.GetSettingRedirect = name => _settings.TryGetValue(name, out var text) ? new ProtoSetting { stringValue = text } : null;
        StartGame();
        Until(static () => Packages.IsOnline);
    }
}
