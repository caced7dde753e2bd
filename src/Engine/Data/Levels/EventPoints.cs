/// <summary>For which levels of a kind live events give something.</summary>
public enum EventPoints
{
    /// <summary>The newest one that isn't won yet.</summary>
    Newest,

    /// <summary>Each that isn't won yet. Events about the journey leave them out.</summary>
    FirstWin,

    /// <summary>Each, as long as a setting of its mode allows it.</summary>
    Always,

    None,
}
