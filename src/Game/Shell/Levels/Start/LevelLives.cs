/// <summary>Which lives an attempt takes from, a win gives back to, and a new attempt asks.</summary>
public static class LevelLives
{
    /// <summary>None when nothing is at stake.</summary>
    public static ILevelLives? For(RackDef? rackDef, ProtoArcadeLevel? level) => (level?.Kind ?? LevelKind.Journey) switch
    {
        { Stake: LevelStake.None } => null,
        { Stake: LevelStake.LifeOfMode } kind => kind.Lives?.Invoke(),
        { Stake: LevelStake.Life } when rackDef is { IsBonusLevel: true } => null,
        _ => GameLivesManager.Instance.OrNull(),
    };

    /// <summary>For the level that is played.</summary>
    public static ILevelLives? AtStake => GameSession.Rack.OrNull()?.RackDef is { } rackDef ? For(rackDef, rackDef.Level) : null;
}
