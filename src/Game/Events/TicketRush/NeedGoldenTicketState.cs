/// <summary>Says that it takes a ticket, to who has none and no chocolate either, where nobody sells one.</summary>
public sealed class NeedGoldenTicketState : JXGameState
{
    private JXGenericMultifunctionDialog? _dialog;

    public override void OnEnterState()
    {
        base.OnEnterState();
        JXHud.SetPursesUsable(false);
        if (_dialog.Exists()) return; // it was only covered
        _dialog = JXGenericDialog.OpenLocalized(
            "GoldenTicket_NeedTicket_Title", "GoldenTicket_NeedTicket_Description", "GoldenTicket_NeedTicket_Button", closeCallback: Leave);
        if (!_dialog.Exists()) Leave();
    }

    public override void OnExitState()
    {
        base.OnExitState();
        JXHud.SetPursesUsable(true);
    }
}
