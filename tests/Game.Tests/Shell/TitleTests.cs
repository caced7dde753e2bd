using Stage;
using Xunit;

namespace Tests;

public class TitleTests : GameTest
{
    [Fact]
    public void TheMusicIsSwitchedOffAndEscapeLeadsBackAndOut()
    {
        StartGame();
        Host.Run(60);
        Click("Settings");
        Until(() => World.Get<GameSettingsDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Click(World.Get<GameSettingsDialog>()!.Object.AllBelow<Toggle>()[0].Object);
        Assert.False(GameSounds.musicEnabled);

        PressEscape();
        Until(() => !World.Get<GameSettingsDialog>().Exists());
        PressEscape();
        Until(() => World.Get<JXGenericMultifunctionDialog>().Exists());
    }

    [Fact]
    public void TheDataMayAskForAnotherTitle()
    {
        StartGame();
        JXProtoDatabase.GetSettingRedirect =
            static name => name.StartsWith("landingpage_", StringComparison.Ordinal) ? new ProtoSetting { stringValue = "ON" } : null;
        var title = Templates.Find(LandingTemplates.LandingHud)!.Copy();
        Host.Run(5);
        Assert.Equal((false, true), (title.Child("Scene")!.IsActive, title.Child("Fair")!.IsActive));
        Assert.Equal("home", title.Get<LandingPageViewModel>()!.Background);
        Assert.Equal("LandingScreen-subtitle-logo_en_US", title.Get<LandingPageViewModel>()!.LocaleSprite);
    }

    [Fact]
    public void OnePressLeadsWhoeverIsNewToTheFirstBoard()
    {
        BeginAsSomebodyNew();
        Until(static () => GameSession.Rack.OrNull() is { RackDef.Level.levelNum: 1 });
    }

    [Fact]
    public void InAnUprightWindowTheNoticeStandsBelowMarzel()
    {
        LookAtTheNotice();
        Screen.Resize(800, 1200);
        Host.Run(10);
        Assert.True(
            Find("Accept")!.Parent!
                .AllBelow<Label>()
                .Max(static line => line.Object.Position.Y) < World.All<FigureWidget>().Min(static figure => figure.Object.Position.Y));
    }

    [Fact]
    public void NobodyIsLeftInTheDarkWhoGoesHomeWhileTheTitleFades()
    {
        BeginAsSomebodyNew();
        Host.Run(30);
        TransitionManager.Instance!.TransitionToRoom();
        Until(static () => TransitionManager.Instance is { IsRoomState: true } && World.Find("CameraFade") == null);
    }

    [Fact]
    public void WhoIsInTheCircleIsntAskedToJoinItWhileHeIsBeingSignedIn()
    {
        StartGame();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(12);
        Assert.Equal((true, false), (IsAsked(0), IsAsked(1)));

        static bool IsAsked(int hasJoined)
        {
            Preferences.Set(MarzelMatch.SocialAuth.SocialAuthFacebookChannel.FacebookEnabledKey, hasJoined);
            var title = World.Get<MainMenuHudController>()!;
            title.SetState(MainMenuHudController.LandingPageState.Offline);
            title.SetState(MainMenuHudController.LandingPageState.NoFBNoDLC);
            return title.ConnectButton!.IsActive;
        }
    }

    private void BeginAsSomebodyNew()
    {
        LookAtTheNotice();
        Click("Accept");
    }

    private void LookAtTheNotice()
    {
        Host = new HeadlessHost();
        Scenes.Load(JXBootstrap.Scene);
        Until(static () => Find("Accept") is { IsActiveInScene: true });
        Host.Run(60);
    }

    private static void PressEscape()
    {
        Input.Report(new(InputEventKind.KeyDown, Key: Key.Escape));
        Input.Report(new(InputEventKind.KeyUp, Key: Key.Escape));
        Host.Run(1);
    }
}
