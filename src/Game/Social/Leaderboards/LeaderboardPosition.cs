/// <summary>Somebody's place in a level. Each list has its own: whoever is third in one may be first in another.</summary>
public sealed record LeaderboardPosition(string Name, string Picture, bool Owner, string Playerid, string? Sticker, bool NPC)
{
    public LeaderboardPosition(int rank, string name, string picture, bool owner, long score, string playerid, string? stickerName, bool npc)
        : this(name, picture, owner, playerid, stickerName, npc) => (Rank, Score) = (rank, score);

    /// <summary>From 1.</summary>
    public int Rank { get; set; }

    public long Score { get; set; }
}
