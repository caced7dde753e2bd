using Stage;
using Xunit;

public class IntroductionTests : DialogTest
{
    [Fact]
    public void ATutorialGivesMarzelHisWordsAndLetsHimGo()
    {
        var intro = ModalDialog.DoModal<IntroDialog>()!;
        Rest();
        Assert.Empty(intro.Object.AllBelow<Label>());
        intro.SetText("Telegram_Go");
        Assert.Equal("On my way", Assert.Single(intro.Object.AllBelow<Label>()).Text);
        intro.SendTrigger("");
        intro.SendTrigger("leave");
        Rest();
        Assert.False(intro.Exists());
    }
}
