namespace Orvane.Qkit.Model.MOTD;

/// <summary>Leads to the offers of others.</summary>
public sealed class MOTDRedirectToOfferwallModel : MOTDModel
{
    public override bool IsEligible() => TapjoyOfferwallManager.IsOfferwallEnabled && TapjoyOfferwallManager.Instance.OrNull() is { IsTapjoyConnected: true };

    public override void ButtonAction()
    {
        if (MOTDManager.Instance.OrNull() is not { } manager) return;
        Rest(manager);
        JXUIManager.Instance.OrNull()?.CloseDialogByType<MOTDDialog>();
        if (!Packages.IsOnline) ModalDialog.DoModal<OfflineDialog>();
        else if (IsEligible()) TapjoyOfferwallManager.Instance.OrNull()?.ShowOfferwallFromHud();
    }
}
