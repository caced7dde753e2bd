namespace CoreRack;

/// <summary>What flies over the board. It is only seen: who has sent it waits as long, and knows what happens when it arrives.</summary>
public partial class RackSigns
{
    /// <summary>An orb flies in a high bow from a place to another, in so many seconds. Without a shadow it is a bubble, which swells on its way.</summary>
    public event Action<string, Vector2, Vector2, float, bool>? OrbThrown;
    public void RaiseOrbThrown(string template, Vector2 from, Vector2 to, float seconds, bool hasShadow = true) =>
        OrbThrown.Tell(template, from, to, seconds, hasShadow);

    /// <summary>An orb flies to a piece, in a bow to one side.</summary>
    public event Action<OrbFlight>? OrbSent;
    public void RaiseOrbSent(OrbFlight orb) => OrbSent.Tell(orb);

    /// <summary>Something flies straight ahead, and is gone where it arrives. It may slow down on its way.</summary>
    public event Action<string, Vector2, Vector2, float, bool>? ThingShot;
    public void RaiseThingShot(string template, Vector2 from, Vector2 to, float seconds, bool slowsDown = false) =>
        ThingShot.Tell(template, from, to, seconds, slowsDown);

    /// <summary>A missile flies in a wide bow.</summary>
    public event Action<string, Vector2, Vector2, float>? MissileSent;
    public void RaiseMissileSent(string template, Vector2 from, Vector2 to, float seconds) => MissileSent.Tell(template, from, to, seconds);
}
