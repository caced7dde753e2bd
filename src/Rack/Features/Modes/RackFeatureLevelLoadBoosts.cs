using Orvane.Core.Util;

namespace CoreRack;

/// <summary>What the player brings into the level. The boosts are handed out once.</summary>
public sealed class RackFeatureLevelLoadBoosts(RackDef rackDef) : RackFeature(rackDef)
{
    private const string SugarBomb = "smBomb";

    private List<string>? _powerups;
    private SODictionary<List<RackBonuses.LevelLoadBoost>>? _boosts;
    private bool _boostsDelayedForFTUE;

    public override void Initialize()
    {
        if (rack._levelLoadParams is not { } parameters) return; // a board that isn't played
        _powerups = [.. parameters._levelLoadPowerUpIDs];
        _boosts = parameters._levelLoadBoostBarBoosts;
        _boostsDelayedForFTUE = false;
    }

    public List<string>? GetPowerups() => _powerups;

    /// <summary>In place of those that came with the level.</summary>
    public void InitializePowerups(List<string> ids) => _powerups = [.. ids];

    /// <summary>Null when there is nothing to toss, or not yet: a lesson that waits for this level comes first, unless forced.</summary>
    public SODictionary<List<RackBonuses.LevelLoadBoost>>? GetBoosts(bool force)
    {
        if (_boosts == null) return null;
        var isPresent = _boosts.Any(entry => entry.Value is List<RackBonuses.LevelLoadBoost> { Count: > 0 } list && !IsSkipped(list));
        if (!force && rack.Host.PendingQuest(_rackDef.LevelName))
        {
            _boostsDelayedForFTUE = isPresent && _rackDef.GiveBoostsPostFTUE;
            return null;
        }

        if (!isPresent) return null;
        var boosts = _boosts;
        _boosts = null;
        return boosts;
    }

    /// <summary>What the player has brought along is still to come onto the board, or to open there.</summary>
    public bool IsUnderWay =>
        rack.ActionManager.GetCountActiveActions<RackActionTossLevelLoadBoosts>() + rack.ActionManager.GetCountActiveActions<RackActionMarzelSurprise>() > 0
            || !_boostsDelayedForFTUE
                && !rack.Host.PendingQuest(_rackDef.LevelName)
                && _boosts?.Any(static entry => entry.Value is List<RackBonuses.LevelLoadBoost> { Count: > 0 }) == true;

    /// <summary>The lesson is over: what was held back for it comes now.</summary>
    public void ReCheckLevelLoadBoostBar()
    {
        if (!_boostsDelayedForFTUE) return;
        _boostsDelayedForFTUE = false;
        RackActionTossLevelLoadBoosts.QueueAction(rack, null, true);
    }

    /// <summary>Where pieces are connected by dragging, sugar bombs have no use.</summary>
    private bool IsSkipped(List<RackBonuses.LevelLoadBoost> boosts) => rack.isDragOnlyLevel() && boosts.Exists(static boost => boost.ProtoId == SugarBomb);
}
