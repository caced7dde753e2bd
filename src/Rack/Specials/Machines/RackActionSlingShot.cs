using System.Collections;
using TinyTweenSystem;

namespace CoreRack;

/// <summary>The slingshot has been let go: a burning shot flies along its line, and what it passes pops.</summary>
public sealed class RackActionSlingShot : RackActionBaseFruitUtil
{
    private const float ShrinkTime = 0.3f;
    private const float SecondsForPiece = 0.05f;
    private const float AfterBlast = 0.5f;
    private const float AboveAll = -10.2f;

    /// <summary>The wider the shot of a good machine, the faster it is: it would take too long otherwise.</summary>
    private const int HurriedFrom = 2, Hurry = 4;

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
        var shot = Shoot(start, level, seconds);
        yield return new WaitForSeconds(seconds / 2);
        RackActionProcessMatches.QueueAction(rack, this, line, false, false, false, true);
        yield return new WaitForSeconds(seconds / 2);
        if (shot.Exists()) shot.Destroy();
        if (blast.Count > 0)
        {
            if (!rack.DisableGraphics) CreateObjectFromTemplate(_aim.BlastCenter.X, _aim.BlastCenter.Y, Templates.Find("Vfx/vfx_Marshmellow_blast"), "vfx_Marshmellow_blast", 1);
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

    private SceneObject? Shoot(Vector2 start, int level, float seconds)
    {
        if (rack.DisableGraphics || CreateObjectFromTemplate(start.X, start.Y, Templates.Find("Vfx/vfx_FireFlameArrow"), "vfx_FireFlameArrow", 1) is not { } shot) return null;
        if (level >= HurriedFrom)
        {
            if (shot.Find("flames1_2") is { } small) small.IsActive = false;
            if (shot.Find("flames3_4") is { } large) large.IsActive = true;
        }

        shot.LocalPosition = new Vector3(start, AboveAll);
        shot.Angle = MathF.Atan2(_aim.Direction.Y, _aim.Direction.X) * 180 / MathF.PI;
        TinyTween.To(shot, seconds, TinyTweenType.TransformLocalPosition, new Vector3(_aim.End, AboveAll), TinyTweenEaseType.Linear);
        return shot;
    }
}
