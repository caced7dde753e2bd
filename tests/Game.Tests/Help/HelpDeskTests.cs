using Orvane.Core.JsonUtil;
using Stage;
using Xunit;

namespace Tests;

public class HelpDeskTests : GameTest
{
    [Fact]
    public void WhatAPlayerWritesIsKeptWithWhoHeIsAndWithoutHisToken()
    {
        StartGame();
        Until(static () => Packages.ServicesCommon!.Client!.HasUserAuth);
        Assert.True(JXGameManager.showConversation());
        Host.Run(60);
        var letter = World.Get<HelpLetterDialog>()!;
        letter.Object.GetBelow<TextInput>()!.Value = "The wardrobe looks at me.";
        Click("Send");
        Until(() => letter.Object.AllBelow<Label>().Exists(static label => label.Text == "The wardrobe looks at me."));
        Assert.Equal("", letter.Object.GetBelow<TextInput>()!.Value);
        Assert.Contains(letter.Object.AllBelow<Label>(), static label => label.Text == "Kept just now");
        JsonList answered = [new JsonMap { ["answer"] = "It means well." }, new JsonMap { ["answer"] = "" }];
        Assert.Equal(1, HelpDesk.CountUnread(answered));
        HelpDesk.MarkRead(answered);
        Assert.Equal(0, HelpDesk.CountUnread(answered));
        JXGameManager.GetHelpshiftInstance().ShowFAQ("12838"); // nobody wrote that one
        Host.Run(60);
        Assert.NotNull(World.All<Button>().Find(static button => button.Object.Name == "help-saved"));

        var config = JXGameManager.getFAQConfig(null, "", true);
        var about = (JsonMap)config["hs-custom-metadata"];
        Assert.Equal(["hs-custom-metadata", "showConversationResolutionQuestion"], config.Keys);
        Assert.Equal(("feedback", "0", "non-payer"), (about["Origin"], about["Game Level"], ((JsonList)about["hs-tags"])[1]));
        Assert.DoesNotContain(Packages.ServicesCommon!.Client!.Session!.Token!, Json.Serialize(config)!);
        Assert.Equal("and", ((JsonMap)JXGameManager.getFAQConfig(["lives"], "and", false)["withTagsMatching"])["operator"]);
    }

    [Theory]
    [InlineData(0, "non-payer")]
    [InlineData(199.99f, "low-payer")]
    [InlineData(200, "mid-payer")]
    [InlineData(500, "high-payer")]
    [InlineData(1999.99f, "high-payer")]
    [InlineData(2000, "premium-payer")]
    public void TheHelpKnowsWhatAPlayerHasSpent(float spent, string tag)
    {
        new SceneObject("Store").Add<PlayerPurchaseTracker>().CHEAT_SET_PURCHASE_DATA(spent, 0, "", 1);
        Assert.Equal(tag, ((JsonList)((JsonMap)JXGameManager.getFAQConfig(null, "", false)["hs-custom-metadata"])["hs-tags"])[1]);
    }

    [Theory]
    [InlineData("pt_BR", "pt")]
    [InlineData("zh_TW", "zh_TW")]
    public void ChineseIsWrittenInTwoWays(string locale, string language) => Assert.Equal(language, HelpDesk.LanguageOf(locale));
}
