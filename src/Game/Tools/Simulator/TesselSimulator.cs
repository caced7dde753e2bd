/// <summary>Plays levels without a person. Its flags tell the whole game that nobody looks or listens.</summary>
public sealed class TesselSimulator : Component
{
    public enum AIMode
    {
        Predictive = 0,
        LookAhead = 1,
        Destructive = 2,
        AdvancedDestructive = 3,
        Patterns = 4,
    }

    public enum SimulatorPhaseEnum
    {
        None = 0,
        Loading = 1,
        Waiting = 2,
        Thinking = 3,
        ReadyToMove = 4,
        Moving = 5,
    }

    public const string ObjectName = RackInputLog.ObjectName;

    private static TesselSimulator? _instance;

    public static bool IsSimulating
    {
        get => RackPlay.IsSimulating;
        set => RackPlay.IsSimulating = value;
    }

    /// <summary>Pieces get no pictures.</summary>
    public static bool DisableGraphics
    {
        get => RackPlay.DisableGraphics;
        set => RackPlay.DisableGraphics = value;
    }

    /// <summary>The run is to find out whether levels can be won at all.</summary>
    public static bool VerifyWinnable
    {
        get => RackPlay.VerifyWinnable;
        set => RackPlay.VerifyWinnable = value;
    }
    public int CurrentGameSeed;
    public int MovesPlayed;
    public int BonusMoves;
    public SimulatorSettings? settings;
    public SimulatorFixer? fixer;

    public static TesselSimulator? Instance => _instance.OrNull() ?? (_instance = World.Find(ObjectName)?.Get<TesselSimulator>());

    public bool IsAwake { get; set; }
    public SimulatorPhaseEnum SimulatorPhase { get; set; }

    /// <summary>The moves of the current decision and what they are worth.</summary>
    public SimulatorMoveSet? NextMove => Decision?.Invoke();

    /// <summary>Who plays describes his decision only if somebody asks.</summary>
    public Func<SimulatorMoveSet?>? Decision { get; set; }

    /// <summary>Moves are tried out and taken back: no trial ends the game.</summary>
    public bool IsTryingAMove => SimulatorPhase == SimulatorPhaseEnum.Thinking;

    protected override void OnCreated()
    {
        fixer = Object.GetOrAdd<SimulatorFixer>();
        IsAwake = true;
    }
}
