using static Stage.Ui;

/// <summary>Two saved games of one player: he chooses the one with which he goes on. There is no way around it, and no way to lose by accident.</summary>
[Dialog(ViewModel = typeof(MarzelCloudSyncResolveViewModel))]
public class JXCloudSyncResolveDialog : Component, IHasLayout, IHardwareBackButtonHandler
{
    private const float CardWidth = 292;

    private bool _disableBackground;

    public static void OpenExample() => ShowExample<JXCloudSyncResolveDialog>();

    public Element Layout() => Dialog("teal", Say("BlobSelection_Title"), Stack(Choice(), Question()), 760);

    public void OnHardwareBackButtonPressed(BackButtonFlags flags) => flags.CloseDialogInEngine = flags.ReportDialogDismissed = flags.BackButtonEnabled = false;

    /// <summary>The map stays behind it, also when the choice comes late.</summary>
    protected override void OnFirstRun()
    {
        if (JXGameStateManager.Instance.OrNull() is not { CurrentState: not MainMenuState } || UIStateManager.Instance.OrNull() is not { } screens) return;
        _disableBackground = screens._disableBackground;
        screens._disableBackground = false;
        screens.PushUIState<WaitForJXGameStateUIState>();
    }

    protected override void OnDestroyed()
    {
        if (UIStateManager.Instance.OrNull() is { } screens) screens._disableBackground = _disableBackground;
    }

    protected static void ShowExample<T>() where T : JXCloudSyncResolveDialog =>
        JXUIManager.Instance.OrNull()?.OpenCustomDialog<T>()?.Get<MarzelCloudSyncResolveViewModel>()?.Initialize(
            null,
            [
                new JsonMap { ["level"] = 23, ["gold"] = 140 }, new JsonMap { ["level"] = 11, ["gold"] = 310, ["lastPlayedDelta"] = 90_000L },
                (Action<bool>)(static _ => { })
            ]);

    private static string Say(string key) => QLoc.T("Dialogs", key);

    private static Element Choice() => Column(
        16, Space(640, 4), Text(Say("BlobSelection_Body"), TextStyle.Lead).Padded(24, 0), Space(0, 2),
        Row(20,
            Card(
                0, "BlobSelection_Local", nameof(MarzelCloudSyncResolveViewModel.LocalPicture), nameof(MarzelCloudSyncResolveViewModel.IsLocalAhead),
                nameof(MarzelCloudSyncResolveViewModel.KeepLocal)),
            Card(
                1, "BlobSelection_Remote", nameof(MarzelCloudSyncResolveViewModel.RemotePicture),
                nameof(MarzelCloudSyncResolveViewModel.IsRemoteAhead), nameof(MarzelCloudSyncResolveViewModel.KeepRemote))))
        .ShownIf(nameof(MarzelCloudSyncResolveViewModel.IsChoosing));

    private static Element Card(int side, string place, string picture, string isAhead, string keep) => Column(
        14,
        Frame("panel-medium", 16, 18, Column(
            7,
            Icon("orchard-card", 146).ShowsPicture(picture),
            Text(Say(place), TextStyle.Note),
            Value(
                Text("", TextStyle.Headline), nameof(MarzelCloudSyncResolveViewModel.ShownLevels), side,
                QLoc.T2("Dialogs", "BlobSelection_Level", "number", "{0}")),
            Row(8, Icon("coin", 30), Value(Text("", TextStyle.Figure), nameof(MarzelCloudSyncResolveViewModel.getCoins), side)),
            Value(Text("", TextStyle.Note), nameof(MarzelCloudSyncResolveViewModel.LastPlayedWords), side)))
            .Over(.5f, 0,
                Stack(Chip("green", Say("BlobSelection_Ahead"), "star", 34).ShownIf(isAhead)).ShownIf(nameof(MarzelCloudSyncResolveViewModel.IsOneAhead)))
            .Sized(CardWidth),
        Stack(
            Button("green", Say("BlobSelection_Keep"), 240, 68).Calls(keep).ShownIf(isAhead),
            Button("white", Say("BlobSelection_Keep"), 240, 68).Calls(keep).ShownIf(isAhead, true)));

    private static Element Question() => Column(
        20, Space(640, 10), Icon("warning", 84),
        Text("", TextStyle.Lead).Shows(nameof(MarzelCloudSyncResolveViewModel.Warning)).Padded(40, 0),
        Button("green", Say("BlobSelection_Cancel"), 280, 72).OnEnter().Calls(nameof(MarzelCloudSyncResolveViewModel.Cancel)),
        Button("white", Say("BlobSelection_Confirm"), 240).Calls(nameof(MarzelCloudSyncResolveViewModel.Confirm)))
        .ShownIf(nameof(MarzelCloudSyncResolveViewModel.IsChoosing), true);

    /// <summary>One of the two values that stand in a list.</summary>
    private static Element Value(Element text, string property, int side, string format = "") => text.Do(built =>
        built.GetBelow<Label>(true)!.Object.Add<UILabelBinder>(binder => (binder.bindProperties, binder.stringFormat) = ([new(property, side)], format)));
}
