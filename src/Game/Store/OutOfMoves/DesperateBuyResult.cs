/// <summary>What became of paying for more moves.</summary>
public enum DesperateBuyResult
{
    success = 0,

    /// <summary>Something else goes on, such as a way to more gold.</summary>
    fail = 1,

    /// <summary>The level is over.</summary>
    failandrestart = 2,

    /// <summary>Another offer may do.</summary>
    ad_dismissed = 3,
    offline = 4,
}
