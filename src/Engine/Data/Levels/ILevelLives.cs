/// <summary>Lives that attempts take: those of the player, or those that a mode gives for its own levels.</summary>
public interface ILevelLives
{
    bool CanUseLife();

    /// <summary>For a while an attempt costs nothing.</summary>
    bool InfiniteLivesActive();

    /// <summary>The board stands.</summary>
    void Spend(string levelName);

    /// <summary>It is won.</summary>
    void GiveBack(string levelName);

    /// <summary>Somebody wants to play and has none.</summary>
    void OfferMore(ProtoArcadeLevel level);
}
