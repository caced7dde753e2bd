/// <summary>When an event has something to say around a level. The names end the keys of its texts: "GatherEvent001_PreLevel".</summary>
public enum EventMoment
{
    /// <summary>Before a level that counts.</summary>
    PreLevel,

    /// <summary>The player asks to leave it, or to begin again.</summary>
    Quit,

    /// <summary>He has no moves left, or only rests.</summary>
    DesperateBuy,

    /// <summary>The level is lost.</summary>
    Lost,
}
