using System.Reflection;
using ContentBuilder.Shop;
using Orvane.Core.OstelUtil;

namespace ContentBuilder.Data;

/// <summary>
/// Turns the authored records into the file that the game's database is filled from. Whatever could read as nothing in
/// the game is a mistake here: unknown names, wrong types, an id that stands twice, a reference that leads nowhere.
/// </summary>
public static class DataBuilder
{
    public const string FileName = "game.protodb";

    /// <exception cref="ContentException">Names every problem with its file and line.</exception>
    public static void Build(string sourceFolder, string targetFolder)
    {
        RegisterFunctions();
        var problems = new List<ContentException>();
        var files = Directory.EnumerateFiles(sourceFolder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(path => DataFile.Read(path, problems)).ToList();
        var records = new Dictionary<string, ProtoData>();
        var lines = new Dictionary<string, Outline>();
        foreach (var (record, line) in files.SelectMany(file => file.Records))
        {
            if (records.TryAdd(record.id, record)) lines.Add(record.id, line);
            else line.Report($"the id \"{record.id}\" stands in {lines[record.id].File.Path}({lines[record.id].Number}) already");
        }

        var contentFolder = Path.GetDirectoryName(Path.GetFullPath(sourceFolder))!;
        var checker = new DataChecker(contentFolder, records);
        foreach (var (value, mark, line) in files.SelectMany(file => file.Marked)) checker.Check(value, mark, line);
        new SettingChecker(records, lines).Check();
        new HouseChecker(records, lines, checker.Pictures).Check();
        new JourneyChecker(records, lines).Check();
        var catalog = Path.Combine(contentFolder, "IAP", CatalogBuilder.Source);
        new StoreChecker(records, lines, File.Exists(catalog) ? CatalogBuilder.Read(catalog) : [], problems).Check();
        var calendar = Path.Combine(contentFolder, "company/events.txt");
        new EventChecker(records, lines, File.Exists(calendar) ? File.ReadLines(calendar) : []).Check();
        foreach (var chapter in records.Values.OfType<ProtoChapter>()) Fill(chapter, records);
        if (problems.Count > 0) throw new ContentException(problems);
        File.WriteAllBytes(Path.Combine(targetFolder, FileName), JXProtoSerializer2.Serialize(records.Values));
    }

    /// <summary>A chapter that doesn't name its levels has all of its region.</summary>
    private static void Fill(ProtoChapter chapter, Dictionary<string, ProtoData> records)
    {
        if (chapter.levelCount != 0 || records.GetValueOrDefault(chapter.regionName ?? "") is not ProtoRegion { levels: [var first, ..] levels }) return;
        (chapter.firstLevel, chapter.levelCount) = (first.levelNum, levels.Length);
    }

    /// <summary>So that expressions can be checked for calls of functions that the game doesn't have.</summary>
    private static void RegisterFunctions()
    {
        foreach (var method in OstelAssemblies.GetScriptAssemblies()
            .SelectMany(assembly => assembly.GetTypes())
            .SelectMany(type => type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)))
            if (method.IsDefined(typeof(ProtoExpressionMethodTableSetup), false)) method.Invoke(null, null);
    }
}
