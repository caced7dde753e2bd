using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>What acts between two turns, and in which order.</summary>
public partial class Rack
{
    private sealed record FeatureStep(Func<Rack, FeatureTurn> Turn, Func<Rack, bool> IsDue, Func<Rack, Action<bool>, IEnumerator> Run, Type? Feature = null)
    {
        public static FeatureStep Of<T>() where T : RackFeature => new(
            static rack => rack.RackDef.GetFeature<T>()?.Turn ?? FeatureTurn.None,
            static rack => rack.RackDef.GetFeature<T>() is { IsDue: true },
            static (rack, done) => rack.RackDef.GetFeature<T>()!.Act(done),
            typeof(T));

        public static FeatureStep Of(int place) => new(
            rack => rack.RackDef.Features[place].Turn,
            rack => rack.RackDef.Features[place].IsDue,
            (rack, done) => rack.RackDef.Features[place].Act(done),
            CoreRackSettings.FeatureList[place]);
    }

    private static readonly FeatureStep PathStep = FeatureStep.Of<RackFeaturePaths>();

    /// <summary>Those for whom it matters when the others act. The rest follows, in the order of the list of features.</summary>
    private static readonly FeatureStep[] OrderedSteps =
    [
        FeatureStep.Of<RackFeatureWitchDrops>(),
        FeatureStep.Of<RackFeatureWhirlpool>(),
        FeatureStep.Of<RackFeatureRovers>(),
        FeatureStep.Of<RackFeatureBalloonDrops>(),
        new(static _ => FeatureTurn.Always, static rack => rack.GetPlumpTarget() is { PlumpPending: true }, static (rack, done) => rack.EOT_Plumping(done)),
        FeatureStep.Of<RackFeatureTorches>(),
        FeatureStep.Of<RackFeatureFlags>(),
        FeatureStep.Of<RackFeatureMail>(),
        new(static _ => FeatureTurn.Always, static _ => true, static (rack, done) => rack.EOT_Matches(done)),
        FeatureStep.Of<RackFeatureTwister>(),
        FeatureStep.Of<RackFeatureConveyors>(),
        FeatureStep.Of<RackFeatureHorseshoes>(),
        new(static _ => FeatureTurn.AfterMove, static rack => rack.RackDef.Ghosts > 0, static (rack, done) => rack.EOT_Ghosts(done)),
        FeatureStep.Of<RackFeatureElectricPosts>(),
        FeatureStep.Of<RackFeatureRainbowSwirl>(),
        FeatureStep.Of<RackFeatureFrogs>(),
        FeatureStep.Of<RackFeatureBones>(),
        FeatureStep.Of<RackFeatureStompels>(),
        FeatureStep.Of<RackFeatureJitterbugs>(),
        FeatureStep.Of<RackFeatureMovableDraggers>(),
        PathStep,
        FeatureStep.Of<RackFeatureColorCell>(),
        FeatureStep.Of<RackFeaturePots>(),
    ];

    private static FeatureStep[]? _featureSteps;

    private static FeatureStep[] FeatureSteps => _featureSteps ??=
    [
        .. OrderedSteps,
        .. CoreRackSettings.FeatureList.Index()
            .Where(static feature => feature.Item.GetMethod(nameof(RackFeature.Act))!.DeclaringType != typeof(RackFeature) && !Array.Exists(OrderedSteps, step => step.Feature?.IsAssignableFrom(feature.Item) == true))
            .Select(static feature => FeatureStep.Of(feature.Index)),
    ];

    /// <summary>So often the order may begin anew; a feature that wants more would never let the player move again.</summary>
    private const int MostRounds = 100;

    private static readonly Action<CustomRoutine> ReportFailure = static routine =>
    {
        if (routine.Error is not { } error) return;
        StageLog.Error($"A step between two turns failed; the turn goes on without it: {routine}", error);
        routine.IsErrorHandled = true;
    };

    /// <summary>When each step acts: the same in all turns of a board.</summary>
    private FeatureTurn[]? _turnsOfSteps;

    /// <summary>The board has grown in this turn: what came to light has its first turn still before it.</summary>
    public bool HasGrownThisTurn { get; private set; }

