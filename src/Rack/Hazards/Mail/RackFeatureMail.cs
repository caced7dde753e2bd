/*
 * Places mail and doors from the level script and decides when more post comes in and when the
 * doors go. Parse fills the lists, Initialize forgets old masters, and SetupRack joins the doors
 * of each panel under one master. Act then looks at the current panel's master: it queues
 * RackActionClearDoors if the mail goal is complete, or else RackActionTriggerDoor if the door is
 * open.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Bundles of letters to collect, and doors through which more of them come.</summary>
public sealed class RackFeatureMail(RackDef rackDef) : RackFeature(rackDef), IBringsPieces
{
    public sealed record RackDefMail(Vector2 coord, int level);

    public sealed record RackDefDoor(Vector2 coord);

    private readonly List<RackDefMail> _allMail = [];
    private readonly List<RackDefDoor> _allDoors = [];
    private int _mailAmountToAdd;
    /// <summary>
    /// A level below 1 makes RackPieceDoor fall back to its default of nine knocks.
    /// </summary>
    private int _doorHitLevel = -1;

    /// <summary>Each panel has its own post: the door that leads all others there, until there is enough.</summary>
    private readonly Dictionary<int, RackPieceDoor> _masters = [];

    public static PieceMakers Pieces => new()
    {
        ["mail"] = static r => RackPieceMail.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target),
        ["door"] = static r => RackPieceDoor.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target),
    };

    public override bool IsEnabled => _allMail.Count > 0 || _allDoors.Count > 0;

    /// <summary>Leads all doors that the player sees.</summary>
    public RackPieceDoor? MasterDoor => _masters.GetValueOrDefault(_rackDef.CurrentPanel);

    public override void Parse(RackScript script)
    {
        _mailAmountToAdd = script.Env.GetInt("mail_AmountToAdd");
        _doorHitLevel = script.Env.GetInt("door_HitsToTrigger", -1);
        foreach (var (sign, coord) in script.GetThings("mail", "12d"))
        {
            // Subtracting the character '0' turns the sign into a number of layers: '2' gives 2.
            if (sign is '1' or '2') _allMail.Add(new RackDefMail(coord, sign - '0'));
            if (sign == 'd') _allDoors.Add(new RackDefDoor(coord));
        }
    }

    /// <summary>
    /// The &amp;&amp; binds before the ||. Other classes have no limit here, and neither has mail
    /// while a door can bring more. Otherwise the limit is the mail placed at the start: three
    /// bundles and no door give 3.
    /// </summary>
    public override int GetMostOf(string className) => className != "mail" || _allDoors.Count > 0 && _mailAmountToAdd > 0 ? int.MaxValue : _allMail.Count;

    /// <summary>
    /// A master left from an earlier setup would be found again in SetupRack, and the new doors
    /// would be joined to it.
    /// </summary>
    public override void Initialize() => _masters.Clear();

    public override void SetupRack(Rack rack)
    {
        foreach (var def in _allMail) PlacePiece(rack, def.coord, "mail", def.level, FindTarget(rack, "mail", def.coord));
        foreach (var def in _allDoors)
        {
            if (PlacePiece(rack, def.coord, "door", _doorHitLevel) is not RackPieceDoor door) continue;
            var panel = _rackDef.GetPanelIndexFromPosition(def.coord);
            // The first door placed on a panel becomes its master and alone receives the amount to
            // add. Later doors on that panel only join it.
            if (!_masters.TryGetValue(panel, out var master))
            {
                _masters.Add(panel, master = door);
                door.IsMaster = true;
                door.AmountToAdd = _mailAmountToAdd;
            }

            // This runs for the master too, so it is added to its own composite.
            master.AddSlave(door);
        }
    }

    /// <summary>True once, when enough mail has been collected.</summary>
    public bool CanClearDoors() => rack.Exists() && rack.GetTarget("mail") is { GoalComplete: true } && _masters.Remove(_rackDef.CurrentPanel);

    /// <summary>Where new mail may land, in random order.</summary>
    public static List<Vector2>? ValidReplacePoints(Rack rack)
    {
        if (!rack.Exists()) return null;
        var points = new List<Vector2>();
        for (var x = 0; x < rack.Width; x++)
            for (var y = 0; y < rack.Height; y++)
                if (IsReplaceablePiece(rack.GetPiece(new Vector2(x, y)), rack.IsScrollingEnabled)) points.Add(new Vector2(x, y));
        rack.Shuffle(points);
        return points;
    }

    /// <summary>
    /// Only plain fruit gives way to mail: no frost, no splitter and no super level claim of 1 or
    /// more. On a scrolling rack it must also be visible. An empty cell arrives as null and is
    /// refused.
    /// </summary>
    public static bool IsReplaceablePiece(RackPiece? piece, bool isScrolling) =>
        piece is { isPieceFruitOnly: true, FrostCount: 0, HasSplitter: false, ClaimedBySuperLevel: < 1 } && (!isScrolling || piece.IsVisibleFruit);

    public override FeatureTurn Turn => FeatureTurn.Always;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        // The master must be read before CanClearDoors, which removes it from the dictionary when
        // it succeeds. Read afterwards, it would be null and no door would be cleared.
        var door = MasterDoor;
        var isCleared = CanClearDoors();
        // A won level needs no post, and would wait for it for ever.
        var isTriggered = !isCleared && door is { CanAddMail: true } && !rack.WinLose.IsWinPending();
        // Clearing comes first, so a door that stands open when the goal is reached brings no more
        // mail.
        if (isCleared) RackActionClearDoors.QueueAction(rack, null, [door]);
        else if (isTriggered) RackActionTriggerDoor.QueueAction(null, door!);
        if (isCleared || isTriggered) yield return rack.WaitWhileBusy();
        onComplete(isCleared || isTriggered);
    }
}
