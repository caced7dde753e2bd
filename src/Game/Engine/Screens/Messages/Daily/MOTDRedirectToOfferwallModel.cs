namespace Orvane.Qkit.Model.MOTD;

/// <summary>Leads to the offers of others. There are none yet, so nobody gets such a message.</summary>
public sealed class MOTDRedirectToOfferwallModel : MOTDModel
{
    public override bool IsEligible() => false;
}
