using Stage;
using Xunit;

namespace Tests;

/// <summary>
/// Games that people have played in earlier versions: a folder for each in Evenings, as the game left it. Whoever renames what is saved
/// finds out here, and teaches the new name to read the old one.
/// </summary>
public class OldSaveTests : SavedGameTest
{
    [Theory]
    [InlineData("eight-levels", "level 9, 8 stars, 81 gold", "1 powerup_surprisebox")]
    public void AnOldGameGoesOn(string evening, string expected, string tool)
    {
        foreach (var file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Save", "Evenings", evening)))
            File.Copy(file, Path.Combine(Folder, Path.GetFileName(file)));
        UserFolder.Path = Folder;
        var before = Keys(Read()).ToList();
        Assert.NotEmpty(before);
        Start();
        Assert.StartsWith(expected, Visit.Totals);
        Assert.Equal(tool, $"{GamePowerupManager.Instance!.GetPowerupCount(tool.Split(' ')[1])} {tool.Split(' ')[1]}");
        Assert.Empty(Manager.UnreadSections);
        Save();
        Assert.Empty(before.Except(Keys(Read())));
    }

    /// <summary>All names in a saved game, each with those around it.</summary>
    private static IEnumerable<string> Keys(object? value, string place = "") => value switch
    {
        JsonMap map => map.SelectMany(entry => Keys(entry.Value, $"{place}/{entry.Key}").Prepend($"{place}/{entry.Key}")),
        JsonList list => list.SelectMany(item => Keys(item, $"{place}/{(item as JsonMap)?.GetValueOrDefault("gon")}")),
        _ => [],
    };

    private static JsonMap Read()
    {
        var store = new JXBlobIO("UserBlob", true);
        store.ReadContentsFromLocalStorageImmediate(true);
        return (JsonMap)Json.Deserialize(store.Contents)!;
    }
}
