/*
 * Keeps the countdown of each twister on a level and sets them off. Parse reads the definitions,
 * SetupRack places the pieces with their colour and first number, and Act counts down after a
 * move. At 0 a RackActionTwister is queued, which calls ResetCountdownNumber once its pieces have
 * landed. The count in the definition decides; the number on the piece is a copy for display, and
 * SetCountdownNumber keeps the two in step.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Twisters, each with its number of moves until it whirls about what lies around it.</summary>
public sealed class RackFeatureTwister(RackDef rackDef) : RackFeature(rackDef), IBringsPieces
{
    public static PieceMakers Pieces => new() { ["twister"] = static r => RackPieceTwister.CreatePiece(r.Rack, r.X, r.Y, r.Target) };

    public override FeatureTurn Turn => FeatureTurn.AfterMove;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        var again = TriggerTwister();
        if (again)
        {
            // The whirl is only queued at this point. New matches can be looked for when the rack
            // has come to rest, and their result, not the trigger, is what gets reported.
            yield return rack.WaitWhileBusy();
            again = rack.QueueNewMatches();
        }

        onComplete(again);
    }

    /// <summary>
    /// Start is the first countdown and Moves each later one. With start 2 and moves 3 it sets off
    /// after the second counted move, and then after every third.
    /// </summary>
    private sealed record RackDefTwister(Vector2 Coord, int Color, int Start, int Moves)
    {
        public int Countdown { get; set; }
    }

    private readonly List<RackDefTwister> _twisters = [];
    private readonly List<LevelFault> _faults = [];

    public override bool IsEnabled => _twisters.Count > 0;

    public override void Parse(RackScript script)
    {
        var colors = script.GetCharArray("row", '.');
        foreach (var name in script.Env.GetFields("twister"))
        {
            var key = $"twister.{name}.";
            var coord = RackScript.GetVector2(script.Env.Get(key + "position"), -Vector2.One);
            var (start, moves) = (script.Env.GetInt(key + "start"), script.Env.GetInt(key + "moves"));
            // The bounds are checked before colors is indexed with the same coordinate. A missing
            // position becomes (-1, -1) and so ends up among the faults too.
            if (coord.X < 0 || coord.Y < 0 || coord.X >= _rackDef.Width || coord.Y >= _rackDef.Height || start < 1 || moves < 1)
            {
                _faults.Add(
                    new LevelFault(
                        key + "position",
                        "a twister wants its place, its first number of moves and that of the later times: position = 3, 3, start = 2, moves = 3"));
                continue;
            }

            _twisters.Add(new RackDefTwister(coord, RackColorSet.ConvertFruitCodeToIndex(colors[(int)coord.X, (int)coord.Y]), start, moves));
        }
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script) => _faults;

    public override void SetupRack(Rack rack)
    {
        foreach (var twister in _twisters)
        {
            // Countdown outlives a rack because it sits in the definition, so it starts afresh
            // here.
            twister.Countdown = twister.Start;
            if (PlacePiece(rack, twister.Coord, RackPieceTwister.ID) is RackPieceTwister piece)
                (piece.IndicatorColor, piece.CountdownNumber) = (twister.Color, twister.Countdown);
        }
    }

    /// <summary>A move is over: true when one of them sets off. Those out of sight wait.</summary>
    public bool TriggerTwister()
    {
        var hasTriggered = false;
        foreach (var twister in _twisters)
        {
            if (rack.IsCoordVisible((int)twister.Coord.X, (int)twister.Coord.Y) != true) continue;
            // Held at 0, so a twister whose piece can't be found tries again after the next move
            // instead of running below zero.
            SetCountdownNumber(twister, Math.Max(0, twister.Countdown - 1));
            if (twister.Countdown > 0 || FindPiece(twister) is not { } piece) continue;
            RackActionTwister.QueueAction(null, piece);
            hasTriggered = true;
        }

        return hasTriggered;
    }

    public void ResetCountdownNumber()
    {
        // Goes by the count alone, so it resets every twister that stands at 0, not just the one
        // whose action calls.
        foreach (var twister in _twisters)
            if (twister.Countdown < 1) SetCountdownNumber(twister, twister.Moves);
    }

    /// <summary>
    /// Looks the twister up by its fixed coordinate, which relies on the piece staying in its cell.
    /// Any other piece there gives null.
    /// </summary>
    private RackPieceTwister? FindPiece(RackDefTwister twister) => rack.OrNull()?.GetPiece(twister.Coord) as RackPieceTwister;

    private void SetCountdownNumber(RackDefTwister twister, int number)
    {
        twister.Countdown = number;
        if (FindPiece(twister) is { } piece) piece.CountdownNumber = number;
    }
}
