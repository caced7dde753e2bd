/// <summary>What tests leave behind for people to look at: "artifacts" beside the solution.</summary>
public static class Artifacts
{
    public static void Write(string name, IEnumerable<string> lines)
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "MarzelMatch.slnx"))) folder = folder.Parent!;
        File.WriteAllLines(Path.Combine(folder.CreateSubdirectory("artifacts").FullName, name), lines);
    }
}
