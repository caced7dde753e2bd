using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>What acts between two turns, and in which order.</summary>
public partial class Rack
{
    /// <summary>The turn of a feature, found by its place in the list of features, or something that the board itself does.</summary>
    private sealed record FeatureStep(Type? Feature, int Place = -1)
    {
        private FeatureTurn? _turn;
        private Func<Rack, bool> _isDue = static _ => false;
        private Func<Rack, Action<bool>, IEnumerator> _run = static (_, _) => NoWait();

        public static FeatureStep OfBoard(FeatureTurn turn, Func<Rack, bool> isDue, Func<Rack, Action<bool>, IEnumerator> run) =>
            new(null, -1) { _turn = turn, _isDue = isDue, _run = run };

        /// <summary>The same on all boards.</summary>
        public FeatureTurn GetTurn(Rack rack) => _turn ??= Place < 0 ? FeatureTurn.None : rack.RackDef.Features[Place].Turn;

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
        .. OrderedSteps.Select(static step =>
            step with { Place = CoreRackSettings.FeatureList.FindIndex(feature => step.Feature?.IsAssignableFrom(feature) == true) }),
        .. CoreRackSettings.FeatureList.Index()
            .Where(static feature =>
                feature.Item.GetMethod(nameof(RackFeature.Act))!.DeclaringType != typeof(RackFeature)
                    && !Array.Exists(OrderedSteps, step => step.Feature?.IsAssignableFrom(feature.Item) == true))
            .Select(static feature => new FeatureStep(feature.Item, feature.Index)),
    ];

    private bool[]? _waitingSteps;

    /// <summary>A step has changed the board: all begin anew.</summary>
    private bool _looksAgain;
    private Action<bool>? _onStepDone;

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
        var (steps, waits, piecesWait) = (FeatureSteps, _waitingSteps ??= new bool[FeatureSteps.Length], usedAMove);
        var done = _onStepDone ??= again => _looksAgain = again;
        for (var i = 0; i < steps.Length; i++) waits[i] = Waits(steps[i].GetTurn(this), usedAMove, powerUpUsed);

        _looksAgain = true;
        for (var round = 0; _looksAgain && !ActionManager.IsShuttingDown; round++) // who skips the end of a won level leaves the board as it is
        {
            if (round == MostRounds)
            {
                StageLog.Error($"The turn of level {RackDef.LevelName} is ended: its features have had {MostRounds} looks at the board.");
                yield break;
            }

            _looksAgain = false;
            yield return WaitWhileBusy();
            Signs.RaiseCountingEnded();
            if (RackDef.GetFeature<RackFeatureRevealCells>() is { IsEnabled: true }
                && Attempt(static rack => rack.RackDef.GetFeature<RackFeatureRevealCells>()!.StartsNow()))
                RevealPending = true;
            if (RevealPending)
            {
                RevealPending = false;
                HasGrownThisTurn = true;
                RackActionRevealCells.QueueAction(this, null);
                yield return WaitWhileBusy();
            }

            for (var i = 0; i < steps.Length && !_looksAgain; i++)
            {
                if (!waits[i] || !IsDue(steps[i])) continue;
                if (steps[i].GetTurn(this) != FeatureTurn.Always) waits[i] = false;
                yield return Shielded(steps[i].Run(this, done));
            }

            if (_looksAgain) continue;
            if (LumaraCanTrigger())
            {
                yield return Shielded(EOT_Lumara());
                while (LegendModeActive) yield return null;
                _looksAgain = true;
                waits[Array.FindIndex(steps, static step => step.Feature == typeof(RackFeaturePaths))] = true;
                continue;
            }

            if (piecesWait) Attempt(static rack => rack.EndOfTurnForPieces(true));
            piecesWait = false;
            if (CountdownTriggeredPieces.Count > 0) yield return Shielded(EOT_CountdownTriggered(done));
            if (_looksAgain) continue;
            if (usedAMove && Has<RackFeatureFireballs>(this)) yield return Shielded(EOT_Fireball(done));
            if (_looksAgain) continue;
            if (RackDef.GetFeature<RackFeatureRope>() is { IsEnabled: true } rope) rope.ResetDividers();
            Attempt(static (rack, usedAMove) => rack.EndOfTurnForCells(usedAMove), usedAMove);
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

    /// <summary>As <see cref="Attempt(Func{Rack, bool})"/>, for what is asked dozens of times a turn.</summary>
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

    /// <summary>With <paramref name="value"/> for what the step must know, so that it can be the same object in every turn.</summary>
    private void Attempt<T>(Action<Rack, T> step, T value)
    {
        try
        {
            step(this, value);
        }
        catch (Exception error)
        {
            ReportStep(error);
        }
    }

    private void Attempt(Action<Rack> step) => Attempt(static (rack, step) => step(rack), step);

    private bool Attempt(Func<Rack, bool> step)
    {
        try
        {
            return step(this);
        }
        catch (Exception error)
        {
            ReportStep(error);
            return false;
        }
    }

    private static void ReportStep(Exception error) => StageLog.Error("A step between two turns failed; the turn goes on without it.", error);
}
