/// <summary>Reads the notation of level scripts: a "key = value" a line, "#" before a remark.</summary>
public static class ParseEnv
{
    public static Env ParseText(string? text)
    {
        var env = new Env();
        var rest = text.AsSpan();
        while (rest.Length > 0)
        {
            var end = rest.IndexOfAny('\n', '\r');
            var line = end < 0 ? rest : rest[..end];
            rest = end < 0 ? default : rest[(end + 1)..];
            var remark = line.IndexOf('#');
            if (remark >= 0) line = line[..remark];
            var equals = line.IndexOf('=');
            if (equals >= 0) env.Set(line[..equals].Trim().ToString(), line[(equals + 1)..].Trim().ToString());
        }
        return env;
    }
}
