using static Stage.Ui;

namespace Game.AdStop;

/// <summary>After the ad-free pack was bought: what it means.</summary>
public class AdStopConfirmationDialog : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    public Element Layout() => Notice(
        "teal", Say("AdStop_Confirmation_Title"),
        Icon("quince-ball-asleep", 170),
        Text(Say("AdStop_Confirmation_Body"), TextStyle.Lead).Sized(460),
        Button("green", Say("OK"), 220, 72).OnEnter().OnClick(OnOkayCTAPress));

    public void OnOkayCTAPress() => CloseDialog();

    public void OnHardwareBackButtonPressed(BackButtonFlags flags) => CloseDialog();

    private void CloseDialog() => Dialogs.Close(this);
}
