using System.Globalization;

/// <summary>The faces of players. The game has painted them all; what players tell each other is only a number.</summary>
public static class JXSocialPictureCache
{
    private const string Prefix = "avatar:";

    private static readonly string[] _faces = ["cat", "dog", "fox", "bear", "rabbit", "owl", "hedgehog", "frog", "duck", "mouse", "badger", "pig"];

    public static int Count => _faces.Length;

    public static string Address(int number) => string.Create(CultureInfo.InvariantCulture, $"{Prefix}{number}");

    /// <summary>Nothing else that comes from other players is ever looked up.</summary>
    public static bool IsPicture(string? address) => NumberOf(address) >= 0;

    /// <summary>The picture's name; somebody's who is unknown, for anything else.</summary>
    public static string Find(string? address) => _faces[Math.Max(0, NumberOf(address))];

    /// <summary>For a player who hasn't chosen any: always the same.</summary>
    public static string Of(string? player) =>
        Address(int.Parse(Friend.ComputeLeaderboardSaltedNameForPid(player), CultureInfo.InvariantCulture) % _faces.Length);

    /// <summary>-1 for anything that is no face.</summary>
    public static int NumberOf(string? address) =>
        address != null
            && address.StartsWith(Prefix, StringComparison.Ordinal)
            && int.TryParse(address.AsSpan(Prefix.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            && number < _faces.Length
            ? number
            : -1;
}
