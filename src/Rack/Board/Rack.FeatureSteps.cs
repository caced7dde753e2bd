using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>What acts between two turns, and in which order.</summary>
public partial class Rack
{
    private enum When
    {
        /// <summary>Once, after a turn that used a move.</summary>
        AfterMove,

        /// <summary>Once, after a turn that used a move or a power-up.</summary>
        AfterAction,

        /// <summary>After every turn, each time the order is gone through.</summary>
        Always,
    }

    private sealed class FeatureStep(When when, Func<Rack, bool> isDue, Func<Rack, Action<bool>, IEnumerator> run)
    {
        public bool IsOnce => when is When.AfterMove or When.AfterAction;
        public bool IsDue(Rack rack) => isDue(rack);
        public IEnumerator Run(Rack rack, Action<bool> done) => run(rack, done);
        public bool Waits(bool usedAMove, bool powerUpUsed) => when == When.Always || usedAMove || (powerUpUsed && when != When.AfterMove);
    }

    private static readonly FeatureStep PathStep = new(When.AfterAction, Has<RackFeaturePaths>, (rack, done) => rack.EOT_Path(done));

    private static readonly FeatureStep[] FeatureSteps =
    [
        new(When.AfterMove, Has<RackFeatureWitchDrops>, (rack, _) => rack.EOT_WitchDrop()),
        new(When.AfterMove, Has<RackFeatureWhirlpool>, (rack, done) => rack.EOT_Whirlpool(done)),
        new(When.AfterMove, Has<RackFeatureRovers>, (rack, done) => rack.EOT_Rovers(done)),
        new(When.Always, rack => rack.RackDef.GetFeature<RackFeatureBalloonDrops>() is { IsBalloonDropReady: true }, (rack, done) => rack.EOT_BalloonDrop(done)),
        new(When.Always, rack => rack.GetPlumpTarget() is { PlumpPending: true }, (rack, done) => rack.EOT_Plumping(done)),
        new(When.Always, Has<RackFeatureTorches>, (rack, done) => rack.EOT_Torches(done)),
        new(When.Always, Has<RackFeatureFlags>, (rack, done) => rack.EOT_ClearFlags(done)),
        new(When.Always, Has<RackFeatureMail>, (rack, done) => rack.EOT_ClearDoors(done)),
        new(When.Always, Has<RackFeatureMail>, (rack, done) => rack.EOT_TriggerDoors(done)),
        new(When.Always, _ => true, (rack, done) => rack.EOT_Matches(done)),
        new(When.AfterMove, Has<RackFeatureTwister>, (rack, done) => rack.EOT_Twister(done)),
        new(When.AfterMove, Has<RackFeatureConveyors>, (rack, done) => rack.EOT_ConveyorBelt(done)),
        new(When.AfterMove, Has<RackFeatureHorseshoes>, (rack, done) => rack.EOT_Horseshoes(done)),
        new(When.AfterMove, rack => rack.RackDef.Ghosts > 0, (rack, done) => rack.EOT_Ghosts(done)),
        new(When.Always, Has<RackFeatureElectricPosts>, (rack, done) => rack.EOT_ElectricPost(done)),
        new(When.AfterMove, rack => Has<RackFeatureRainbowSwirl>(rack) && !rack._revealedThisTurn, (rack, done) => rack.EOT_RainbowSwirls(done)),
        new(When.AfterMove, rack => rack.RackDef.GetFeature<RackFeatureFrogs>() is { isEnableCurrently: true }, (rack, done) => rack.EOT_Frogs(done)),
        new(When.Always, Has<RackFeatureBones>, (rack, done) => rack.EOT_Bones(done)),
        new(When.AfterMove, Has<RackFeatureStompels>, (rack, done) => rack.EOT_Stompels(done)),
        new(When.AfterMove, Has<RackFeatureJitterbugs>, (rack, done) => rack.EOT_Jitterbugs(done)),
        new(When.AfterMove, Has<RackFeatureMovableDraggers>, (rack, done) => rack.EOT_MovableDraggers(done)),
        PathStep,
        new(When.AfterAction, Has<RackFeatureColorCell>, (rack, done) => rack.EOT_ColorCell(done)),
        new(When.Always, Has<RackFeaturePots>, (rack, done) => rack.EOT_Pots(done)),
    ];

    /// <summary>So often the order may begin anew; a feature that wants more would never let the player move again.</summary>
    private const int MostRounds = 100;

    private static readonly Action<CustomRoutine> ReportFailure = static routine =>
    {
        if (routine.Error is not { } error) return;
        StageLog.Error($"A step between two turns failed; the turn goes on without it: {routine}", error);
        routine.IsErrorHandled = true;
    };

    /// <summary>The board has grown in this turn: what came to light has its first turn still before it.</summary>
    private bool _revealedThisTurn;

    private static bool Has<T>(Rack rack) where T : RackFeature => rack.RackDef.GetFeature<T>() is { IsEnabled: true };

    /// <summary>Goes through the order from its beginning whenever a step has changed the board.</summary>
    private IEnumerator RunFeatureSteps(bool usedAMove, bool powerUpUsed)
    {
        var isAgain = true;
        Action<bool> done = again => isAgain = again;
        var waits = Array.ConvertAll(FeatureSteps, step => step.Waits(usedAMove, powerUpUsed));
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
                _revealedThisTurn = true;
                RackActionRevealCells.QueueAction(this, null);
                while (RackIsBusy(0)) yield return null;
            }

            for (var i = 0; i < FeatureSteps.Length && !isAgain; i++)
            {
                var step = FeatureSteps[i];
                if (!waits[i] || !IsDue(step)) continue;
                if (step.IsOnce) waits[i] = false;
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
