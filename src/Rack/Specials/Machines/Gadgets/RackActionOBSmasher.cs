/*
 * Strikes the whole panel in one blow. GetTargetPieces sorts the pieces into blockers, which are
 * hit, and pieces on mud, whose cells are popped; with the rope feature on, every piece is also
 * checked for dividers around it. The matches that the hits gather in HazardBlows are then
 * processed as a child action, and the board collapses if ropes were cut. The run fails only if
 * there was nothing of the three kinds.
 */
using System.Collections;

namespace Orvane.Glenmark.CoreRack.RackActions;

/// <summary>Hits everything that lies in the way on the panel, at once.</summary>
public sealed class RackActionOBSmasher : RackActionOBPowerup
{
    private const float AfterBlow = 1.5f;

    protected override (string Template, float Seconds) Film => ("UITemplateFolder/OB_V2_Machine1_Anim", 4.5f);

    public static RackAction? QueueAction(Rack rack, RackAction? parentAction, string powerupId) => Queue<RackActionOBSmasher>(rack, parentAction, powerupId);

    protected override IEnumerator Work(Action<string?> onDone)
    {
        // Gathered before the first hit, so the blows don't change the list while it is being
        // walked.
        var (blockers, muddy, all) = GetTargetPieces();
        rack.Notifications.RaiseScreenShaker(.75f, 1, .2f);
        rack.Notifications.RaiseAudio("GadgetSmashes");
        var blows = new HazardBlows(this);
        foreach (var piece in blockers) blows.Hit(piece);
        foreach (var piece in muddy) rack.PopCellMud(piece.Position);
        var ropes = 0;
        if (rack.RackDef.GetFeature<RackFeatureRope>() is { IsEnabled: true } feature)
        {
            foreach (var piece in all)
            {
                // Cells are found through their pieces, so ropes counts pieces with a divider next
                // to them, not dividers: one rope between two pieces can count twice. Only zero or
                // more than zero matters below.
                if (feature.GetSurroundingDividerDef(piece.Position).Count == 0) continue;
                ropes++;
                RackActionConsumeRope.QueueAction(
                    rack, null, RackActionConsumeCellDivider.CellDividerConsumeType.AllSides, piece.Position, -Vector2.One, false, 0);
            }
        }

        // The base only stores this result and reads it when Work has ended. A blow that met
        // nothing therefore still waits for the steps below before the message appears and the
        // gadget is given back.
        onDone(blockers.Count + muddy.Count + ropes > 0 ? null : "OB_V2_NoObstacles_Error");
        yield return WaitForActionToComplete(RackActionProcessMatches.QueueAction(rack, this, blows.Matches, true, false, false, true));
        yield return new WaitForSeconds(AfterBlow);
        if (ropes > 0) yield return WaitForActionToComplete(RackActionCollapse.QueueAction(rack, this, true, 0, true)); // what they held falls
    }

    private static bool IsValidHazardPiece(RackPiece piece) =>
        piece is { IsVisibleFruit: true, ClaimedBySuperLevel: < 1 } && piece.Has(HitBy.Smasher);

    private (List<RackPiece> Blockers, List<RackPiece> Muddy, List<RackPiece> All) GetTargetPieces()
    {
        List<RackPiece> blockers = [], muddy = [], all = [];
        foreach (var piece in rack.PanelPieceList)
        {
            // A piece may be listed more than once; it is kept the first time only, so it isn't
            // hit twice.
            if (piece == null || all.Contains(piece)) continue;
            all.Add(piece);
            // Frost alone makes a blocker, without the hazard checks, because && binds tighter
            // than ||. A frosted piece on mud goes to the blockers only, so the loop over the
            // muddy ones doesn't pop its cell.
            if (piece.IsHazard() && IsValidHazardPiece(piece) || piece.FrostCount > 0) blockers.Add(piece);
            else if (rack.GetMudLevel(piece.Position) > 0) muddy.Add(piece);
        }

        rack.Shuffle(blockers);
        rack.Shuffle(muddy);
        rack.Shuffle(all);
        return (blockers, muddy, all);
    }
}
