/// <summary>
/// Tells the kinds of reward apart by fixed numbers for ProtoGameReward, where an unset kind reads
/// as None.
/// </summary>
public enum GameRewardType
{
    None = 0,
    Powerup = 1,
    Currency = 2,
    UnlimitedLives = 3,
    Ticket = 4,
    SugarMachine = 5,
    Inventory = 6,
    Combo = 7,
    Sticker = 8,
    Other = 9,
    LeaguesBooster = 10,
    LeaguesPoint = 11,
    CXP = 12,
    InfinitePowerup = 13,
    Theme = 14,
    OrderBoardGears = 15,
}
