using System.Collections;
using System.Globalization;

namespace CoreRack;

/// <summary>Opens a surprise box that came onto the board at the start: what is in it takes its cell, or that of a plain fruit if the box is gone.</summary>
public sealed class RackActionMarzelSurprise(RackPieceMarzelSurprise piece) : RackAction
{
    public const string defaultId = RackBonuses.FBBOOST_CRYSTALBALL;

    private const float PanelWait = 5.5f;
    private const float Wait = 4;
    private const float OpeningTime = 2;

    protected override IEnumerator DoAction()
    {
        yield return DoMarzelSurpriseReveal();
        var level = rack.RackDef.LevelName;
        var played = rack.Host.GetLevelPlayedCount(level);
        rack.Host.TrackCount("gameplay", level, "level_in_progress", "powerup_usage",
            rack.Host.GetPowerupStatsId(RackBonuses.BOOST_MARZELSURPRISE), played.ToString(CultureInfo.InvariantCulture), "", 1);
        OnActionComplete();
    }

    private IEnumerator DoMarzelSurpriseReveal()
    {
        yield return new WaitForSeconds(rack.RackDef.IsPanelLevel ? PanelWait : Wait);
        while (piece.IsThere && !rack.PieceManager.IsPieceInRackArray(piece)) yield return null; // after a long greeting it hasn't landed yet
        if (piece.IsThere) // what was hit before it could open still gives what is in it
        {
            piece.SetAnimationTrigger("boost");
            yield return new WaitForSeconds(OpeningTime);
        }

        var cell = piece.Position;
        var hasPlace =
            rack.PieceManager.IsPieceInRackArray(piece) || rack.IsValidSeekerLocation(cell) || rack.TryFindAnyCell(out cell, rack.IsValidSeekerLocation);
        piece.Destroy(0);
        var (reward, level, type) = piece.marzelSurpriseRewardId switch
        {
            "paint" => ("paint", 0, RackPiece.SpecialType.PaintFruit),
            RackPieceSeeker.MULTI_ID => (RackPieceSeeker.MULTI_ID, 3, RackPiece.SpecialType.Seeker),
            _ => (defaultId, 0, RackPiece.SpecialType.NA), // also for a name that nobody knows: no box is empty
        };
        if (hasPlace && rack.MakeRackPiece(cell, null, reward, level, true, type, -1, 0) is { } made) rack.Show(made);
        rack.EndOfTurn(false, false);
    }
}
