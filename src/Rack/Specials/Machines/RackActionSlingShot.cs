using System.Collections;

namespace CoreRack;

/// <summary>The slingshot has been let go: a burning shot flies along its line, and what it passes pops.</summary>
public sealed class RackActionSlingShot : RackActionBaseFruitUtil
{
    private const float ShrinkTime = 0.3f;
    private const float SecondsForPiece = 0.05f;
    private const float AfterBlast = 0.5f;

    /// <summary>The wider the shot of a good machine, the faster it is: it would take too long otherwise.</summary>
    internal const int HurriedFrom = 2;
    private const int Hurry = 4;

    private SlingShotAim _aim = null!;
    private bool _isVeiled;

    public static RackAction? QueueAction(Rack rack, RackAction? parentAction, SlingShotAim aim, bool isVeiled) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionSlingShot>(parentAction, aim, isVeiled);

    public override void InitParams(object?[] args) => (_aim, _isVeiled) = ((SlingShotAim)args[0]!, (bool)args[1]!);

    protected override IEnumerator DoAction()
    {
        rack.CountUserMove();
        rack.CollapseCountThisTurn = 0;
        rack.Notifications.RaiseBeginTurn();
        var (slingshot, start, level) = (_aim.Hits[0], _aim.Hits[0].Position, MachineLevel.Current);
        var (line, blast) = (Match(_aim.Hits), Match(_aim.Blast));
        rack.SplitterSystem.SpreadAlong(start, [.. _aim.Hits.Concat(_aim.Blast).Select(static piece => piece.Position).Distinct()]);
        var seconds = SecondsForPiece * (level < HurriedFrom ? _aim.Hits.Count : _aim.Hits.Count / Hurry);
        yield return ShrinkAndDestroyFruit(slingshot, ShrinkTime, true, false);

        rack.Notifications.RaiseAudio("SlingShotFired");
        rack.Signs.RaiseThingShot("Vfx/vfx_FireFlameArrow", start, _aim.End, seconds);
        yield return new WaitForSeconds(seconds / 2);
        RackActionProcessMatches.QueueAction(rack, this, line, false, false, false, true);
        yield return new WaitForSeconds(seconds / 2);
        if (blast.Count > 0)
        {
            rack.Signs.RaiseThingShown("Vfx/vfx_Marshmellow_blast", new Vector3(_aim.BlastCenter, 0));
            rack.Notifications.RaiseAudio("RockBusterBurst");
            RackActionProcessMatches.QueueAction(rack, this, blast, false, false, false, true);
        }

        rack.PopCellMud(start);
        yield return new WaitForSeconds(AfterBlast);
        if (_isVeiled) rack.Signs.RaiseVeiled(false);
        yield return WaitForAboveActionsToComplete();
        RackActionCollapse.QueueAction(rack, this, true, 0, true);
        yield return WaitForAboveActionsToComplete();
        OnActionComplete();
    }

    /// <summary>Each piece pops by itself, once.</summary>
    private static List<PieceMatch> Match(List<RackPiece> pieces)
    {
        var matches = new List<PieceMatch>();
        foreach (var piece in pieces)
        {
            if (piece.isPieceSlingShotDragger || piece.WasSlingShotTriggered) continue;
            piece.WasSlingShotTriggered = true;
            matches.Add(new PieceMatch(piece));
        }

        return matches;
    }
}
