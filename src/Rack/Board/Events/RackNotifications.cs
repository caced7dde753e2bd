namespace CoreRack;

/// <summary>
/// What happens on the board and in the level around it, for whoever wants to know. Handlers run at once, in the order in
/// which they subscribed; an error in one is logged, and the others hear of it all the same. Whoever subscribes also
/// unsubscribes when it is destroyed.
/// </summary>
public sealed partial class RackNotifications
{
    private readonly bool _isSilent;

    /// <summary>What has gathered pieces.</summary>
    public enum GatherType
    {
        None = 0,
        Seeker = 1,
        MagicBeam = 2,
        Bubble = 3,
        Badge = 4,
    }

    public enum RackAudioEventType
    {
        ConveyorStarted = 0,
        CameraShakeStarted = 1,
        RackTransitionOutStarted = 2,

        /// <summary>With the piece.</summary>
        PieceShrinkStarted = 3,
        PotDamage = 4,
        PotBreak = 5,

        /// <summary>With one of "pathStartMove", "pathEndOpen", "pathEndClose", "pathReached" and "pathRemoved".</summary>
        PathEvent = 6,
        PowerupOrbLanded = 7,
        BarrelBarrelSwap = 8,
    }

    /// <summary>Nobody hears the board: it is played without a person, or aside.</summary>
    public bool IsSilent
    {
        get => _isSilent || RackPlay.IsSimulating;
        init => _isSilent = value;
    }

    /// <summary>Those of the boards that the player sees, one after the other: features listen here from the start.</summary>
    public static RackNotifications Shown { get; private set; } = new();
}
