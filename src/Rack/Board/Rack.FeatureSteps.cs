using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>What acts between two turns, and in which order.</summary>
public partial class Rack
{
    /// <summary>The turn of a feature, found by its place in the list of features, or something that the board itself does.</summary>
    private sealed record FeatureStep(Type? Feature, int Place = -1)
    {
        private FeatureTurn _turn;
        private Func<Rack, bool> _isDue = static _ => false;
        private Func<Rack, Action<bool>, IEnumerator> _run = static (_, _) => NoWait();

        public static FeatureStep OfBoard(FeatureTurn turn, Func<Rack, bool> isDue, Func<Rack, Action<bool>, IEnumerator> run) =>
            new(null, -1) { _turn = turn, _isDue = isDue, _run = run };

        public FeatureTurn GetTurn(Rack rack) => Place < 0 ? _turn : rack.RackDef.Features[Place].Turn;

        public bool IsDue(Rack rack) => Place < 0 ? _isDue(rack) : rack.RackDef.Features[Place].IsDue;

        public IEnumerator Run(Rack rack, Action<bool> done) => Place < 0 ? _run(rack, done) : rack.RackDef.Features[Place].Act(done);
    }

    /// <summary>Those for whom it matters when the others act. The rest follows, in the order of the list of features.</summary>
    private static readonly FeatureStep[] OrderedSteps =
    [
        new(typeof(RackFeatureWitchDrops)),
        new(typeof(RackFeatureWhirlpool)),
        new(typeof(RackFeatureRovers)),
        new(typeof(RackFeatureBalloonDrops)),
        FeatureStep.OfBoard(FeatureTurn.Always, static rack => rack.GetPlumpTarget() is { PlumpPending: true }, static (rack, done) => rack.EOT_Plumping(done)),
        new(typeof(RackFeatureTorches)),
        new(typeof(RackFeatureFlags)),
        new(typeof(RackFeatureMail)),
        FeatureStep.OfBoard(FeatureTurn.Always, static _ => true, static (rack, done) => rack.EOT_Matches(done)),
        new(typeof(RackFeatureTwister)),
        new(typeof(RackFeatureConveyors)),
        new(typeof(RackFeatureHorseshoes)),
        FeatureStep.OfBoard(FeatureTurn.AfterMove, static rack => rack.RackDef.Ghosts > 0, static (rack, done) => rack.EOT_Ghosts(done)),
        new(typeof(RackFeatureElectricPosts)),
        new(typeof(RackFeatureRainbowSwirl)),
        new(typeof(RackFeatureFrogs)),
        new(typeof(RackFeatureBones)),
        new(typeof(RackFeatureStompels)),
        new(typeof(RackFeatureJitterbugs)),
        new(typeof(RackFeatureMovableDraggers)),
        new(typeof(RackFeaturePaths)),
        new(typeof(RackFeatureColorCell)),
        new(typeof(RackFeaturePots)),
    ];

    private static FeatureStep[]? _featureSteps;

    private static FeatureStep[] FeatureSteps => _featureSteps ??=
    [
        .. OrderedSteps.Select(static step => step with { Place = CoreRackSettings.FeatureList.FindIndex(feature => step.Feature?.IsAssignableFrom(feature) == true) }),
        .. CoreRackSettings.FeatureList.Index()
            .Where(static feature => feature.Item.GetMethod(nameof(RackFeature.Act))!.DeclaringType != typeof(RackFeature) && !Array.Exists(OrderedSteps, step => step.Feature?.IsAssignableFrom(feature.Item) == true))
            .Select(static feature => new FeatureStep(feature.Item, feature.Index)),
    ];

    /// <summary>So often the order may begin anew; a feature that wants more would never let the player move again.</summary>
    private const int MostRounds = 100;

    private static readonly Action<CustomRoutine> ReportFailure = static routine =>
    {
        if (routine.Error is not { } error) return;
        ReportStep(error);
        routine.IsErrorHandled = true;
    };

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
        var waits = Array.ConvertAll(FeatureSteps, step => Waits(step.GetTurn(this), usedAMove, powerUpUsed));
        var piecesWait = usedAMove;

        for (var round = 0; isAgain && !ActionManager.IsShuttingDown; round++) // who skips the end of a won level leaves the board as it is
        {
            if (round == MostRounds)
            {
                StageLog.Error($"The turn of level {RackDef.LevelName} is ended: its features have had {MostRounds} looks at the board.");
                yield break;
            }

            isAgain = false;
            yield return WaitWhileBusy();
            TargetScoreMgr.FloatScores();
            if (RackDef.GetFeature<RackFeatureRevealCells>() is { IsEnabled: true } hidden && Attempt(hidden.StartsNow)) RevealPending = true;
            if (RevealPending)
            {
                RevealPending = false;
                HasGrownThisTurn = true;
                RackActionRevealCells.QueueAction(this, null);
                yield return WaitWhileBusy();
            }

            for (var i = 0; i < FeatureSteps.Length && !isAgain; i++)
            {
                var step = FeatureSteps[i];
                if (!waits[i] || !IsDue(step)) continue;
                if (step.GetTurn(this) != FeatureTurn.Always) waits[i] = false;
                yield return Shielded(step.Run(this, done));
            }

            if (isAgain) continue;
            if (LumaraCanTrigger())
            {
                yield return Shielded(EOT_Lumara());
                while (LegendModeActive) yield return null;
                isAgain = true;
                waits[Array.FindIndex(FeatureSteps, static step => step.Feature == typeof(RackFeaturePaths))] = true;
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

    /// <summary>
    /// What fails in there ends alone: the other steps follow, and the player gets the board back. It begins in here, since most have nothing to wait for
    /// and need no routine of their own. What is given back is to be yielded.
    /// </summary>
    private static object Shielded(IEnumerator steps)
    {
        try
        {
            if (!steps.MoveNext()) return Task.CompletedTask;
        }
        catch (Exception error)
        {
            ReportStep(error);
            return Task.CompletedTask;
        }

        var routine = CustomRoutine.Of(GoOn(steps));
        routine.OnFinished(ReportFailure);
        return routine;
    }

    /// <summary>The steps of somebody who has taken his first one.</summary>
    private static IEnumerator GoOn(IEnumerator steps)
    {
        using var end = steps as IDisposable;
        do yield return steps.Current;
        while (steps.MoveNext());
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
