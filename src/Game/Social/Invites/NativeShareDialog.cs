using static Stage.Ui;

/// <summary>An invitation for somebody who isn't there yet: the player copies it, and sends it in his own way.</summary>
public sealed class NativeShareDialog : ModalDialog, IHasLayout
{
    private const float Width = 560;

    private Label _note = null!;

    public Element Layout() => Dialog("teal", Say("Share_Title"), Column(
        18, Space(0, 8), PageView.Marzel(Say("Share_Body")), Frame("well", 22, 14, Text(NativeShare.Invitation).AsWritten().Sized(Width, 84)),
        Button("green", Say("Share_Copy"), 240, 72).Named("Copy").OnEnter().OnClick(OnClickShare),
        Text(" ", TextStyle.Note).With<Label>(note => _note = note)), 760).CanClose();

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        Count("view");
    }

    private static void Count(string what) => StatManager.TrackCount("dialog", "share_native_invite", what, "tabbed_hud", 1);

    private void OnClickShare()
    {
        Count("click_share");
        NativeShare.Share(NativeShare.Invitation);
        _note.Text = Say("Share_Copied");
    }
}
