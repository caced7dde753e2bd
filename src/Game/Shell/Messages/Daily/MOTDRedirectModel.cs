namespace Orvane.Qkit.Model.MOTD;

/// <summary>Leads to a page.</summary>
public sealed class MOTDRedirectModel : MOTDModel
{
    public override bool IsEligible() =>
        MOTDManager.Instance.OrNull() is { Redirect: not null } manager && (manager.CooldownExpiration < 1 || HasRested(manager));

    public override void ButtonAction()
    {
        if (MOTDManager.Instance.OrNull() is not { } manager) return;
        Rest(manager);
        manager.PerformRedirection();
    }
}
