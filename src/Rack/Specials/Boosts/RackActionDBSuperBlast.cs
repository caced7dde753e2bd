/*
 * Follows a purchase of moves with a blast, if the host has it enabled, and ends the turn in
 * either case. DoAction shows the bomb, sends a missile to each special that _kinds recognises,
 * shakes the screen and lets RackActionTriggerSupers fire them. CollectWithMissiles also counts
 * the specials by kind, and Track reports those counts before the flights are sent.
 */
using System.Collections;
using System.Globalization;

namespace CoreRack;

/// <summary>Who buys more moves may get a start with them: a missile flies to each special on the board, and all go off.</summary>
public sealed class RackActionDBSuperBlast : RackActionBaseFruitUtil
{
    internal const string Bomb = "UITemplateFolder/desperate_buy_v2/Outofmove_rackbombblast";
    private const string Missile = "RackArt/Effects/RackItem_DB_OOM";
    private const float BombTime = 2.5f;
    /// <summary>
    /// The length of the Falls clip in SuperBlastTemplates, so the sound comes as the burst starts;
    /// change both together.
    /// </summary>
    private const float UntilBurst = 2;
    private const float AboveAll = -9;

    private static readonly Vector2 _fromMiddle = new(3, 3);

    /// <summary>What counts as special, and under which name it is counted. A piece may be two of them.</summary>
    private static readonly (string Name, Func<RackPiece, bool> Is)[] _kinds =
    [
        ("prizedFruitCount", static piece => piece.isPiecePrizedFruit),
        ("barrelCount", static piece => piece.isPieceBarrel),
        ("draggerCrateCount", static piece => piece is RackPieceDraggerCrate),
        ("seekerCount", static piece => piece.isPieceSeeker),
        ("paintCount", static piece => piece.isPiecePaintFruit),
        ("splitterCount", static piece => piece.HasSplitter),
    ];

    protected override IEnumerator DoAction()
    {
        if (rack.Host.IsDBSuperBlastEnabled)
        {
            rack.Signs.RaiseThingShown(Bomb, new Vector3(rack.Center, AboveAll), BombTime);
            yield return new WaitForSeconds(UntilBurst);
            rack.Notifications.RaiseAudio("GadgetSmashes");
            yield return new WaitForSeconds(BombTime - UntilBurst);
            yield return CollectWithMissiles();
            rack.Notifications.RaiseScreenShaker(.75f, 1, .2f);
            // The argument true limits it to one pass, so specials that appear through the blast
            // aren't sought out afterwards.
            yield return WaitForActionToComplete(_actionMgr.QueueAction<RackActionTriggerSupers>(this, true));
        }

        rack.EndOfTurn(false, true);
        OnActionComplete();
    }

    private IEnumerator CollectWithMissiles()
    {
        var specials = new List<RackPiece>();
        var counts = new int[_kinds.Length];
        foreach (var piece in rack.PieceManager.RackPiecesList)
            for (var i = 0; i < _kinds.Length && piece != null; i++)
            {
                // A prized fruit with a splitter raises both counts and enters the list twice, so
                // two flights are made for it.
                if (!_kinds[i].Is(piece)) continue;
                counts[i]++;
                specials.Add(piece);
            }

        Track(counts);
        return OrbFlight.Send(rack, specials.Select(piece => new OrbFlight(Missile, rack.Center + _fromMiddle, piece)));
    }

    private void Track(int[] counts)
    {
        var level = rack.RackDef.LevelName;
        var (type, shown) = rack.Host.LastOffer;
        var played = rack.Host.GetLevelPlayedCount(level).ToString(CultureInfo.InvariantCulture);
        // Each kind is reported, also with a count of 0.
        for (var i = 0; i < counts.Length; i++)
            rack.Host.TrackCount("oom_super_on_board", _kinds[i].Name, counts[i].ToString(CultureInfo.InvariantCulture), level, played, type, "", shown);
    }
}
