/// <summary>What the player is told beside his kite, each once and one at a time.</summary>
public enum LeaguesFTUEState
{
    IntroLeague = 0,
    IntroBooster = 1,
    IntroPromotion = 2,
    BoosterUnlocked = 3,
    IntroDemotion = 4,
    YouArePromoted = 5,
    YouMovedFromPromotion = 6,
    YouAreDemoted = 7,
}
