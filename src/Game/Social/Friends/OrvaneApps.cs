using System.Globalization;

/// <summary>The publisher's games, and who of some friends plays them.</summary>
public static class OrvaneApps
{
    /// <summary>The one to show for a friend is the first of these that he plays, else the first of the family, else of the others.</summary>
    public static readonly int[] priorityApps = [(int)AppCode.MarzelMatch];

    public static readonly int[] familyApps = [(int)AppCode.MarzelMatch];
    public static readonly int[] tier2Apps = [];

    public enum AppCode
    {
        Unknown = -1,
        MarzelMatch = 5003100,
    }

    /// <summary>By its name, or a number as it stands; -1 for anything else.</summary>
    public static int GetAppCode(string? name) => Enum.TryParse<AppCode>(name, out var code) ? (int)code : (int)AppCode.Unknown;

    /// <summary>Null for a number that no game has.</summary>
    public static string? GetAppName(int code) => Enum.GetName((AppCode)code);

    public static string? GetAppName(AppCode code) => Enum.GetName(code);

    /// <exception cref="FormatException">The text is no number.</exception>
    public static string? GetAppName(string code) => GetAppName(int.Parse(code, CultureInfo.InvariantCulture));

    /// <summary>Who plays any game, in the order given.</summary>
    public static List<Friend> GetFriendsThatPlay(IEnumerable<Friend> friends) => [.. friends.Where(static friend => friend.AppsPlayed > 0)];

    /// <summary>Who plays any of these, each once: first those who play the first game, and so on.</summary>
    public static List<Friend> GetFriendsThatPlay(IReadOnlyList<int> codes, IEnumerable<Friend> friends) =>
        [.. friends.Where(friend => codes.Any(friend.PlaysApp)).Order(new FriendsThatPlayComparer(codes))];

    public static List<Friend> GetFriendsThatPlay(AppCode[] codes, IEnumerable<Friend> friends) =>
        GetFriendsThatPlay(Array.ConvertAll(codes, static code => (int)code), friends);

    public static List<Friend> GetFriendsThatPlay(int code, IEnumerable<Friend> friends) => GetFriendsThatPlay([code], friends);

    public static List<Friend> GetFriendsThatPlayFamily(IEnumerable<Friend> friends) => GetFriendsThatPlay(familyApps, friends);

    /// <summary>The first game that only one of the two plays puts him first.</summary>
    public sealed class FriendsThatPlayComparer(IReadOnlyList<int> appOrder) : IComparer<Friend>
    {
        public int Compare(Friend? a, Friend? b)
        {
            foreach (var code in appOrder)
                if (a?.PlaysApp(code) == true != (b?.PlaysApp(code) == true)) return a?.PlaysApp(code) == true ? -1 : 1;
            return 0;
        }
    }
}
