/*
 * Places two-cell flags on the rack, lets more be made during play, and clears those left once the
 * flag target is met. Parse gathers painted cells by group, SetupRack joins each group under a
 * master that sets the colour, and MakePieces does the same for flags made later.
 * CheckGoalAndClearFlags runs when a fruit fly finishes or when Act gets its turn. It sets
 * _goalMet, which stops new flags and a second clearing until Initialize or a change of panel
 * resets it.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Flags take two cells and more, and wear a colour. When enough have been collected, the rest go, too.</summary>
public sealed class RackFeatureFlags(RackDef rackDef) : RackFeature(rackDef), IBigPieceCreatorFeature, IBringsPieces
{
    /// <summary>
    /// One painted cell, not a whole flag: cells with the same groupId form one. A negative
    /// foodIndex leaves the colour to chance.
    /// </summary>
    public sealed record RackDefFlag(Vector2 coord, int groupId, int foodIndex);

    private readonly List<RackDefFlag> _paintedFlags = [];
    private readonly BigPieceRules _flagRules = new();
    private bool _goalMet;

    public static PieceMakers Pieces => new() { ["flag"] = static r => RackPieceFlag.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target) };

    public override bool IsEnabled => _flagRules.IsEnabled(_rackDef.CurrentPanel);

    public bool HasBigPieces => _paintedFlags.Count > 0 || _flagRules.IsAnyPanelEnabled;

    public override void Parse(RackScript script)
    {
        var board = script.GetCharArray("row", '.');
        // The sign '3' gives group 3, and the letter at the same cell of the "row" board gives the
        // colour.
        foreach (var (sign, coord) in script.GetThings("flags", RackScript.OneToNine))
            _paintedFlags.Add(new RackDefFlag(coord, sign - '0', RackColorSet.ConvertFruitCodeToIndex(board[(int)coord.X, (int)coord.Y])));
        // Each group begins with its cell nearest to the bottom left.
        _paintedFlags.Sort(static (a, b) =>
            a.groupId != b.groupId ? a.groupId.CompareTo(b.groupId) : a.coord.LengthSquared().CompareTo(b.coord.LengthSquared()));
        _flagRules.Parse(script, _rackDef, "flag_rules");
    }

    /// <summary>
    /// Counts groups, not cells: painted cells of groups 1, 1, 2 and 2 give 2. Once any panel may
    /// create flags by rule, there is no such limit.
    /// </summary>
    public override int GetMostOf(string className) =>
        className != "flag" || _flagRules.IsAnyPanelEnabled ? int.MaxValue : _paintedFlags.DistinctBy(static flag => flag.groupId).Count();

    public override void SetupRack(Rack rack)
    {
        RackPieceFlag? master = null;
        var group = 0;
        foreach (var def in _paintedFlags)
        {
            if (PlacePiece(rack, def.coord, "flag", -1, FindTarget(rack, "flag", def.coord)) is not RackPieceFlag flag) continue;
            // The list is sorted by group, so a new groupId starts a new flag and its first placed
            // cell becomes the master. For cells (3,4) and (3,5) the squared lengths are 25 and
            // 34, which makes the lower one master.
            if (master == null || def.groupId != group)
            {
                master = flag;
                group = def.groupId;
                master.IsMaster = true;
                // Only the master's foodIndex counts. If it is negative, or no flag has that
                // colour, a random one is chosen.
                master.FlagColor =
                    def.foodIndex >= 0 && RackPieceFlag.GetFlagColor(rack, def.foodIndex) is >= 0 and var color ? color : RackPieceFlag.ChooseFlagColor(rack);
            }

            flag.FlagColor = master.FlagColor;
            // The master passes through here as well and is added to itself, just as MakePieces
            // does it.
            master.AddSlave(flag);
        }
    }

    public override void Initialize()
    {
        _goalMet = false;
        _flagRules.Start(rack.Notifications);
        if (!HasBigPieces) return;
        rack.Notifications.FruitFlyFinished += OnFruitFlyFinished;
        rack.Notifications.PanelChanged += OnPanelChanged;
    }

    public override void Unload()
    {
        // Removing a handler that was not added does nothing, so this also holds when Initialize
        // returned early.
        _flagRules.Stop(rack.Notifications);
        rack.Notifications.FruitFlyFinished -= OnFruitFlyFinished;
        rack.Notifications.PanelChanged -= OnPanelChanged;
    }

    public bool CheckGoalAndClearFlags()
    {
        if (!IsDue) return false;
        // Set before queueing, so that IsDue is false for the other caller and one goal queues one
        // clearing.
        _goalMet = true;
        RackActionRemoveRemainingFlags.QueueAction(rack, null);
        return true;
    }

    public bool ShouldCreatePiece() => !_goalMet && _flagRules.ShouldCreatePiece<RackPieceFlag>(rack);

    public List<Vector2> GetRelativeVectors() => [new(0, -1)];

    public List<RackPiece> MakePieces(List<Vector2> coords)
    {
        var pieces = coords.ConvertAll(coord =>
            rack.MakeRackPiece(coord, FindTarget(rack, "flag", coord), "flag", -1, false, RackPiece.SpecialType.NA, -1, 0)!);
        // The master has to be the lower cell. GetRelativeVectors puts the second cell one below
        // the first, so with coords (4,6) and (4,5) the last one, (4,5), is taken. Without any
        // flag the pieces go back uncounted.
        if (pieces.FindLast(static piece => piece is RackPieceFlag) is not RackPieceFlag master) return pieces;
        master.IsMaster = true;
        master.FlagColor = RackPieceFlag.ChooseFlagColor(rack);
        master.AddSlave(master);
        foreach (var piece in pieces)
        {
            if (piece is not RackPieceFlag flag || flag == master) continue;
            master.AddSlave(flag);
            flag.FlagColor = master.FlagColor;
        }

        _flagRules.CountCreated();
        return pieces;
    }

    public override FeatureTurn Turn => FeatureTurn.Always;

    /// <summary>Also where all flags are painted and none come later.</summary>
    public override bool IsDue => !_goalMet && rack.Exists() && rack.GetTargetByName("flag") is { IsWinCondition: true, GoalComplete: true };

    public override IEnumerator Act(Action<bool> onComplete)
    {
        var isCleared = CheckGoalAndClearFlags();
        // Waits only if this call queued the clearing; onComplete then hears whether it did.
        if (isCleared) yield return rack.WaitWhileBusy();
        onComplete(isCleared);
    }

    private void OnFruitFlyFinished(int foodIndex, RackPiece? piece) => CheckGoalAndClearFlags();

    /// <summary>The next one wants flags of its own.</summary>
    private void OnPanelChanged() => _goalMet = false;
}
