/// <summary>The offer of more moves when there are none left.</summary>
public static class DesperateBuyManager
{
    /// <summary>It comes with a blast of all specials on the board.</summary>
    public static bool IsDBSuperBlastEnabled { get; set; }

    public static string DB_type_shown => "";

    /// <summary>How often it was made in this try of the level.</summary>
    public static int SurfaceCount => 0;
}
