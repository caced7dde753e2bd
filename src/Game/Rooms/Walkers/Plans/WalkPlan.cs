/// <summary>
/// Where people go in a painted room, in units of the painting. The ways are lines from bend to bend, "door a b, b c"; each way can be walked in both
/// directions. Whoever lives in the room has such a net of ways for himself, with his own spots beside the bends.
/// </summary>
public sealed record WalkPlan(string Room, WalkBend[] Bends, string Ways, WalkSpot[] Spots);

public sealed record WalkBend(string Name, float X, float Y);

/// <summary>Somewhere to do something, beside a bend.</summary>
public sealed record WalkSpot(Inhabitant Who, string Bend, float X, float Y, Occupation Does)
{
    /// <summary>What stands there must have been bought.</summary>
    public string Thing { get; init; } = "";

    /// <summary>It is broken, and an order has it repaired: until then somebody works there.</summary>
    public bool IsRepair { get; init; }

    /// <summary>One looks to the left while one is busy there.</summary>
    public bool Left { get; init; }

    /// <summary>The height of the floor that it is as near as, if one isn't on the floor there.</summary>
    public float? Foot { get; init; }

    /// <summary>The picture of what one has with him there.</summary>
    public string Tool { get; init; } = "";
}

/// <summary>For whom a net of ways is.</summary>
public enum Inhabitant
{
    Marzel,
    Visitors,
    Quince,
}

public enum Occupation
{
    /// <summary>For what the player may buy next.</summary>
    Imagine,
    Look,
    Work,
    Sit,
    Talk,
    Sleep,
}
