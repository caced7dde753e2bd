using Stage;

/// <summary>A database with just the records that a test needs.</summary>
public static class TestData
{
    /// <summary>Takes the records through the file format, as the game gets them. Called again, it adds to what is there.</summary>
    public static GameProtoDatabase Fill(params ProtoData[] records)
    {
        var database = World.Get<GameProtoDatabase>() ?? new SceneObject("Data").Add<GameProtoDatabase>();
        Xunit.Assert.True(database.LoadBytes("test", JXProtoSerializer2.Serialize(records)));
        return database;
    }

    /// <summary>All records of the game itself.</summary>
    public static GameProtoDatabase FillFromContent()
    {
        GameProtoDatabase.AddPackagedFiles();
        return new SceneObject("Data").Add<GameProtoDatabase>();
    }

    public static ProtoSetting Setting(string name, string? value) => new() { id = name, stringValue = value };
}
