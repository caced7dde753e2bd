/// <summary>The big jelly: four catapults beside the board, and no score but theirs.</summary>
[LevelKindBook]
public static class GummyRushLevels
{
    public static LevelKind Kind => new("gummy_rush", 70001, 72000)
    {
        Events = EventPoints.None,
        Stake = LevelStake.None,
        PaysStar = false,
        MoveOffers = ["rorevuver"],
        OffersMembership = false,
        TakesHelpers = false,
        ShowsPoints = false,
        HudLook = "RorevUver",
        Emblem = "event-jelly",
        QuitText = "GR_Quit",
        CanStartAgain = false,
        HasCardsAfterwards = false,
        ReturnsToRow = false,
    };
}
