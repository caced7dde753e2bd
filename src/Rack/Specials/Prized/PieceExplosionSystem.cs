namespace CoreRack;

/// <summary>Sets off the second bursts: prized fruit that has burst once bursts again when the board has settled.</summary>
public sealed class PieceExplosionSystem(Rack rack)
{
    public const int DETONATION_DELAY_TICKS = 10;

    private const float TicksPerSecond = 60;

    public float PreExplosionDelayPF { get; } = rack.IsSimulating ? 0 : GetDelay("Orchel_PF_Post_Collapse_Delay");
    public float PostExplosionDelayPF => 0;

    /// <summary>Without one, the board needn't be searched.</summary>
    public bool IsAnyWaiting { get; set; }

    /// <summary>One after the other; false when none is waiting.</summary>
    public bool DetonatePrizedFruits(RackAction? parentAction)
    {
        if (!IsAnyWaiting || !rack.Exists() || !rack.PieceManager.Exists()) return false;
        PieceMatch? match = null;
        foreach (var piece in rack.PieceManager.RackPiecesList)
        {
            if (piece is not { isPiecePrizedFruit: true } || piece is not RackPiecePrizedFruit { IsThere: true, WaitsForBurst: true } prized) continue;
            prized.DetonationDelay = (match?.Count ?? 0) * DETONATION_DELAY_TICKS / TicksPerSecond;
            if (match == null) match = new PieceMatch(prized);
            else match.AddPiece(prized);
        }

        IsAnyWaiting = match != null;
        if (match == null) return false;
        RackActionProcessMatches.QueueAction(rack, parentAction, [match], false, false, true, true);
        return true;
    }

    private static float GetDelay(string setting) => CoreRackSettings.GetSetting(setting) / TicksPerSecond;
}