    /// <summary>The features that act between two turns, in their order.</summary>
    public static IEnumerable<Type> FeaturesInOrder => FeatureSteps.Select(static step => step.Feature).OfType<Type>();

    private static bool Has<T>(Rack rack) where T : RackFeature => rack.RackDef.GetFeature<T>() is { IsEnabled: true };

    private static bool Waits(FeatureTurn turn, bool usedAMove, bool powerUpUsed) =>
        turn == FeatureTurn.Always || turn != FeatureTurn.None && (usedAMove || powerUpUsed && turn == FeatureTurn.AfterAction);

    /// <summary>Goes through the order from its beginning whenever a step has changed the board.</summary>
    private IEnumerator RunFeatureSteps(bool usedAMove, bool powerUpUsed)
    {
        var isAgain = true;
        Action<bool> done = again => isAgain = again;
        var turns = _turnsOfSteps ??= Array.ConvertAll(FeatureSteps, step => step.Turn(this));
        var waits = Array.ConvertAll(turns, turn => Waits(turn, usedAMove, powerUpUsed));
        var piecesWait = usedAMove;

        for (var round = 0; isAgain && !ActionManager.IsShuttingDown; round++) // who skips the end of a won level leaves the board as it is
        {
            if (round == MostRounds)
            {
                StageLog.Error($"The turn of level {RackDef.LevelName} is ended: its features have had {MostRounds} looks at the board.");
                yield break;
            }

            isAgain = false;
            while (RackIsBusy(0)) yield return null;
            TargetScoreMgr.FloatScores();
            if (RackDef.GetFeature<RackFeatureRevealCells>() is { IsEnabled: true } hidden && Attempt(hidden.StartsNow)) RevealPending = true;
            if (RevealPending)
            {
                RevealPending = false;
                HasGrownThisTurn = true;
                RackActionRevealCells.QueueAction(this, null);
                while (RackIsBusy(0)) yield return null;
            }

            for (var i = 0; i < FeatureSteps.Length && !isAgain; i++)
            {
                var step = FeatureSteps[i];
                if (!waits[i] || !IsDue(step)) continue;
                if (turns[i] != FeatureTurn.Always) waits[i] = false;
                yield return Shielded(step.Run(this, done));
            }

            if (isAgain) continue;
            if (LumaraCanTrigger())
            {
                yield return Shielded(EOT_Lumara());
                while (LegendModeActive) yield return null;
                isAgain = true;
                waits[Array.IndexOf(FeatureSteps, PathStep)] = true;
                continue;
            }

            if (piecesWait) Attempt(() => EndOfTurnForPieces(true));
            piecesWait = false;
            if (CountdownTriggeredPieces.Count > 0) yield return Shielded(EOT_CountdownTriggered(done));
            if (isAgain) continue;
            if (usedAMove && Has<RackFeatureFireballs>(this)) yield return Shielded(EOT_Fireball(done));
            if (isAgain) continue;
            if (RackDef.GetFeature<RackFeatureRope>() is { IsEnabled: true } rope) rope.ResetDividers();
            Attempt(() => EndOfTurnForCells(usedAMove));
        }
    }

    /// <summary>What fails in there ends alone: the other steps follow, and the player gets the board back.</summary>
    private static CustomRoutine Shielded(IEnumerator steps)
    {
        var routine = CustomRoutine.Wrap(steps);
        routine.OnFinished(ReportFailure);
        return routine;
    }

    /// <summary>As <see cref="Attempt(Func{bool})"/>, for what is asked dozens of times a turn.</summary>
    private bool IsDue(FeatureStep step)
    {
        try
        {
            return step.IsDue(this);
        }
        catch (Exception error)
        {
            ReportStep(error);
            return false;
        }
    }

    private static void Attempt(Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            ReportStep(error);
        }
    }

    private static bool Attempt(Func<bool> step)
    {
        try
        {
            return step();
        }
        catch (Exception error)
        {
            ReportStep(error);
            return false;
        }
    }

    private static void ReportStep(Exception error) => StageLog.Error("A step between two turns failed; the turn goes on without it.", error);
}
