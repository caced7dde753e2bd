using System.Collections;

/// <summary>More moves, what comes with them, and how they are paid.</summary>
public class DesperateBuyPackage(string type)
{
    public delegate IEnumerator ChargeAndGrantCallback(DesperateBuyPackage package, Action<DesperateBuyResult> completed);

    /// <summary>The kind of offer that made it.</summary>
    public string type = type;

    public List<ProtoPowerup> powerups = [];

    /// <summary>Packs of the store that are shown beside it.</summary>
    public List<string> packs = [];

    public int originalCost;
    public int discount;

    /// <summary>Fills the dialog: a <see cref="BaseDesperateBuyUI"/>.</summary>
    public Type display = typeof(BaseDesperateBuyUI);

    public ChargeAndGrantCallback? chargeAndGrantCallback;
    public StatParameters? statData;

    public int FinalCost => originalCost - discount;

    public IEnumerator ChargeAndGrant(Action<DesperateBuyResult> completed)
    {
        if (chargeAndGrantCallback != null) yield return chargeAndGrantCallback(this, completed);
    }
}
