using System.Collections;
using System.Globalization;
using System.Text;

namespace CoreRack;

/// <summary>
/// Puts what the player has brought along onto the board: when a level begins, and when it goes on after the last move. It
/// takes no touch.
/// </summary>
public sealed class RackInputLevelLoadState : RackInputState
{
    /// <summary>Brings no moves: the opponent loses what he has.</summary>
    public const string Tiles = "powerup_tiles";

    private readonly StringBuilder _awarded = new();
    private int _extraMoves;
    private int _sentMoves;

    public override void InputAccept()
    {
        float delay = CoreRackSettings.GetSetting("Delay_time_for_boosts_throw");
        var isLost = rack.HasPingedGameOver || rack.WinLose.LossReasonState != 0; // whoever is quick would play on without a move left
        if (delay <= 0 || rack.HasIntro || IsSimulating || isLost) ThrowOutLevelBoosts();
        else StartRoutine(DelayedThrowOutLevelBoosts(delay));
    }

    private IEnumerator DelayedThrowOutLevelBoosts(float delay)
    {
        yield return new WaitForSeconds(delay);
        ThrowOutLevelBoosts();
    }

    private void ThrowOutLevelBoosts()
    {
        if (rack.RackDef.GetFeature<RackFeatureLevelLoadBoosts>()?.GetPowerups() is not { } boosts) return;
        if (boosts.Contains(Tiles)) rack.Tiles.TakeBack();
        foreach (var id in boosts)
        {
            Host.levelLoadPowerupStat(id);
            Award(id);
        }

        var log = rack.InputLog;
        if (boosts.Count > 0)
        {
            log.OrNull()?.InputInitialPowerup(_awarded.ToString());
            log.OrNull()?.InputAccept();
        }

        var isLost = rack.WinLose.LossReasonState != 0;
        if (!isLost) RackActionTossLevelLoadBoosts.QueueAction(rack, null, false);
        if (_extraMoves < 1) return;
        if (isLost)
        {
            rack.AddMoves(_extraMoves);
            rack.AddExtraMovesConsumed(_extraMoves);
            rack.AfterDesperate = true;
            Notifications.RaiseMovesGiven(_extraMoves);
            Notifications.RaiseMovesChanged(rack.WinLose.GetMovesRemaining());
        }
        else
        {
            Notifications.RaisePreLevelAddMoves(_extraMoves);
        }

        log.OrNull()?.InputAddMoves(_extraMoves + _sentMoves);
    }

    private void Award(string id)
    {
        var bonuses = rack.Bonuses;
        switch (id)
        {
            case "durable_powerup_1seeker" or "powerup_rocket_streak": Count(id, 1, bonuses.AwardSeekerFromPowerUp); break;
            case "durable_powerup_1splitter" or "powerup_one_splitter":
                AwardSplitters(id, GetPowerupCount("Orchel_powerup_one_splitter_amount"),
                    RackActionGeneratePowerup.SuperType.rowsplitter);
                break;
            case "powerup_splitter_streak": AwardSplitters(id, 1); break;
            case "powerup_start_splitters": AwardSplitters(id, GetPowerupCount("Orchel_powerup_start_splitters_amount")); break;
            case "durable_powerup_1bubble" or "powerup_1bubble" or "powerup_bubble_streak": Count(id, 1, bonuses.AwardPrizedSuperFromPowerUp); break;
            case "powerup_barrel_streak" or "powerup_barrel_on_rack": Count(id, 1, bonuses.AwardBarrelFromPowerUp); break;
            case "powerup_1paint": Count(id, 1, bonuses.AwardPaintFromPowerUp); break;
            case "powerup_start_draggers": Count(id, GetPowerupCount("Orchel_powerup_start_draggers_amount"), bonuses.AwardDraggerFromPowerUp); break;
            case "neighborboost_splitter" or "neighborboost_prized" or "neighborboost_barrel" or "neighborboost_paint":
                Count(id, 1, _ => bonuses.AwardNeighborBoostFromPowerUp(id));
                break;
            case "powerup_extramoves": _extraMoves += GetPowerupCount("Orchel_powerup_extramoves_amount"); break;
            case "powerup_sent_moves":
                _sentMoves += GetPowerupCount("Orchel_powerup_sent_moves_amount");
                Notifications.RaiseSentMovesAvailable();
                _extraMoves += _sentMoves;
                break;
            case "powerup_gr_supercannon" or "powerup_gr_2x_damage": Host.UseEventPowerup(id); break;
            default:
                if (id.EndsWith("_minievent", StringComparison.Ordinal)) AwardForMiniEvent(id);
                else _extraMoves += RackBonuses.CountMoves(id);
                break;
        }
    }

    /// <summary>Such boosts exist only while their event runs, and are as many as it says.</summary>
    private void AwardForMiniEvent(string id)
    {
        var count = Host.MiniEventMultiplier;
        if (count == 0) return;
        switch (id)
        {
            case "powerup_splitter_minievent": AwardSplitters(id, count); break;
            case "powerup_paint_minievent": Count(id, count, rack.Bonuses.AwardPaintFromPowerUp); break;
            case "powerup_crystalball_minievent": Count(id, count, rack.Bonuses.AwardBarrelFromPowerUp); break;
            case "powerup_seeker_minievent": Count(id, count, rack.Bonuses.AwardSeekerFromPowerUp); break;
            case "powerup_bubble_minievent": Count(id, count, rack.Bonuses.AwardPrizedSuperFromPowerUp); break;
        }
    }

    private void AwardSplitters(string id, int count, RackActionGeneratePowerup.SuperType type = RackActionGeneratePowerup.SuperType.splitter) =>
        Count(id, count, splitters => rack.Bonuses.AwardSplitterFromPowerUp(splitters, type));

    private void Count(string id, int count, Action<int> award)
    {
        award(count);
        rack.AddPowerupUsed(count);
        _awarded.Append(CultureInfo.InvariantCulture, $"{id}:{count},");
    }

    private static int GetPowerupCount(string setting) => CoreRackSettings.GetSetting(setting);
}
