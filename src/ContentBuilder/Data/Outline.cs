namespace ContentBuilder.Data;

/// <summary>A line of an authored data file with the lines indented below it.</summary>
internal sealed class Outline(DataFile file, int number, string text)
{
    public DataFile File { get; } = file;
    public int Number { get; } = number;
    public string Text { get; } = text;
    public List<Outline> Children { get; } = [];

    /// <summary>The top lines of a file. Comments and empty lines are gone.</summary>
    public static List<Outline> Read(DataFile file, IEnumerable<string> lines)
    {
        var top = new List<Outline>();
        var open = new Stack<(int Indent, List<Outline> Below)>([(-1, top)]);
        var number = 0;
        foreach (var line in lines)
        {
            number++;
            var text = WithoutComment(line).Trim();
            if (text == "") continue;
            if (line.Contains('\t')) file.Report(number, "indent with spaces, not tabs");
            var indent = line.Length - line.TrimStart().Length;
            while (open.Peek().Indent >= indent) open.Pop();
            var outline = new Outline(file, number, text);
            open.Peek().Below.Add(outline);
            open.Push((indent, outline.Children));
        }

        return top;
    }

    public void Report(string problem) => File.Report(Number, problem);

    /// <summary>"name = value".</summary>
    public bool TrySplit(out string name, out string value)
    {
        var equals = Text.IndexOf('=');
        name = equals < 0 ? "" : Text[..equals].TrimEnd();
        value = equals < 0 ? "" : Text[(equals + 1)..].TrimStart();
        return equals > 0;
    }

    /// <summary>"name: column | column", the heading of a table.</summary>
    public bool TrySplitTable(out string name, out string[] columns)
    {
        var colon = Text.IndexOf(':');
        var isTable = colon > 0 && !Text[..colon].Contains('=') && !Text[..colon].Contains(' ');
        name = isTable ? Text[..colon] : "";
        columns = isTable ? Text[(colon + 1)..].Split('|', StringSplitOptions.TrimEntries) : [];
        return isTable;
    }

    /// <summary>A "#" begins a comment at the start of a line or after a space, so "#ffcc00" can stand in a text.</summary>
    private static string WithoutComment(string line)
    {
        for (var i = line.IndexOf('#'); i >= 0; i = line.IndexOf('#', i + 1))
            if ((i == 0 || line[i - 1] == ' ') && (i + 1 == line.Length || line[i + 1] == ' ')) return line[..i];
        return line;
    }
}
