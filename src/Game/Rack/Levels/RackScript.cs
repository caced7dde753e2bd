using System.Numerics;

namespace CoreRack;

/// <summary>Turns the text of a level into its definition.</summary>
public sealed class RackScript
{
    public const string DRAGTUNE_DEFAULT = "dragtune_default";

    private readonly Env _env;
    private readonly bool _validatorParse;

    private RackScript(Env env, bool validatorParse)
    {
        _env = env;
        _validatorParse = validatorParse;
    }

    public Env Env => _env;

    public static RackScript TryParse(string? text, bool validatorParse = false) => new(ParseEnv.ParseText(text), validatorParse);

    /// <summary>A new definition; the level's record is null for development scripts and bonus boards.</summary>
    public RackDef CreateRackDef(ProtoArcadeLevel? level) => throw new NotImplementedException();

    /// <summary>A grid of the board's size, by column and row, from a key that stands once per row, top row first.</summary>
    public char[,] GetCharArray(string key, char filler) => throw new NotImplementedException();

    /// <summary>Every cell of a grid with its sign, bottom row first.</summary>
    public List<KeyValuePair<char, Vector2>> GetScriptCharPoints(string key, char filler) => throw new NotImplementedException();

    /// <summary>The columns that the value marks; null when it marks none.</summary>
    public int[]? GetColumnFilter(Env env, string key, char filler) => throw new NotImplementedException();

    /// <summary>For each column 1 where the value has a digit above 0, 0 for other signs, the filler beyond its end.</summary>
    public int[] GetColumnFilterBinary(Env env, string key, int filler) => throw new NotImplementedException();

    public static List<int> GetListOfInts(string? text) => throw new NotImplementedException();
    public static Vector2 GetEnvVector2(Env env, string key, Vector2 defaultValue) => throw new NotImplementedException();
    public static Vector2 GetVector2(string? text, Vector2 defaultValue) => throw new NotImplementedException();
}
