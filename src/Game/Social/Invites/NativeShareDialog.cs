using static Stage.Ui;

/// <summary>An invitation for somebody who isn't there yet: the player copies it, and sends it in his own way.</summary>
/// <param name="from">What has led to it; it is counted.</param>
public sealed class NativeShareDialog(string from) : ModalDialog, IHasLayout
{
    private const float Width = 560;

    private Label _note = null!;

    public static NativeShareDialog Example => new("maphud");

    public Element Layout() => Dialog("teal", Say("Share_Title"), Column(
        18, Space(0, 8), PageView.Marzel(Say("Share_Body")), Frame("well", 22, 14, Text(NativeShare.Invitation).AsWritten().Sized(Width, 84)),
        Button("green", Say("Share_Copy"), 240, 72).Named("Copy").OnEnter().OnClick(OnClickShare),
        Text(" ", TextStyle.Note).With<Label>(note => _note = note)), 760).CanClose(countedAs: "click_close");

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        this.CountAs("share_native_invite", from);
    }

    private void OnClickShare()
    {
        this.Count("click_share");
        NativeShare.Share(NativeShare.Invitation);
        _note.Text = Say("Share_Copied");
    }
}
