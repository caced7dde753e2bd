using static Stage.Ui;

namespace MarzelMatch.DLC;

/// <summary>Its seven looks.</summary>
public partial class DLCDialogViewModel
{
    private const float PictureHeight = 120;

    public Element Layout() => Drawn.From<DLCDialogViewModel>(nameof(State), static model => model.Look());

    private Element Look() => State switch
    {
        DLCDialogState.OutOfContent => Sheet("teal", "mail", OutOfContentLocKey,
            Row(14,
                Bar("green", DownloadProgressPercent, 330).ShowsShare(nameof(DownloadProgressPercent)),
                Text("", TextStyle.Figure).Shows(nameof(PercentInt), "{0} %")),
            Text("", TextStyle.Note).Shows(nameof(DownloadAmount)),
            Way("white", "DLC_Dialog_OutOfContent_Leave", StopWaiting)),
        DLCDialogState.OutOfStorage => Sheet("rose", "suitcase", "DLC_Dialog_OutOfStorage_Body",
            Row(16, Way("blue", "DLC_Dialog_OutOfStorage_Help", LaunchHelpPage), GoOn())),
        DLCDialogState.Offline => Sheet("teal", "no-connection", "DLC_Dialog_Offline_Body", GoOn()),
        DLCDialogState.EndOfContent => Sheet("gold", "harvest", EndOfContentLocKey, Way("green", GenericOk, CloseDialog).OnEnter()),
        DLCDialogState.RestartRequired => Sheet("green", "gift", RestartRequiredLocKey, Way("green", GenericRestart, Restart).OnEnter()),
        DLCDialogState.Forced =>
            Sheet("green", "letter-open", "DLC_Dialog_Forced_Body", Way("green", "DLC_Dialog_Forced_Accept", OnForcedAcceptButtonTap).OnEnter()),
        _ => Sheet("rose", "warning", "DLC_Dialog_Unknown_Body", GoOn()),
    };

    private Element Sheet(string ribbon, string picture, string textKey, params ReadOnlySpan<Element> below) => Notice(
        ribbon,
        QLoc.T("Dialogs", HeaderLocKey),
        [Icon(picture, PictureHeight), Text(QLoc.T2("Dialogs", textKey, "amount", MathF.Ceiling(StorageAmountRequiredMB))), .. below]);

    /// <summary>Where the game can't go on, it starts anew.</summary>
    private Element GoOn() => Way("green", ContinueOrRestartButtonLocKey, RestartRequired ? Restart : CloseDialog).OnEnter();

    private static Element Way(string colour, string textKey, Action chosen) => Button(colour, QLoc.T("Dialogs", textKey), 180, 60).OnClick(chosen);
}
