/// <summary>Where the order board hangs, and from when on it can do what. The game's data bring it earlier than it was once meant to come.</summary>
public static class OrderBoardSettings
{
    private static readonly int[] _machineLevels = [1605, 1695, 1822, 1962, 2185];
    private static readonly int[] _newsLevels = [1596, 1686, 1813, 1953, 2176];

    /// <summary>The number of the room with the board.</summary>
    public static int Zone => Read("orderboard_zone", 16);

    /// <summary>From this level of the workshop on, it makes gadgets that one sets off by hand, and the board has three chests.</summary>
    public static int GadgetLevel => Read("orderboard_gadget_level", 50);

    /// <summary>The first levels of the journey in which a machine stands, one for each machine.</summary>
    public static int[] MachineLevels => ReadList("orderboard_machine_levels", _machineLevels);

    /// <summary>The levels at which the machines are announced.</summary>
    public static int[] NewsLevels => ReadList("orderboard_news_levels", _newsLevels);

    private static int Read(string setting, int usual) => (int)JXProtoDatabase.GetSetting(setting) is var value and > 0 ? value : usual;

    private static int[] ReadList(string setting, int[] usual)
    {
        List<int>? levels = null;
        JXProtoDatabase.GetSetting(setting)?.GetIntegerList(ref levels);
        return levels is { Count: > 0 } ? [.. levels] : usual;
    }
}
