using System.Text;

/// <summary>Who stands on a board: a player, or a squad. His name and face come along with his score.</summary>
public class BaseLeaderboardMember : IComparable<BaseLeaderboardMember>
{
    private string? _extra;

    public BaseLeaderboardMember(string playerId = "") => PlayerId = playerId;

    public BaseLeaderboardMember(string playerId, int rank, long score, string? name, string? pictureUrl) : this(playerId) =>
        (Rank, Score, Name, PictureUrl) = (rank, score, name, pictureUrl);

    public BaseLeaderboardMember(string playerId, int rank, long score, string? extra) : this(playerId) => (Rank, Score, Extra) = (rank, score, extra);

    public BaseLeaderboardMember(BaseLeaderboardMember? member) : this(member?.PlayerId ?? "")
    {
        if (member == null) return;
        (Rank, Score, Extra) = (member.Rank, member.Score, member.Extra);
        (Name, PictureUrl, IsComputer) = (member.Name, member.PictureUrl, member.IsComputer); // squads say it otherwise than boards
    }

    public BaseLeaderboardMember(JsonMap saved) => RestoreFromBlobData(saved);

    /// <summary>For a sheet that opens where nobody plays. The player is the third.</summary>
    public static List<BaseLeaderboardMember> Examples =>
        [.. new[] { "Mira", "Anna", "", "Otto", "Pelle", "Ida" }.Select(static (name, rank) => new BaseLeaderboardMember(
            name == "" ? $"{JXGameManager.GetPlayerId()}" : $"{rank + 1}", rank, 900 - 70 * rank, $$"""{"dn":"{{name}}"}"""))];

    /// <summary>0 for the first.</summary>
    public int Rank { get; set; }

    /// <summary>Others have a say in it: whatever they say, a sum of several still fits.</summary>
    public long Score { get; set => field = Math.Clamp(value, 0, int.MaxValue); }

    public string PlayerId { get; private set; } = "";
    public string? Name { get; set; }
    public string? PictureUrl { get; set; }

    /// <summary>The computer plays him, and lists say so.</summary>
    public bool IsComputer { get; protected set; }

    /// <summary>How he shows himself, as the board keeps it.</summary>
    public string? Extra
    {
        get => _extra;
        set
        {
            if (_extra == value) return;
            _extra = value;
            (Name, PictureUrl) = DecodeExtraData(value);
            IsComputer = IsMarked(Read(value));
        }
    }

    /// <summary>Others write it: what can't be read says nothing, and a face is one of the game's own.</summary>
    public static (string? Name, string? Picture) DecodeExtraData(string? extra) => Read(extra) is not { } face ? default
        : (
            Friend.Clean(OrvaneUtil.GetOrDefault(face, "dn", null)),
            OrvaneUtil.GetOrDefault(face, "pu", null) is { } picture && JXSocialPictureCache.IsPicture(picture) ? picture : null);

    /// <summary>How the player shows himself; null when there is nothing to show.</summary>
    public static string? EncodeExtraData()
    {
        var player = BlobSummaryManager.GetActivePlayer();
        var name = SocialManager.IsFacebookAuthenticated && GameFacebookWrapper.PlayerName is { Length: > 0 } known ? known : player?.ContextSensitiveName;
        if (player == null && name == null) return null;
        var face = new JsonMap();
        if (name != null) face["dn"] = name;
        if (player != null) face["pu"] = player.Picture;
        return Write(face);
    }

    public bool IsOwn => PlayerId == JXGameManager.OwnId;

    /// <summary>In a list that the player reads.</summary>
    public string NameInList => IsOwn ? QLoc.T("Dialogs", "TabbedHUD_YouLabel") : GetDisplayName();

    /// <summary>As all others call him.</summary>
    public virtual string GetDisplayName() => string.IsNullOrEmpty(Name) && PlayerId != ""
        ? Name = QLoc.T2("Dialogs", "NonConnectedPlayerName", "num", Friend.ComputeLeaderboardSaltedNameForPid(PlayerId))
        : Name ?? "";

    /// <summary>Who hasn't chosen a face has always the same.</summary>
    public virtual string GetPlayerImageUrl() => PictureUrl is { Length: > 0 } chosen ? chosen : JXSocialPictureCache.Of(PlayerId);

    /// <summary>The best first; who has as much as the player stands behind him.</summary>
    public virtual int CompareTo(BaseLeaderboardMember? other)
    {
        if (other == null) return -1;
        if (Score != other.Score) return other.Score.CompareTo(Score);
        var own = JXGameManager.GetPlayerId()?.ToString();
        if (own != null && PlayerId != other.PlayerId && (PlayerId == own || other.PlayerId == own)) return PlayerId == own ? -1 : 1;
        return string.CompareOrdinal(other.PlayerId, PlayerId);
    }

    public virtual BlobSaveDictionary GetBlobDataToSave() => new() { { "r", Rank }, { "s", Score }, { "pid", PlayerId }, { "e", Extra } };

    public virtual void RestoreFromBlobData(JsonMap data)
    {
        Rank = OrvaneUtil.GetOrDefault(data, "r", 0);
        Score = OrvaneUtil.GetOrDefault(data, "s", 0L);
        PlayerId = OrvaneUtil.GetOrDefault(data, "pid", "")!;
        Extra = OrvaneUtil.GetOrDefault(data, "e", null);
    }

    protected static bool IsMarked(IReadOnlyDictionary<string, object>? notes) => notes != null && OrvaneUtil.GetOrDefault(notes, "computer", false);

    protected static string Write(JsonMap face) => Convert.ToBase64String(Encoding.UTF8.GetBytes(Json.Serialize(face)!));

    protected static JsonMap? Read(string? extra)
    {
        if (string.IsNullOrEmpty(extra)) return null;
        var bytes = new byte[extra.Length];
        return Convert.TryFromBase64String(extra, bytes, out var length) ? Json.Deserialize(Encoding.UTF8.GetString(bytes, 0, length)) as JsonMap : null;
    }
}
