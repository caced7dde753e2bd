/*
 * Makes a box piece and draws its reward once, while it is being set up. CreatePiece assigns the
 * rack and calls Init, which reads the weighted ids from the settings, announces the box and then
 * draws one id. The result stays in marzelSurpriseRewardId for whoever opens the box.
 */
using System.Globalization;

namespace CoreRack;

/// <summary>A box that opens into one of several specials. What is in it is decided when it is packed.</summary>
public sealed class RackPieceMarzelSurprise : RackPiece
{
    public const string POWERUP_DROP_ID = "prelevel_powerup_marzelsurprise_drop_powerup_id";
    public const string POWERUP_DROP_PROBABILITY = "prelevel_powerup_marzelsurprise_drop_powerup_probability";

    private static Template? _template;

    private readonly Dictionary<string, double> _probabilityDict = [];

    /// <summary>Null for a barrel.</summary>
    public string? marzelSurpriseRewardId { get; private set; }

    public static RackPieceMarzelSurprise CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        // The rack must be set before Init, which raises a notification through it.
        var piece = new RackPieceMarzelSurprise { _rack = rack };
        piece.Init(x, y, target);
        return piece;
    }

    public override HitBy HitBy => HitBy.Twister | HitBy.Specials | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.None;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.NA;

    public override string GetID() => "marzelSurprise";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "marzelSurprise";
        LoadLook("MarzelSurprise", ref _template);
        FoodIndex = -1;
        _selectionCount = 0;
        ResetCombo();
        _isSwappable = false;
        IsPopAdjacentTriggerEnabled = true;
        // Must come before the draw below, which picks from the dictionary filled here.
        InitializePowerupDrop();
        _rack.Notifications.RaiseMarzelSurpriseCreated();
        marzelSurpriseRewardId = new ProbabilisticRewardDropUtil().GetRandomItem(_probabilityDict);
    }

    /// <summary>
    /// Pairs ids and weights by place: "a, b" with "3, 1" gives a 3 and b 1. A missing setting or
    /// lists of unequal length add nothing; a weight that can't be read counts as 0, and a repeated
    /// id keeps its last weight.
    /// </summary>
    private void InitializePowerupDrop()
    {
        string ids = CoreRackSettings.GetSetting(POWERUP_DROP_ID);
        string weights = CoreRackSettings.GetSetting(POWERUP_DROP_PROBABILITY);
        if (string.IsNullOrEmpty(ids) || string.IsNullOrEmpty(weights)) return;
        var idList = ids.Split(',', StringSplitOptions.TrimEntries);
        var weightList = weights.Split(',');
        if (idList.Length != weightList.Length) return;
        for (var i = 0; i < idList.Length; i++)
            _probabilityDict[idList[i]] = double.TryParse(weightList[i], NumberStyles.Float, CultureInfo.InvariantCulture, out var weight) ? weight : 0;
    }
}
