using System.Globalization;
using static Stage.Ui;

/// <summary>The terms, to be accepted before the game goes on.</summary>
public class TOSAgreementDialog : ModalDialog, IHidesHud, IAsks<bool>, IHasLayout, IHardwareBackButtonHandler
{
    public Element Layout() => Dialog("rose", Say("TOS_Title"), Column(
        16, Space(440, 10), Text(Say("TOS_Body"), TextStyle.Body).Padded(20, 0),
        Button("white", Say("TOS_Read"), 200).Named("Read").OnClick(static () => WebViewDialog.Open(QLocManager.ToSURL, "terms")),
        Button("green", Say("TOS_Accept"), 260, 72).Named("Accept").OnEnter().OnClick(OnAccept)), 600);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Count("view");
    }

    public void OnAccept()
    {
        Count("accept");
        this.Answer(true);
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags) => flags.BackButtonEnabled = false;

    private static void Count(string what) =>
        StatManager.TrackCount("TOS", what, "TOS_Dialog", "", JXGameManager.AppVersion.ToString(CultureInfo.InvariantCulture), 1);
}
