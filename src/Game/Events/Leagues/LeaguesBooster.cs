/// <summary>A gust: for a while, wind counts so many times.</summary>
/// <param name="UnlockTier">The lowest hill on which it can be had.</param>
/// <param name="ActiveForDuration">Seconds.</param>
/// <param name="Cost">In gold; 0 for one that isn't sold by itself.</param>
public sealed record LeaguesBooster(string BoosterId, int Multiplier, int UnlockTier, long ActiveForDuration, int Cost, string Icon);
