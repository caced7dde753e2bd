using Orvane.Qkit.QLocalization;
using Stage;
using Xunit;

namespace Tests;

/// <summary>What Marzel explains in passing is heard by everybody, also by who has no time for it now.</summary>
public class SpokenLessonTests : SavedGameTest
{
    private const string Lesson = "FTUE_FirstSugar";

    private readonly HeadlessHost _host = new();

    private static bool IsHeard => JXQuestManager.IsQuestComplete(Lesson);

    private static RoomSpeechBubbleManager? Marzel => RoomSpeechBubbleManager.Instance.OrNull();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoPlaysOnHearsItWhenHeIsHomeAgain(bool isKilled)
    {
        Start(static () => Preferences.Set(TosManager.SeenHere, 1));
        GoHome();
        JXInventoryManager.Instance!.Add(JXInventoryManager.CurrencyInventoryName, "sugar", 1, "test");
        Assert.True(LevelNodesBarState.TryLevelStart(DevLoadingManager.GetLevelFromName("1")));
        Until(static () => GameSession.RackView.OrNull() is { CanMove: true });
        _host.Run(600);
        Assert.False(IsHeard);
        if (isKilled)
        {
            Save();
            Start(static () => Preferences.Set(TosManager.SeenHere, 1));
        }

        GoHome();
        Until(static () =>
            Marzel is { IsSpeaking: true } && World.Get<RoomSpeechBubble>()!.Object.GetBelow<Label>(true)!.Text == QLoc.T2("Dialogs", Lesson + "_1"));
        Assert.False(IsHeard);

        // What covers him cuts him off: he begins again behind it.
        JXGenericDialog.OpenLocalized("BLOB_Corrupted_Title", "BLOB_Lost_Body", "DLC_Button_Ok", null, null, null, true);
        Until(static () => Marzel is { IsSpeaking: false });
        _host.Run(600);
        Assert.Equal((false, false), (IsHeard, JXQuestManager.Instance!.IsFTUEActive())); // and keeps nobody waiting meanwhile
        JXUIManager.Instance!.ForceCloseAllDialogs();
        Until(static () => IsHeard);
        Assert.True(Marzel!.IsSpeaking);
    }

    private void GoHome()
    {
        Until(static () => World.Get<MainMenuHudController>() is { PlayButton.IsActiveInScene: true } || TransitionManager.Instance is { IsGameState: true });
        TransitionManager.Instance!.TransitionToRoom();
        Until(static () => GlobalHelper.IsInRoomState() && !TransitionManager.Instance!.IsALoadingScreenActive());
    }

    private void Until(Func<bool> condition) => Assert.True(_host.RunUntil(condition, 3600));
}
