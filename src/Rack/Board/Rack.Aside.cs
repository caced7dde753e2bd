namespace CoreRack;

public partial class Rack
{
    /// <summary>The player doesn't see it: it is one beside his own.</summary>
    public bool IsAside { get; private set; }

    /// <summary>
    /// A board beside the one that the player sees: it has its own level and chance, and nobody else hears what happens on
    /// it. It begins at once, and goes on with the boards' clock.
    /// </summary>
    public static Rack OpenAside(RackDef level, int seed, bool hasPictures = false)
    {
        var board = Templates.Build("Board aside", root =>
        {
            var rack = root.Add<Rack>();
            (rack.Notifications, rack.Locks, rack.Host) = (new RackNotifications { IsSilent = true }, new BusyLocks(), new RackHost());
            (rack.IsAside, rack.DisableGraphics) = (true, !hasPictures);
            root.Add<RackView>();
        }).Get<Rack>()!;
        board.Initialize(new LevelLoadParameters { _rackDefinition = level, _hintActualSeed = seed });
        board.Notifications.RaiseRackLoaded();
        return board;
    }
}
