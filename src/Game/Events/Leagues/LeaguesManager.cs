/// <summary>How many of each neighbour's tools come along to a board. None does as long as nobody says so.</summary>
public static class LeaguesManager
{
    public static int StrawickNumber { get; set; }
    public static int FerrickNumber { get; set; }
    public static int ManethNumber { get; set; }
}
