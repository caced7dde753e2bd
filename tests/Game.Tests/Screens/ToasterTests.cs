using Stage;
using Xunit;

public class ToasterTests : DialogTest
{
    private readonly List<string> _log = [];

    public ToasterTests()
    {
        JXToaster.GlobalDeployBegin += toaster => _log.Add("+" + toaster.Object.Name.Replace("(Clone)", ""));
        JXToaster.GlobalDismissBegin += toaster => _log.Add("-" + toaster.Object.Name.Replace("(Clone)", ""));
    }

    [Fact]
    public void OneIsShownAtATime()
    {
        Spawn("a", JXToaster.SpawnType.Queued);
        Spawn("b", JXToaster.SpawnType.Queued);
        Assert.Equal(["+a"], _log);
        Tick(20);
        Spawn("urgent", JXToaster.SpawnType.Immediate); // hurries the one on the screen, and waits its turn
        Tick(400);
        Assert.Equal("+a -a +b -b +urgent -urgent", string.Join(' ', _log));
        Assert.Null(JXToaster.ActiveToaster);
    }

    [Fact]
    public void AButtonSaysThatThereIsNoConnection()
    {
        Root.AddChild("Button").Add<ButtonMDSToasterBinder>(static button => button.duration = .5f).ForceBind();
        Tick(200);
        Assert.Equal("+ConnectionToaster -ConnectionToaster", string.Join(' ', _log));
    }

    [Fact]
    public void AClosingDialogTakesThemAllAlong()
    {
        var dialog = ModalDialog.DoModal<Question>("?")!;
        var shown = Spawn("a", JXToaster.SpawnType.Queued);
        var waiting = Spawn("b", JXToaster.SpawnType.Queued);
        Rest();
        Screens.CloseDialog(dialog.Object);
        Rest();
        Assert.Equal((false, false, "+a -a"), (shown.Exists(), waiting.Exists(), string.Join(' ', _log)));
    }

    [Fact]
    public void ItComesFromBehindTheEdgeAndRestsInside()
    {
        Templates.Add("Bar", static toaster =>
        {
            toaster.Add<JXToaster>();
            toaster.AddChild("Paper", static paper => paper.LocalPosition = new(0, -40, 0)).Add<PictureWidget>(static paper => paper.Height = 60);
        });
        var bar = JXToaster.SpawnToaster(Templates.Find("Bar"))!;
        Assert.Equal(360 + 70, bar.Object.LocalPosition.Y, 1f);
        Rest();
        Assert.Equal(360, bar.Object.LocalPosition.Y, 1f);

        Screens.SwitchHUD(new Template("Hud", static hud => hud.Add<Purses>()));
        bar.Dismiss();
        Rest();
        bar = JXToaster.SpawnToaster(Templates.Find("Bar"))!;
        Assert.Equal(360 + 70, bar.Object.LocalPosition.Y, 1f);
        Rest();
        Assert.Equal(300, bar.Object.LocalPosition.Y, 1f);
    }

    [Fact]
    public void AlertsAreCountedOnBadges()
    {
        var alerts = Managers.Add<JXAlertManager>();
        var badge = Root.AddChild("Badge").Add<JXAlertBadge>(badge =>
        {
            badge.counterLabel = badge.Object.AddChild("Count").Add<Label>();
            (badge.type, badge._key) = (JXAlertBadge.AlertType.Category, "letters");
        });
        Tick(2);
        Assert.False(badge.Object.IsActive);
        JXAlertManager.AddAlert("one", "letters");
        JXAlertManager.AddAlert("one", "quests"); // keeps its first category
        JXAlertManager.AddAlert("two", "letters");
        Assert.Equal((true, "2"), (badge.Object.IsActive, badge.counterLabel!.Text));
        var saved = Json.Serialize(alerts.GetBlobDataToSave());
        JXAlertManager.RemoveAlertsByCategory("letters");
        Assert.False(badge.Object.IsActive);
        alerts.RestoreFromBlobData((JsonMap)Json.Deserialize(saved)!);
        Assert.Equal((2, 0), (alerts.NumForCategory("letters"), alerts.NumForCategory("quests")));
    }

    /// <summary>For two seconds, which stand still while a dialog covers it, and no longer than it is there itself.</summary>
    [Fact]
    public void AnArrowPointsAtWhatIsNew()
    {
        var mark = Add(Root, "Tasks", 0, 0).Add<DoinkerOnAlert>(static mark => (mark.type, mark.Key) = (DoinkerOnAlert.AlertType.Category, "quests"));
        Managers.Add<JXAlertManager>();
        Tick(2);
        JXAlertManager.AddAlert("one", "letters");
        Assert.False(mark.IsArrowShowing);
        JXAlertManager.AddAlert("two", "quests");
        Assert.True(mark.IsArrowShowing && World.Get<BouncyArrow>()!.Object.IsActiveInScene);
        JXEngineNotifications.RaiseUIFrozen(true);
        Tick(200);
        Assert.True(mark.IsArrowShowing);
        JXEngineNotifications.RaiseUIFrozen(false);
        Tick(125);
        Assert.False(mark.IsArrowShowing || World.Get<BouncyArrow>() is { Object.IsActiveInScene: true });
        mark.ShowAlert();
        Assert.True(World.Get<BouncyArrow>()!.Object.IsActiveInScene);
        mark.Object.Destroy();
        Tick();
        Assert.DoesNotContain(World.All<BouncyArrow>(), static arrow => arrow.Object.IsActiveInScene);
    }

    private sealed class Purses : Component, ITakesUpperEdge
    {
        public float TakenAtTop => 60;
    }

    private static JXToaster Spawn(string name, JXToaster.SpawnType type)
    {
        Templates.Add(name, static toaster =>
        {
            toaster.Add<JXToaster>();
            toaster.AddChild("Description").Add<Label>();
            toaster.Add<InfoToaster>();
        });
        return JXToaster.SpawnToaster(Templates.Find(name), UIScreenAnchor.Top, type)!;
    }
}
