/*
 * Shows a picture of each gadget the powerup manager lists, and none if there is no manager. Setup
 * records that the news was seen, and OnClose opens the main board, so closing it by any way leads
 * there.
 */
using static Stage.Ui;

/// <summary>From now on the workshop makes gadgets. The board itself comes next.</summary>
public sealed class OrderBoardPowerupMOTDDialog : ModalDialog, IHidesHud, IHasLayout
{
    public Element Layout() => Notice(
        "gold", Say("OB_Gadgets_Title"),
        Row(16, [.. (OrderBoardPowerupManager.Instance.OrNull()?.ObPowerupList ?? []).Select(static gadget => OrderBoardGadgets.PictureOf(gadget, 110))]),
        Text(Say("OB_Gadgets_Body"), TextStyle.Lead).Sized(460), Button("green", Say("OK"), 180, 64).OnEnter().OnClick(OnCTAPressed));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        // Set before the save is requested, so that it is included. The main board holds back its
        // lesson on gadgets until this is true.
        OrderBoardProgressManager.Instance.OrNull()?.HasSeenV2MOTD = true;
        JXGameManager.RequestSaveUserBlob();
        StatManager.TrackCount("dialog", "obv2_motd", "", "view", 1);
    }

    public override void OnClose()
    {
        base.OnClose();
        OrderBoardProgressManager.Instance.OrNull()?.ShowEventMainDialog("");
    }

    private void OnCTAPressed()
    {
        StatManager.TrackCount("dialog", "obv2_motd", "click_ok", 1);
        Dialogs.Close(this);
    }
}
